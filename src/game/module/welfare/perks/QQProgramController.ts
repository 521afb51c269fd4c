/*
 * Wires the mini-program perks to the game: popups, requests, the server's push, jumps from other
 * screens, the greeting and the button on the home screen. The model decides what is on offer, and
 * the greeting and the button ask it only inside a mini-program host.
 */
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { homeGreetings } from '@/common/frame/homePieces';
import { enter } from '@/common/gates';
import { homeButtons } from '@/common/hubs/homeButtons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { FunctionID } from '@/platform/FunctionID';
import { OneTimePerkView } from './OneTimePerkView';
import { QQProgramMainView } from './QQProgramMainView';
import { QQProgramModel } from './QQProgramModel';
import { SecretGiftView } from './SecretGiftView';
import { StrangeFateView } from './StrangeFateView';

/** Inside a mini-program host its own switch is off. */
const HOSTS = [FunctionID.QQ_PROGRAM_ENTER, FunctionID.MT_PROGRAM_ENTER, FunctionID.HUAWEI_PROGRAM_ENTER];

/** The perks of mini-program hosts. */
export class QQProgramController extends BaseController<QQProgramModel> {
  constructor() {
    super(ControllerConst.QQProgram, new QQProgramModel());
    // Three names share `OneTimePerkView`, which tells them apart by view id.
    this.views(LayerManager.UI_Popup, {
      QQProgramMainView,
      DesktopView: OneTimePerkView,
      ColorSignView: OneTimePerkView,
      SubscribeView: OneTimePerkView,
      SecretGiftView,
      StrangeFateView,
    });
    // Each `body` function names the argument of `applyFunc`: a desktop request called with 2
    // sends `{ type: 2 }`.
    this.requests(
      {
        QQ_LOAD_REQ: { load: '加载qq数据完成' },
        QQ_DESKTOP_REQ: { body: (type: number) => ({ type }) },
        QQ_COLORSIGN_REQ: { body: (type: number) => ({ type }) },
        QQ_SUBSCRIBE_REQ: { body: (type: number) => ({ type }) },
        QQ_SHENMIGIFT_REQ: { body: (ad: number) => ({ ad }) },
        QQ_QIYUANGIFT_REQ: { body: (ad: number) => ({ ad }) },
      },
      { gains: 'ob' },
    );
    this.pushes({ QQ_PUSH: { checked: true, gains: 'ob' } });
    for (const perk of ['Desktop', 'ColorSign', 'Subscribe', 'SecretGift', 'StrangeFate'] as const) {
      // The names must match in both tables: 'Desktop' links the jump `Desktop` to the view
      // `DesktopView`.
      const viewId: number = ViewConst[`${perk}View`];
      ViewMapUtils.jumps.set(ViewMapingIndex[perk], () => App.ViewManager.open(viewId));
    }
    // The switches work in reverse: one missing feature out of the three is enough to count as
    // inside.
    const isInside = () => HOSTS.some((feature) => !services.hasFeature(feature));
    // `showOpenView` opens its popups at most once per model, so repeated greetings do no harm.
    homeGreetings.set(ControllerConst.QQProgram, () => {
      if (isInside()) this.model.showOpenView();
    });
    homeButtons.set('qqBtn', {
      glow: { ...lengBtnEff, conWidth: 105, conHeight: 92 },
      // The button goes away once no perk is left in the list.
      isShown: () => isInside() && this.model.getList().length > 0,
      tap: () => enter(ViewConst.QQProgramMainView),
    });
  }

  override onReset(): void {
    // The model's timer for the next secret gift would otherwise still fire after the reset.
    this.model.removeTimer();
  }
}
