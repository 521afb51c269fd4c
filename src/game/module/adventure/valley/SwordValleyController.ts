/*
 * Joins the valley's screens, its model and the server. The constructor registers the views, the
 * requests and the ways into the play; the private methods handle the replies that need more than
 * a merge. A reply goes into SwordValleyModel first, and then its callbacks show gains, open
 * results or move the player between screens. The chapter of an attack and the lit holes of a cast
 * are saved in #before ahead of the merge, which may overwrite them. Cleared chapters, rewarded
 * guesses and full sweeps end in the common result popup, while showGains serves the simpler
 * replies.
 */
import { confirm } from '@/common/confirm';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { letsIn } from '@/common/hubs/letsIn';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { Rich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { SweepId } from '@/game/module/adventure/shared/SweepId';
import { offerSweep, type SweepOffer } from '@/game/module/adventure/shared/sweepModes';
import { SVBoxView } from './SVBoxView';
import { SVBuffView } from './SVBuffView';
import { SVCastingChain } from './SVCastingChain';
import { SVCastingView } from './SVCastingView';
import { SVCwdItem } from './SVCwdItem';
import { SVCwdView } from './SVCwdView';
import { SVDiffcultySelectItem } from './SVDiffcultySelectItem';
import { SVDiffcultySelectView } from './SVDiffcultySelectView';
import { SVDragonView } from './SVDragonView';
import { SVEventView } from './SVEventView';
import { SVGuard } from './SVGuard';
import { SVMonsterView } from './SVMonsterView';
import { SVMoraView } from './SVMoraView';
import { SVShopItem } from './SVShopItem';
import { SVShopView } from './SVShopView';
import { SVWeather } from './SVWeather';
import { SwordValleyConfig } from './SwordValleyConfig';
import { MIDDLE_BOSS } from './SwordValleyConst';
import { SwordValleyModel, type ValleyBuff } from './SwordValleyModel';
import { buffText, getDifficultyStr } from './wording';

registerComponents('valley', {
  SVCastingChain,
  SVCwdItem,
  SVDiffcultySelectItem,
  SVGuard,
  SVShopItem,
  SVWeather,
});

const NOT_CLEARED = 12353;
const CLEARED = 12553;
const BUFF_GAINED = 12569;
const GUESS = { won: 12570, lost: 12571, drawn: 12572 };
const SHOP_FOUND = 12573;
const DEFEATED = 12715;

/** Milliseconds for which the hands of a guess show before its prize. */
const HANDS_SHOWN = 800;

/** What opens over the grid. */
const GRID_POPUPS = [
  ViewConst.SVBoxView,
  ViewConst.SVEventView,
  ViewConst.SVMoraView,
  ViewConst.SVCastingView,
  ViewConst.SVBuffView,
  ViewConst.SVCwdView,
];

export interface ValleyBody {
  /** What went into the storage bag, and what the player got otherwise. */
  ab?: readonly ItemPair[];
  ob?: readonly ItemPair[];
  /**
   * Its `v` is the outcome of the fight, and 1 is a win.
   */
  fr?: FightReport;
  gr?: { k?: number; v?: number };
  gb?: ValleyBuff;
  s?: object;
}

/** A dungeon of chapters under fog: cells to open, guards to beat, and a boss in the middle. */
export class SwordValleyController extends BaseController<SwordValleyModel> {
  readonly #timers = new ModuleScope();
  /** What the last reply to an attack and to a cast found when it came. */
  readonly #before = { chapter: 0, holes: 0 };

  constructor() {
    super(ControllerConst.SwordValley, new SwordValleyModel());
    this.views(LayerManager.UI_Main, { SVDiffcultySelectView, SVDragonView, SVMonsterView, SVShopView });
    this.views(LayerManager.UI_Popup, {
      SVBuffView,
      SVCwdView,
      SVEventView,
      SVBoxView,
      SVMoraView,
      SVCastingView,
    });
    this.requests<ValleyBody>(
      {
        SWORDVALLEY_LOAD_REQ: {
          load: '加载葬剑谷数据完成',
          merge: (body) => {
            // A run may have ended unseen, as when the reply to its last fight was lost.
            this.model.clearRun();
            // The model takes only the keys that the body holds, so the clearing has to come
            // first; after the merge it would wipe the run that was just loaded.
            this.model.updateData(body);
          },
        },
        SWORDVALLEY_OPEN_REQ: { body: (lid: number, pay: number) => ({ lid, pay }), oneAtATime: 'run' },
        SWORDVALLEY_BOSS_REQ: {
          body: (id: number) => ({ id }),
          merge: (body) => {
            // Saved first, because the merge may set `lid` to 0 while the outcome still needs the
            // chapter for its texts and for the way on.
            this.#before.chapter = this.model.lid;
            this.model.updateData(body);
          },
          notify: false,
          // The outcome shows them.
          lateGains: [],
          outcome: (body, [boss]: [Numeric]) => this.#fought(body, boss),
        },
        SWORDVALLEY_ITEM_REQ: {
          body: (id: number) => ({ id }),
          repeats: true,
          // The request's arguments serve as those of the notice, here the id of the cell alone.
          notify: (_body, cell) => cell,
          after: showGains,
        },
        SWORDVALLEY_BOX_REQ: { body: (id: number) => ({ id }), close: ViewConst.SVBoxView, after: showGains },
        SWORDVALLEY_KEY_REQ: {
          body: (id: number) => ({ id }),
          after: (body) => {
            showGains(body);
            services.toast(new Rich(SwordValleyConfig.getInitValue('keyName')));
          },
        },
        SWORDVALLEY_GUESS_REQ: {
          body: (id: number, rid: string, hand: number) => ({ id, rid, hand }),
          outcome: (body, _args, { isLate }) => this.#guessed(body, isLate),
        },
        SWORDVALLEY_BUFF_REQ: {
          body: (id: number) => ({ id }),
          after: (body) => {
            showGains(body);
            if (body.gb) toast(BUFF_GAINED, buffText(body.gb));
          },
        },
        SWORDVALLEY_SHOP_REQ: {
          body: (id: number) => ({ id }),
          // Whoever has left the run before the reply isn't called back.
          after: () => App.ViewManager.isMainScreen(ViewConst.SVMonsterView) && void this.#visitShop(),
        },
        SWORDVALLEY_EXCHANGE_REQ: { body: (id: number, num: number) => ({ id, num }), after: showGains },
        SWORDVALLEY_OPTIONS_REQ: {
          body: (id: number, option: string) => ({ id, option }),
          // The key contains the id, so answers to different events don't hold each other up.
          oneAtATime: (id: number) => `answer ${id}`,
          close: ViewConst.SVEventView,
          after: showGains,
        },
        // The next entry costs more than the player was told before the reply to this one.
        SWORDVALLEY_SWEEP_REQ: {
          body: (lid: number, pay: number) => ({ lid, pay }),
          // A paid sweep shares the key 'run' with SWORDVALLEY_OPEN_REQ, so the two don't overlap;
          // a free one has no key and isn't held back.
          oneAtATime: (_lid: number, pay: number) => (pay ? 'run' : undefined),
          // The flag comes from takeAsReply below: a one-key sweep just shows its gains, without
          // the result popup and the question about the shop.
          after: (body, [, , isBrief]) => (isBrief ? showGains(body) : this.#swept(body)),
        },
        // The places of the items change with each one that is taken.
        SWORDVALLEY_BAG_TACK_REQ: {
          body: (index: number) => ({ index }),
          oneAtATime: true,
          gains: 'ob',
        },
        SWORDVALLEY_BAG_ALL_REQ: { gains: 'ob' },
        SWORDVALLEY_CD_REQ: {},
        SWORDVALLEY_CLOSE_REQ: {
          merge: (body) => {
            // Merged before the clearing, the reverse of the load, so that nothing of the run in
            // this reply stays behind.
            this.model.updateData(body);
            this.model.clearRun();
          },
        },
        SWORDVALLEY_CLOSE_EVENT_REQ: { body: (id: number) => ({ id }), close: ViewConst.SVMoraView },
        SWORDVALLEY_REMOVE_NEW_REQ: { merge: (body) => this.model.updateData({ sn: [], ...body }) },
        SWORDVALLEY_FOUND_REQ: {
          body: (id: number, pay: number) => ({ id, pay }),
          merge: (body, [cell]: [number]) => {
            // The notice below passes on the count from before the cast, which the merge replaces.
            this.#before.holes = this.model.m?.[cell]?.fc ?? 0;
            this.model.updateData(body);
          },
          // What comes too late flies up by itself.
          notify: (body, [cell], { isLate }) => [cell, this.#before.holes, isLate ? [] : gainsOf(body)],
          after: (body, [cell]) => {
            // A casting screen that is open for this very cell has the gains from the notice; if
            // it is closed or shows another cell, they are shown here.
            const casting = App.ViewManager.getOpenView<SVCastingView>(ViewConst.SVCastingView);
            if (casting?.cellId !== cell) showGains(body);
          },
        },
      },
      // Most screens show their gains in a way of their own.
      { lateGains: ['ab', 'ob'] },
    );
    this.registerFunc(ProtoType.SWORDVALLEY_CD_REQ, this.#visitShop);
    this.pushes({ SWORDVALLEY_PUSH: {} });

    // The one-key sweep learns from `offer` how many entries it may use, and `take` treats its
    // message as the reply to a sweep request.
    offerSweep(SweepId.valley, {
      offer: () => this.#sweepOffer(),
      take: (message) =>
        this.takeAsReply(ProtoType.SWORDVALLEY_SWEEP_REQ, message, undefined, undefined, true),
    });

    const gate = {
      level: SwordValleyConfig.getInitValue('openLv'),
      day: SwordValleyConfig.getInitValue('openDay'),
    };
    gates.set(ViewConst.SVDiffcultySelectView, gate);
    playCards.set(PlayId.SwordValley, {
      ...gate,
      // A run in progress leads straight back to its grid.
      enter: () =>
        App.ViewManager.open(this.model.isInRun ? ViewConst.SVMonsterView : ViewConst.SVDiffcultySelectView),
    });
  }

  /** A lost connection closes the grid; its popups go with it. */
  override onReset(): void {
    for (const popup of GRID_POPUPS) App.ViewManager.close(popup);
  }

  /** The screens change at once, behind the replay; the result and the news of it wait for its end. */
  #fought(body: ValleyBody, boss: Numeric): void {
    if (!body.fr) return;
    // Copied now, since the result is made after the replay, when another attack may have
    // overwritten the field.
    const { chapter } = this.#before;
    const outcome = Number(body.fr.v);
    const clears = this.#clears(body, boss);
    if (clears) this.#leaveCleared(this.model.lid || chapter);
    const result = (): ResultRecord | undefined => {
      // Stands in for the automatic notice, which the request switches off because it would come
      // before the replay has ended.
      this.model.notify(ProtoType.SWORDVALLEY_BOSS_RES, boss, outcome);
      const rewardList = gainsOf(body);
      // There are three ends: a cleared chapter gives a success, a fight that wasn't won gives a
      // failure, and a win over another boss shows its gains and returns no result.
      if (clears) return { ...clearedTexts(chapter), isSucceed: true, rewardList };
      if (outcome !== 1) return { isSucceed: false, failText: trRich(DEFEATED), rewardList };
      showGains(body);
      return undefined;
    };
    void playThenResult(body.fr, { result });
  }

  /** Whether the fight has cleared the chapter, which falls with its middle boss. */
  #clears({ fr }: ValleyBody, boss: Numeric): boolean {
    return Number(fr?.v) === 1 && Number(SwordValleyConfig.boss.get(boss)?.setpoint) === MIDDLE_BOSS;
  }

  /** Leads on to the next chapter, unless the player has left the grid before the reply. */
  #leaveCleared(chapterId: number): void {
    const chapters = SwordValleyConfig.getChapterIdsByDifficulty(SwordValleyConfig.difficultyOf(chapterId));
    // Read before the grid is closed below, since afterwards it would no longer tell where the
    // player was.
    const isHere = App.ViewManager.isMainScreen(ViewConst.SVMonsterView);
    this.model.clearRun();
    App.ViewManager.close(ViewConst.SVMonsterView);
    if (!isHere) return;
    // With chapters 1 to 5, clearing 3 leads to 4, while clearing 5 stays at 5.
    App.ViewManager.open(ViewConst.SVDragonView, Math.min(chapterId + 1, Math.max(...chapters)));
  }

  #guessed(body: ValleyBody, isLate?: boolean): void {
    if (body.gr) {
      const { v = 0, k = 0 } = body.gr;
      // The hands count 0 rock, 1 scissors, 2 paper, and each beats the next one round the circle.
      // With v = 2 and k = 0, (2 + 1) % 3 is 0, so paper beats rock and the guess is won.
      toast(v === k ? GUESS.drawn : (v + 1) % 3 === k ? GUESS.won : GUESS.lost);
    }
    // A late reply still gets its toast, but opens and closes no screen; its gains fall under the
    // lateGains set for the requests above.
    if (isLate) return;
    const rewardList = gainsOf(body);
    const closeClicked = () => App.ViewManager.close(ViewConst.SVMoraView);
    // The hands stay up behind the result until that is closed; without a reward their screen
    // closes at once.
    if (rewardList.length) this.#timers.every(HANDS_SHOWN, () => openResult({ rewardList, closeClicked }), 1);
    else closeClicked();
  }

  /** The one-key sweep spends the free entries on the highest passed chapter. */
  #sweepOffer(): SweepOffer {
    const { ps, freeEntriesLeft, isInRun } = this.model;
    // With no chapter passed, Math.max gives -Infinity, which finds no row, and the offer has 0
    // entries. It has 0 during a run as well.
    const chapter = SwordValleyConfig.chapter.get(Math.max(...ps));
    return {
      num: chapter && !isInRun ? freeEntriesLeft : 0,
      rewardStr: chapter?.viewreward ?? '',
      isChance: true,
    };
  }

  #swept(body: ValleyBody): void {
    // Runs when the result is closed, so the question follows the gains; it is asked only if the
    // body carries `s`.
    const offerShop = async () => {
      if (body.s && (await confirm({ contStr: trRich(SHOP_FOUND) }))) void this.#visitShop();
    };
    openResult({ rewardList: gainsOf(body), closeClicked: () => void offerShop() });
  }

  /**
   * Sends the shop's request first, and opens the screen only once letsIn has agreed to the reply.
   */
  async #visitShop(): Promise<void> {
    if (await letsIn(this.send(ProtoType.SWORDVALLEY_CD_REQ))) App.ViewManager.open(ViewConst.SVShopView);
  }
}

function gainsOf({ ab, ob }: ValleyBody): ItemPair[] {
  // Builds a new array with `ab` before `ob`; a missing list counts as empty.
  return [...(ab ?? []), ...(ob ?? [])];
}

function showGains(body: ValleyBody): void {
  const gains = gainsOf(body);
  if (gains.length) services.showItems(gains);
}

function openResult(result: ResultRecord): void {
  App.ViewManager.open(ViewConst.CommResultView, result);
}

function clearedTexts(chapterId: number): ResultRecord {
  const name = SwordValleyConfig.chapter.get(chapterId)?.name;
  const difficulty = getDifficultyStr(SwordValleyConfig.difficultyOf(chapterId));
  return {
    succeedText: trRich(CLEARED, name, difficulty),
    descLineSpacing: 8,
    failText: trRich(NOT_CLEARED),
  };
}
