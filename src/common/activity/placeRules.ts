import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { AvatarUtil } from '../AvatarUtil';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { ActivityIds } from './ActivityIds';

type Rules = { readonly [id: number]: (event: ActivityBaseModel) => boolean };

const has = (feature: number) => services.hasFeature(feature);
const never = () => false;

/** Adverts to watch: as long as the server has some. */
const hasAdverts = ({ state }: ActivityBaseModel) => Number(state.c) > 0;

/** What some events ask before they stand in the list of events, or never do. */
const onList: Rules = {
  [ActivityIds.TtzlAct]: never,
  [ActivityIds.QQSpringCard]: never,
  [ActivityIds.EvaluateHasGift]: never,
  [ActivityIds.VideoReward]: never,
  [ActivityIds.WENJUAN]: ({ actData }) => AvatarUtil.getIsLvEnough(actData?.cost ?? 0),
  [ActivityIds.Advertrotary]: hasAdverts,
  [ActivityIds.FBFABULOUS]: () => has(FunctionID.FANTI_H5),
  // These two share a row.
  [ActivityIds.REALNAME]: never,
  [ActivityIds.BIND]: never,
};

/** What the channel says of some events' icons on the home screen. */
const onHome: Rules = {
  [ActivityIds.FollowAct]: () => has(FunctionID.IS_WECHAT_ATTENTION) && !has(FunctionID.IS_ATTENTION),
  [ActivityIds.ShengYeVIP]: () => has(FunctionID.IS_WECHAT_ATTENTION),
  [ActivityIds.YQHLACT]: () => !has(FunctionID.IS_INVITE),
  [ActivityIds.Advertrotary]: (event) => {
    const [, level = 0] = splitMuilt(event.actData?.param, ',');
    return !has(FunctionID.VIDEO_BTN) && hasAdverts(event) && AvatarUtil.getIsLvEnough(level);
  },
};

export function isOnList(event: ActivityBaseModel): boolean {
  return onList[event.id]?.(event) ?? true;
}

export function isOnHome(event: ActivityBaseModel): boolean {
  return onHome[event.id]?.(event) ?? true;
}
