/*
 * Lists the clan's tasks by id, together with the stock of power, the price of asking for new
 * tasks and the wait for the next one. A single price getter feeds both the cost display and the
 * button's refusal, so what is shown and what is checked agree. A tap on the button sends the
 * request and waits for its outcome.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { setList } from '@/common/list/setList';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { type ItemPair, toNumber, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { Countdown } from '@/framework/module/Countdown';
import { trRich } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';
import { ClanListView } from '../ClanListView';
import type { ClanModel } from '../ClanModel';
import { HELD_AND_NEEDED } from '../clanScreens';
import { showBar } from '../showBar';

const RECOVERY = 12619;
const POWER = 7035;
const NEXT_TASK = 12620;
const NO_MORE_COME = 12638;
const LIST_FULL = 12637;

/** The door tasks: those on offer, those that run and those to be claimed. */
export class ClanDoorTaskView extends skinned(ClanListView<ClanModel>, 'ClanDoorTaskViewSkin') {
  protected override readonly help = [12585, 12584] as const;

  override refresh(): void {
    const { clan } = this.model;
    setList(
      this.list,
      clan.tasks.sort((a, b) => a.id - b.id),
    );
    this.tipLb.textFlow = trRich(RECOVERY, ClanConfig.getInitValue('powerResume'));
    this.powerImg.source = ItemConfig.getItemIcon(ClanConfig.powerItem);
    const power = ItemUtils.getItemCount(ClanConfig.powerItem);
    const limit = toNumber(clan.levelRow?.powerlimit);
    showBar(
      this.powerBar,
      power,
      limit,
      trRich(POWER, getResourcesStr(power, 0.1), getResourcesStr(limit, 0.1)),
    );

    const { k, v } = this.#price;
    this.costIcon.visible = v > 0;
    this.freeLb.visible = v <= 0;
    if (v > 0) this.costIcon.setCommCost(k, v, HELD_AND_NEEDED.i18id1, HELD_AND_NEEDED.i18id2);
    // Passed as a function, so that price and room are read when it is called, not when the view
    // is drawn. A shortage comes before a full list: someone with both is told of the shortage.
    this.refreshBtn.setRefusal(() => shortOf(this.#price) ?? (this.#hasRoom ? undefined : LIST_FULL));

    // This limit, autoTask, concerns tasks that come by themselves; asking for more is bounded by
    // taskMax in #hasRoom. When it is reached, a blank Countdown replaces the clan's own and the
    // end text says that no more come.
    const isFull = clan.ts.size >= ClanConfig.autoTask;
    const endText = isFull ? trRich(NO_MORE_COME) : '';
    this.countdown(this.nextLb, isFull ? new Countdown() : clan.tcd, {
      format: 3,
      textId: NEXT_TASK,
      endText,
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.refreshBtn, () => void this.#refreshTasks());
  }

  /** Whether more tasks can be asked for; by themselves fewer come. */
  get #hasRoom(): boolean {
    return this.model.clan.ts.size < ClanConfig.getInitNumber('taskMax');
  }

  /** Who taps on hasn't seen that the next refresh costs more. */
  async #refreshTasks(): Promise<void> {
    const isDone = await this.answerTo(this.applyFunc(ProtoType.CLAN_REFRESHTASK_REQ));
    // The guard is set only once the request has succeeded; a failed one leaves the button as it
    // was.
    if (isDone) strayTaps.guard(this.refreshBtn);
  }

  /** Of today's next refresh; the last price holds for all further ones. */
  get #price(): ItemPair {
    const prices = toPairList(ClanConfig.getInitValue('refreshMoney'));
    // With three prices, r = 0 takes the first, while r = 5 runs past the end and takes the third.
    // An empty list yields v = 0, which refresh shows as free.
    return prices[this.model.clan.r] ?? prices.at(-1) ?? { k: 0, v: 0 };
  }
}
