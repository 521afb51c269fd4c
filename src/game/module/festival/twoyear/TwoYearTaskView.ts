/*
 * Puts the recharge goals and the spending goals on two tabs of one panel, with a six-digit
 * picture counter above them. Opening picks the starting tab, refreshing rebuilds both tabs from
 * the event, and the panel's tab callback repaints title and counter for the tab it names.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { CommTaskItem } from '@/common/label/CommTaskItem';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { TwoYearTaskType } from './TwoYearConst';
import type { TwoYearEvent } from './TwoYearEvent';
import { hasTaskWaiting, taskRows, taskTotal } from './twoYearGoals';

const TABS = [
  { type: TwoYearTaskType.recharge, text: 14591, picture: 'img_znq_lcxy_png' },
  { type: TwoYearTaskType.consume, text: 14592, picture: 'img_znq_lxxy_png' },
] as const;

const DIGITS = [1, 2, 3, 4, 5, 6] as const;
const MOST = 999_999;

/** The tasks of what was recharged and spent, below a counter of the total. */
export class TwoYearTaskView extends skinned(ActivityPage<TwoYearEvent>, 'TwoYearTaskViewSkin') {
  #firstTab = 0;

  override open(type: number = TwoYearTaskType.recharge): void {
    super.open();
    // Any type other than consume starts on the first tab; the places must follow the order of
    // TABS.
    this.#firstTab = type === TwoYearTaskType.consume ? 1 : 0;
  }

  override refresh(): void {
    const { event } = this;
    this.frame.show(event);
    this.panel.show({
      cell: CommTaskItem,
      firstTab: this.#firstTab,
      tabs: TABS.map(({ type, text }) => ({
        name: tr(text),
        rows: taskRows(event, type),
        isRed: hasTaskWaiting(event, type),
      })),
      onTab: (tab) => this.#showTotal(TABS[tab] ?? TABS[0]),
    });
  }

  #showTotal({ type, picture }: (typeof TABS)[number]): void {
    // Fractions are dropped, the cap holds the text at six characters and the padding fills it up:
    // 1234.7 gives 001234, and 2500000 gives 999999.
    const total = String(Math.min(MOST, Math.floor(taskTotal(this.event, type)))).padStart(
      DIGITS.length,
      '0',
    );
    this.titleImg.source = picture;
    for (const place of DIGITS) this[`numImg${place}`].source = `img_znq_sz${total[place - 1]}_png`;
  }
}
