/*
 * Ties the server's messages to the battlefield's model, fight replays and screens. A reply or
 * push first reaches its `merge`, which writes the body into the model; fight bodies pass through
 * `#results.replay()` before that, and `outcome` then settles what is waiting to be shown. Attacks
 * share one guard, so a second one is refused while the first has no answer. Leaving a game and a
 * reset both end in `#dropGame()`, which empties the results, the model's game and the map
 * screens. The ways into and out of the mode are filed once, when the controller is built.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { askTwice } from '@/common/askTwice';
import { contestChats, linkGuards } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { leaveGuards } from '@/common/frame/homeBars';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { timedModes } from '@/common/timedModes';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Rich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { Countdown } from '@/framework/module/Countdown';
import type { Answer, ReplyRow } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { SocketConst } from '@/framework/net/SocketConst';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { LoadEvent } from '@/login/game/LoadEvent';
import { BattlefieldConfig } from './BattlefieldConfig';
import { BattlefieldConst, BattlefieldItemType, BattlefieldStateType } from './BattlefieldConst';
import { BattlefieldModel, endsGame } from './BattlefieldModel';
import { AGAINST_MONSTER, AGAINST_PLAYER, BattlefieldResults, MAP_SCREENS } from './BattlefieldResults';
import type { BattlefieldBody } from './battlefieldRecords';
import { BattlefieldEquipDetailsView } from './items/BattlefieldEquipDetailsView';
import { BattlefieldEquipPanel } from './items/BattlefieldEquipPanel';
import { BattlefieldEquipView } from './items/BattlefieldEquipView';
import { BattlefieldItemItem } from './items/BattlefieldItemItem';
import { BattlefieldPropDetailsView } from './items/BattlefieldPropDetailsView';
import { BattlefieldPropItem } from './items/BattlefieldPropItem';
import { BattlefieldPropPanel } from './items/BattlefieldPropPanel';
import { BattlefieldPropView } from './items/BattlefieldPropView';
import { BattlefieldSkillItem } from './items/BattlefieldSkillItem';
import { BattlefieldSkillView } from './items/BattlefieldSkillView';
import { BattlefieldHelpView } from './lobby/BattlefieldHelpView';
import { BattlefieldMatchItem } from './lobby/BattlefieldMatchItem';
import { BattlefieldMatchShowView } from './lobby/BattlefieldMatchShowView';
import { BattlefieldMatchView } from './lobby/BattlefieldMatchView';
import { BattlefieldRankItem } from './lobby/BattlefieldRankItem';
import { BattlefieldRankView } from './lobby/BattlefieldRankView';
import { BattlefieldRecordItem } from './lobby/BattlefieldRecordItem';
import { BattlefieldRecordView } from './lobby/BattlefieldRecordView';
import { BattlefieldRewardItem } from './lobby/BattlefieldRewardItem';
import { BattlefieldRewardView } from './lobby/BattlefieldRewardView';
import { BattlefieldSingleItem } from './lobby/BattlefieldSingleItem';
import { BattlefieldSingleView } from './lobby/BattlefieldSingleView';
import { BattlefieldMainView } from './map/BattlefieldMainView';
import { BattlefieldSmallMap } from './map/BattlefieldSmallMap';

registerComponents('battlefield', {
  BattlefieldEquipPanel,
  BattlefieldItemItem,
  BattlefieldMatchItem,
  BattlefieldPropItem,
  BattlefieldPropPanel,
  BattlefieldRankItem,
  BattlefieldRecordItem,
  BattlefieldRewardItem,
  BattlefieldSingleItem,
  BattlefieldSkillItem,
  BattlefieldSmallMap,
});

/**
 * The play card takes this pair the other way round, as `[HELP, HELP_TITLE]`.
 */
const HELP_TITLE = 14100;
const HELP = 14101;

/** The gate, and what one reads there while a game is sought: it would lie over the map. */
const GATE_SCREENS = [
  ViewConst.BattlefieldMatchShowView,
  ViewConst.BattlefieldMatchView,
  ViewConst.BattlefieldRankView,
  ViewConst.BattlefieldRewardView,
  ViewConst.BattlefieldRecordView,
  ViewConst.BattlefieldSingleView,
  ViewConst.BattlefieldHelpView,
];

/** Players and robots on one map pick up what they find and fight until one is left. */
export class BattlefieldController extends BaseController<BattlefieldModel> {
  /** An attack is under way, and holds back any other. */
  isActive = false;
  /**
   * Lives across messages: a fight goes in through `replay()`, later messages call `settle()`, and
   * `forget()` empties it when the game is dropped.
   */
  readonly #results = new BattlefieldResults();

  constructor() {
    super(ControllerConst.Battlefield, new BattlefieldModel());
    this.views(LayerManager.UI_Main, { BattlefieldMatchView, BattlefieldMainView });
    this.views(LayerManager.UI_Popup, {
      BattlefieldRecordView,
      BattlefieldSingleView,
      BattlefieldRankView,
      BattlefieldRewardView,
      BattlefieldEquipView,
      BattlefieldSkillView,
      BattlefieldPropView,
      BattlefieldEquipDetailsView,
      BattlefieldPropDetailsView,
      BattlefieldHelpView,
      BattlefieldMatchShowView,
    });

    // Any message may be the one that ends the player's game.
    const inGame: ReplyRow<BattlefieldBody> = {
      notify: (body) => [body],
      outcome: (body) => this.#finish(body),
    };
    this.requests<BattlefieldBody>(
      {
        WAN_XIAN_LOAD_STATE_REQ: { load: '万仙战场数据完成', outcome: undefined },
        WAN_XIAN_MATCH_REQ: {
          // The place in the queue is noted even if the gate is closed by now; `isMatch` then
          // stays true until the answer to the UNMATCH request clears it through `#queue()`.
          merge: (body) => {
            this.#queue(body, true);
            // Who has left the gate while this was on its way would be called into a game from elsewhere.
            if (!App.ViewManager.isOpen(ViewConst.BattlefieldMatchView))
              void this.applyFunc(ProtoType.WAN_XIAN_UNMATCH_REQ);
          },
        },
        WAN_XIAN_UNMATCH_REQ: { merge: (body) => this.#queue(body, false) },
        WAN_XIAN_ENTER_REQ: {
          // Ends the wait in the queue, so that a later push with a full player list does not open
          // the match screen over a game already entered.
          merge: (body) => this.#queue(body, false),
          after: () => {
            ViewMapUtils.closeView(GATE_SCREENS);
            App.ViewManager.open(ViewConst.BattlefieldMainView);
          },
          outcome: undefined,
        },
        WAN_XIAN_QUIT_REQ: { outcome: (body) => this.#leave(body) },
        WAN_XIAN_MOVE_REQ: { body: (st: string) => ({ st }), repeats: true },
        WAN_XIAN_FOLLOW_REQ: { body: (aid: number, robot: boolean) => ({ aid, robot }) },
        WAN_XIAN_ATK_PLAYER_REQ: {
          body: (aid: number, robot: boolean) => ({ aid, robot }),
          // The replay comes before the update because it looks up the opponent's name. A body
          // whose `raid` holds that aid deletes the player, and one who was not in the last full
          // list has his name nowhere else. With `byRobot` set nothing is replayed, but the body
          // still changes the model.
          merge: (body, [aid, byRobot]: [aid: number, byRobot?: boolean]) => {
            if (!byRobot) this.#replayDuel(body, aid, body.fr);
            this.model.updateData(body);
          },
          // Only settles, without `#finish()`, so an `ob` in this answer does not fly up from
          // here.
          outcome: () => this.#results.settle(),
        },
        WAN_XIAN_ATK_MONSTER_REQ: {
          // Only the uid is sent. The second argument stays on the client and comes back to
          // `merge`, which needs the monster's tid for its name and prize.
          body: (uid: number, _kind?: number) => ({ uid }),
          merge: (body, [, tid]: [uid: number, tid?: number]) => {
            this.#replayHunt(body, tid);
            this.model.updateData(body);
          },
        },
        WAN_XIAN_PICK_ITEM_REQ: { body: (uid: number, pos: number) => ({ uid, pos }) },
        WAN_XIAN_PICK_EQUIP_REQ: { body: (uid: number, pos: number) => ({ uid, pos }) },
        WAN_XIAN_PICK_SKILL_REQ: { body: (uid: number, pos: number) => ({ uid, pos }) },
        // What is taken out of the bag moves the rest up, so the next slot is chosen when that is seen.
        WAN_XIAN_USE_ITEM_REQ: { body: (pos: number) => ({ pos }), oneAtATime: 'bag' },
        WAN_XIAN_LOSE_ITEM_REQ: { body: (pos: number) => ({ pos }), oneAtATime: 'bag' },
        WAN_XIAN_ON_TRAP_REQ: { body: (uid: number, aid: number) => ({ uid, aid }) },
        WAN_XIAN_LOAD_RECORD_REQ: {},
        WAN_XIAN_LOAD_RANK_REQ: {
          body: (page: number | undefined) => ({ page }),
          merge: (body) => this.model.updateRank(body),
        },
      },
      inGame,
    );
    this.pushes<BattlefieldBody>(
      {
        WAN_XIAN_PUSH: {
          merge: (body) => {
            // Here `k` is the attacker's aid and `v` the result. `isOver` is read before the
            // update writes `rk` and `att`, so the very push that ends the game still has its
            // fight replayed, while later ones do not.
            if (body.atked && !this.model.isOver) this.#replayDuel(body, body.atked.k, body.atked.v);
            this.model.updateData(body);
          },
          outcome: ({ p }) => {
            // A full player list that comes while the player is queued means that a game has been
            // put together. Without the `isMatch` test every full list sent during a game would
            // open this screen again.
            if (p && this.model.isMatch) App.ViewManager.open(ViewConst.BattlefieldMatchShowView);
            this.#results.settle();
          },
        },
        WAN_XIAN_PUSH_REFRESH: {},
        WAN_XIAN_PUSH_SETTLE: {},
        WAN_XIAN_PUSH_POISON: {},
        WAN_XIAN_PUSH_POISON_HURT: {
          // Marks each hurt player with `isBuckle` so that the loss can be told from other changes
          // to his record. The entries are copied, which leaves the body itself as it came;
          // without `up` there is nothing to mark.
          merge: (body) =>
            this.model.updateData({ ...body, up: body.up?.map((hurt) => ({ ...hurt, isBuckle: true })) }),
        },
        WAN_XIAN_PUSH_ROBOT_MOVE: {},
        WAN_XIAN_PUSH_MAP_REFRESH: {},
      },
      { ...inGame, checked: true },
    );

    this.registerFunc(ProtoType.WAN_XIAN_ATK_PLAYER_REQ, (aid: number, byRobot: boolean) =>
      this.#attack(() => this.send(ProtoType.WAN_XIAN_ATK_PLAYER_REQ, aid, byRobot)),
    );
    // The tid is looked up before sending, since the object may be gone from the map when the
    // answer comes. For an unknown uid it is undefined, and `#replayHunt()` falls back to an empty
    // name.
    this.registerFunc(ProtoType.WAN_XIAN_ATK_MONSTER_REQ, (uid: number) =>
      this.#attack(() => this.send(ProtoType.WAN_XIAN_ATK_MONSTER_REQ, uid, this.model.game.m.get(uid)?.tid)),
    );
    this.registerFunc(ProtoType.WAN_XIAN_LOAD_RANK_REQ, () => {
      const { as, currPage, allPage } = this.model;
      // With page 2 of 3 loaded, page 3 is asked for; after that 3 >= 3 and nothing is sent. The
      // test for `as` matters after `clearRank()`: both counters are 0 then, and without it the
      // first page would never be requested.
      if (as && currPage >= allPage) return Promise.resolve(unsent);
      const ask = () => this.send(ProtoType.WAN_XIAN_LOAD_RANK_REQ, currPage + 1);
      // A repeat is of use only while no rows have come and the ranking is still on the screen.
      const isWanted = () => !this.model.as && App.ViewManager.isOpen(ViewConst.BattlefieldRankView);
      return askTwice(ask, isWanted);
    });
    this.registerFunc(BattlefieldConst.WAN_XIAN_CLEAR_RANK, () => this.model.clearRank());
    for (const event of [LoadEvent.SCENE_ENTER, SocketConst.GAME_RETURN])
      App.MessageCenter.addListener(event, this.#goBack, this);
    this.#fileEntries();
    const channel = ChannelType.Battlefield;
    contestChats.set(ViewConst.BattlefieldMainView, [channel, false, ViewConst.BattlefieldMainView, channel]);
  }

  /**
   * `clearData()` leaves `isMatch` and `ecd` alone, because a player who leaves one game may
   * already be queued for another. A reset therefore has to put both back itself, and stop the
   * penalty timer too.
   */
  override onReset(): void {
    this.model.removePunishTimer();
    this.#dropGame();
    this.model.isMatch = false;
    // Whether the game still runs, the load tells.
    this.model.ecd = new Countdown(0, 'ms');
    App.ViewManager.close(ViewConst.BattlefieldMatchShowView);
  }

  /** Who has left the client or lost the connection in a game is on its map again. */
  #goBack(): void {
    // After a reset `ecd` is 0, so this does nothing until a message has brought the remaining
    // time again and the player still has lives.
    if (this.model.isPlaying) App.ViewManager.open(ViewConst.BattlefieldMainView, true);
  }

  #fileEntries(): void {
    // `checkOpen()` does more than open the gate: it refuses when the day or level is too low or a
    // battlefield screen is already open, and it gives up a game still running.
    const enter = () => void this.model.checkOpen();
    // Not a mere question: when the map is open, `tabChange()` calls its `closeSelf()` and answers
    // false, so whoever asks has to stay.
    const mayLeave = () => this.model.tabChange();
    // Level and day are read once, right here, so the config tables have to be loaded before the
    // controller is built. `isRed` is worked out anew at each call.
    playCards.set(PlayId.Battlefield, {
      level: BattlefieldConfig.getInitNumber('openLv'),
      day: BattlefieldConfig.getInitNumber('openDay'),
      enter,
      help: [HELP, HELP_TITLE],
      isRed: () => this.model.getAllRed(),
    });
    timedModes.set(ActivityIds.Battlefield, {
      picture: 'hd_btn_wxzc_png',
      // Rounded up from milliseconds, so 1,200 ms show as 2 seconds and 0 appears only when the
      // time is really over.
      opensIn: () => Math.ceil(this.model.getNowTime() / 1000),
      closesIn: () => this.model.ccd.seconds(),
      isOffered: () =>
        this.model.s !== BattlefieldStateType.not && this.model.s !== BattlefieldStateType.shut,
      enter,
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.BattlefieldMainView, enter);
    linkGuards.set(ViewMapingIndex.BattlefieldMainView, mayLeave);
    leaveGuards.add(mayLeave);
  }

  #queue(body: BattlefieldBody, isMatch: boolean): void {
    this.model.updateData(body);
    // Has to follow the update: `updateData()` clears `isMatch` whenever the period is not open,
    // and the value given here is to have the last word.
    this.model.isMatch = isMatch;
  }

  /**
   * Takes a function instead of a promise, so that a refused attack sends nothing at all. The flag
   * goes up before the first `await`; two taps in a row therefore find it set, and the second gets
   * `unsent`. Duels and hunts hold each other back as well.
   */
  async #attack(send: () => Promise<Answer>): Promise<Answer> {
    if (this.isActive) return unsent;
    this.isActive = true;
    const answer = await send();
    this.isActive = false;
    return answer;
  }

  #replayDuel(body: BattlefieldBody, aid: number, result: number | undefined): void {
    this.#results.replay(body, { texts: AGAINST_PLAYER, result, names: this.model.game.namesOf(aid) });
  }

  #replayHunt(body: BattlefieldBody, tid: number | undefined): void {
    const { name = '', consumablesid } = BattlefieldConfig.npc.get(tid) ?? {};
    const prize = BattlefieldConfig.getItemName(BattlefieldItemType.prop, consumablesid);
    // A missing `frst`, a value that is no number and 0 all become -1; a `v` of 1 stays 1.
    const result = Number(body.frst?.v) || -1;
    this.#results.replay(body, { texts: AGAINST_MONSTER, result, names: [new Rich(name), prize] });
  }

  #finish(body: BattlefieldBody): void {
    const gains = gainsAtOnce(body);
    if (gains?.length) services.showItems(gains);
    this.#results.settle();
  }

  /**
   * The order counts: `#dropGame()` wipes `rk`, `att` and `resultOb`, so the total result has to
   * be shown before it.
   */
  #leave(body: BattlefieldBody): void {
    this.#finish(body);
    this.#results.showTotalResult();
    this.#dropGame();
  }

  #dropGame(): void {
    this.#results.forget();
    this.model.clearData();
    ViewMapUtils.closeView(MAP_SCREENS);
  }
}

/** Rewards fly up at once, unless a result will show them. */
function gainsAtOnce(body: BattlefieldBody): BattlefieldBody['ob'] {
  // With `att: 0, rk: 1` the body ends the game, since both are numbers, and nothing flies up; the
  // model has kept its `ob` as `resultOb`. A body with `ob` alone gives its rewards here.
  return body.frst || endsGame(body) ? undefined : body.ob;
}
