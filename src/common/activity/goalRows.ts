import type { Rich, Words } from '@/engine/text/Rich';
import type { Light } from '@/framework/effects/MCUtils';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type Numeric, type Reward, toNumber } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { GameUtils } from '../GameUtils';
import type { CommTaskItemData } from '../label/CommTaskItem';
import { ViewMapUtils } from '../ViewMapUtils';
import type { ActivityBaseModel } from './ActivityBaseModel';
import type { TaskRecord } from './tasks';

const CLAIM = 1029;
const GO = 6066;
const PLAY_ON = 11496;

/** The kind of task that only asks to be online, so there is nowhere to go. */
const TIME_ONLINE = 570;

/** A button with another text, or in words from a table. Without a `tap` it waits. */
export function button(text: number | string, tap?: () => unknown) {
  return { label: typeof text === 'number' ? tr(text) : text, tap };
}

/** Something to reach. */
export interface Goal {
  /** The event whose end refuses taps. */
  event?: Pick<ActivityBaseModel, 'isEnd' | 'isDark'>;
  text: Words;
  reward: Reward;
  need: number;
  have: number;
  isClaimed: boolean;
  /** Where the server says so; else it is a matter of `have` and `need`. */
  isReached?: boolean;
  /** The line of the progress, where its texts don't do. */
  progress?: Rich;
  /** Whether its button glows once it is reached. */
  glows?: Light;
  claim(): unknown;
  /** Leads to where it is reached; without it the button waits. */
  go?: (() => unknown) | ReturnType<typeof button> | undefined;
}

/** What the goals of a page read, by text ids. The line gets what the player has, and the target. */
export interface GoalTexts {
  claim: number;
  /** The button before, where it leads on and where it waits; else it reads as later. */
  go?: number;
  wait?: number;
  below?: number;
  reached?: number;
}

/** A goal for `CommTaskItem` in the usual words. A full bag stops its claim. */
export function goalRow(goal: Goal): CommTaskItemData {
  const claim = () => GameUtils.isFullBag(goal.reward) || goal.claim();
  return wordedRow({ claim: CLAIM, go: GO, wait: GO }, { ...goal, claim });
}

/** A goal in words of the page's own, whose button does no more than its `claim`. */
export function wordedRow(texts: GoalTexts, goal: Goal): CommTaskItemData {
  const { event, need, have, isClaimed, isReached = have >= need, glows = true, claim, go } = goal;
  const line = have >= need ? texts.reached : texts.below;
  const before = typeof go === 'object' ? go : button((go ? texts.go : texts.wait) ?? texts.claim, go);
  const { label, tap } = isReached ? button(texts.claim, claim) : before;
  const isClaimable = isReached && !isClaimed;
  return {
    event: goal.text,
    iconList: strToCommIconRenderData(goal.reward),
    needMax: need,
    cur: have,
    progress: goal.progress ?? (line ? trRich(line, have, need) : undefined),
    isReceive: isClaimed,
    isClaimable,
    glows: isClaimable && !event?.isDark && glows,
    look: isClaimable ? 'gold' : 'jade',
    btnLb: label,
    btnState: isReached || tap !== undefined,
    callback: () => event?.isEnd(true) || isClaimed || tap?.(),
  };
}

/** What is claimed shows its stamp alone, without the progress. */
export function stampAlone(row: CommTaskItemData): CommTaskItemData {
  return row.isReceive ? { ...row, cur: undefined } : row;
}

/** Rows of goals, those that are claimed behind the others. */
export function claimedLast(rows: readonly CommTaskItemData[]): CommTaskItemData[] {
  return [...rows].sort((one, other) => Number(Boolean(one.isReceive)) - Number(Boolean(other.isReceive)));
}

/** Rows of goals: first what can be claimed, last what is claimed. */
export function claimableFirst(rows: readonly CommTaskItemData[]): CommTaskItemData[] {
  return claimedLast([...rows.filter((row) => row.isClaimable), ...rows.filter((row) => !row.isClaimable)]);
}

/** What the texts or tables of an event say of a task. */
export interface Task {
  /** Tasks of some kinds count seconds, which are shown as minutes. */
  mode: Numeric;
  count: Numeric;
  reward: string;
  /** Its text, with a place for the count. */
  text: string;
  /** The jump to where it is done. */
  connect?: Numeric;
}

/** A task of an event for `CommTaskItem`, with what the server says of it. */
export function taskRow(task: Task, { p, f, g }: TaskRecord, claim: () => unknown): CommTaskItemData {
  const { mode, count, reward, text, connect } = task;
  const need = GameUtils.taskTransform(mode, toNumber(count));
  const jump = () => toNumber(connect) > 0 && ViewMapUtils.jumpToDlg(connect!);
  return goalRow({
    text: formatTextFlow(text, need),
    reward,
    need,
    have: GameUtils.taskTransform(mode, p),
    isReached: Boolean(f),
    isClaimed: Boolean(g),
    claim,
    go: button(need === toNumber(count) ? GO : PLAY_ON, Number(mode) === TIME_ONLINE ? undefined : jump),
  });
}
