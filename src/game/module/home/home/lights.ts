/*
 * Tells for an icon at the side of the home screen whether it should glow, by a function filed
 * under the icon's id. Nothing is stored here: each call asks the models anew, so the answer is as
 * fresh as their data.
 */
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { SettingIds } from '@/common/config/SettingIds';
import { isOpen } from '@/common/gates';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { type Sign, sign } from '@/framework/module/ask';
import { services } from '@/framework/services';
import { MainiconIds } from './MainiconIds';

/** What lights the icons at the sides of the home screen. */
export const lights: ReadonlyMap<number, Sign> = new Map<number, Sign>([
  [MainiconIds.hd, () => ActivityUtil.getActivityList().some(({ red }) => red > 0)],
  [MainiconIds.yj, () => rewards.some((waits) => waits())],
  [MainiconIds.jy, meetsSomebody],
  [MainiconIds.fs, hasNewGoods],
  [MainiconIds.deityTravel, isTravelWaiting],
]);

/**
 * Declared below the map, so the map may reach it only from inside an arrow function that runs
 * later; the function declarations are hoisted and can be named directly.
 */
const rewards = [
  sign(ControllerConst.ChargeStone, 'getRedNum'),
  sign(ControllerConst.Achievement, 'isHasAwdsCanGet'),
  sign(ControllerConst.GiftBag, 'isGiftBagEff'),
];

function meetsSomebody(): boolean {
  return App.ControllerManager.getControllerModel(ControllerConst.Chance).cvs.length > 0;
}

function hasNewGoods(): boolean {
  return Boolean(App.ControllerManager.getControllerModel(ControllerConst.Shop).red);
}

/** The idle adventure waits for its first visit, or it has gathered as much as it can hold. */
function isTravelWaiting(): boolean {
  if (!isOpen(ViewConst.DeityTravelView)) return false;
  // Only an explicit false counts as never visited; an undefined setting goes on to `isFull`.
  if (services.hasSetting(SettingIds.deityTravel) === false) return true;
  return App.ControllerManager.getControllerModel(ControllerConst.DeityTravel).isFull;
}
