import { FightBodyType } from '@/common/fight/FightReport';
import { type LightName, light } from '../art/battle/lightClips';
import { type MissileName, missile } from '../art/battle/missiles';
import type { Look } from '../art/look';
import type { Player, Row } from '../module';
import { Effect, Skill } from './looks';

/**
 * How a skill looks: what flies to its target and comes over him there, or over his whole side at once, and what shows
 * on everybody whom it hurts.
 */
interface Show {
  flies?: MissileName;
  spell?: LightName;
  hit: LightName;
}

function show({ flies, spell, hit }: Show): Row {
  const [above, struck] = [spell && light(spell), light(hit)];
  return {
    attackrage: spell ? 2 : 1,
    skilltarget: spell && !flies ? 0 : 1,
    ...(flies && missile(flies)),
    ...(above && { attackeffect: above.clip, atkanchorx: above.x, atkanchory: above.y }),
    ...{ hiteffect: struck.clip, hitanchorx: struck.x, hitanchory: struck.y },
  };
}

/** The skills that everybody has who fights like this. */
const common: Record<number, Row> = {
  [Skill.blow]: show({ hit: 'sword' }),
  [Skill.claws]: show({ hit: 'claws' }),
  [Skill.swordDance]: show({ hit: 'swords' }),
  [Skill.dart]: show({ flies: 'star', spell: 'starlight', hit: 'stars' }),
  [Skill.fireRain]: show({ spell: 'skyfire', hit: 'flames' }),
  [Skill.treasure]: {
    ...show({ flies: 'orb', spell: 'pressure', hit: 'burst' }),
    skillbelongto: FightBodyType.faBao,
    staytime: 400,
  },
};

/**
 * The unique skills that players choose for the rounds of a fight; their ids count from 1. Every second one strikes all
 * foes at once.
 */
const kinds: [name: string, look: Look, show: Show][] = [
  ['凝气指', 'pointing mint', { flies: 'qi', spell: 'bore', hit: 'qi' }],
  ['烈焰掌', 'flame-palm red', { spell: 'palm', hit: 'flames' }],
  ['寒冰刺', 'ice-spear cyan', { flies: 'icicle', spell: 'icicles', hit: 'frost' }],
  ['落石术', 'rock amber', { spell: 'boulders', hit: 'rubble' }],
  ['奔雷剑', 'lightning-saber purple', { flies: 'thunder', spell: 'thunderbolt', hit: 'thunder' }],
  ['旋风斩', 'tornado green', { spell: 'whirlwind', hit: 'gusts' }],
  ['万剑归宗', 'sword-array gold', { flies: 'swords', spell: 'sword-rain', hit: 'burst' }],
  ['星陨', 'burning-meteor orange', { spell: 'meteor', hit: 'flames' }],
  ['龙吟', 'dragon-head blue', { flies: 'dragon', spell: 'coils', hit: 'splash' }],
];

/** The row of `skill_skill` that plays the first of them. */
const FIRST = 6101;

export const uniqueSkills = kinds.map(([name, look, shown], index) => ({
  id: index + 1,
  skill: FIRST + index,
  name,
  look,
  strikesAll: index % 2 === 1,
  row: show(shown),
}));

/**
 * What a monster can do that leads others or fights alone, with a whole side at once: what its name speaks of, or else
 * what its race is known for.
 */
const greatArts: [name: string, show: Show, words: RegExp | undefined, race?: number][] = [
  ['焚天烈焰', { spell: 'inferno', hit: 'flames' }, /[火焰炎焚]/],
  ['玄冰封天', { spell: 'blizzard', hit: 'frost' }, /[冰寒雪]/],
  ['妖雾噬骨', { spell: 'miasma', hit: 'venom' }, /[毒蛇蛛蝎蟒]/, 2],
  ['覆海翻江', { spell: 'flood', hit: 'splash' }, /[龙蛟海]/, 5],
  ['剑气纵横', { spell: 'blade-storm', hit: 'swords' }, undefined, 1],
  ['魔焰滔天', { spell: 'hellfire', hit: 'dark-flames' }, undefined, 3],
  ['裂地狂爪', { spell: 'rampage', hit: 'claws' }, undefined, 4],
  ['九天神雷', { spell: 'judgement', hit: 'thunder' }, undefined, 6],
];
const FIRST_GREAT = 6201;
const FIERCE = 6;

/** The skill of such a monster, by its row of `npc_base` or `npc_monster`. */
export function greatArtOf({ name, racetye }: Row = {}): number {
  const named = greatArts.findIndex(([, , words]) => words?.test(String(name)));
  const ofRace = greatArts.findIndex(([, , , race]) => race === Number(racetye));
  return FIRST_GREAT + [named, ofRace, FIERCE].find((index) => index >= 0)!;
}

/** The races whose great skills pets have. */
const WILD = [2, 4, 5, 6];

/** What a pet can do besides using its claws. */
export const petArtOf = (id: number, name = '') => greatArtOf({ name, racetye: WILD[id % WILD.length]! });

/** Whether a skill of `skill_skill` strikes all foes at once. */
export const strikesAll = (skill: number) =>
  skill === Skill.fireRain || skill >= FIRST_GREAT || !!uniqueSkills[skill - FIRST]?.strikesAll;

/** The skills that the player uses in turn, a round each: those that he has set, or the one he was born with. */
export function artsOf(player: Player): number[] {
  const { mArr = {} } = player.stateOf<{ mArr?: Record<number, number> } | undefined>('gong') ?? {};
  const chosen = Object.values(mArr);
  return (chosen.length ? chosen : [1]).map((id) => FIRST + id - 1);
}

/** Those of somebody else who fights like a player: two that are his own, with his sword between them. */
export function artsOfPerson(id: number): number[] {
  const own = (count: number) => FIRST + ((id * 5 + count * 4) % uniqueSkills.length);
  return [own(0), Skill.swordDance, own(1)];
}

/** What plates over heads read. */
export const skillNames: Record<number, string> = {
  [Skill.swordDance]: '流云剑舞',
  [Skill.dart]: '飞星逐月',
  [Skill.fireRain]: '天火燎原',
  [Skill.treasure]: '法宝镇压',
  [Skill.riposte]: '以牙还牙',
  [Skill.ironSkin]: '金刚护体',
  [Skill.rebirth]: '涅槃重生',
  [Skill.spring]: '枯木逢春',
  ...Object.fromEntries(uniqueSkills.map(({ skill, name }) => [skill, name])),
  ...Object.fromEntries(greatArts.map(([name], index) => [FIRST_GREAT + index, name])),
};

/** The rows of `skill_skill`. */
export const skillRows: Record<number, Row> = {
  ...Object.fromEntries(Object.values(Skill).map((id) => [id, {}])),
  ...common,
  ...Object.fromEntries(uniqueSkills.map(({ skill, row }) => [skill, row])),
  ...Object.fromEntries(greatArts.map(([, shown], index) => [FIRST_GREAT + index, show(shown)])),
};

const ailments: Record<string, number> = {
  [light('flames').clip]: Effect.burn,
  [light('dark-flames').clip]: Effect.burn,
  [light('venom').clip]: Effect.poison,
};

/** What goes on hurting those whom a skill has struck, if anything does. */
export const ailmentOf = (skill: number): number | undefined => ailments[String(skillRows[skill]?.hiteffect)];
