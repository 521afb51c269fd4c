/*
 * Links the immortal match to the server and to the rest of the game: it registers the screens,
 * requests, gate, jump and timed mode. The ways in that are set up here lead through `#enter`,
 * which loads first and opens the main screen only if there is something to show. A fight goes
 * through `#takeFight`, which updates the model itself and then plays the report, with the result
 * reading the new points and rank.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { letsIn } from '@/common/hubs/letsIn';
import { timedModes } from '@/common/timedModes';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { fullName } from '@/game/module/contest/shared/Contestant';
import { WarZoneView } from '@/game/module/contest/shared/WarZoneView';
import { ImmmatchAvaItem } from './ImmmatchAvaItem';
import { ImmmatchConfig } from './ImmmatchConfig';
import { ImmmatchType } from './ImmmatchConst';
import { ImmmatchElimItem } from './ImmmatchElimItem';
import { ImmmatchElimView } from './ImmmatchElimView';
import { ImmmatchModel } from './ImmmatchModel';
import { ImmmatchPrelimPop } from './ImmmatchPrelimPop';
import { ImmmatchPrelimTipsView } from './ImmmatchPrelimTipsView';
import { ImmmatchPrelimView } from './ImmmatchPrelimView';
import { ImmmatchRankRewView } from './ImmmatchRankRewView';
import { ImmmatchRankView } from './ImmmatchRankView';
import { ImmmatchTask } from './ImmmatchTask';
import { ImmmatchView } from './ImmmatchView';
import '@/game/module/contest/shared/CheerBar';

const NO_BRACKET = 13784;
const WON = 13788;
const LOST = 13789;

registerComponents('immmatch', { ImmmatchAvaItem, ImmmatchElimItem });

export interface Body {
  frst?: FightReport;
  ob?: ItemPair[];
}

/** Preliminaries for points, then five rounds of a bracket on which everybody may bet. */
export class ImmmatchController extends BaseController<ImmmatchModel> {
  constructor() {
    super(ControllerConst.Immmatch, new ImmmatchModel());
    this.views(LayerManager.UI_Main, { ImmmatchView, ImmmatchPrelimView, ImmmatchElimView });
    this.views(LayerManager.UI_Popup, {
      ImmmatchZhanqu: WarZoneView,
      ImmmatchTask,
      ImmmatchRankView,
      ImmmatchRankRewView,
      ImmmatchPrelimPop,
      ImmmatchPrelimTipsView,
    });
    this.requests<Body>({
      FAIRY_MATCH_LOAD_REQ: { load: '加载Immmatch数据完成' },
      FAIRY_MATCH_LOAD_DATA_REQ: {},
      FAIRY_MATCH_FIGHT_REQ: {
        body: (id: number | undefined) => ({ id }),
        // The reply brings other opponents, and each fight costs a try.
        oneAtATime: true,
        // Gets the id that was sent, by which `#takeFight` finds the opponent in the model's old
        // list.
        merge: (body, [aid]) => this.#takeFight(body, aid),
      },
      FAIRY_MATCH_BET_REQ: {
        body: (fid: number, id: number, iid: number, num: number) => ({ fid, id, iid, num }),
        oneAtATime: true,
        close: ViewConst.ImmmatchPrelimTipsView,
        toast: 13836,
      },
      FAIRY_MATCH_CLAIM_REQ: { body: (id: Numeric) => ({ id }), gains: 'ob' },
      FAIRY_MATCH_LOOK_RANK_REQ: { body: (curPage: number = 0, size: number = 100) => ({ curPage, size }) },
      FAIRY_MATCH_BUY_TIMES_REQ: { toast: 13838 },
      FAIRY_MATCH_REFRESH_ENEMY_REQ: { toast: 13839 },
      FAIRY_MATCH_REPLAY_REQ: { body: (id: Numeric | undefined) => ({ id }), replay: 'frst' },
    });
    // Calls for this message from other modules land in `#enter`, such as that of
    // `CrossmacthView`, which passes false for `toPrelims`.
    this.registerFunc(ProtoType.FAIRY_MATCH_LOAD_DATA_REQ, this.#enter);
    this.pushes({ FAIRY_MATCH_PUSH: {} });

    gates.set(ViewConst.ImmmatchView, { level: ImmmatchConfig.getInitValue('openLv') });
    ViewMapUtils.jumps.set(ViewMapingIndex.ImmmatchView, () => {
      if (AvatarUtil.isImmmatchOpen(true)) void this.#enter(false);
    });
    timedModes.set(ActivityIds.Immmatch, {
      picture: 'hd_btn_xddh_png',
      // Rounded down from milliseconds: 1999 left gives 1.
      opensIn: () => Math.floor(this.model.ocd.left() / 1000),
      closesIn: () => this.model.ecd.seconds(),
      isOffered: () => AvatarUtil.isImmmatchOpen(false) && this.model.isRunning,
      looksOpen: () => this.model.isRunning,
      // During the preliminaries their screen opens at once, after the main one.
      enter: () => void this.#enter(this.model.s === ImmmatchType.prelim),
    });
  }

  async #enter(toPrelims: boolean): Promise<void> {
    // The stage and the bracket are read only after the load has come, as the checks below need
    // fresh values.
    if (!(await letsIn(this.send(ProtoType.FAIRY_MATCH_LOAD_DATA_REQ)))) return;
    const { s, k } = this.model;
    // If `k` is there, only its length counts: an empty one is turned away at any stage. If it is
    // missing, only the closed stage is turned away, so the preliminaries can be entered without
    // it.
    if (k ? !k.length : s === ImmmatchType.close) {
      toast(NO_BRACKET);
      return;
    }
    // The main screen may already be open when somebody enters again; it isn't opened twice.
    if (!App.ViewManager.isOpen(ViewConst.ImmmatchView)) App.ViewManager.open(ViewConst.ImmmatchView);
    if (toPrelims) App.ViewManager.open(ViewConst.ImmmatchPrelimView);
  }

  /** The reply brings new opponents, so the name is read before it is taken in. */
  #takeFight(body: Body, aid: unknown): void {
    // If he isn't found, the name stays empty and the fight is still shown.
    const opponent = this.model.e.find(({ fvo }) => fvo?.aid === aid)?.fvo;
    const name = opponent ? fullName(opponent) : '';
    // Report and gains are taken out; only the rest goes into the model.
    const { frst, ob, ...state } = body;
    // Comes before the result is built, so that its text tells the points and the rank after the
    // fight.
    this.model.updateData(state);
    if (!frst) return;
    const isSucceed = Number(frst.v) === 1;
    const score = ImmmatchConfig.getInitValue(isSucceed ? 'winScore' : 'loseScore');
    const result = () => ({
      isSucceed,
      descText: trRich(isSucceed ? WON : LOST, name, score, this.model.p, this.model.r),
      // The gains wait until the result is closed; an empty or missing list shows nothing.
      closeClicked: () => ob?.length && services.showItems(ob),
    });
    void playThenResult(frst, { result });
  }
}
