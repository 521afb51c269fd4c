/*
 * Sets up the palaces: the model, the views on two layers, the requests and pushes, and the ways
 * in from the rest of the game. Replies and pushes feed one model, whose `digongVo` holds the run.
 * Most of the care here goes into when that run is dropped, since a stale one would send the
 * player back into a maze that has ended.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { tellLateFight } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { shopRoutes } from '@/common/hubs/shopRoutes';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { DiGongBuffDetailView } from '@/game/module/adventure/shared/DiGongBuffDetailView';
import { DiGongBuffSelectItem } from '@/game/module/adventure/shared/DiGongBuffSelectItem';
import { DiGongBuffSelectView } from './DiGongBuffSelectView';
import { DiGongBuffView } from './DiGongBuffView';
import { DiGongConfig } from './DiGongConfig';
import { DiGongGuideView } from './DiGongGuideView';
import { DiGongItem } from './DiGongItem';
import { DiGongMapView } from './DiGongMapView';
import { DiGongModel, type PalaceBody } from './DiGongModel';
import { DiGongTipView } from './DiGongTipView';
import { DiGongView } from './DiGongView';

// Both registrations run when this module is loaded, so they are in place before the constructor
// sets up the views.
registerComponents('palace', { DiGongItem });
registerComponents('adventure', { DiGongBuffSelectItem });

/** The palaces: chains of mazes under fog, with guards, chests and buffs to choose. */
export class DiGongController extends BaseController<DiGongModel> {
  constructor() {
    super(ControllerConst.DiGong, new DiGongModel());
    this.views(LayerManager.UI_Main, { DiGongView, DiGongMapView });
    this.views(LayerManager.UI_Popup, {
      DiGongTipView,
      DiGongGuideView,
      DiGongBuffView,
      DiGongBuffSelectView,
      DiGongBuffDetailView,
    });
    // Given to the requests and to both pushes, so that their notifications carry the body itself.
    const withBody = { notify: (body: PalaceBody) => [body] };
    this.requests<PalaceBody>(
      {
        PALACE_LOAD_REQ: { load: '加载地宫完成' },
        PALACE_LOADDATA_REQ: {
          // The order matters: dropping the run after the update would also throw away one that
          // the body has just brought. Only an `index` of exactly 0 drops it; a body without the
          // field leaves the run alone.
          merge: (body) => {
            // The run may have ended unseen, as when the reply to its last move was lost.
            if (body.index === 0) this.model.digongVo.dvo = null;
            this.model.updateData(body);
          },
        },
        // A palace is entered or swept: who has tapped both buttons doesn't pay for the sweep too.
        PALACE_SEL_REQ: {
          // The key `run` is shared with `PALACE_SWEEP_REQ`, so the two hold each other back as
          // well as themselves.
          body: (cid: number) => ({ cid }),
          oneAtATime: 'run',
          close: ViewConst.DiGongTipView,
        },
        PALACE_MOVE_REQ: {
          body: (moves: string) => ({ moves }),
          repeats: true,
          lateGains: 'ob',
          outcome: tellLateFight,
        },
        PALACE_SELBUFF_REQ: { body: (buff: number) => ({ buff }) },
        PALACE_SHOP_REQ: { body: (gid: number, num: number) => ({ gid, num }), gains: 'ob' },
        PALACE_UNLOCKSWEEP_REQ: {},
        PALACE_SWEEP_REQ: { body: (cid: number) => ({ cid }), oneAtATime: 'run' },
        PALACE_SWEEPRW_REQ: { gains: 'ob' },
      },
      withBody,
    );
    this.pushes<PalaceBody>({
      PALACE_PUSH: {
        ...withBody,
        // A push without `week` doesn't touch the run. With it, the run is dropped here only while
        // the map is closed.
        after: ({ week }) => {
          // An open map ends its run by itself, once the player has read the notice.
          if (week && !App.ViewManager.getOpenView(ViewConst.DiGongMapView)) this.model.digongVo.dvo = null;
        },
      },
      PALACE_DATA_PUSH: withBody,
    });

    // Read once, and used for both the gate and the play card, so the two ask for the same level.
    const level = DiGongConfig.getInitValue('openLv');
    gates.set(ViewConst.DiGongView, { level });
    playCards.set(PlayId.DiGong, { level, enter: () => App.ViewManager.open(ViewConst.DiGongView) });
    shopRoutes.set(NewShopType.HUANJING, {
      request: ProtoType.PALACE_SHOP_REQ,
      // Gives how often a shop row has been bought, 0 for one that the server hasn't listed.
      bought: (id) => this.model.digongVo.getExchangeNum(id),
    });
  }
}
