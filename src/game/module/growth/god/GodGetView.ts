/*
 * Shows the figure, name, level and base attributes of a deity, opened by the controller with its
 * id once activation has been answered. The heading borrows the lights and the hint of the victory
 * result. A tap on the closing area ends it.
 */
import { attrLines } from '@/common/growth/attrLines';
import { say } from '@/common/growth/wording';
import { resultLooks } from '@/common/popup/result/looks';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { GodConfig } from './GodConfig';
import type { GodModel } from './GodModel';

const BLINK = 1200;

/** Greets a deity that has just been activated. */
export class GodGetView extends skinned(BaseView<GodModel>, 'GodGetViewSkin') {
  override open(gid: number): void {
    super.open(gid);
    const row = GodConfig.base.get(gid);
    // Without a row the view is open but stays unfilled.
    if (!row) return;
    const { light, sides, hint } = resultLooks.victory;
    this.titleGp.data = { word: 'com_fonts_jhcg_png', light, sides };
    this.hintImg.source = hint;
    this.figure.show(row.model);
    say(this.nameLb, trRich(14798, row.name, this.model.getLv(gid)));
    say(this.attrLb, joinRich(attrLines(14797, row.attr)));
    // The body grows slightly past its full size and settles back, 400 in all.
    this.tween(this.bodyGp).set({ scale: 0 }).to({ scale: 1.05 }, 300).to({ scale: 1 }, 100);
    this.tween(this.hintImg, { loop: true })
      .set({ alpha: 0 })
      .to({ alpha: 1 }, BLINK)
      .to({ alpha: 0 }, BLINK);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.closeArea, () => this.closeSelf());
  }
}
