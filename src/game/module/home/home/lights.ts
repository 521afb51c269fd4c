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
export const lights: ReadonlyMap<number, readonly Sign[]> = new Map<number, readonly Sign[]>([
  [
    MainiconIds.hd,
    [
      {
        modules: [
          ControllerConst.Activity,
          ControllerConst.DailyTask,
          ControllerConst.Sweep,
          ControllerConst.ResRecovery,
        ],
        isOn: () => ActivityUtil.getActivityList().some(({ red }) => red > 0),
      },
    ],
  ],
  [
    MainiconIds.yj,
    [
      sign(ControllerConst.ChargeStone, 'getRedNum'),
      sign(ControllerConst.Achievement, 'isHasAwdsCanGet'),
      // Its bags can be silenced by options.
      {
        ...sign(ControllerConst.GiftBag, 'isGiftBagEff'),
        modules: [ControllerConst.GiftBag, ControllerConst.Setting],
      },
    ],
  ],
  [MainiconIds.jy, [{ modules: [ControllerConst.Chance], isOn: meetsSomebody }]],
  [MainiconIds.fs, [{ modules: [ControllerConst.Shop], isOn: hasNewGoods }]],
  [
    MainiconIds.deityTravel,
    [
      {
        modules: [ControllerConst.DeityTravel, ControllerConst.Setting, ControllerConst.Avatar],
        isOn: isTravelWaiting,
      },
    ],
  ],
]);

function meetsSomebody(): boolean {
  return App.ControllerManager.getControllerModel(ControllerConst.Chance).cvs.length > 0;
}

function hasNewGoods(): boolean {
  return Boolean(App.ControllerManager.getControllerModel(ControllerConst.Shop).red);
}

/** The idle adventure waits for its first visit, or it has gathered as much as it can hold. */
function isTravelWaiting(): boolean {
  if (!isOpen(ViewConst.DeityTravelView)) return false;
  if (services.hasSetting(SettingIds.deityTravel) === false) return true;
  return App.ControllerManager.getControllerModel(ControllerConst.DeityTravel).isFull;
}
