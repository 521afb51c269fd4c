import { AvatarUtil } from '@/common/AvatarUtil';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { list, number, once, text } from '@/common/activity/readers';
import { homeGreetings } from '@/common/frame/homePieces';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ServerBody } from '@/framework/module/rows';
import { platform } from '@/platform/platforms';
import { BdflActView } from './BdflActView';

/** Where the device remembers that the notice has shown. */
const SHOWN = 'BdflAct';

/** When the notice opens by itself: whenever it is asked, or once on a device. */
export const PopWay = { always: 1, once: 2 } as const;

/** Its pictures, and the level from which it opens by itself. */
const texts = { reward: once(list(text)), param: once(number) };

export type BdflEvent = ActivityBaseModel<ServerBody, typeof texts>;

/** A notice of pictures, which greets the player on the day's first login. */
export class BdflActController extends ActivityEventController<ServerBody, typeof texts> {
  constructor() {
    super({
      name: 'BdflAct',
      ids: [ActivityIds.BdflAct],
      popups: { BdflActView },
      texts,
      show: (event) => ({ showLoginEff: event.getDayLoginRed() > 0 }),
    });
    homeGreetings.set(this.id, () => {
      if (this.isPop(PopWay.always)) App.ViewManager.open(ViewConst.BdflActView);
    });
  }

  isPop(way: number): boolean {
    const { isExist, texts } = this.model;
    if (!AvatarUtil.isFirstLogin() || !isExist || AvatarUtil.getLv() < texts.param) return false;
    if (way !== PopWay.once) return way === PopWay.always;
    if (platform.getLocalDataByKey(SHOWN)) return false;
    platform.saveLocalData(SHOWN, 1);
    return true;
  }
}
