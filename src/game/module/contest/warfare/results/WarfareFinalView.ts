/*
 * Shows the final order of the camps and leads on to the best players. A tap and a ten-second
 * countdown share the same step, `goOn`.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { showPodium } from '@/game/module/contest/shared/showPodium';
import type { CampResult, TopPlayer } from '../warfareRecords';

const OK_IN = 312;
const SECONDS = 10;

/** The camps in their final order; the best players follow. */
export class WarfareFinalView extends skinned(BaseView, 'WarfareFinalViewSkin') {
  override open(result: { cr?: readonly CampResult[]; lr?: readonly TopPlayer[] }): void {
    super.open(result);
    showPodium([this.item0, this.item1, this.item2], result.cr);
    const goOn = () => {
      App.ViewManager.closeScenceUi();
      // Without a player list the next view still opens, with an empty one.
      App.ViewManager.open(ViewConst.WarfareRankFinalView, result.lr ?? []);
    };
    for (const part of [this.okBtn, this.rect]) this.tap(part, goOn);
    let left = SECONDS;
    this.okBtn.label = tr(OK_IN, left);
    this.every(1000, () => {
      this.okBtn.label = tr(OK_IN, --left);
      // The label starts at 10 and the tenth tick reaches 0. The test holds for exactly 0, so a
      // further tick at -1 would not go on twice.
      if (!left) goOn();
    });
  }
}
