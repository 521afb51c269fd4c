/*
 * Lists the missions and offers two purchases: a new draw of the missions, and the end of those
 * that run. What a tap on a mission does depends on its state at that moment, not when the row was
 * drawn. Both purchases ask the player first and look at the model again after the answer, since
 * time and server news go on while a question is open.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { GameUtils } from '@/common/GameUtils';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { agreesToPay } from '../checks';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import { LegMissionState } from '../LegionConst';
import type { LegionTaskVo } from '../LegionTaskVo';
import type { MissionData } from './LegionMissionRender';

const CLAIM_FIRST = 1034;
const NO_MORE_REFRESHES = 1035;
const UNFINISHED = 1033;
const REFRESH = 1055;
const NONE_RUNS = 1036;
const FINISH = 1079;

/** The player's errands for the guild, each of which takes its time. */
export class LegionMissionView extends skinned(GuildScreen, 'LegionMissionViewSkin') {
  /**
   * `trn` is the index of the next refresh's price, and the length is how many refreshes there
   * are.
   */
  readonly #prices = toPairList(LegionConfig.getInitValue('missionBuy'));
  readonly #finishPrice = toPair(LegionConfig.getInitValue('quickMission'));

  override open(): void {
    super.open();
    // A mission ends by its own time.
    this.every(1000, () => this.#showButtons());
  }

  override refresh(): void {
    const { tasks, trn } = this.model;
    setList(
      this.list,
      tasks.map((vo): MissionData => ({ vo, doCB: () => this.#act(vo) })),
    );
    // Past the end of the list the last price stays on show: with three prices and `trn` 3 there
    // is no entry, so the third is drawn while the button refuses. An empty list leaves the price
    // as it was.
    const price = this.#prices[trn] ?? this.#prices.at(-1);
    if (price) this.refreshCost.setPrice(price);
    this.#showButtons();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.finishCost.setPrice(this.#finishPrice);
    this.tap(this.refreshBtn, () => this.#drawAnew());
    this.tap(this.finishBtn, () => this.#finishAtOnce());
  }

  #showButtons(): void {
    // The order matters: when a reward waits and the refreshes are used up as well, the player is
    // told to claim first.
    this.refreshBtn.setRefusal(() => {
      if (this.model.getHasGetRewardTask()) return CLAIM_FIRST;
      return this.#prices[this.model.trn] ? undefined : NO_MORE_REFRESHES;
    });
    this.finishBtn.setRefusal(() => (this.model.getHasRunTask() ? undefined : NONE_RUNS));
  }

  #act(task: LegionTaskVo): void {
    const state = task.getState();
    if (state === LegMissionState.none) void this.applyFunc(ProtoType.LEGION_TASKSTART_REQ, task.id);
    // With a full bag no claim is sent, and the mission stays claimable. A mission that runs or
    // has been claimed ignores the tap.
    if (state === LegMissionState.get && !GameUtils.isFullBag(LegionConfig.getMissionData(task.id)?.reward)) {
      void this.applyFunc(ProtoType.LEGION_TASKREWARD_REQ, task.id);
    }
  }

  async #drawAnew(): Promise<void> {
    const { model } = this;
    const { trn } = model;
    // Price and `trn` are taken once, before the questions, so the price named, the price checked
    // and the `trn` compared at the end belong together.
    const price = this.#prices[trn];
    const most = this.#prices.length;
    if (!price) return;
    if (model.getHasNoFinishTask() && !(await confirm({ contStr: trRich(UNFINISHED) }))) return;
    // The count includes the refresh about to be bought: with five prices and `trn` 2 it says 3 of
    // 5.
    const contStr = trRich(REFRESH, price.v, ItemConfig.getItemName(price.k), most - trn, most);
    if (!(await agreesToPay({ contStr }, price))) return;
    // A mission may have finished while the player made up his mind.
    if (this.model.getHasGetRewardTask()) toast(CLAIM_FIRST);
    // So may an earlier purchase, which raises the price.
    else if (this.model.trn === trn) void this.applyFunc(ProtoType.LEGION_TASKREFRESH_REQ);
  }

  async #finishAtOnce(): Promise<void> {
    const price = this.#finishPrice;
    const contStr = trRich(FINISH, price.v, ItemConfig.getItemName(price.k));
    if (!(await agreesToPay({ contStr }, price))) return;
    // The missions may have run out by themselves while the question was open, and then there is
    // nothing left to pay for.
    if (this.model.getHasRunTask()) void this.applyFunc(ProtoType.LEGION_TASKFINISH_REQ);
    else toast(NONE_RUNS);
  }
}
