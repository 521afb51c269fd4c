import { pick, type Random, seeded } from '@sandbox/art/random';
import figures, { clothesUpTo, flownSkin, swordSkins } from '@sandbox/modules/common/common-figures';
import { AvaGender, FaceType } from '@/common/config/FaceType';
import type { FlyerLook } from '@/common/figure/Mitsurugi';
import { levelOf, powerAt, TOP_LEVEL } from './levelOf';
import type { Player } from './module';

const { avatar_face: faceParts = {}, fashion_clothing: clothes = {} } = figures.tables ?? {};
const [masks, auras, titles] = ['fashion_mask', 'fashion_vision', 'fashion_title'].map((table) =>
  Object.keys(figures.tables?.[table] ?? {}).map(Number),
) as [number[], number[], number[]];

const first = [
  ...['青莲', '醉卧', '月下', '一苇', '听雪', '北冥', '拂衣', '枕流', '问剑', '忘机'],
  ...['松风', '折竹', '云岫', '抱朴', '寒潭', '晴川', '扫花', '观棋', '沧浪', '煮茶'],
];
/** What men and women are called after that. */
const last = {
  [AvaGender.MALE]: ['散人', '长歌', '望岳', '渡江', '居士', '真人', '山人', '书生', '道人', '闲客'],
  [AvaGender.FEMALE]: ['仙子', '晚照', '折柳', '弄影', '拾花', '凝香', '抚琴', '浣纱', '疏影', '知秋'],
};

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

/** How many of them are stronger than who begins. */
const AHEAD = 64;

/** The level whose power a person has, with its fraction. */
const strengthOf = (index: number) => 2.25 * (AHEAD - 0.5 - index);

/**
 * The combat power of a person. It stays as it is, so that a player who grows passes one after the other. The first four
 * are far ahead of what their realm alone would bring.
 */
function powerOfPerson(index: number): number {
  if (index >= AHEAD) return Math.round(powerAt(1) * 0.98 ** (index - AHEAD + 1));
  return Math.round(powerAt(strengthOf(index)) * 1.4 ** Math.max(0, 4 - index));
}

const levelOfPerson = (index: number) => Math.min(TOP_LEVEL, Math.max(3, Math.round(strengthOf(index))));

/** A face of his own: one of each kind of parts that his sex has. Every third man has a beard, and no painted mark. */
function faceOf(index: number, sex: number, random: Random): number[] {
  const ofSex = Object.values(faceParts).filter(({ gender }) => gender === sex);
  return [...new Set(ofSex.map(({ type }) => type))].map((type) => {
    const parts = ofSex.filter((part) => part.type === type);
    const isBare = type === (index % 3 ? FaceType.BEARD : FaceType.ORNAMENT);
    return Number((isBare ? parts.at(-1)! : pick(random, parts)).id);
  });
}

/** One of a hundred other players, counted from 0. Each looks the same wherever one meets him. */
export function person(index: number): Person {
  const ge = index % 3 === 1 ? AvaGender.FEMALE : AvaGender.MALE;
  const random = seeded(`person ${index}`);
  const l = levelOfPerson(index);
  // Nobody wears what a new player begins in, or he would meet himself. Every other one wears what one of his last
  // realms has brought.
  const [, ...given] = clothesUpTo(l, ge);
  const bought = Object.values(clothes).flatMap(({ id, sex, sell }) =>
    sex === ge && sell ? Number(id) : [],
  );
  const ics = faceOf(index, ge, random);
  const cw = (index % 4 < 2 && given.at(-1 - (index % 3))) || pick(random, bought);
  return {
    aid: FIRST_AID + index,
    n: `${first[index % 20]}${last[ge][(index * 3 + Math.floor(index / 20)) % 10]}`,
    ge,
    ics,
    cw,
    // Most keep their own hair in any dress.
    hi: Number(random() < 0.7),
    l,
    job: (index % 3) + 1,
    yj: flownSkin(swordSkins[cw % swordSkins.length]!, cw),
    // Some wear more, or are members.
    ...(index % 7 === 3 && { mw: masks[index % masks.length], hi: 1 }),
    ...(index % 7 === 4 && { vw: auras[index % auras.length] }),
    ...(index % 7 === 2 && { tw: titles[index % titles.length] }),
    ...(index % 5 === 2 && { isb: true, iss: index % 2 === 0, isy: index % 3 === 0, blv: 1 + (index % 8) }),
  };
}

/** A person as people of several servers see him: each belongs to one of six. */
export function abroad(role: Person) {
  const sid = ((role.aid - FIRST_AID) % 6) + 1;
  return { ...role, sid, alias: `S${sid}` };
}

/** The level of a person's body, which lags behind his realm. */
export const bodyOf = ({ l }: Person) => Math.ceil(l / 2);

const powers = Array.from({ length: PEOPLE }, (_, index) => powerOfPerson(index));

/** How many persons are stronger than the player. */
const strongerThan = (player: Player) => powers.filter((power) => power > ownPower(player)).length;

/** The combat power of a person or of the player himself, the same wherever one meets him. */
export const powerOfRole = (aid: number, player: Player) =>
  aid === player.aid ? ownPower(player) : powerOfPerson(aid - FIRST_AID);

/**
 * Somebody with his combat power, as most modes tell it, and his level. The player's are those of the moment at which
 * they are read, so that a mode may keep him while he grows.
 */
export const withPower = <Role extends { aid: number }>(role: Role, player: Player) => ({
  ...role,
  get l() {
    return role.aid === player.aid ? levelOf(player) : levelOfPerson(role.aid - FIRST_AID);
  },
  get sc() {
    return powerOfRole(role.aid, player);
  },
});

/** Whether the player wins against a person: he beats whoever is weaker. */
export const beats = (player: Player, aid: number) => powerOfRole(aid, player) < ownPower(player);

/** Ten persons whom the player is matched with in turn: the first four are stronger than he, if there are so many. */
export const matchFor = (player: Player, turn: number) =>
  person(Math.max(0, strongerThan(player) - 4) + (turn % 10));

/**
 * The others as a war brings them together, counted from 0: first those next to the player in strength, a few of them
 * stronger, and the first four of all at the very end.
 */
export function peer(player: Player, index: number): Person {
  const first = Math.max(4, strongerThan(player) - 4);
  return person(first + index < PEOPLE ? first + index : PEOPLE - 1 - index);
}

/** The player as the others see him. */
export function ownLook(player: Player): Person {
  const { n, ge, l, ics, job } = player.stateOf<Person>('avatar');
  const { worn } = player.stateOf<{ worn: Partial<FlyerLook> }>('fashion');
  // The plain clothes of each sex have its number.
  const { cw = ge } = worn;
  const yj = flownSkin(ownSword(player) ?? swordSkins[0]!, cw);
  return { aid: player.aid, n, ge, l, ics, job, yj, ...worn, cw };
}

/** The figure of the sword that the player flies on, if he has chosen one. */
export function ownSword(player: Player): number | undefined {
  const { war, hs } = player.stateOf<{ war: number; hs: number }>('sword');
  const { sword_huanhua: skins, sword_base: swords } = player.tables;
  return Number((skins?.[hs] ?? swords?.[war])?.model) || undefined;
}

/** The player's combat power, as the head of his home page says. */
export const ownPower = (player: Player) => player.stateOf<{ s: number }>('avatar').s;
