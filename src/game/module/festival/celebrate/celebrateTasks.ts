/*
 * Shows the tasks of two kinds in tabs, and under the chosen tab a bar of days with a mark for
 * each reward. refresh gives the panel its tabs, and the panel's onTab leads to #showLine, which
 * fills the bar from taskLine. A red mark joins two sources, the tasks themselves and the rewards
 * for days, both for a tab and for the whole page.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { wordedRow } from '@/common/activity/goalRows';
import { setShown } from '@/common/display/setShown';
import { CommTaskItem } from '@/common/label/CommTaskItem';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { FULL_PAGE, type HolidayPart } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidayTasks, type TaskKind } from '@/game/module/festival/shared/holiday/holidayTasks';
import { CelebrateConfig } from './CelebrateConfig';
import type { CelebrateEvent } from './CelebrateEvent';
import { CelebrateTaskPanel } from './CelebrateTaskPanel';
import { isLineRed, taskLine } from './taskLines';

/**
 * Tabs are matched to kinds by place alone, 0 for recharge and 1 for consume, so this order must
 * be that of the tabs from holidayTasks.
 */
const KINDS: readonly TaskKind[] = ['recharge', 'consume'];
const TEXTS = { recharge: 14675, consume: 14676, below: 14678, reached: 14679, claim: 14682, wait: 14681 };
const LINE_PICTURES = { recharge: 'hlsd_fonts_mrcz_png', consume: 'hlsd_fonts_mrxf_png' };

const tasks = holidayTasks({
  view: 'CelebrateTaskView',
  // Counts are compared as numbers, so 20 comes before 100; equal counts give 0 and leave the
  // order to the id.
  rows: (event) =>
    ofRun(CelebrateConfig.task)(event).sort(
      (one, other) => toNumber(one.count) - toNumber(other.count) || one.id - other.id,
    ),
  claim: 'CHRISTMASTWO_PRESENTREWARD_REQ',
  texts: TEXTS,
  row: (goal) => wordedRow(TEXTS, goal),
});

const isKindRed = (event: CelebrateEvent, kind: TaskKind) =>
  tasks.isKindRed(event, kind) || isLineRed(event, kind);

/** The tasks of recharging or of spending, and below them the rewards for days on which it was enough. */
export class CelebrateTaskView extends skinned(ActivityPage<CelebrateEvent>, 'CelebrateTaskViewSkin') {
  args: readonly unknown[] = [];
  readonly #marks: CelebrateTaskPanel[] = [];

  /** Behind the id of its tab it may be opened with a kind. */
  override open(activityId?: number, ...args: unknown[]): void {
    super.open(activityId, ...args);
    this.args = args;
  }

  override refresh(): void {
    const { event } = this;
    const { tabs = [], firstTab } = tasks.content(event, this);
    this.panel.show({
      cell: CommTaskItem,
      firstTab,
      tabs: tabs.map((tab, place) => ({ ...tab, isRed: isKindRed(event, KINDS[place]!) })),
      onTab: (place) => this.#showLine(KINDS[place]!),
    });
  }

  #showLine(kind: TaskKind): void {
    const { event, totalGp } = this;
    const { goals, amount, days, maxDay } = taskLine(event, kind);
    setShown(this.lineGp, goals.length > 0);
    this.lineImg.source = LINE_PICTURES[kind];
    this.amountLb.text = String(amount);
    this.bar.maximum = maxDay;
    this.bar.value = days;
    // Panels are kept from one call to the next. With 5 marks and 3 goals, splice(3) takes the
    // last two off the list and they are destroyed; with fewer marks than goals it takes none.
    for (const spare of this.#marks.splice(goals.length)) spare.destroy({ children: true });
    for (const [place, goal] of goals.entries()) {
      this.#marks[place] ??= totalGp.addChild(new CelebrateTaskPanel());
      const mark = this.#marks[place];
      mark.data = { ...goal, event };
      mark.includeInLayout = false;
      // Centres the mark on its day: with a width of 600, a maxDay of 10 and a goal at day 5 the
      // centre is 300, so a mark 80 wide starts at 260.
      mark.x = (totalGp.width * toNumber(goal.day)) / maxDay - mark.width / 2;
    }
  }
}

export const taskTab: HolidayPart<CelebrateEvent> = {
  view: tasks.view,
  page: CelebrateTaskView,
  banner: FULL_PAGE,
  isRed: (event) => KINDS.some((kind) => isKindRed(event, kind)),
  requests: { ...tasks.requests, CHRISTMASTWO_MISSIONREWARD_REQ: { body: (id: number) => ({ id }) } },
};
