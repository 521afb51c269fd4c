/*
 * Finds a group that meets a set of conditions by depth-first search, and makes members to search
 * among. The conditions are taken by ascending type, and a growing group is handed from one to the
 * next. Groups are copied rather than changed, so a branch that ends in `undefined` leaves nothing
 * to undo.
 */
import {
  bestFirst,
  ClanTaskConType,
  type Condition,
  isCount,
  lackOf,
  type Member,
  meetsAll,
  qualifies,
} from '@/game/module/estate/clan/door/conditions';

/** What the one-key choice of a door task must find: every group is tried, in order. */
export function plainSearch(usable: Member[], conditions: Condition[], cap: number): Member[] | undefined {
  const search = ([first, ...rest]: Condition[], group: Member[]): Member[] | undefined => {
    const others = usable.filter((member) => !group.includes(member));
    if (first?.type === ClanTaskConType.Attr) {
      others.sort((a, b) => b.getAttrById(first.a) - a.getAttrById(first.a) || bestFirst(a, b));
      const filled = [...group];
      while (lackOf(first, filled) && filled.length < cap && others.length) filled.push(others.shift()!);
      return lackOf(first, filled) ? undefined : filled;
    }
    if (!first || !isCount(first)) return meetsAll(conditions, group) ? group : undefined;
    const candidates = others.filter((member) => qualifies(member, first));
    // Starting at `from` tries each combination once: two out of A, B, C gives AB, AC, BC.
    const add = (from: number, extra: number, grown: Member[]): Member[] | undefined => {
      if (!extra) return search(rest, grown);
      for (let at = from; at < candidates.length; at++) {
        const found = add(at + 1, extra - 1, [...grown, candidates[at]!]);
        if (found) return found;
      }
      return undefined;
    };
    const extra = lackOf(first, group);
    // Who is already in the group counts too, so only the shortfall is added.
    return group.length + extra > cap ? undefined : add(0, extra, group);
  };
  return search(
    [...conditions].sort((a, b) => a.type - b.type),
    [],
  );
}

/** Whole numbers below a limit that are the same at every run. */
export function dice(seed: number): (limit: number) => number {
  let state = seed;
  return (limit) => {
    // The product stays below 2^53, so it is exact. Seed 1 gives 48,271, or 71 for a limit of 100;
    // seed 0 would stay 0.
    state = (state * 48_271) % 2_147_483_647;
    return state % limit;
  };
}

/** Disciples by chance, best first, with the attributes 0 and 1 below 100. */
export function someMembers(count: number, roll: (limit: number) => number): Member[] {
  return Array.from({ length: count }, (): Member => {
    const attributes = [roll(100), roll(10) * 10];
    return {
      tid: roll(9),
      lv: 1 + roll(5),
      quality: 1 + roll(4),
      type: 1 + roll(3),
      getAttrById: (id) => attributes[id] ?? 0,
    };
  }).sort(bestFirst);
}
