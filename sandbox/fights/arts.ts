import { type Look, wishOf } from '../art/look';
import type { PictureRule } from '../art/Wishes';
import type { Player, Row } from '../module';
import { Skill } from './looks';

/**
 * The unique skills that players choose for the rounds of a fight, with the colour in which each hits; their ids count
 * from 1. Every second one strikes all foes at once.
 */
const kinds: [name: string, look: Look, burst: string][] = [
  ['凝气指', 'pointing mint', 'jade'],
  ['烈焰掌', 'flame-palm red', 'red'],
  ['寒冰刺', 'ice-spear cyan', 'blue'],
  ['落石术', 'rock amber', 'gold'],
  ['奔雷剑', 'lightning-saber purple', 'purple'],
  ['旋风斩', 'tornado green', 'jade'],
  ['万剑归宗', 'sword-array gold', 'gold'],
  ['星陨', 'burning-meteor orange', 'red'],
  ['龙吟', 'dragon-head blue', 'blue'],
];

/** The row of `skill_skill` that plays the first of them. */
const FIRST = 6101;

/** What strikes one flies to him, what strikes all shows on each. */
export const uniqueSkills = kinds.map(([name, look, burst], index) => {
  const skill = FIRST + index;
  const strikesAll = index % 2 === 1;
  const [clip, bullet] = [`zd_mc_art${skill}`, `zd_img_art${skill}_png`];
  const row: Row = {
    ...{ attackrage: 2, skilltarget: 1, scale: 1.1 },
    ...(strikesAll
      ? { attackeffect: clip, atkanchorx: 95, atkanchory: 180 }
      : { bullet, bulletax: 55, bulletay: 55 }),
    ...{ hiteffect: `zd_mc_${burst}_burst`, hitanchorx: 120, hitanchory: 120 },
  };
  const picture: Record<string, PictureRule> = strikesAll
    ? { [clip]: { ...wishOf(look), motion: 'flash', size: [190, 190] } }
    : { [bullet]: { ...wishOf(look), size: [110, 110] } };
  return { id: index + 1, skill, name, look, strikesAll, row, picture };
});

/** Whether a skill of `skill_skill` strikes all foes at once. */
export const strikesAll = (skill: number) =>
  skill === Skill.fireRain || !!uniqueSkills[skill - FIRST]?.strikesAll;

/** The skills that the player uses in turn, a round each: those that he has set, or the one he was born with. */
export function artsOf(player: Player): number[] {
  const { mArr = {} } = player.stateOf<{ mArr?: Record<number, number> } | undefined>('gong') ?? {};
  const chosen = Object.values(mArr);
  return (chosen.length ? chosen : [1]).map((id) => FIRST + id - 1);
}
