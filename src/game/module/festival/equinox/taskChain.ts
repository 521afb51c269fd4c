import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import type { TaskRecord } from '@/common/activity/tasks';
import { toNumber } from '@/framework/helpers/rewards';

/** The tasks by rising id, with the states of their rewards. None behind the first unclaimed one can be claimed. */
export function taskChain(records: readonly TaskRecord[]): (TaskRecord & { receive: AwardStateValue })[] {
  const chain = [...records].sort((one, other) => toNumber(one.id) - toNumber(other.id));
  const open = chain.findIndex(({ g }) => !g);
  return chain.map((record, place) => {
    if (open < 0 || place < open) return { ...record, receive: AwardState.HAVE_GOT };
    return { ...record, receive: place === open && record.f ? AwardState.CAN_GET : AwardState.CANNOT_GET };
  });
}
