import {
  ClanTaskConType,
  type Condition,
  isCount,
  lackOf,
  type Member,
  meetsAll,
  qualifies,
} from './conditions';

/**
 * The group that the one-key choice finds among `usable`, who stand best first; nothing when none fits. Each condition
 * that counts heads takes the earliest disciples with whom the rest can still be met, then the strongest fill up the
 * first attribute. Asking beforehand whether the rest can be met spares trying the groups one by one, of which there are
 * millions.
 */
export function getOneKeyList<One extends Member>(
  usable: readonly One[],
  conditions: readonly Condition[],
  cap: number,
): One[] | undefined {
  const sorted = [...conditions].sort((a, b) => a.type - b.type);
  const last = sorted.find((condition) => !isCount(condition));
  const counts = last ? sorted.slice(0, sorted.indexOf(last)) : sorted;
  const total = last?.type === ClanTaskConType.Attr ? last : undefined;
  const worthOf = (member: Member) => (total ? member.getAttrById(total.a) : 0);
  const strongest = [...usable].sort((a, b) => worthOf(b) - worthOf(a));
  const recruits = strongest.map((member) => ({
    member,
    worth: worthOf(member),
    kind: counts.map((condition) => Number(qualifies(member, condition))),
  }));
  const canComplete = (group: readonly One[]) => {
    const others = recruits.filter(({ member }) => !group.includes(member));
    const lacks = counts.map((condition) => lackOf(condition, group));
    return mostWorth(others, lacks, cap - group.length) >= (total ? lackOf(total, group) : 0);
  };

  const group: One[] = [];
  if (!canComplete(group)) return undefined;
  for (const condition of counts) {
    for (const member of usable) {
      if (!lackOf(condition, group)) break;
      const isOffered = qualifies(member, condition) && !group.includes(member);
      if (isOffered && canComplete([...group, member])) group.push(member);
    }
  }
  if (!total) return meetsAll(conditions, group) ? group : undefined;
  for (const member of strongest) if (lackOf(total, group) && !group.includes(member)) group.push(member);
  return group;
}

interface Recruit {
  worth: number;
  /** 1 for each condition that he counts for. */
  kind: readonly number[];
}

/** The most that `room` of the recruits, strongest first, are worth while they make up for all lacks; below 0 if they can't. */
function mostWorth(recruits: readonly Recruit[], lacks: readonly number[], room: number): number {
  // Of those who count for the same conditions, only the strongest can matter.
  const taken = new Map<string, number>();
  const pool = recruits.filter(({ kind }) => {
    const key = kind.map((counts, index) => (lacks[index] ? counts : 0)).join('');
    const before = taken.get(key) ?? 0;
    taken.set(key, before + 1);
    return before < room;
  });
  const known = new Map<number, number>();
  const most = (from: number, open: readonly number[], places: number): number => {
    if (places < 0 || open.some((lack) => lack > places)) return Number.NEGATIVE_INFINITY;
    const recruit = pool[from];
    if (!recruit || !places) return open.some(Boolean) ? Number.NEGATIVE_INFINITY : 0;
    const key = open.reduce(
      (code, lack, index) => code * (lacks[index]! + 1) + lack,
      from * (room + 1) + places,
    );
    let best = known.get(key);
    if (best === undefined) {
      const rest = open.map((lack, index) => Math.max(0, lack - recruit.kind[index]!));
      best = Math.max(recruit.worth + most(from + 1, rest, places - 1), most(from + 1, open, places));
      known.set(key, best);
    }
    return best;
  };
  return most(0, lacks, room);
}
