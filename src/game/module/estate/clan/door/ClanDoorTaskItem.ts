/*
 * Draws the card of a door task and handles its buttons. `dataChanged` tells three states apart: a
 * task on offer shows its cost and duration, a running one its countdown and the price of
 * finishing now, and a ready one can be claimed. `#run` keeps a running card up to date and has it
 * drawn again when the time is over.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { offerRecharge } from '@/common/offerRecharge';
import { Palette } from '@/engine/Palette';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { formatByType } from '@/framework/helpers/durationText';
import { toHtmlStr } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';
import { clanModel, SHORT_OF } from '../clanScreens';
import type { DTaskVo } from '../DTaskVo';
import { showGlow } from '../showGlow';

/** What is paid to finish a task at once. */
export const ClanDoorTaskEndCostId = ItemIds.FAIRYJADE;

/** The names of the difficulties follow this id. */
const DIFFICULTY = 12591;
const GO = 1260;
const CLAIM = 12597;
const TIME = 12618;
const FINISH_NOW = 12694;
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** A door task: on offer, running, or ready to be claimed. */
export class ClanDoorTaskItem extends skinned(BaseCell<DTaskVo>, 'ClanDoorTaskItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.waiveBtn, () => App.ViewManager.open(ViewConst.ClanDoorTaskWaiveView, this.data.uid));
    this.tap(this.endBtn, () => this.#finish());
    this.tap(this.goBtn, () => {
      // The button is hidden while a task runs, so one that has started is ready to be claimed
      // here.
      if (this.data.isStart()) applyFunc(ProtoType.CLAN_TASK_REWARD_REQ, this.data.uid);
      else App.ViewManager.open(ViewConst.ClanDoorTaskSendView, this.data);
    });
  }

  protected override dataChanged(): void {
    const task = this.data;
    const row = ClanConfig.task.get(task.id);
    const difficulty = toNumber(row?.difficulty);
    const isReady = clanModel().isTask(task);
    // A ready task still counts as started, so readiness has to be ruled out as well.
    const isRunning = task.isStart() && !isReady;
    const name = toHtmlStr(row?.name, { color: Palette.brown });
    // Difficulty 2 takes text 12593 and the tag `zjm_img_biaoqian2_png`.
    this.nameLb.textFlow = joinRich([name, trRich(DIFFICULTY + difficulty)], '');
    this.tagImg.source = `zjm_img_biaoqian${difficulty}_png`;
    this.rewards.show(strToCommIconRenderData(row?.rewardshow));
    this.waiveBtn.visible = !task.isStart();
    this.endBtn.visible = isRunning;
    this.goBtn.visible = !isRunning;
    this.goBtn.textId = isReady ? CLAIM : GO;
    this.goBtn.look = isReady ? 'gold' : 'jade';
    this.tipLb.visible = this.costIcon.visible = !isReady;
    showGlow(this, this.goBtn, fatxan_mc_txtx, isReady);
    if (isRunning) {
      this.#run();
      // Going on would put the starting cost and the full duration over the price and the
      // countdown.
      return;
    }
    this.costIcon.setPrice(toPair(row?.consume));
    this.tipLb.textFlow = trRich(TIME, formatByType(toNumber(row?.time) * MINUTE, 1));
  }

  /** Every hour that has begun is paid for. */
  get #price(): number {
    // With 61 minutes left two hours are paid for, with 60 only one, and with none left the price
    // is 0.
    return Math.ceil(this.data.getRemTime() / HOUR) * ClanConfig.getInitNumber('timeMoney');
  }

  #run(): void {
    const task = this.data;
    const showPrice = () => this.costIcon.setPrice({ k: ClanDoorTaskEndCostId, v: this.#price });
    const onEnd = () => {
      // Setting the same task again is what draws the card anew once the countdown has ended.
      this.data = task;
    };
    showPrice();
    // The price falls whenever another full hour has passed, so it is worked out again each
    // second.
    this.every(1000, showPrice);
    this.countdown(this.tipLb, task.el, { format: 1, textId: TIME, onEnd });
  }

  async #finish(): Promise<void> {
    // Held before the question, as the cell may have been given another task by the time it is
    // answered.
    const { uid } = this.data;
    // Without enough to pay, the player is offered a recharge and the question isn't asked.
    if (ItemUtils.getItemCount(ClanDoorTaskEndCostId) < this.#price) {
      toast(SHORT_OF, ItemConfig.getItemName(ClanDoorTaskEndCostId));
      void offerRecharge(ClanDoorTaskEndCostId);
      return;
    }
    if (await confirm({ contStr: trRich(FINISH_NOW, this.#price) }))
      void applyFunc(ProtoType.CLAN_TASKSPEED_REQ, uid);
  }
}
