/*
 * Ties the chapter dungeon into the game: its views, its requests, its building, its jump target
 * and its guide. Nearly all of it is set up once in the constructor. Answers are merged into the
 * one `DragonModel`, from which the views read; only the outcome of a dig is told by this class
 * itself.
 */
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
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { ChapterItem } from './ChapterItem';
import { ChapterTipView } from './ChapterTipView';
import { DragonGetItemView } from './DragonGetItemView';
import { DragonItemRender } from './DragonItemRender';
import { DragonMapView } from './DragonMapView';
import { type DragonBody, DragonModel } from './DragonModel';
import { DragonView } from './DragonView';
import { TreasureMapItem } from './TreasureMapItem';

const TREASURE_FOUND = 9264;
const TREASURE_MISSED = 1054;
const BAG_FULL = 9130;

// Runs on import, before a controller exists.
registerComponents('dragon', { ChapterItem, DragonItemRender, TreasureMapItem });

/** The chapter dungeon: a chain of maps under fog, with fights, chests, secrets and treasures to dig for. */
export class DragonController extends BaseController<DragonModel> {
  constructor() {
    super(ControllerConst.Dragon, new DragonModel());
    this.views(LayerManager.UI_Main, { DragonView }, { kept: true });
    this.views(LayerManager.UI_Main, { DragonMap: DragonMapView });
    // The keys are the names by which views are opened and closed: `ChapterTipView` goes by
    // `DragonTip`.
    this.views(LayerManager.UI_Popup, { DragonTip: ChapterTipView, DragonGetItem: DragonGetItemView });
    // Starting, moving and answering a secret all bring back the run, so they share this merge.
    const takeRun = (body: DragonBody) => this.model.updateCurDragon(body);
    this.requests<DragonBody>({
      DRAGON_LOAD_REQ: { load: '加载副本数据完成' },
      DRAGON_FIGHT_REQ: {
        // Turns the arguments of a request into its message: chapter 3 is sent as `{ cid: 3 }`.
        body: (cid: number) => ({ cid }),
        merge: takeRun,
      },
      DRAGON_MOVE_REQ: {
        body: (moves: string) => ({ moves }),
        repeats: true,
        merge: takeRun,
        lateGains: 'ob',
        outcome: tellLateFight,
      },
      DRAGON_SECRET_REQ: {
        body: (st: number) => ({ st }),
        merge: takeRun,
        lateGains: 'ob',
      },
      DRAGON_TREUSE_REQ: {
        body: (uid: Numeric | null | undefined) => ({ uid }),
        // Using a map passes no second argument, a dig passes `bsuc`, and giving up passes true. A
        // missed dig is thus told apart from a treasure that is done with.
        merge: (body) => this.model.updateTreasure(body),
      },
      DRAGON_TRE_REQ: {
        merge: (body) => this.model.updateTreasure(body, body.bsuc),
        // With `bom` 2 the bag is full, so no gains are shown for a late answer either.
        lateGains: ({ bom, ob }) => bom !== 2 && ob,
        // `isLate` goes along because late gains are shown by the request itself; the window would
        // show them a second time.
        outcome: (body, _args, { isLate }) => this.#showDig(body, isLate),
      },
      DRAGON_TREGIVEUP_REQ: { merge: (body) => this.model.updateTreasure(body, true) },
      DRAGON_FIRSTRW_REQ: { body: (cid: number) => ({ cid }), merge: ['fgs', 'ob'], gains: 'ob' },
    });
    this.pushes({ DRAGON_PUSH: {} });

    // The building, the jump and the guide all lead to the same list.
    worldBuildings.set('dragonBuild', { view: ViewConst.DragonView });
    ViewMapUtils.jumps.set(ViewMapingIndex.DragonView, ViewConst.DragonView);
    guide<DragonView>(ViewConst.DragonView, {
      id: 10402,
      fingers: { [GuideFingerIds.dragon_first]: (view) => view.getItemByPos(0) },
    });
  }

  /**
   * A miss gives a hint with two names and ends there. A find is toasted; then either the full bag
   * is told of, or the window opens with what was found.
   */
  #showDig({ bsuc, bom, ob }: DragonBody, isLate?: boolean): void {
    if (!bsuc) {
      // Read after the merge, so the hint fits the treasure as the model now knows it.
      const { name1, name2 } = this.model.getInfoByPoint();
      toast(TREASURE_MISSED, name1, name2);
      return;
    }
    toast(TREASURE_FOUND);
    // Checked before `ob`, so a full bag keeps the window shut even when the answer lists items.
    if (bom === 2) toast(BAG_FULL);
    else if (ob && !isLate) App.ViewManager.open(ViewConst.DragonGetItem, ob);
  }
}
