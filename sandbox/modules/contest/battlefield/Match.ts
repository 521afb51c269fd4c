import { anyOf, chance } from '@sandbox/chance';
import { Skill } from '@sandbox/fights/looks';
import { range } from '@sandbox/growth';
import { abroad, person } from '@sandbox/people';
import { roomiest } from '@sandbox/roomiest';
import { timeLeft } from '@sandbox/timeLeft';
import type { GridPos } from '@/common/map/GridPos';
import {
  BattlefieldItemType as Item,
  BattlefieldPorpType as Kind,
  NONE,
} from '@/game/module/contest/battlefield/BattlefieldConst';
import {
  type BattlefieldBody,
  type BuffTime,
  type Contender,
  cellText,
  type ObjectEntry,
  type PlayerEntry,
  readCell,
} from '@/game/module/contest/battlefield/battlefieldRecords';
import { equipment, GAME_LENGTH, monsters, settings, skills, turns } from './content';
import { freeCells, POISON_ORDER, zoneAt } from './ground';

const HEALTH = 1000;
const LIVES = 3;
const ROBOTS = 4;
const START = { x: 15, y: 15 };

/** What the player finds where he begins. */
const NEARBY = [
  [Item.equip, 1, '13,14'],
  [Item.skill, 1, '17,13'],
  [Item.prop, Kind.trap, '14,17'],
  [Item.npc, 1, '17,16'],
] as const;

/**
 * In milliseconds: how long a buff lasts, the peace after a fight for who has won and for who has lost a life, since its
 * replay takes a part of it, the time between two zones, and how long a game waits for the player's first step.
 */
const BUFF = 15_000;
const PEACE = 10_000;
const RECOVERY = 30_000;
const POISON_PACE = 30_000;
const PATIENCE = 60_000;

/** The others collect as well: one find in so many milliseconds, up to what one can carry. */
const SEARCH = 40_000;
const MOST_FINDS = 6;

const BUFF_TIMES: Readonly<Record<number, BuffTime>> = {
  [Kind.hide]: 'icd',
  [Kind.speed]: 'spcd',
  [Kind.shield]: 'scd',
  [Kind.defense]: 'dcd',
  [Kind.attack]: 'acd',
  [Kind.invincible]: 'nacd',
};

type Fighter = PlayerEntry & { fv: Contender & { aid?: number }; st: string; hp: number; b: number };

/** One game. Each step changes it and notes what the client must hear, until `news` takes that away. */
export class Match {
  readonly own: Fighter;
  readonly fighters: Fighter[];
  objects: ObjectEntry[] = [];
  kills = 0;
  readonly #e: Record<number, number> = {};
  readonly #i: number[] = [];
  readonly #sk: number[] = [];
  /** By the fighter's id and the kind. */
  readonly #buffEnds = new Map<string, number>();
  /** When each announced zone begins to hurt. */
  readonly #poison = new Map<number, number>();
  #fl: Record<number, number> = {};
  /** Not before the player has come in. */
  #beginsAt = Number.POSITIVE_INFINITY;
  /** The player is on the map, or somebody looks at it held still. */
  isEntered = false;
  /** So long he sees the replay of a fight, and couldn't flee from the poison. */
  #sparedUntil = 0;
  #lastUid = 0;
  #news: BattlefieldBody = {};

  constructor(aid: number, fv: Contender, tt: number) {
    const fresh = { hp: HEALTH, thp: HEALTH };
    this.own = { aid, fv, tt, st: cellText(START), b: LIVES, ...fresh };
    this.fighters = [this.own];
    // On the map and in fights only man and woman look different, so the player meets more of the others.
    const people = range(0, 49).map(person);
    const alike = people.filter(({ ge }) => ge === fv.ge);
    const unlike = people.filter(({ ge }) => ge !== fv.ge);
    for (const index of range(1, settings.playerNum - 1)) {
      // Who has chosen neither yet is like nobody.
      const look = abroad((index % 4 ? unlike : alike)[index] ?? people[index]!);
      const st = index === 1 ? '12,10' : this.#safeCell();
      this.fighters.push({
        aid: index <= ROBOTS ? index : look.aid,
        fv: look,
        tt: 20 + ((index * 83) % 260),
        st,
        b: 1 + (index % 2),
        ...fresh,
      });
    }
    const lay = (t: number, count: number) =>
      range(1, count).map((tid) => this.#lay(t, tid, this.#safeCell()));
    for (const [t, tid, st] of NEARBY) this.#lay(t, tid, st);
    for (const _round of range(1, 3)) {
      lay(Item.equip, equipment.length);
      lay(Item.skill, skills.length);
      lay(Item.prop, Kind.go);
      lay(Item.npc, monsters.length);
      this.#lay(Item.trap, Kind.trap, this.#safeCell(), { aid: ROBOTS });
    }
    this.news();
  }

  get hasBegun(): boolean {
    return Date.now() >= this.#beginsAt;
  }

  /** The player is on the map, and perhaps reads the rules. */
  get isWaiting(): boolean {
    return !this.hasBegun && this.#beginsAt < Number.POSITIVE_INFINITY;
  }

  get timeLeft(): number {
    const left = this.#beginsAt + GAME_LENGTH * 1000 - Date.now();
    return Math.min(Math.max(0, left), GAME_LENGTH * 1000);
  }

  /** The player's place once his game is over. */
  get place(): number | undefined {
    const others = this.fighters.filter((fighter) => fighter !== this.own);
    if (!this.own.b) return others.length + 1;
    return others.length && this.timeLeft ? undefined : 1 + others.filter(({ b }) => b > this.own.b).length;
  }

  /** Tells why a game is over in which the player still lives. */
  get ending(): BattlefieldBody {
    const ui = this.timeLeft ? turns.alone : turns.timeUp;
    return this.own.b ? { up: [{ aid: this.own.aid, ui }] } : {};
  }

  /** All that somebody sees who comes in. */
  get picture(): BattlefieldBody {
    const holdings = { e: this.#e, i: this.#i, sk: this.#sk, k: this.kills };
    return {
      ecd: this.timeLeft,
      p: this.fighters,
      m: this.objects,
      ps: [...this.#poison.keys()],
      eycd: this.#lasts(Kind.look),
      ...holdings,
    };
  }

  enter(): void {
    this.#beginsAt = Date.now() + PATIENCE;
    this.isEntered = true;
  }

  /** The player's first step ends the wait. */
  begin(): void {
    if (this.isWaiting) this.#beginsAt = Date.now();
  }

  /** Leaves only the things and the rival around the start, and stops the world, so that it looks the same each time. */
  holdStill(): void {
    this.#beginsAt = Number.POSITIVE_INFINITY;
    this.isEntered = true;
    this.objects = this.objects.slice(0, NEARBY.length);
    this.fighters.forEach((fighter, index) => {
      if (index) fighter.st = index === 1 ? '15,12' : `${index},0`;
    });
  }

  news(): BattlefieldBody {
    const news = this.#news;
    this.#news = {};
    return news;
  }

  fighter(aid: unknown): Fighter | undefined {
    return this.fighters.find((fighter) => fighter.aid === aid);
  }

  object(uid: unknown, kind: number): ObjectEntry | undefined {
    return this.objects.find((object) => object.uid === uid && object.t === kind);
  }

  move(st: string): boolean {
    if (!zoneAt(readCell(st))) return false;
    delete this.#fl[this.own.aid];
    this.#news.fl = this.#fl;
    this.#change(this.own, { st });
    return true;
  }

  follow(chaser: Fighter, target: Fighter): void {
    this.#fl[chaser.aid] = target.aid;
    this.#news.fl = this.#fl;
  }

  /** The skills that the player has found, in the order of the rounds. Who has none uses his fists. */
  get arts(): number[] {
    const found = this.#sk.map((tid) => skills[tid - 1]!.skill);
    return found.length ? found : [Skill.blow];
  }

  /** What the two carry decides. The loser loses a life. */
  duel(foe: Fighter): boolean {
    const won = this.#strength >= this.#strengthOf(foe);
    this.#sparedUntil = Date.now() + PEACE;
    this.#news.fl = this.#fl = {};
    for (const fighter of [this.own, foe])
      this.#tell(fighter, { nacd: won === (fighter === this.own) ? PEACE : RECOVERY });
    if (won) this.#news.k = ++this.kills;
    this.#die(won ? foe : this.own);
    return won;
  }

  hunt(monster: ObjectEntry): boolean {
    const { tid = 1, st = '' } = monster;
    this.#sparedUntil = Date.now() + PEACE;
    if (this.#strength < 2 * (tid - 1)) {
      this.#hurt(this.own, 0.3);
      return false;
    }
    this.#remove(monster);
    this.#drop(Item.prop, monsters[tid - 1]!.consumablesid, st, {
      aid: this.own.aid,
      pcd: 20_000,
      dcd: 60_000,
    });
    return true;
  }

  /** What makes room for it drops to the ground. */
  pick(object: ObjectEntry, pos: number): void {
    const { t = 0, tid = 0, st = '' } = object;
    const row = t === Item.skill ? this.#sk : this.#i;
    const [held, slot] =
      t === Item.equip ? [this.#e, equipment[tid - 1]!.type] : [row, pos === NONE ? row.length : pos];
    const old = held[slot];
    held[slot] = tid;
    this.#remove(object);
    if (old) this.#drop(t, old, st, { dcd: 30_000 });
    Object.assign(this.#news, t === Item.equip ? { e: held } : t === Item.skill ? { sk: held } : { i: held });
  }

  use(pos: number): boolean {
    const kind = this.#takeOut(pos);
    if (!kind) return false;
    this.#affect(this.own, kind);
    if (kind === Kind.look) this.#news.eycd = BUFF;
    if (kind === Kind.trap) this.#lay(Item.trap, kind, this.own.st, { aid: this.own.aid });
    if (kind === Kind.go) this.#change(this.own, { st: this.#safeCell() });
    return true;
  }

  discard(pos: number): boolean {
    const tid = this.#takeOut(pos);
    if (tid) this.#drop(Item.prop, tid, this.own.st, { dcd: 30_000 });
    return Boolean(tid);
  }

  tread(trap: ObjectEntry, fighter: Fighter): void {
    this.#remove(trap);
    this.#news.taid = fighter.aid;
    this.#hurt(fighter, 0.3);
  }

  /** The others roam, mostly out of the poison, and now and then use something. Robots go after who is weaker. */
  roam(): void {
    const user = chance(6) ? undefined : anyOf(this.fighters);
    if (user && user !== this.own && !this.#fl[user.aid])
      this.#affect(user, Number(anyOf(Object.keys(BUFF_TIMES))));
    for (const fighter of this.fighters) {
      if (fighter === this.own || this.#fl[fighter.aid] || Math.random() > 0.25) continue;
      const from = readCell(fighter.st);
      const near = freeCells.filter(({ x, y }) => Math.abs(x - from.x) < 5 && Math.abs(y - from.y) < 5);
      const hunts = fighter.aid <= ROBOTS && this.#strength < this.#strengthOf(fighter);
      const prey = readCell(this.own.st);
      const wayTo = ({ x, y }: GridPos) => Math.hypot(x - prey.x, y - prey.y);
      const trail = hunts ? near.filter((cell) => wayTo(cell) < wayTo(from)) : [];
      this.#change(fighter, { st: this.#safeCell(trail.length ? trail : near) });
    }
  }

  /** Now and then one of the others picks up something that doesn't lie where the player begins. */
  forage(): void {
    const far = this.objects.filter(({ uid, t = 0, aid }) => uid > NEARBY.length && t <= Item.prop && !aid);
    const found = chance(10) ? undefined : anyOf(far);
    if (found) this.#remove(found);
  }

  /** As rarely something new appears. */
  replenish(): void {
    if (!chance(10)) this.#lay(Item.prop, 1 + chance(Kind.go), this.#safeCell());
  }

  announcePoison(): void {
    const zone = POISON_ORDER[this.#poison.size];
    if (!zone || Date.now() < this.#beginsAt + (this.#poison.size + 0.3) * POISON_PACE) return;
    this.#poison.set(zone, Date.now() + settings.poisonSurround * 1000);
    this.#news.pn = zone;
  }

  poisonAll(): void {
    const zones = range(1, 9);
    for (const zone of zones) this.#poison.set(zone, 0);
    this.#news.ps = zones;
  }

  suffer(): void {
    for (const fighter of [...this.fighters]) {
      if (fighter === this.own && Date.now() < this.#sparedUntil) continue;
      const since = this.#poison.get(zoneAt(readCell(fighter.st)));
      if (since === undefined || since > Date.now()) continue;
      const lives = fighter.b;
      this.#hurt(fighter, settings.envenom);
      if (fighter.b < lives) this.#tell(fighter, { ui: fighter.b ? turns.lostLife : turns.lostLast });
    }
  }

  get #strength(): number {
    const buffs = [Kind.attack, Kind.defense].filter((kind) => this.#lasts(kind));
    return Object.keys(this.#e).length + this.#sk.length + 2 * buffs.length;
  }

  /** The strength of one of the others: some are quicker than the rest. */
  #strengthOf({ aid }: Fighter): number {
    const time = this.hasBegun ? Date.now() - this.#beginsAt : 0;
    return Math.min(MOST_FINDS, ((aid + 1) % 2) + Math.floor(time / SEARCH));
  }

  /** What a fighter has used takes effect. */
  #affect(fighter: Fighter, kind: number): void {
    const time = BUFF_TIMES[kind];
    this.#buffEnds.set(`${fighter.aid} ${kind}`, Date.now() + BUFF);
    this.#tell(fighter, { ui: kind, ...(time && { [time]: BUFF }) });
    if (kind === Kind.shield) this.#change(fighter, { s: 1 });
  }

  #lasts(kind: number, { aid } = this.own): number {
    return timeLeft(this.#buffEnds.get(`${aid} ${kind}`) ?? 0);
  }

  #takeOut(pos: number): number | undefined {
    this.#news.i = this.#i;
    return this.#i.splice(pos, 1)[0];
  }

  #hurt(fighter: Fighter, share: number): void {
    if (fighter.s && this.#lasts(Kind.shield, fighter)) this.#change(fighter, { s: 0 });
    else if (fighter.hp > share * HEALTH) this.#change(fighter, { hp: fighter.hp - share * HEALTH });
    else this.#die(fighter);
  }

  #die(fighter: Fighter): void {
    this.#news.fl = this.#fl = {};
    this.#change(fighter, { b: Math.max(0, fighter.b - 1), hp: fighter.b > 1 ? HEALTH : 0 });
    if (fighter.b) {
      this.#change(fighter, { st: this.#safeCell() });
      this.#tell(fighter, { rev: 1 });
    } else if (fighter !== this.own) {
      this.fighters.splice(this.fighters.indexOf(fighter), 1);
      (this.#news.raid ??= []).push(fighter.aid);
      this.#drop(Item.equip, 5 + (fighter.aid % 4), fighter.st);
    }
  }

  #change(fighter: Fighter, change: Partial<Fighter>): void {
    Object.assign(fighter, change);
    this.#tell(fighter, change);
  }

  #tell({ aid }: Fighter, change: Partial<PlayerEntry>): void {
    const up = (this.#news.up ??= []);
    const entry = up.find((told) => told.aid === aid);
    if (entry) Object.assign(entry, change);
    else up.push({ aid, ...change });
  }

  /** Lays something beside a cell: whoever stands on that would hide it. */
  #drop(t: number, tid: number, st: string, more?: Partial<ObjectEntry>): void {
    const from = readCell(st);
    const beside = freeCells.filter(({ x, y }) => Math.abs(x - from.x) + Math.abs(y - from.y) === 1);
    this.#lay(t, tid, this.#safeCell(beside), more);
  }

  #lay(t: number, tid: number, st: string, more?: Partial<ObjectEntry>): void {
    const object = { uid: ++this.#lastUid, t, tid, st, ...more };
    this.objects.push(object);
    (this.#news.um ??= []).push(object);
  }

  #remove(object: ObjectEntry): void {
    this.objects = this.objects.filter((other) => other !== object);
    (this.#news.rm ??= []).push(object.uid);
  }

  /** One of the cells, if possible where no poison is or comes next, and away from all there is, so that no name covers another. */
  #safeCell(cells: readonly GridPos[] = freeCells): string {
    const isAway = ({ x, y }: GridPos) => this.hasBegun || Math.hypot(x - START.x, y - START.y) > 4;
    const unsafe = [...this.#poison.keys(), POISON_ORDER[this.#poison.size]];
    const safe = cells.filter((cell) => !unsafe.includes(zoneAt(cell)) && isAway(cell));
    const taken = [...this.fighters, ...this.objects].flatMap(({ st }) => (st ? [readCell(st)] : []));
    return cellText(roomiest(() => anyOf(safe) ?? anyOf(cells) ?? START, taken));
  }
}
