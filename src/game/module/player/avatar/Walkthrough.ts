import { AvatarUtil } from '@/common/AvatarUtil';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { openedByDay, openedByLevel } from './newFeatures';
import { OpenguideConfig } from './OpenguideConfig';

/** Leads the player to features that have just opened. */
export class Walkthrough {
  /** The level of each role at the last look, in this run of the program. */
  readonly #levels = new Map<number | undefined, number>();

  /** See `checkOpenGuide` of `AvatarUtil`. At a breakthrough the screen of that may still be open. */
  check(fromTribulation: boolean, byDay: boolean): void {
    const { ViewManager } = App;
    const isBusy = ViewManager.isOpen(ViewConst.FerryView) || ViewManager.isOpen(ViewConst.FerryFlyupView);
    if (isBusy && !fromTribulation) return;
    const role = AvatarUtil.getAid();
    const progress = {
      level: AvatarUtil.getLv(),
      previous: this.#levels.get(role) ?? 0,
      day: AvatarUtil.getSod(),
    };
    this.#levels.set(role, progress.level);

    const { rows } = OpenguideConfig.base;
    const features = byDay
      ? openedByDay(rows, progress)
      : openedByLevel(rows, progress).filter(({ id }) => !OpenguideConfig.openByAct(id));
    if (!features.length) return;
    if (fromTribulation) ViewManager.closeScenceUi();
    ViewManager.open(ViewConst.OpenGuideView, features);
  }
}
