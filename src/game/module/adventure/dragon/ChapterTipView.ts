/*
 * Shows one chapter in a popup and starts a run from it. `open` fills in what depends on the
 * chapter, `refresh` what depends on the number of runs. The button goes through `#go`, which
 * turns the player away during an expedition, to `#begin`, which asks the server and then opens
 * the map.
 */
import { setShown } from '@/common/display/setShown';
import { letsIn } from '@/common/hubs/letsIn';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DragonConfig } from './DragonConfig';
import type { DragonModel } from './DragonModel';
import { expedition } from './expedition';

const TITLE = 3003;
const PLAIN = 3002;
const RECOMMENDED = 3215;
const CHALLENGES = 3226;
const SOUL_IS_OUT = 3308;
/** What the next run brings, by its tier. */
const TIER_TEXTS: Readonly<Record<number, number>> = { 1: 3222, 2: 3223, 3: 3224, 4: 3225 };

/** Tells of a chapter, and starts a run through it. */
export class ChapterTipView extends skinned(BaseView<DragonModel>, 'ChapterTipSkin') {
  override open(chapterId: number): void {
    super.open(chapterId);
    // An id without a row leaves the texts empty instead of throwing.
    const { bgimg = '', name, rec, desc = '' } = DragonConfig.getDragonDataById(chapterId) ?? {};
    this.bgImg.source = bgimg;
    this.commDlg.title = tr(TITLE, name);
    this.recLb.textFlow = trRich(RECOMMENDED, rec);
    this.descLb.textFlow = trRich(PLAIN, new Rich(desc));
    // The first reward is on show only until it has been fetched.
    setShown(this.firstGp, !this.model.isGetFirstWard(chapterId));
    this.firstRow.show(this.model.getFirstWard(chapterId));
    this.tap(this.goBtn, () => this.#go(chapterId));
  }

  /** The day may end meanwhile, and an expedition goes on. */
  override refresh(): void {
    const count = this.model.getChallengeNum();
    const tierText = TIER_TEXTS[DragonConfig.getDragonRewardState(count).state];
    // A tier without a text clears the line, so that of an earlier tier doesn't stay.
    this.tipLb.textFlow = tierText ? trRich(tierText) : new Rich('');
    this.countLb.textFlow = trRich(CHALLENGES, count);
  }

  #go(chapterId: number): void {
    const outing = expedition()?.obing;
    if (outing) toast(SOUL_IS_OUT, DragonConfig.getDragonDataById(outing.map)?.name);
    else void this.#begin(chapterId);
    // The popup closes in both cases, without waiting for the answer. `#begin` runs as far as its
    // first `await` before this, so the request is made while the view is still open.
    this.closeSelf();
  }

  async #begin(chapterId: number): Promise<void> {
    // A refusal ends here, and no map opens.
    if (!(await letsIn(this.applyFunc(ProtoType.DRAGON_FIGHT_REQ, chapterId)))) return;
    // Meanwhile he may have looked at another chapter, which he can't begin any more.
    App.ViewManager.close(ViewConst.DragonTip);
    // Comes after the answer, because the map starts from the run that the answer brings into the
    // model.
    App.ViewManager.open(ViewConst.DragonMap, chapterId);
  }
}
