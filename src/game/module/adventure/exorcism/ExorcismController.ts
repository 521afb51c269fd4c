/*
 * Wires the exorcism modes into the game: the constructor names the views by layer, tells how each
 * request is built and what its reply brings, and enters the level gate, the jump, the play card
 * and two sweep offers. Normal and hard mode share the private builders for fights and sweeps and
 * differ there just in type and request. The progress itself stays in the model, which the sweep
 * offers and fight outcomes read when they run, not when they are registered.
 */
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { RequestRow } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';
import { SweepId } from '@/game/module/adventure/shared/SweepId';
import { offerSweep } from '@/game/module/adventure/shared/sweepModes';
import { ExorChapterView } from './ExorChapterView';
import { ExorcismConfig } from './ExorcismConfig';
import { ExorcismPlayType } from './ExorcismConst';
import { ExorcismItem } from './ExorcismItem';
import { ExorcismModel } from './ExorcismModel';
import { ExorcismPJView } from './ExorcismPJView';
import { ExorcismRankView } from './ExorcismRankView';
import { ExorcismStarItem } from './ExorcismStarItem';
import { ExorcismSweepView } from './ExorcismSweepView';
import { ExorcismView } from './ExorcismView';
import { ExorWinResStars } from './ExorWinResStars';

registerComponents('exorcism', { ExorcismItem, ExorcismStarItem, ExorWinResStars });

export interface ExorcismBody {
  /** A fight, the stars that it earned, and what was gained. */
  rst?: FightReport;
  /**
   * May be missing from a reply; the win screen then takes the stars from the model's record.
   */
  star?: number;
  ob?: readonly ItemPair[];
}

/** Chapters of six stages, each fought for up to three stars, in a normal and a hard mode. */
export class ExorcismController extends BaseController<ExorcismModel> {
  constructor() {
    super(ControllerConst.Exorcism, new ExorcismModel());
    this.views(LayerManager.UI_Main, { ExorcismView });
    this.views(LayerManager.UI_Popup, {
      ExorChapterView,
      ExorcismSweepView,
      ExorcismRankView,
      ExorcismPJView,
    });
    this.requests<ExorcismBody>({
      EXORCISM_LOAD_REQ: { load: '加载Exorcism数据完成' },
      EXORCISM_FIGHT_REQ: this.#fight(ExorcismPlayType.Normal),
      EXORCISM_HARD_FIGHT_REQ: this.#fight(ExorcismPlayType.Forever),
      EXORCISM_SWEEP_REQ: { gains: 'ob' },
      EXORCISM_HARD_SWEEP_REQ: { gains: 'ob' },
      EXORCISM_STAR_REQ: {
        // Here `star` is the threshold of the reward, 6, 12 or 18, not the stars that were earned.
        body: (type: number, cid: number, star: number) => ({ type, cid, star }),
        gains: 'ob',
      },
      EXORCISM_STARREWARD_REQ: { body: (t: number) => ({ t }), gains: 'ob' },
    });
    this.pushes({ EXORCISM_PUSH: {} });
    // One value serves both the gate and the play card, so the two can't disagree on the level.
    const level = ExorcismConfig.getInitValue('openLv');
    gates.set(ViewConst.ExorcismView, { level });
    ViewMapUtils.jumps.set(ViewMapingIndex.ExorcismView, ViewConst.ExorcismView);
    playCards.set(PlayId.ExorcismView, {
      level,
      enter: () => App.ViewManager.open(ViewConst.ExorcismView),
    });
    this.#offerSweep(SweepId.exorcism, ExorcismPlayType.Normal, ProtoType.EXORCISM_SWEEP_REQ);
    this.#offerSweep(SweepId.hardExorcism, ExorcismPlayType.Forever, ProtoType.EXORCISM_HARD_SWEEP_REQ);
  }

  #offerSweep(id: number, type: number, request: number): void {
    offerSweep(id, {
      offer: () => {
        // Looked up at each call, because passing stages moves the sweep point. The offer counts 1
        // only while there is a point and its reward has not been taken.
        const rewardStr = this.model.getSweepChapter(type)?.sweepreward ?? '';
        return { num: rewardStr && !this.model.hasSwept(type) ? 1 : 0, rewardStr };
      },
      take: (message) => this.takeAsReply(request, message),
    });
  }

  #fight(type: number): RequestRow<ExorcismBody> {
    return {
      body: (id: Numeric) => ({ id }),
      lateGains: 'ob',
      // The second argument holds the arguments of the request, which tells the outcome the stage
      // that was fought.
      outcome: ({ rst, star, ob }, [id]: [Numeric]) => {
        const open = (isWon: boolean) => {
          if (!isWon) return App.ViewManager.open(ViewConst.FightResLose, { obList: ob });
          // A star count in the reply wins, even 0, since `??` passes over null and undefined
          // alone. Without one, stage 9 with a record of 3 stars in this mode shows 3.
          const exorStars = new ExorWinResStars(star ?? this.model.getExorcismVo(id, type)?.star);
          return App.ViewManager.open(ViewConst.FightResWin, { obList: ob, exorStars });
        };
        void playThenResult(rst, { open });
      },
    };
  }
}
