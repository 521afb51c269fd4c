import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { contestChats } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { letsIn } from '@/common/hubs/letsIn';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { timedModes } from '@/common/timedModes';
import type { Rich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { Barrage } from '@/game/module/adventure/shared/Barrage';
import { BossRankTab, bossModes, SmallRankType } from '@/game/module/adventure/shared/bossModes';
import { WorldBossRewardView } from '@/game/module/adventure/shared/WorldBossRewardView';
import { WorldBossSRankView } from '@/game/module/adventure/shared/WorldBossSRankView';
import { CrusadeConfig } from './CrusadeConfig';
import { CrusadeFightForItem } from './CrusadeFightForItem';
import { CrusadeFightForView } from './CrusadeFightForView';
import { CrusadeLogView } from './CrusadeLogView';
import { type CrusadeBody, CrusadeModel, rankRows } from './CrusadeModel';
import { CrusadeRankView } from './CrusadeRankView';
import { CrusadeView } from './CrusadeView';
import { CrusadeWinView } from './CrusadeWinView';
import { damageLine, placeLine, pointsLine, resultOf } from './results';

registerComponents('adventure', { Barrage, WorldBossSRankView });
registerComponents('crusade', { CrusadeFightForItem });

const CLOSED = 10569;
const HELP = 11774;
const PAGE = 20;

/** The demon god, whom the players of several servers fight for a while, and rob each other of the points. */
export class CrusadeController extends BaseController<CrusadeModel> {
  constructor() {
    super(ControllerConst.Crusade, new CrusadeModel());
    this.views(LayerManager.UI_Main, { CrusadeView });
    this.views(LayerManager.UI_Popup, {
      CrusadeRankView,
      CrusadeFightForView,
      CrusadeLogView,
      CrusadeWinView,
      WorldBossRewardView,
    });
    this.requests<CrusadeBody>({
      CRUSADE_LOADST_REQ: { load: '加载激斗魔神状态完成' },
      CRUSADE_LOAD_REQ: { repeats: true },
      CRUSADE_FIGHTBOSS_REQ: {
        oneAtATime: 'fight',
        outcome: ({ rst, dmg, pc }) => {
          const background = CrusadeConfig.getInitValue('fightScene');
          this.#showFight(rst, [damageLine(dmg), pointsLine(pc)], background);
        },
      },
      CRUSADE_LOADROB_REQ: {},
      CRUSADE_ROBAVA_REQ: {
        body: (target: Numeric) => ({ target }),
        // The replay of a second one would take the place of the first, whose result nobody would see.
        oneAtATime: 'fight',
        outcome: ({ rst, pc }) => this.#showFight(rst, [pointsLine(pc)]),
      },
      CRUSADE_LOADLOG_REQ: { body: (type: Numeric | undefined) => ({ type }), latest: true },
      CRUSADE_LOADRANK_REQ: {
        body: (type: number, page: number | undefined, size: number | undefined) => ({ type, page, size }),
        // A page of another tab, or of a board that was begun anew, has come too late.
        merge: (body, [tab, page]) => {
          if (tab === this.model.tp && page === this.model.nextPage) this.model.updateData(body);
        },
      },
      CRUSADE_EXIT_REQ: { repeats: true },
    });
    this.pushes<CrusadeBody>(
      { CRUSADE_PUSH: { merge: (body) => this.#follow(body) }, CRUSADE_ROB_PUSH: {} },
      { notify: (body) => [body], checked: true },
    );
    this.registerFunc(ProtoType.CRUSADE_LOADRANK_REQ, this.#lookOn);
    this.#offer();
    contestChats.set(ViewConst.CrusadeView, [ChannelType.crusade]);
  }

  #offer(): void {
    const level = CrusadeConfig.getInitNumber('openLv');
    const enter = () => void this.#enter();
    playCards.set(PlayId.crusade, { level, enter, help: [HELP] });
    timedModes.set(ActivityIds.CRUSADE, {
      picture: 'hd_btn_jdms_png',
      opensIn: () => this.model.getOpenTime(),
      closesIn: () => this.model.getOverTime(),
      isOffered: () =>
        AvatarUtil.getIsLvEnough(level) && AvatarUtil.getIsSodEnough(CrusadeConfig.getInitNumber('openDay')),
      enter,
    });
    bossModes.set(SmallRankType.Crusade, {
      config: CrusadeConfig,
      standing: (tab) => {
        const { mps, pr, pp, mss, lr, lp } = this.model;
        const [best, place, total] = tab === BossRankTab.ALL ? [mss, lr, lp] : [mps, pr, pp];
        return { rows: rankRows(best, tab), place, total };
      },
    });
  }

  async #enter(): Promise<void> {
    if (this.model.isClosed) toast(CLOSED);
    else if (await letsIn(this.send(ProtoType.CRUSADE_LOAD_REQ))) App.ViewManager.open(ViewConst.CrusadeView);
  }

  /** Asks for the next page of a tab's ranking, if there is one. */
  async #lookOn(tab: number): Promise<Answer> {
    if (tab !== this.model.tp) this.model.clearRankInfo();
    this.model.tp = tab;
    const page = this.model.nextPage;
    return page === undefined ? unsent : this.send(ProtoType.CRUSADE_LOADRANK_REQ, tab, page, PAGE);
  }

  /** Who has closed the list of targets before the reply sees it too. */
  #showFight(rst: FightReport | undefined, lines: Rich[], background?: string): void {
    if (!rst) return;
    const result = (isWon: boolean) => resultOf(isWon, [...lines, placeLine(this.model.pr)]);
    void playThenResult(rst, { background, result });
  }

  /** Whoever is there with points when the run ends is shown how he did. */
  #follow(body: CrusadeBody): void {
    const wasOn = !this.model.isClosed;
    this.model.updateData(body);
    const { isClosed, dmg, pp, pr } = this.model;
    if (!wasOn || !isClosed) return;
    // Whoever only robs in the next run does no damage there.
    this.model.dmg = 0;
    if (!pp || !isInside()) return;
    // Nothing is known of the damage that was done before the player has come back into the game.
    const hurt = dmg ? damageLine(dmg) : '';
    const card = { hurt, score: pointsLine(pp), lastRank: placeLine(pr) };
    // The player may still be watching his last fight, whose points are among these.
    services.tellAfterFight(() => App.ViewManager.open(ViewConst.CrusadeWinView, card));
  }
}

const isInside = () => App.ViewManager.isOpen(ViewConst.CrusadeView);
