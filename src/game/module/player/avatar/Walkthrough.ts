import { AvatarUtil } from '@/common/AvatarUtil';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { openedByDay, openedByLevel } from './newFeatures';
import { OpenguideConfig } from './OpenguideConfig';

/** Leads the player to features that have just opened. */
export class Walkthrough {
  /** The level at the last look, in this run of the program; 0 before the first. */
  #previous = 0;

  /** See `checkOpenGuide` of `AvatarUtil`. At a breakthrough the screen of that may still be open. */
  check(fromTribulation: boolean, byDay: boolean): void {
    const { ViewManager } = App;
    const isBusy = ViewManager.isOpen(ViewConst.FerryView) || ViewManager.isOpen(ViewConst.FerryFlyupView);
    if (isBusy && !fromTribulation) return;
    const progress = { level: AvatarUtil.getLv(), previous: this.#previous, day: AvatarUtil.getSod() };
    this.#previous = progress.level;

    const { rows } = OpenguideConfig.base;
    const features = byDay
      ? openedByDay(rows, progress)
      : openedByLevel(rows, progress).filter(({ id }) => !OpenguideConfig.openByAct(id));
    if (!features.length) return;
    if (fromTribulation) ViewManager.closeScenceUi();
    ViewManager.open(ViewConst.OpenGuideView, features);
  }
}
