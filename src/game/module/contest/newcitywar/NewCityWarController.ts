/*
 * Ties the mine war to the server and to the rest of the game. A request row turns the arguments
 * of a call into a body, and its reply, like the MINE_PUSH news, ends in #take, which updates the
 * model and then sets two clocks: one asks for the output of the player's mine, the other frees
 * mines whose time is up. Ranking replies take another path, through takeBoard into the model of
 * the Rank controller. Challenges also pass their reply to showChallenge, which plays the fight
 * and then shows its result.
 */
import { contestChats } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { playThenResult } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { SettleTimer } from '@/common/SettleTimer';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { ModuleScope } from '@/framework/module/ModuleScope';
import type { MergeOptions } from '@/framework/module/merge';
import type { ReplyRow } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { NewCityWarAddProView } from './NewCityWarAddProView';
import { NewCityWarAddTimeView } from './NewCityWarAddTimeView';
import { NewCityWarBuyView } from './NewCityWarBuyView';
import { type MineBody, NcwState } from './NewCityWarConst';
import { NewCityWarCostItem } from './NewCityWarCostItem';
import { NewCityWarItem } from './NewCityWarItem';
import { NewCityWarMainView } from './NewCityWarMainView';
import { NewCityWarModel } from './NewCityWarModel';
import { NewCityWarOreItem } from './NewCityWarOreItem';
import { NewCityWarOreView } from './NewCityWarOreView';
import { NewCityWarRankView } from './NewCityWarRankView';
import { NewCityWarRecordItem } from './NewCityWarRecordItem';
import { NewCityWarRecordView } from './NewCityWarRecordView';
import { NewCityWarRewardView } from './NewCityWarRewardView';
import { NewCityWarSelAreaItem } from './NewCityWarSelAreaItem';
import { NewCityWarTaskView } from './NewCityWarTaskView';
import '@/game/module/contest/shared/CitywarSmokeLayer';

const NOT_OPEN = 3336;
const WON = 13905;
const LOST = 13906;

registerComponents('newcitywar', {
  NewCityWarCostItem,
  NewCityWarItem,
  NewCityWarOreItem,
  NewCityWarRecordItem,
  NewCityWarSelAreaItem,
});

/** The mine war: players of several servers occupy mines for their yield and take them from each other. */
export class NewCityWarController extends BaseController<NewCityWarModel> {
  /**
   * Follows the model's ocd and asks the server for the output; the reply then goes through #take
   * like the others.
   */
  readonly #output = new SettleTimer(() => this.send(ProtoType.MINE_OUTPUT_REQ));
  readonly #expiry = new ModuleScope();

  constructor() {
    super(ControllerConst.NewCityWar, new NewCityWarModel());
    this.views(LayerManager.UI_Main, { NewCityWarMainView });
    this.views(LayerManager.UI_Popup, {
      NewCityWarAddTimeView,
      NewCityWarOreView,
      NewCityWarRankView,
      NewCityWarRecordView,
      NewCityWarAddProView,
      NewCityWarRewardView,
      NewCityWarTaskView,
      NewCityWarBuyView,
    });
    // Shared by the replies and the push, so that news from the server sets the same clocks as an
    // answer. A row with a merge of its own has to call #take itself if it brings mine data.
    const common: ReplyRow<MineBody> = { merge: (body) => this.#take(body), gains: 'ob' };
    this.requests<MineBody>(
      {
        MINE_LOAD_STATE_REQ: { load: '加载矿战数据完成' },
        // Who comes back before the answer to his last visit has come must still be let in anew.
        MINE_ENTER_REQ: {
          body: (areas?: number[]) => ({ areas }),
          repeats: true,
          merge: (body, [areas]: [number[]?]) => {
            this.#take(body, { replace: true });
            // Read after the merge, so that without areas blockFrom starts from the mid that this
            // reply may have brought.
            this.model.areaArr = areas ?? this.model.blockFrom();
          },
        },
        MINE_LOAD_MINE_REQ: {
          body: (areas: number[]) => ({ areas }),
          repeats: true,
          merge: (body, [areas]: [number[]], { isLate }) => {
            // turnTo comes before #take because it deletes the known mines of these areas; the
            // other way round it would delete those just received. A late reply still adds its
            // mines but leaves areaArr alone, so the map doesn't jump back to a block the player
            // has turned away from.
            if (!isLate) this.model.turnTo(areas);
            this.#take(body);
          },
        },
        MINE_LOAD_RECORD_REQ: {
          // The reply may come after the player has left the war; then the records stay closed.
          after: () =>
            App.ViewManager.isOpen(ViewConst.NewCityWarMainView) &&
            App.ViewManager.open(ViewConst.NewCityWarRecordView),
        },
        // A second mine would take the place of the first, and both cost supplies.
        MINE_OCCUPY_REQ: { body: (mid: number) => ({ mid }), oneAtATime: 'mine' },
        MINE_CHALLENGE_REQ: {
          // The names don't go into the body. They travel as a third argument so that outcome can
          // still word the result with the holder and mine of the moment of the tap. The rewards
          // are left to that result too, hence no gains here.
          body: (mid: number, aid: number, _names: (string | undefined)[]) => ({ mid, aid }),
          oneAtATime: 'mine',
          gains: false,
          outcome: (body, [, , names]: [number, number, string[]?]) => showChallenge(body, names),
        },
        MINE_END_REQ: {},
        // Their popups stay until the reply: another offer or count that is chosen meanwhile isn't paid for too.
        MINE_ADD_TIME_REQ: { body: (time: number) => ({ time }), oneAtATime: true },
        MINE_ADD_FREE_TIME_REQ: {
          body: (num: number) => ({ num }),
          oneAtATime: true,
          close: ViewConst.NewCityWarAddProView,
        },
        MINE_OUTPUT_REQ: {},
        MINE_SEE_REQ: { body: (aid: number) => ({ aid }) },
        MINE_QUIT_REQ: { repeats: true },
        MINE_LOAD_RANK_REQ: {
          body: (type: number, currPage: number, size: number) => ({ type, currPage, size }),
          repeats: true,
          // By the time of a late reply the board has been asked for again, or another one.
          merge: (body, [tp]: [number], { isLate }) => void (isLate || takeBoard({ tp, ...body })),
          notify: false,
        },
        MINE_BUY_FOOD_REQ: { body: (num: number) => ({ num }) },
        MINE_BUY_KEY_REQ: { body: (num: number) => ({ num }) },
        MINE_MISSION_REWARD_REQ: { body: (id: number) => ({ id }) },
      },
      common,
    );
    // Pushed changes to mines, supplies or state take the path of a reply.
    this.pushes<MineBody>({ MINE_PUSH: common });

    const view = ViewConst.NewCityWarMainView;
    // The state is read whenever the gate is asked, so the entrance opens as soon as the model
    // leaves notOpen.
    gates.set(view, { obstacle: () => (this.model.s === NcwState.notOpen ? NOT_OPEN : undefined) });
    worldBuildings.set('citywarBuild', { view });
    contestChats.set(ViewConst.NewCityWarView, [ChannelType.newcitywar]);
  }

  /**
   * Both clocks belong to the data that is being reset and must not run on into the next session.
   */
  override onReset(): void {
    this.#output.stop();
    this.#expiry.begin();
  }

  #take(body: MineBody, options?: MergeOptions): void {
    // Kept from before the update and compared by identity: the output timer is pointed at a
    // countdown just when the update has put a new object in its place, not with each piece of
    // news.
    const { ocd } = this.model;
    this.model.updateData(body, options);
    if (this.model.ocd !== ocd) this.#output.follow(this.model.ocd);
    // Any update may add, extend or free a mine, so the next end is worked out anew each time.
    this.#awaitExpiry();
  }

  /** Waits for the occupation that ends next. */
  #awaitExpiry(): void {
    // Starting the scope again puts the new wait in place of the earlier one.
    this.#expiry.begin();
    const times = this.model.timedMines.map(({ tcd }) => tcd.left());
    // Without this, Math.min of no values would give Infinity as the delay.
    if (!times.length) return;
    const expire = () => {
      this.model.dropExpired();
      this.#awaitExpiry();
    };
    // With 5000, 12000 and 0 ms left the smallest is 0, which is raised to 1, so a mine that has
    // already run out is dropped almost at once. dropExpired frees all that are due together, and
    // expire then waits for the next of the rest.
    this.#expiry.every(Math.max(1, Math.min(...times)), expire, 1);
  }
}

/**
 * Without a fight in the reply there is nothing to play. A win names the holder and the mine, a
 * loss the holder alone; ob, the same list that other replies report as gains, becomes the reward
 * list.
 */
function showChallenge({ frst, ob }: MineBody, [holder, mine]: readonly string[] = []): void {
  if (!frst) return;
  const isSucceed = Number(frst.v) === 1;
  const descText = isSucceed ? trRich(WON, holder, mine) : trRich(LOST, holder);
  void playThenResult(frst, { result: { isSucceed, descText, rewardList: ob } });
}

/**
 * The board lives in the Rank model, not in the war's own, so that model has to be notified here
 * for the ranking screens to redraw. The old board is replaced as a whole. The asked type goes in
 * as tp, but a tp in the reply itself would win, as the body is spread after it.
 */
function takeBoard(board: { tp?: number }): void {
  const ranking = App.ControllerManager.getControllerModel(ControllerConst.Rank);
  ranking.updateData(board, { replace: true });
  ranking.notify(ProtoType.MINE_LOAD_RANK_RES);
}
