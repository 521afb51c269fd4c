import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { tellLateFight } from '@/common/fight/playThenResult';
import { guide } from '@/common/guidedScreens';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { bodyInTime } from '@/framework/module/inTime';
import { LayerManager } from '@/framework/view/layers';
import { ChapterItem } from './ChapterItem';
import { ChapterTipView } from './ChapterTipView';
import { DragonGetItemView } from './DragonGetItemView';
import { DragonItemRender } from './DragonItemRender';
import { DragonMapView } from './DragonMapView';
import { type DragonBody, DragonModel } from './DragonModel';
import { DragonView, hasEncounters } from './DragonView';
import { TreasureMapItem } from './TreasureMapItem';

registerComponents('dragon', { ChapterItem, DragonItemRender, TreasureMapItem });

/** The chapter dungeon: a chain of maps under fog, with fights, chests, secrets and treasures to dig for. */
export class DragonController extends BaseController<DragonModel> {
  constructor() {
    super(ControllerConst.Dragon, new DragonModel());
    this.views(LayerManager.UI_Main, { DragonView }, { kept: true });
    this.views(LayerManager.UI_Main, { DragonMap: DragonMapView });
    this.views(LayerManager.UI_Popup, { DragonTip: ChapterTipView, DragonGetItem: DragonGetItemView });
    const takeRun = (body: DragonBody) => this.model.updateCurDragon(body);
    const withBody = (body: DragonBody) => [body];
    this.requests<DragonBody>({
      DRAGON_LOAD_REQ: { load: '加载副本数据完成' },
      DRAGON_FIGHT_REQ: {
        body: (cid: number) => ({ cid }),
        oneAtATime: true,
        merge: takeRun,
      },
      DRAGON_MOVE_REQ: {
        body: (moves: string) => ({ moves }),
        repeats: true,
        merge: takeRun,
        notify: withBody,
        lateGains: 'ob',
        outcome: tellLateFight,
      },
      DRAGON_SECRET_REQ: {
        body: (st: number) => ({ st }),
        merge: takeRun,
        notify: withBody,
        lateGains: 'ob',
      },
      DRAGON_TREUSE_REQ: {
        body: (uid: Numeric | null | undefined) => ({ uid }),
        merge: (body) => this.model.updateTreasure(body),
      },
      // The map shows what a dig finds, unless the player has left it before the reply.
      DRAGON_TRE_REQ: {
        merge: (body) => this.model.updateTreasure(body, body.bsuc),
        notify: bodyInTime,
        gains: ({ bom, ob }) => !App.ViewManager.isOpen(ViewConst.DragonMap) && bom !== 2 && ob,
        lateGains: ({ bom, ob }) => bom !== 2 && ob,
      },
      DRAGON_TREGIVEUP_REQ: { merge: (body) => this.model.updateTreasure(body, true) },
      DRAGON_FIRSTRW_REQ: { body: (cid: number) => ({ cid }), merge: ['fgs', 'ob'], gains: 'ob' },
    });
    this.pushes({ DRAGON_PUSH: {} });

    worldBuildings.set('dragonBuild', {
      view: ViewConst.DragonView,
      isRed: () => hasEncounters() || this.model.passedDragons.some((id) => this.model.isFirstWardDue(id)),
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.DragonView, ViewConst.DragonView);
    guide<DragonView>(ViewConst.DragonView, {
      id: 10402,
      fingers: { [GuideFingerIds.dragon_first]: (view) => view.getItemByPos(0) },
    });
  }
}
