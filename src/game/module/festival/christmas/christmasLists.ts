/*
 * Builds the rows of the Christmas packs, tasks, shop and level rewards, by joining the config
 * tables with the counts and records kept on the event. The builders give plain row data, and
 * their callbacks send a request with the id or index of the row. Nothing is counted up here after
 * a tap, so a row changes when the event's state does and the builder runs again. The level popup
 * also needs a type, which its open method supplies.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { claimedLast, goalRow, taskRow } from '@/common/activity/goalRows';
import { unchecked } from '@/common/activity/offers';
import { packRow } from '@/common/activity/packRows';
import { list, number } from '@/common/activity/readers';
import { currentTasks } from '@/common/activity/tasks';
import { goalsPage, goalsPopup, packsPage, shopPage } from '@/common/pages/pages';
import { rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { toItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { ChristmasConfig, ChristmasTaskType } from './ChristmasConfig';
import type { ChristmasEvent } from './ChristmasEvent';
import { levelRewards } from './ChristmasEvent';

const PACKS = { note: 11668, bought: 10351, allBought: 10352 };
const TASKS = { note: 11677 };
const SHOP = { note: 11662, held: 11669, exchanged: 128 };
const LEVELS = { title: 11672, note: 11664 };

/** Whether the player can pay for a pack is for the server to say. */
export const ChristmasBuyView = packsPage((event: ChristmasEvent) => ({
  note: trRich(PACKS.note),
  rows: ChristmasConfig.gift.rows.map(({ index, name, type, cost, recharge, limit, reward }) => {
    const bought = event.state.ab[index] ?? 0;
    // A pack that was never bought is not sold out, whatever its limit. With a limit of 3, two
    // purchases leave it on sale and the third closes it.
    const isSoldOut = bought > 0 && bought >= Number(limit);
    // Type 1 is priced by cost; any other type becomes type 2, with its recharge value turned into
    // a string. That same type decides below whether the row gets the event.
    const price = Number(type) === 1 ? { type: 1, dedicate: cost } : { type: 2, dedicate: String(recharge) };
    // left is a flag of 1 or 0, not the number of purchases that remain: 1 of 3 bought still gives
    // 1.
    const pack = { id: index, name, reward, limit, isSoldOut, left: Number(!isSoldOut), ...price };
    const line = trRich(bought < Number(limit) ? PACKS.bought : PACKS.allBought, bought, limit);
    return packRow(pack, () => void event.applyFunc(ProtoType.ACT_CHRISTMAS_GIFT_REQ, index), {
      check: unchecked,
      event: price.type === 2 ? event : undefined,
      limit: () => (isSoldOut ? rich('') : line),
    });
  }),
}));

export const ChristmasTaskView = goalsPage((event: ChristmasEvent) => ({
  note: trRich(TASKS.note),
  rows: currentTasks(event.own.tasks).flatMap((record) => {
    // A record whose id has no row in the table yields an empty array, which flatMap drops, so it
    // leaves no gap in the list.
    const task = ChristmasConfig.task.get(record.id);
    if (!task) return [];
    const claim = () => void event.applyFunc(ProtoType.ACT_CHRISTMAS_MISSION_REQ, record.id);
    return taskRow({ ...task, reward: task.point, text: task.txt2 }, record, claim);
  }),
}));

export const ChristmasShopView = shopPage((event: ChristmasEvent) => ({
  note: trRich(SHOP.note),
  wallet: {
    label: trRich(SHOP.held),
    items: list(number, ',')(String(ChristmasConfig.getInitValue('exchangeId') ?? '')),
  },
  rows: ChristmasConfig.shop.rows.map(({ id, reward, dedicate, num }) => {
    // An offer with no entry counts as exchanged 0 times. With a num of 5, the fifth exchange
    // makes isSellOut true.
    const exchanged = event.state.ae[id] ?? 0;
    return {
      exchange: toItemVo(reward),
      needItem: [toItemVo(dedicate)],
      txt: trRich(SHOP.exchanged, exchanged, num),
      isSellOut: exchanged >= Number(num),
      callback: () => void event.applyFunc(ProtoType.ACT_CHRISTMAS_SHOP_REQ, id),
    };
  }),
}));

const LevelRewardPopup = goalsPopup((event: ChristmasEvent, { args: [type] }) => ({
  title: tr(LEVELS.title),
  note: trRich(LEVELS.note),
  rows: claimedLast(
    levelRewards(event, Number(type)).map((level) =>
      goalRow({
        ...level,
        text: formatTextFlow(level.rankregion, level.need),
        claim: () => void event.applyFunc(ProtoType.ACT_CHRISTMAS_REWARD_REQ, Number(type), level.index),
        // Going to the goal just closes this popup.
        go: () => App.ViewManager.close(ViewConst.ChristmasTreeRewardView),
      }),
    ),
  ),
}));

/** The level rewards of the tree or of the board. */
export class ChristmasTreeRewardView extends LevelRewardPopup {
  /**
   * Callers pass just the type, since the activity id is put before it here. The row builder gets
   * the type back through args and uses it both to choose the levels and in the claim request.
   */
  override open(type: number = ChristmasTaskType.tree): void {
    super.open(ActivityIds.Christmas, type);
  }
}
