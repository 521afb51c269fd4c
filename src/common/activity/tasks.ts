import { type Numeric, toNumber } from '@/framework/helpers/rewards';

/** What the server says of a task. */
export interface TaskRecord {
  id: Numeric;
  /** Its group, of which one task shows at a time. */
  t?: Numeric;
  /** The progress; seconds for tasks that count time. */
  p?: number;
  /** 1 when it is done, and when its reward is taken. */
  f?: number;
  g?: number;
}

/** The task that each group is at: the first that is not done and taken, else its last. Those taken stand behind. */
export function currentTasks<Task extends TaskRecord>(
  tasks: readonly Task[],
  groupOf: (task: Task) => Numeric | undefined = ({ t }) => t,
): Task[] {
  const groups = new Map<number, Task[]>();
  const byId = [...tasks].sort((one, other) => toNumber(one.id) - toNumber(other.id));
  for (const task of byId) {
    const group = toNumber(groupOf(task));
    groups.set(group, [...(groups.get(group) ?? []), task]);
  }
  return [...groups]
    .sort(([one], [other]) => one - other)
    .map(([, group]) => group.find(({ f, g }) => !f || !g) ?? group.at(-1)!)
    .sort((one, other) => toNumber(one.g) - toNumber(other.g));
}

/** Whether a task's reward waits. */
export function hasTaskToClaim(tasks: readonly TaskRecord[]): boolean {
  return tasks.some(({ f, g }) => f && !g);
}
