import { pick, type Random, seeded } from '@sandbox/art/random';
import figures from '@sandbox/modules/common/common-figures';
import { AvaGender, FaceType } from '@/common/config/FaceType';
import type { FlyerLook } from '@/common/figure/Mitsurugi';
import { levelOf } from './levelOf';
import type { Player } from './module';

const { avatar_face: faceParts = {}, fashion_clothing: clothes = {} } = figures.tables ?? {};
const [masks, auras, titles] = ['fashion_mask', 'fashion_vision', 'fashion_title'].map((table) =>
  Object.keys(figures.tables?.[table] ?? {}).map(Number),
) as [number[], number[], number[]];

const first = ['青莲', '醉卧', '月下', '一苇', '听雪', '北冥', '拂衣', '枕流', '问剑', '忘机'];
const swords = [2001, 2002, 2003];
const last = ['散人', '长歌', '听松', '渡江', '居士', '真人', '剑仙', '书生', '道人', '闲客'];

/** The badges of a member of the channel, and his level there. */
export interface Member {
  isb?: boolean;
  iss?: boolean;
  isy?: boolean;
  blv?: number;
}

export interface Person extends FlyerLook, Member {
  aid: number;
  n: string;
  ge: number;
  /** The realm level. */
  l: number;
}

/** How many other players there are. */
export const PEOPLE = 100;

const FIRST_AID = 900_001;

/** A face of his own: one of each kind of parts that his sex has. Every other man is shaved. */
function faceOf(index: number, sex: number, random: Random): number[] {
  const ofSex = Object.values(faceParts).filter(({ gender }) => gender === sex);
  return [...new Set(ofSex.map(({ type }) => type))].map((type) => {
    const parts = ofSex.filter((part) => part.type === type);
    const isBare = type === FaceType.BEARD && index % 3 > 0;
    return Number((isBare ? parts.at(-1)! : pick(random, parts)).id);
  });
}

/** One of a hundred other players, counted from 0. Each looks the same wherever one meets him. */
export function person(index: number): Person {
  const ge = index % 3 === 1 ? AvaGender.FEMALE : AvaGender.MALE;
  const random = seeded(`person ${index}`);
  // Nobody wears what a new player begins in, or he would meet himself.
  const dresses = Object.values(clothes)
    .filter(({ sex }) => sex === ge)
    .slice(1);
  return {
    aid: FIRST_AID + index,
    n: `${first[index % 10]}${last[(index * 3 + Math.floor(index / 10)) % 10]}`,
    ge,
    ics: faceOf(index, ge, random),
    cw: Number(pick(random, dresses)?.id),
    // Most keep their own hair in any dress.
    hi: Number(random() < 0.7),
    l: Math.max(3, 60 - index),
    job: (index % 3) + 1,
    yj: swords[Math.floor(index / 2) % swords.length]!,
    // Some wear more, or are members.
    ...(index % 7 === 3 && { mw: masks[index % masks.length], hi: 1 }),
    ...(index % 7 === 4 && { vw: auras[index % auras.length] }),
    ...(index % 7 === 2 && { tw: titles[index % titles.length] }),
    ...(index % 5 === 2 && { isb: true, iss: index % 2 === 0, isy: index % 3 === 0, blv: 1 + (index % 8) }),
  };
}

/** The strength of a person, where that of the player is 1: the further he has come, the fewer are stronger than he. */
export function strengthOf(index: number, player: Player): number {
  return 1 + (strongerThan(player) - 0.5 - index) / 100;
}

/** How many persons are stronger than the player. */
const strongerThan = (player: Player) => Math.max(4, 64 - Math.round(levelOf(player) / 2.25));

const strengthOfRole = (aid: number, player: Player) =>
  aid === player.aid ? 1 : strengthOf(aid - FIRST_AID, player);

/** The combat power of a person or of the player himself, the same wherever one meets him. */
export const powerOfRole = (aid: number, player: Player) =>
  Math.round(ownPower(player) * strengthOfRole(aid, player));

function levelAt(strength: number, player: Player): number {
  const top = Object.keys(player.tables.cultivation_boundary ?? {}).length || 1;
  return Math.min(top, Math.max(1, Math.round(levelOf(player) * strength)));
}

/**
 * Somebody with his combat power, as most modes tell it, and the level that goes with it. Both are those of the moment
 * at which they are read, so that a mode may keep him while the player grows.
 */
export const withPower = <Role extends { aid: number }>(role: Role, player: Player) => ({
  ...role,
  get l() {
    return levelAt(strengthOfRole(role.aid, player), player);
  },
  get sc() {
    return powerOfRole(role.aid, player);
  },
});

/** Whether the player wins against a person: he beats whoever is weaker. */
export const beats = (player: Player, aid: number) => strengthOfRole(aid, player) < 1;

/** Ten persons whom the player is matched with in turn: the first four are stronger than he. */
export const matchFor = (player: Player, turn: number) => person(strongerThan(player) - 4 + (turn % 10));

/** A person whom the player is measured with, at a level that goes with his strength. */
export function rival(index: number, player: Player, strength = strengthOf(index, player)): Person {
  return { ...person(index), l: levelAt(strength, player) };
}

/** The player as the others see him. */
export function ownLook(player: Player): Person {
  const { n, ge, l, ics, job } = player.stateOf<Person>('avatar');
  const { worn } = player.stateOf<{ worn: Partial<FlyerLook> }>('fashion');
  // The plain clothes of each sex have its number.
  return { aid: player.aid, n, ge, l, ics, job, cw: ge, ...worn };
}

/** The figure of the sword that the player flies on, if he has chosen one. */
export function ownSword(player: Player): number | undefined {
  const { war, hs } = player.stateOf<{ war: number; hs: number }>('sword');
  const { sword_huanhua: skins, sword_base: swords } = player.tables;
  return Number((skins?.[hs] ?? swords?.[war])?.model) || undefined;
}

/** The player's combat power, as the head of his home page says. */
export const ownPower = (player: Player) => player.stateOf<{ s: number }>('avatar').s;
