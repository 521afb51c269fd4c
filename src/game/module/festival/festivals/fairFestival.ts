import { claimableFirst, type Goal, stampAlone } from '@/common/activity/goalRows';
import { isFree, limitLine, offersInOrder } from '@/common/activity/offers';
import { type Pack, type PackStyle, packRow } from '@/common/activity/packRows';
import { number, parts, rows } from '@/common/activity/readers';
import { type Goods, type ShopStyle, shopRow } from '@/common/activity/shopRows';
import { hasTaskToClaim, type TaskRecord } from '@/common/activity/tasks';
import { GameUtils } from '@/common/GameUtils';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { GoalsContent, PacksContent, ShopContent } from '@/common/pages/pages';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { type Numeric, strArraytoItemVo, toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { merge } from '@/framework/module/merge';
import { patchById } from '@/framework/module/rules';
import { tr, trRich } from '@/framework/tr';
import type { Festival, FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { totalGoals } from '@/game/module/festival/shared/template/festivalDraw';
import { send } from '@/game/module/festival/shared/template/festivalRequests';
import {
  type Amount,
  BOTH,
  hasTier,
  isTierTaken,
} from '@/game/module/festival/shared/template/festivalTasks';

const HELD = 14536;

const tiers = rows({ value: number, items: (reward) => strArraytoItemVo(reward), jump: number });
const TASK_RULES = { dm: patchById().into('tasks'), um: patchById().into('tasks') };

/** What the golden autumn and the summer fair have in common. Their tasks have no groups: all show at once. */
export const fairFestival = {
  keepsTabs: true,
  texts: { desc: parts({ recharge: tiers, consume: tiers }) },
  gains: () => true,
  taken: ({ own }, { dm, um }) => {
    const tasks = dm ? [] : [...own.tasks];
    own.tasks = merge({ tasks }, { dm, um }, TASK_RULES).tasks;
  },
} satisfies Partial<Festival>;

/** A task or a tier. It is complete when the server says so of a task, and when the amount reaches a tier. */
export interface FairGoal extends Goal {
  isComplete: boolean;
}

/** How the task tab of a fair is worded, and what its rows make of a goal. */
export interface FairTasks {
  note: number;
  names: Readonly<Record<'daily' | Amount, number>>;
  titles: Readonly<Record<Amount, number>>;
  isJump(id: number): boolean;
  row(goal: FairGoal, event: FestivalEvent): CommTaskItemData;
}

export function fairTasks(
  event: FestivalEvent,
  { note, names, titles, isJump, row }: FairTasks,
): GoalsContent {
  const { look, state, texts } = event;
  const goTo = (jump = 0) => {
    if (!isJump(jump)) return undefined;
    // It closes first: a jump may lead to its own draw.
    return () => {
      App.ViewManager.close(ViewConst[look.views.main]);
      ViewMapUtils.jumpToDlg(jump);
    };
  };
  const listed = (goals: readonly FairGoal[]) =>
    claimableFirst(
      goals
        .map((goal) => row({ ...goal, event, have: Math.min(goal.have, goal.need) }, event))
        .map(stampAlone),
    );

  const daily = byId(texts.more).map(({ id, mode, count, point, connect, txt }): FairGoal => {
    const { p, f, g } = recordOf(event, id);
    const need = GameUtils.taskTransform(mode, count);
    return {
      text: trRich(txt, need),
      reward: point,
      need,
      have: GameUtils.taskTransform(mode, p),
      isComplete: Boolean(f),
      isClaimed: Boolean(g),
      claim: () => void send(event, 'task', Number(id)),
      go: goTo(toNumber(connect)),
    };
  });
  const tiersOf = (amount: Amount) =>
    [...texts.desc[amount]]
      .sort((one, other) => one.value - other.value)
      .map(
        ({ value, items, jump }): FairGoal => ({
          text: trRich(titles[amount], value),
          reward: items,
          need: value,
          have: state[amount],
          isComplete: state[amount] >= value,
          isClaimed: isTierTaken(event, amount, value),
          claim: () => void send(event, amount, value),
          go: goTo(jump),
        }),
      );
  return {
    note: trRich(note),
    tabs: [
      { name: tr(names.daily), isRed: hasDaily(event), rows: listed(daily) },
      ...BOTH.map((amount) => ({
        name: tr(names[amount]),
        isRed: hasTier(event, amount),
        rows: listed(tiersOf(amount)),
      })),
    ],
  };
}

export function isFairTasksRed(event: FestivalEvent): boolean {
  return hasDaily(event) || BOTH.some((amount) => hasTier(event, amount));
}

export function packsOf({ state, texts }: FestivalEvent): Pack[] {
  return offersInOrder(byId(texts.reward).map(limitedByKind), state.gifts);
}

export function goodsOf({ state, texts }: FestivalEvent): Goods[] {
  return offersInOrder(byId(texts.rank).map(limitedByKind), state.shops);
}

export function fairPacks(event: FestivalEvent, style: PackStyle): PacksContent {
  const limit = (pack: Pack) => (pack.isSoldOut ? rich('') : limitLine(pack));
  const take =
    ({ id }: Pack) =>
    () =>
      void send(event, 'pack', id);
  return {
    rows: packsOf(event).map((pack) => {
      // Nothing is sold for money after the end. Whether swaps are refused then too, the style says.
      const sold = Number(pack.type) === 2 && !isFree(pack.dedicate) ? event : undefined;
      return packRow(pack, take(pack), { limit, checksBag: false, event: sold, ...style });
    }),
  };
}

/** The shop under the player's holdings of these items. Its lines say only how many are left. */
export function fairShop(
  event: FestivalEvent,
  items: readonly number[],
  { limitTexts, ...style }: ShopStyle & { limitTexts: { unlimited: number; limited: number } },
): ShopContent {
  const limit = (goods: Goods) => limitLine({ ...goods, limit: 0 }, limitTexts);
  const buy =
    ({ id }: Goods) =>
    (count: number) =>
      void send(event, 'shop', Number(id), count);
  return {
    rows: goodsOf(event).map((goods) => shopRow(goods, buy(goods), { limit, checksBag: false, ...style })),
    wallet: { label: trRich(HELD), items },
  };
}

/** The running totals, the lowest first. */
export function fairTotals(event: FestivalEvent) {
  return totalGoals(event).sort((one, other) => one.need - other.need);
}

/** At a fair only the kind of limit makes an offer endless, never a negative count. */
function limitedByKind<Offer extends { limit: number }>(offer: Offer): Offer {
  return { ...offer, limit: Math.max(0, offer.limit) };
}

function hasDaily(event: FestivalEvent): boolean {
  return !event.isEnd() && hasTaskToClaim(event.texts.more.map(({ id }) => recordOf(event, id)));
}

function recordOf({ own }: FestivalEvent, id: string): TaskRecord {
  return own.tasks.find((record) => String(record.id) === id) ?? { id };
}

function byId<Row extends { id: Numeric }>(list: readonly Row[]): Row[] {
  return [...list].sort((one, other) => toNumber(one.id) - toNumber(other.id));
}
