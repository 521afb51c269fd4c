/*
 * Wires the city war into the app: registers its cells by name, puts the map on the main layer and
 * its windows on the popup layer, and declares the requests and pushes of the war in two tables. A
 * request entry can turn the arguments of a call into the body that is sent and say what becomes
 * of the answer. State lives in the one CitywarModel made here, and answers open windows only
 * while the map is open.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { contestChats } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import '@/game/module/contest/shared/CitywarSmokeLayer';
import { CitywarAvatarItem } from './building/CitywarAvatarItem';
import { CitywarBattleView } from './building/CitywarBattleView';
import { CitywarStandInUseTips } from './building/CitywarStandInUseTips';
import { CitywarModel } from './CitywarModel';
import type { CitywarBody } from './citywarRecords';
import { CitywarPalyerView } from './fight/CitywarPalyerView';
import { CitywarRecordHpItem } from './fight/CitywarRecordHpItem';
import { CitywarRecordItem } from './fight/CitywarRecordItem';
import { CitywarRecordView } from './fight/CitywarRecordView';
import { CitywarResultView } from './fight/CitywarResultView';
import { lossesText } from './fight/fights';
import { CitywarCostItem } from './map/CitywarCostItem';
import { CitywarMainView } from './map/CitywarMainView';
import { CitywarNoticeItem } from './map/CitywarNoticeItem';
import { CitywarTroopsItem } from './map/CitywarTroopsItem';
import { CitywarBuyView } from './popups/CitywarBuyView';
import { CitywarEndShowView } from './popups/CitywarEndShowView';
import { CitywarOtherMainView } from './popups/CitywarOtherMainView';
import { CitywarRewardItem } from './popups/CitywarRewardItem';
import { CitywarTaskView } from './popups/CitywarTaskView';

registerComponents('citywar', {
  CitywarAvatarItem,
  CitywarCostItem,
  CitywarNoticeItem,
  CitywarRecordHpItem,
  CitywarRecordItem,
  CitywarRewardItem,
  CitywarTroopsItem,
});

const POPUPS = {
  CitywarBattleView,
  CitywarTaskView,
  CitywarOtherMainView,
  CitywarRecordView,
  CitywarPalyerView,
  CitywarResultView,
  CitywarBuyView,
  CitywarEndShowView,
  CitywarStandInUseTips,
};

/** Guilds fight for the buildings of a map with roads. */
export class CitywarController extends BaseController<CitywarModel> {
  constructor() {
    super(ControllerConst.Citywar, new CitywarModel());
    this.views(LayerManager.UI_Main, { CitywarMainView });
    this.views(LayerManager.UI_Popup, POPUPS);

    // A function rather than a value, because it has to be asked when an answer or a push arrives;
    // a value taken here would stay as it was at construction.
    const isOnMap = () => App.ViewManager.isOpen(ViewConst.CitywarMainView);
    this.requests<CitywarBody>({
      CITYWAR_QUERY_REQ: {},
      CITYWAR_LOAD_REQ: {},
      CITYWAR_PATH_REQ: { body: (from: number, to: number) => ({ from, to }) },
      CITYWAR_MOVE_REQ: { body: (mid: number) => ({ mid }), oneAtATime: true },
      CITYWAR_VIEW_REQ: {
        body: (mid: number) => ({ mid }),
        // The player may have left the map before the answer comes, and then the building's window
        // stays closed. An answer without a dot opens nothing either.
        after: ({ dot }) => {
          if (dot && isOnMap()) App.ViewManager.open(ViewConst.CitywarBattleView, dot);
        },
      },
      CITYWAR_FIGHT_REQ: {
        body: (aid: number, count: number) => ({ aid, count }),
        oneAtATime: true,
        // A fight without a record shows nothing. A late one is told in a toast even on the map,
        // since that check comes first; any other opens the result window, but only on the map.
        outcome: ({ record }, _args, { isLate }) => {
          if (!record) return;
          if (isLate) services.toast(lossesText(record));
          else if (isOnMap()) App.ViewManager.open(ViewConst.CitywarResultView, record);
        },
      },
      CITYWAR_CLAIM_REQ: {
        // Takes over the answer first and empties the production afterwards, so the list ends
        // empty even if the body brings one of its own.
        merge: (body) => {
          this.model.updateData(body);
          this.model.ljOb = [];
        },
        gains: 'ob',
      },
      CITYWAR_BUYKEY_REQ: { body: (count: number) => ({ count }) },
      CITYWAR_BUYFOOD_REQ: { body: (count: number) => ({ count }) },
      CITYWAR_SUPPLEMENT_REQ: { body: (count: number) => ({ count }) },
      CITYWAR_REFRESH_REQ: {},
      CITYWAR_REFRESH_FOOD_REQ: {},
      CITYWAR_LOAD_RANK_REQ: {
        latest: true,
        body: (type: number) => ({ type }),
        // Writes straight to two fields of the model, past updateData. Missing rows become an
        // empty list and a missing own row overwrites the old one, so nothing remains of a ranking
        // loaded before, perhaps of another type.
        merge: ({ as, me }) => Object.assign(this.model, { as: as ?? [], me }),
      },
      CITYWAR_CLAIM_MISSION_REQ: { body: (id: Numeric) => ({ id }), gains: 'ob' },
      CITYWAR_QUIT_REQ: { repeats: true },
      CITYWAR_USEPUPPET_REQ: {},
    });
    this.pushes<CitywarBody>(
      {
        CITYWAR_PUSH: {},
        CITYWAR_STATE_PUSH: {},
        CITYWAR_BATCH_PUSH: {},
        CITYWAR_OCCPY_PUSH: {},
        CITYWAR_REWARD_PUSH: {},
        CITYWAR_FIGHT_PUSH: {
          // The map shows a fight and what it has brought. Who has left it meanwhile still sees the gains.
          after: ({ records, ob }) => {
            // Goes by the first record alone, and there by its side `a`.
            const isOwn = AvatarUtil.isMe(records?.[0]?.a.aid);
            if (ob && isOwn && !isOnMap()) services.showItems(ob);
          },
        },
        CITYWAR_MISSION_PUSH: {},
        CITYWAR_DAILY_PUSH: {},
      },
      { checked: true, notify: (body) => [body] },
    );
    contestChats.set(ViewConst.CitywarMainView, [ChannelType.citywar]);
  }
}
