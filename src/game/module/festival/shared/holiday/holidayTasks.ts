import { button, claimableFirst, type Goal, stampAlone, wordedRow } from '@/common/activity/goalRows';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { type GoalsContent, goalsPage } from '@/common/pages/pages';
import type { PanelScreen } from '@/common/pages/panelScreens';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { isAmong } from '@/framework/helpers/isAmong';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import { tr } from '@/framework/tr';
import type { AnyHoliday, HolidayEvent } from './HolidayRecord';
import type { Rows, Versioned } from './holidayRows';

const TEXTS = { recharge: 14397, consume: 14398, below: 14399, reached: 14400, claim: 14395 };

/** What a task measures, as the tables count. */
export const HolidayTaskType = { recharge: 1, consume: 2 } as const;

export type TaskKind = keyof typeof HolidayTaskType;

const KINDS: readonly TaskKind[] = ['recharge', 'consume'];

export interface PresentRow extends Versioned {
  type: Numeric;
  count: Numeric;
  /** Its text, with a place for the count. */
  describe: string;
  reward: string;
  /** What the button reads before it is done, and the jump that it takes: "前往:1". */
  getlink?: Numeric;
}

export interface TasksOptions {
  view: ViewName;
  rows: Rows<PresentRow>;
  /** The message that claims one by its `id`. */
  claim: MessageName;
  texts?: typeof TEXTS;
  /** Makes the row of a task; the line of the usual one never shows more than the target. */
  row?(goal: Goal): CommTaskItemData;
}

const TASK = { body: (id: number) => ({ id }) };

/** The tasks of what was recharged and spent. Behind the id of its tab the page may be opened with a kind. */
export function holidayTasks({ view, rows, claim, texts = TEXTS, row }: TasksOptions) {
  const tasksOf = (event: AnyHoliday, kind: TaskKind) =>
    rows(event).filter(({ type }) => Number(type) === HolidayTaskType[kind]);

  const isKindRed = (event: AnyHoliday, kind: TaskKind) =>
    !event.isEnd() &&
    tasksOf(event, kind).some(
      ({ id, count }) => !isAmong(event.state.takes, id) && toNumber(count) <= event.state[kind],
    );

  const usualRow = (goal: Goal) => wordedRow(texts, { ...goal, have: Math.min(goal.have, goal.need) });

  const rowsOf = (event: AnyHoliday, kind: TaskKind): CommTaskItemData[] =>
    claimableFirst(
      tasksOf(event, kind).map(({ id, count, describe, reward, getlink }) =>
        stampAlone(
          (row ?? usualRow)({
            event,
            text: formatTextFlow(describe, count),
            reward,
            need: toNumber(count),
            have: event.state[kind],
            isClaimed: isAmong(event.state.takes, id),
            claim: () => event.applyFunc(requestId(claim, TASK), id),
            go: linkOf(event, getlink),
          }),
        ),
      ),
    );

  const content = (event: AnyHoliday, { args: [, first] }: Pick<PanelScreen, 'args'>): GoalsContent => ({
    tabs: KINDS.map((kind) => ({
      name: tr(texts[kind]),
      rows: rowsOf(event, kind),
      isRed: isKindRed(event, kind),
    })),
    firstTab: first === HolidayTaskType.consume ? 1 : 0,
  });

  return {
    view,
    content,
    rowsOf,
    isKindRed,
    page: goalsPage<HolidayEvent>(content),
    requests: { [claim]: TASK },
    isRed: (event: AnyHoliday) => KINDS.some((kind) => isKindRed(event, kind)),
  };
}

/** The button that a `getlink` gives a goal: its words, and a jump that leaves the main screen. */
export function linkOf({ look }: Pick<AnyHoliday, 'look'>, getlink: Numeric | undefined) {
  const [words = '', jump] = String(getlink ?? '').split(':');
  if (!(toNumber(jump) > 0)) return undefined;
  return button(words, () => {
    // The jump may lead back to this very event.
    App.ViewManager.close(ViewConst[look.main]);
    ViewMapUtils.jumpToDlg(toNumber(jump));
  });
}
