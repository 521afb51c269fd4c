/*
 * Ties the escort together: it creates the model, assigns the views to their layers and describes
 * how requests are built and answered. Views name a request and pass plain arguments; the
 * functions here turn those into the body. Items in ob are announced as gains by default, while an
 * interception presents its own in a result window.
 */
import { Rich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { ClanDoorEscortEscortItem } from './ClanDoorEscortEscortItem';
import { ClanDoorEscortEscortView } from './ClanDoorEscortEscortView';
import { ClanDoorEscortRecordItem } from './ClanDoorEscortRecordItem';
import { ClanDoorEscortRecordView } from './ClanDoorEscortRecordView';
import { ClanDoorEscortSelectView } from './ClanDoorEscortSelectView';
import { ClanDoorEscortStopView } from './ClanDoorEscortStopView';
import { ClanDoorEscortView } from './ClanDoorEscortView';
import { ClanEscortModel, type EscortBody } from './ClanEscortModel';

registerComponents('clan', { ClanDoorEscortEscortItem, ClanDoorEscortRecordItem });

/** Cars that disciples escort down a road on which others may stop them. */
export class ClanEscortController extends BaseController<ClanEscortModel> {
  constructor() {
    super(ControllerConst.ClanEscort, new ClanEscortModel());
    this.views(LayerManager.UI_Main, { ClanDoorEscortView });
    this.views(LayerManager.UI_Popup, {
      ClanDoorEscortSelectView,
      ClanDoorEscortEscortView,
      ClanDoorEscortStopView,
      ClanDoorEscortRecordView,
    });
    this.requests<EscortBody>(
      {
        HUSONG_LOADRES_REQ: { load: '加载宗门护送完成' },
        // The road asks for it again and again: a refusal is no news for the player.
        HUSONG_LOADCARS_REQ: { silent: true },
        HUSONG_SAVE_REQ: {
          // Takes the type of the team and its text, such as "1:a,2:b", in the order in which
          // ClanDoorEscortSelectView passes them.
          body: (t: number, s: string) => ({ t, s }),
          close: ViewConst.ClanDoorEscortSelectView,
        },
        // Nobody pays for a better car once his own is leaving, or sends one that he hasn't seen.
        HUSONG_REFRESH_REQ: { body: (t: number, use: number) => ({ t, use }), oneAtATime: 'car' },
        HUSONG_SEND_REQ: { oneAtATime: 'car', close: ViewConst.ClanDoorEscortEscortView },
        HUSONG_ROB_REQ: {
          // Only the owner's id goes into the body; the text is accepted because outcome needs it
          // later.
          body: (carAid: number, _text: string) => ({ carAid }),
          gains: false,
          lateGains: 'ob',
          // Receives the arguments of the request again and takes the second, the name of the car,
          // which the answer itself isn't asked for.
          outcome: (body, [, text]: [number, string], { isLate }) =>
            showInterception(body, new Rich(text), isLate),
        },
        HUSONG_REWARD_REQ: {
          // The car is cleared after the update, so the claimed one goes even if the body still
          // names it. That brings the team back into the main view.
          merge: (body) => {
            this.model.updateData(body);
            if (this.model.mycarvo) this.model.clearCarData(this.model.mycarvo);
          },
        },
      },
      { gains: 'ob' },
    );
    // Pushes bring items too, for instance without any request of the player's, so their gains are
    // named separately.
    this.pushes({ HUSONG_PUSH: { checked: true, gains: 'ob' } });
  }
}

/** `car` tells whose car was stopped. */
function showInterception({ s, ob }: EscortBody, car: Rich, isLate?: boolean): void {
  // A missing s counts as a failure, as it is optional in the body.
  const title = s ? '拦截成功' : '拦截失败';
  // A late answer gets a short message instead of a window that would open over whatever the
  // player is doing by then.
  if (isLate) {
    services.toast(title);
    return;
  }
  const result = App.ViewManager.open(ViewConst.RewardShow, {
    title,
    topLab: car,
    renderData: strToCommIconRenderData(ob),
  });
  // The items are handed to the result window instead of being shown beside it at once; if no
  // window was opened, nothing is registered.
  result?.own(() => services.showItems(ob));
}
