import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { LoadEvent } from '@/login/game/LoadEvent';
import { FunctionID } from '@/platform/FunctionID';
import { page } from '@/platform/page';
import { platform } from '@/platform/platforms';

/** What a link of the campaign hands to the game. */
export interface LaunchRecord {
  /** One of `QQSpringModelType`. */
  springMod?: Numeric;
  springActiveNum?: Numeric;
  act?: string;
}

/** The link that started the game, where an event that runs on this channel cares: a record, or who has invited. */
export function launchQuery(event: ActivityBaseModel): LaunchRecord | string | undefined {
  const query: unknown = page.cpQuery;
  if (!query || !platform.enableFunc(FunctionID.QQ_SPRING_ACT) || !event.isExist) return undefined;
  if (typeof query === 'object') return query;
  try {
    return decodeURIComponent(String(query));
  } catch {
    // A link that was cut short invites nobody.
    return undefined;
  }
}

/** Calls at every entry into the home scene. */
export function onComingHome(call: () => void, owner: object): void {
  const entered = () => App.ViewManager.isOpen(ViewConst.HomeBase) && call();
  App.MessageCenter.addListener(LoadEvent.SCENE_ENTER, entered, owner);
}
