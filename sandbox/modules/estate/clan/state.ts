import { bagOf } from '@sandbox/Bag';
import type { Opening, Player } from '@sandbox/module';
import { Told, Until } from '@sandbox/Told';
import { AttrId } from '@/common/config/AttrId';
import { Goods, STRENGTH, tables } from './tables';

/** A disciple as the server keeps him. */
export interface Pupil
  extends Record<'tid' | 'lv' | 'exp' | 'p' | 'hp' | 'jllv' | 'lq' | 'wlv' | 'ws' | 'n' | 'po', number> {
  uid: string;
  /** The name that his master has given him. */
  a: string;
  told: Told;
  up: boolean;
  g: boolean;
  isn: boolean;
  exe: number;
  canTravel: boolean;
  /** What training has added to force, trick and charm, and its results that wait. */
  trained: number[];
  pending: number[];
  ns: { t: number; a: (number | string)[] }[];
  /** The multiplier of protection. */
  r: number;
  /** When his cure, his protection and its multiplier end; 0 while none runs. */
  ends: { ccd: number; elt: number; edl: number };
}

export interface Clan {
  name: string;
  lv: number;
  exp: number;
  pupils: Pupil[];
  candidates: Pupil[];
  /** How many disciples were made so far. */
  made: number;
  bs: Record<number, number>;
  /** When the upgrades of buildings end. */
  rising: Record<number, number>;
  asis: string[];
  ss: { id: number; uid: string }[];
  rs: { name: string; lv: number }[];
  tb: Record<number, boolean>;
  /** The destinations and protection rooms that were bought for today only. */
  forToday: { travels: number[]; rooms: number[] };
  rn: number;
  bn: number;
  dt: boolean;
  dr: boolean;
}

/** What other files add to the record of the whole clan: tasks, travels, the shop. */
export const clanParts: ((player: Player) => object)[] = [];

export const clanOf = (player: Player) => player.stateOf<Clan>('clan');
export const pupilOf = (player: Player, uid: unknown) =>
  clanOf(player).pupils.find((pupil) => pupil.uid === uid);

/** The milliseconds until an end. One that is past but not settled yet still counts as set. */
export const left = (end: number) => (end ? Math.max(1, end - Date.now()) : 0);

export function noClan(): Clan {
  const lists = { pupils: [], candidates: [], asis: [], ss: [], rs: [] };
  return {
    ...lists,
    name: '',
    lv: 0,
    exp: 0,
    made: 0,
    bs: {},
    rising: {},
    tb: {},
    forToday: { travels: [], rooms: [] },
    rn: 0,
    bn: 0,
    dt: false,
    dr: false,
  };
}

export function newPupil(clan: Clan, tid: number, more: Partial<Pupil> = {}): Pupil {
  return {
    ...{
      uid: `d${++clan.made}`,
      tid,
      a: '',
      lv: 1,
      exp: 0,
      p: 0,
      hp: 100,
      jllv: 0,
      lq: 0,
      wlv: 0,
      ws: 0,
      n: 0,
      po: 50,
      r: 0,
    },
    ...{ up: false, g: false, isn: false, exe: 0, canTravel: true, trained: [0, 0, 0], pending: [0, 0, 0] },
    ns: [{ t: Date.now(), a: [101] }],
    told: new Told(),
    ends: { ccd: 0, elt: 0, edl: 0 },
    ...more,
  };
}

export function found(clan: Clan, name: string, templates: readonly number[]): Clan {
  const ss = [0, 1].map((id) => ({ id, uid: '' }));
  return Object.assign(clan, { name, lv: 1, ss, pupils: templates.map((tid) => newPupil(clan, tid)) });
}

/** Adds a free protection room. */
export function addRoom({ ss }: Clan) {
  const room = { id: Math.max(-1, ...ss.map(({ id }) => id)) + 1, uid: '' };
  ss.push(room);
  return room;
}

/** Closes what was bought for the day that is over; a room in which somebody practises, a day later. */
export function endDay(clan: Clan): void {
  const { travels, rooms } = clan.forToday;
  for (const id of travels) delete clan.tb[id];
  const kept = clan.ss.filter(({ id, uid }) => uid || !rooms.includes(id));
  clan.bn -= clan.ss.length - kept.length;
  clan.ss = kept;
  clan.forToday = { travels: [], rooms: rooms.filter((id) => kept.some((room) => room.id === id)) };
}

/** A clan of some standing. Its disciples are d1 to d9: d1 to d5 promoted, d6 in a cure, d7 hurt, d8 dead. */
export function flourish(clan: Clan): void {
  Object.assign(found(clan, '栖霞宗', []), { made: 0, lv: 3, exp: 620, asis: ['d1', 'd2'] });
  const members: [number, Partial<Pupil>][] = [
    [9, { lv: 6, up: true, p: 2, jllv: 1, lq: 60, ws: 1 }],
    [6, { a: '阿青', lv: 5, up: true }],
    [7, { lv: 4, up: true }],
    [8, { lv: 4, up: true }],
    [5, { lv: 3, up: true }],
    [4, { lv: 2, hp: 40, ends: { ccd: Date.now() + 480_000, elt: 0, edl: 0 } }],
    [3, { lv: 2, hp: 80 }],
    [2, { hp: 0 }],
    [1, {}],
  ];
  clan.pupils = members.map(([tid, more]) => newPupil(clan, tid, more));
}

/** A visit by a player with such a clan. */
export const withClan = (...open: Opening) => ({
  open,
  given: (_state: unknown, player: Player) => flourish(clanOf(player)),
});

/** Gives experience; levels follow up to the top of his grade. */
export function teach(pupil: Pupil, exp: number): void {
  pupil.exp += exp;
  while (pupil.lv % 3 && pupil.exp >= pupil.lv * 100) pupil.exp -= 100 * pupil.lv++;
  pupil.exp = Math.min(pupil.exp, pupil.lv * 100);
}

/** Gives the clan experience, and tells where that leaves it. */
export function prosper(clan: Clan, exp: number) {
  clan.exp += exp;
  while (clan.lv < 5 && clan.exp >= clan.lv * 500) clan.exp -= 500 * clan.lv++;
  return { lv: clan.lv, exp: clan.exp };
}

/** All that the client is told of a disciple. */
export function pupilRecord({ trained, pending, ends, told: _told, ...pupil }: Pupil) {
  const { quality, type, talent, initforce, inittrick, initcharm } = tables.clan_pupil[pupil.tid]!;
  const { forceparm, trickparm, charmparm } = tables.clan_type[type]!;
  const grown = (initial: number, factor: number) => Math.floor(initial + (pupil.lv * factor * quality) / 2);
  const raised = (base: number, added = 0) =>
    base * (1 + pupil.jllv / 10) + (pupil.wlv * 3 + pupil.ws) * 4 * quality + added;
  const [w, h, m] = trained;
  // The client forgets by itself those that are settled.
  const [uw, uh, um] = pending.some(Boolean) ? pending : [];
  const [t, c] = [grown(inittrick, trickparm), grown(initcharm, charmparm)];
  const f = grown(initforce, forceparm) + (talent.startsWith('1') ? STRENGTH : 0);
  const ats = [
    { k: AttrId.GONGJI, v: Math.round(raised(f, w) * 0.5) },
    { k: AttrId.FANGYU, v: Math.round(raised(t, h) * 0.3) },
    { k: AttrId.QIXUE, v: Math.round(raised(c, m) * 4) },
  ];
  const times = {
    ccd: new Until(ends.ccd, left),
    elt: new Until(ends.elt, left),
    edl: new Until(ends.edl, left),
  };
  return { ...pupil, ...times, f, t, c, w, h, m, uw, uh, um, score: (f + t + c) * 2, upa: { ats } };
}

/** A disciple who is new to the client. */
export const newcomer = (pupil: Pupil) => pupil.told.all(pupilRecord(pupil));
/** What is new of one whom it knows. */
export const pupilNews = (pupil: Pupil) => ({ uid: pupil.uid, ...pupil.told.news(pupilRecord(pupil)) });

export const upgrades = ({ rising }: Clan) => ({
  tis: Object.fromEntries(Object.entries(rising).map(([type, end]) => [type, new Until(end, left)])),
});

/** The whole clan, for the key `c`. */
export function clanRecord(player: Player): object {
  const { pupils, candidates, made: _made, rising: _rising, forToday: _today, ...clan } = clanOf(player);
  const stored = [Goods.power, Goods.gift, Goods.herb, Goods.ginseng];
  return Object.assign(
    { ...clan, ...upgrades(clanOf(player)), d: pupils.map(newcomer), w: candidates.map(newcomer) },
    { i: Object.fromEntries(stored.map((id) => [id, bagOf(player).count(id)])) },
    ...(clan.lv ? clanParts.map((part) => part(player)) : []),
  );
}
