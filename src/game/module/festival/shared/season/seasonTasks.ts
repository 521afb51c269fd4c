/*
 * Builds the part of a holiday that lists tasks under one tab for each kind in `TABS`. Table rows
 * go through `rowsOf`, which picks those of a kind and joins them with the player's state, and
 * then through `tabsOf`, which marks a tab red when one of its rows is claimable. The page and
 * `isRed` both use `tabsOf`.
 */
import { button, claimedLast, wordedRow } from '@/common/activity/goalRows';
import { goalsPage } from '@/common/pages/pages';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { formatTextFlow } from '@/framework/helpers/format';
import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber } from '@/framework/helpers/rewards';
import { requestId } from '@/framework/module/requestId';
import { tr } from '@/framework/tr';
import type { AnyHoliday, HolidayEvent, HolidayPart } from '../holiday/HolidayRecord';
import { HolidayTaskType, type TaskKind, type TasksOptions } from '../holiday/holidayTasks';

const TABS: readonly (readonly [kind: TaskKind, name: number])[] = [
  ['recharge', 13565],
  ['consume', 13566],
];

const CLAIM = 1029;
const GO = 6066;

/**
 * Used for the entry in `requests` and for the claim, so both make the body `{ id }` alike.
 */
const TASK = { body: (id: number) => ({ id }) };

/** The tasks of what was recharged and spent, in the order of their table. They can be claimed after the end too. */
export function seasonTasks({
  view,
  rows,
  claim,
}: Pick<TasksOptions, 'view' | 'rows' | 'claim'>): HolidayPart {
  const rowsOf = (event: AnyHoliday, kind: TaskKind) =>
    rows(event)
      .filter(({ type }) => Number(type) === HolidayTaskType[kind])
      .map(({ id, count, describe, reward, getlink = '' }) => {
        // "Go:7" gives the words "Go" and the jump "7". Without a colon `jump` is undefined and
        // the button gets no action; an empty link also falls back to the text `CLAIM`.
        const [goText, jump] = String(getlink).split(':');
        return wordedRow(
          { claim: CLAIM },
          {
            text: formatTextFlow(describe, count),
            reward,
            need: toNumber(count),
            have: Math.min(event.state[kind], toNumber(count)),
            isClaimed: isAmong(event.state.takes, id),
            claim: () => event.applyFunc(requestId(claim, TASK), id),
            go: jump
              ? button(goText || GO, () => event.isEnd(true) || ViewMapUtils.jumpToDlg(toNumber(jump)))
              : button(goText || CLAIM),
          },
        );
      });

  const tabsOf = (event: AnyHoliday) =>
    TABS.map(([kind, name]) => {
      const tasks = claimedLast(rowsOf(event, kind));
      return { name: tr(name), rows: tasks, isRed: tasks.some(({ isClaimable }) => isClaimable) };
    });

  return {
    view,
    page: goalsPage<HolidayEvent>((event) => ({ tabs: tabsOf(event) })),
    requests: { [claim]: TASK },
    // Once the event has ended this is false even with claimable rows, and the tabs aren't built
    // for it.
    isRed: (event) => !event.isEnd() && tabsOf(event).some(({ isRed }) => isRed),
  };
}
