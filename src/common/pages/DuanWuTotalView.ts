import { tr, trRich } from '@/framework/tr';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { ActivityIds } from '../activity/ActivityIds';
import { type Goal, wordedRow } from '../activity/goalRows';
import type { CommTaskItemData } from '../label/CommTaskItem';
import { type GoalsContent, goalsPopup } from './pages';
import type { PanelScreen } from './panelScreens';

const TITLE = 11536;
const NOTE = 11916;
const GO_ON = 9057;
const CLAIM = 192;
const REACHED = 11319;
const BELOW = 11320;

/** The running totals of any event: what its record says in `totals`. */
export class DuanWuTotalView extends goalsPopup(totalsOf) {
  #action: (() => void) | undefined;

  /** With an action a button stands in place of the note. An event with several lists gets `list`. */
  override open(activityId: number = ActivityIds.DuanWu, action?: () => void, list?: number): void {
    super.open(activityId, action, list);
    this.#action = action;
  }

  protected override showContent(content: GoalsContent): void {
    const tap = this.#action;
    super.showContent(tap ? { ...content, note: '', button: { label: tr(GO_ON), tap } } : content);
  }
}

/** What that popup shows of an event, for events that have it under a view id of their own. */
export function totalsOf(event: ActivityBaseModel, { args: [, list] }: PanelScreen): GoalsContent {
  const totals = event.record.totals?.(event, typeof list === 'number' ? list : undefined);
  return { title: tr(TITLE), note: trRich(NOTE), ...totals };
}

/** A running total as that popup words it. It can be claimed after the end too, unless it names its `event`. */
export function totalRow(goal: Goal): CommTaskItemData {
  const { have, need } = goal;
  const progress = trRich(have >= need ? REACHED : BELOW, have, `/${need}`);
  return wordedRow({ claim: CLAIM }, { progress, ...goal });
}
