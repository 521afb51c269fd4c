/*
 * Builds two goal pages from the event's record, one of daily tasks and one of recharge tiers.
 * Both word their rows through `wordedRow` but are ordered differently: tasks by `claimableFirst`,
 * tiers by `tiersInOrder`. Claiming sends a request through the event, while going on shows a
 * message for a task and opens the shop for a tier.
 */
import { AwardState } from '@/common/activity/AwardState';
import { claimableFirst, wordedRow } from '@/common/activity/goalRows';
import type { TaskRecord } from '@/common/activity/tasks';
import { tiersInOrder } from '@/common/activity/tiers';
import { ShopType } from '@/common/config/ShopType';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { goalsPage } from '@/common/pages/pages';
import { joinRich, rich } from '@/engine/text/Rich';
import { buttonEff } from '@/framework/effects/descriptors';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import type { Khactivity } from './carnivalRecord';

const NOT_DONE = 11168;
const DAILY = { claim: 11158, go: 11146 };
const RECHARGE = { claim: 11143, go: 11144 };

/**
 * Joins a task's record with its text and returns an array, so that `flatMap` drops a record
 * without a text. `f` marks the task as reached, and `g` counts as claimed only together with `f`.
 * Progress is capped at the target: `p` of 7 for a count of 5 shows as 5.
 */
function dailyRow(event: Khactivity, { id, p = 0, f, g }: TaskRecord): CommTaskItemData[] {
  // `===` doesn't convert, so an id that comes as a numeric string needs `Number` to match.
  const task = event.texts.desc.find((row) => row.id === Number(id));
  if (!task) return [];
  const row = wordedRow(DAILY, {
    text: joinRich([trRich(11160, task.txt1), formatTextFlow(task.txt2, task.count)], ' '),
    reward: task.point,
    need: task.count,
    have: Math.min(p, task.count),
    isReached: Boolean(f),
    isClaimed: Boolean(f && g),
    glows: buttonEff,
    claim: () => event.applyFunc(ProtoType.ACT_SXMISSGET_REQ, id),
    go: () => toast(NOT_DONE),
  });
  // Set after the spread, so it wins over a `look` that the worded row may bring.
  return [{ ...row, look: f ? 'gold' : 'grey' }];
}

/** The carnival's daily tasks. */
export const KhactivityRiChangView = goalsPage((event: Khactivity) => ({
  note: trRich(11170),
  rows: claimableFirst(event.state.miss.flatMap((record) => dailyRow(event, record))),
}));

/** Its rewards for recharging. */
export const KhactivityLeiChongView = goalsPage((event: Khactivity) => {
  // For a tier of 100, 60 recharged gives text 11163 with `60` and `/100` apart; 100 recharged
  // gives text 11147 with `100/100`.
  const { ars, rechargeTake } = event.state;
  return {
    note: trRich(11148),
    rows: tiersInOrder(event.texts.reward, ars, rechargeTake).map(({ t, rw, awdState }) =>
      wordedRow(RECHARGE, {
        text: ars >= t ? trRich(11147, `${ars}/${t}`) : trRich(11163, ars, `/${t}`),
        reward: rw,
        need: t,
        have: ars,
        isClaimed: awdState === AwardState.HAVE_GOT,
        // The title says it.
        progress: rich(''),
        glows: buttonEff,
        // With a full bag the `||` stops here and no request goes out. The tier is named by its
        // amount `t`.
        claim: () => GameUtils.isFullBag(rw) || event.applyFunc(ProtoType.ACT_SXDRAWRECHARGE_REQ, t),
        go: () => enter(ViewConst.Shop, ShopType.CZ),
      }),
    ),
  };
});
