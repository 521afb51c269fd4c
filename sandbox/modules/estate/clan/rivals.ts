import { pointsAt } from '@sandbox/standings';

const NAMES = ['太虚门', '紫霄宫', '万剑山庄', '百花谷', '玄冰阁', '落霞宗', '天机楼', '伏魔殿'];

/** Name and level of another player's clan. */
export const rivalClan = (index: number) => ({
  cn: NAMES[index % NAMES.length]!,
  clv: Math.max(1, 5 - Math.floor(index / 8)),
});

/** The points of a place in the drill. */
export const drillScore = (place: number): number => pointsAt(115 - place, 50);

/** The stronger team wins. */
export const scoreOf = (team: readonly { score?: number }[]) =>
  team.reduce((sum, { score = 0 }) => sum + score, 0);
