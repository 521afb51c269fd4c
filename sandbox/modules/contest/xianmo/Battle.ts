import { anyOf, chance } from '@sandbox/chance';
import type { Reply } from '@sandbox/module';
import { abroad, person } from '@sandbox/people';
import { timeLeft } from '@sandbox/timeLeft';
import type { GridPos } from '@/common/map/GridPos';
import type { MessageName } from '@/framework/ids/ProtoType';
import { XianmoCamp, XianmoFightKind, XianmoMapConst } from '@/game/module/contest/xianmo/XianmoConst';
import type {
  BossRecord,
  PlayerRecord,
  PointRecord,
  RankRow,
  RoleSummary,
  XianmoBody,
} from '@/game/module/contest/xianmo/xianmoRecords';
import { groundAt, settings, spots, strongholds } from './xianmoContent';

/** The player's blood. The others have less, so that he wins most fights until his wounds tell. */
const BLOOD = 100;
const BLOOD_OF_OTHERS = [70, 40, 90, 60, 80, 50, 85];
/** What a victory costs. Who has less blood than his foe loses. */
const WOUND = 10;
/** In milliseconds. */
const DEAD = 8000;
const GATHERING = settings.dropTime * 1000;
const MOST_HOLD = 50;
export const POINTS = { gathered: 10, won: 30, lost: 5, boss: 50, held: 2 };

const HOMES: Record<number, GridPos> = { 1: { x: 7, y: 7 }, 2: { x: 33, y: 27 } };

/** A role on the map, with what only the server knows of him. */
export interface Fighter extends Omit<PlayerRecord, 'lcd'> {
  points: number;
  revivesAt: number;
  /** When he has done what he is doing, and what follows. */
  busyUntil: number;
  next?: (() => void) | undefined;
}

const cellsApart = (one: GridPos, other: GridPos) => Math.hypot(one.x - other.x, one.y - other.y);

/** A free cell that is at most so many from this one, and in the same stronghold if it is in one. */
export function near(cell: GridPos, reach: number): GridPos {
  const shift = () => chance(2 * reach + 1) - reach;
  const found = { x: cell.x + shift(), y: cell.y + shift() };
  return groundAt(found) === groundAt(cell) ? found : cell;
}

/** One battle, in which made-up players walk, gather, fight and hold the strongholds. */
export class Battle {
  fighters: Fighter[] = [];
  lvo: PointRecord[] = [];
  readonly avo = Object.keys(strongholds).map((id) => ({ i: Number(id), c: 0, h: 0, n: 0 }));
  bs: BossRecord | undefined;
  /** Who gathers each point, and until when. */
  readonly gatherings = new Map<number, { i: number; until: number }>();
  #news: { [Name in MessageName]?: XianmoBody[] } = {};
  /** Who has left for a while. */
  #away: Fighter | undefined;

  constructor(size: number) {
    for (let index = 0; index < size; index++) {
      const blood = BLOOD_OF_OTHERS[index % BLOOD_OF_OTHERS.length];
      const fighter = this.join(abroad(person(index)), 1 + (index % 2), blood);
      // Some are near the player from the start.
      fighter.p = near(index < 4 ? spots[index % 3]! : anyOf(spots)!, 2);
      fighter.points = chance(12) * 5;
      fighter.busyUntil = Date.now() + chance(5000);
    }
    this.grow();
    this.takeNews();
  }

  /** All that the map is built from. */
  get picture(): XianmoBody {
    const { lvo, avo, bs } = this;
    const cig = [...this.gatherings].map(([r, { i, until }]) => ({
      i,
      r,
      cd: timeLeft(until),
    }));
    return { players: this.fighters.map(recordOf), lvo, avo, cig, fs: {}, ...(bs && { bs }) };
  }

  get ranking(): RankRow[] {
    return [...this.fighters]
      .sort((one, other) => other.points - one.points)
      .map(({ vo, country, points }, index) => ({ r: index + 1, cvo: vo, xmzy: country, xmjf: points }));
  }

  get camps() {
    return Object.values(XianmoCamp).map((c) => ({
      c,
      p: this.fighters.reduce((sum, { country, points }) => sum + (country === c ? points : 0), 0),
    }));
  }

  /** The standings, with the points and place of one player. */
  standingsOf(aid: number) {
    const { ranking } = this;
    const { r = 0, xmjf = 0 } = ranking.find(({ cvo }) => cvo.aid === aid) ?? {};
    const rvo = ranking.slice(0, 3).map((row) => ({ r: row.r, n: row.cvo.n ?? '', p: row.xmjf }));
    return { cvo: this.camps, rvo, jf: xmjf, r };
  }

  find(aid: unknown): Fighter | undefined {
    return this.fighters.find((fighter) => fighter.aid === aid);
  }

  join(vo: RoleSummary, country: number, blood = BLOOD): Fighter {
    const fighter = { aid: vo.aid, country, vo, thp: blood, hp: blood, k: 0, p: HOMES[country]!, points: 0 };
    this.fighters.push({ ...fighter, revivesAt: 0, busyUntil: 0 });
    return this.fighters.at(-1)!;
  }

  tell(message: MessageName, body: XianmoBody): void {
    this.#news[message] = [...(this.#news[message] ?? []), body];
  }

  /** The pushes for all that has happened since the last call. */
  takeNews(): NonNullable<Reply['pushes']> {
    const news = this.#news;
    this.#news = {};
    return news;
  }

  grow(): void {
    this.lvo = spots.map((_, index) => ({ i: index + 1, c: (index % 3) + 1 }));
    this.tell('FAIRYWAR_COLLECTION_REFRESH_PUSH', { lvo: this.lvo });
  }

  /** Whatever he was doing ends. */
  interrupt(fighter: Fighter): void {
    fighter.next = undefined;
    for (const [point, { i }] of this.gatherings) if (i === fighter.aid) this.gatherings.delete(point);
  }

  startGathering(fighter: Fighter, r: number): boolean {
    if (this.gatherings.has(r) || !this.lvo.some(({ i }) => i === r)) return false;
    this.interrupt(fighter);
    fighter.busyUntil = Date.now() + GATHERING;
    this.gatherings.set(r, { i: fighter.aid, until: fighter.busyUntil });
    this.tell('FAIRYWAR_COLLECTION_PUSH', { upcig: [{ i: fighter.aid, r, cd: GATHERING }] });
    return true;
  }

  finishGathering(fighter: Fighter, point: number): boolean {
    if (this.gatherings.get(point)?.i !== fighter.aid) return false;
    this.gatherings.delete(point);
    this.tell('FAIRYWAR_COLLECTION_PUSH', { rl: this.lvo.filter(({ i }) => i === point) });
    this.lvo = this.lvo.filter(({ i }) => i !== point);
    fighter.points += POINTS.gathered;
    return true;
  }

  pursue(fighter: Fighter, foe: Fighter): void {
    this.interrupt(fighter);
    this.#head(fighter, foe.p);
    this.tell('FAIRYWAR_FOLLOW_PUSH', { upfs: { [fighter.aid]: { t: foe.aid } } });
  }

  /** One of the others leaves, or comes back. */
  comeOrGo(player: Fighter): void {
    const back = this.#away;
    const leaver = this.fighters.findLast((fighter) => fighter !== player && isAlive(fighter));
    if (back) {
      back.revivesAt = 0;
      this.fighters.push(back);
      this.#away = undefined;
      this.tell('FAIRYWAR_ENTERORQUIT_PUSH', { en: [recordOf(back)] });
    } else if (leaver) {
      this.interrupt(leaver);
      leaver.revivesAt = Number.MAX_SAFE_INTEGER;
      this.fighters = this.fighters.filter((fighter) => fighter !== leaver);
      this.#away = leaver;
      this.tell('FAIRYWAR_ENTERORQUIT_PUSH', { qs: [leaver.aid] });
    }
  }

  /** Decides a fight, and returns the body that tells everybody of it. */
  clash(attacker: Fighter, defender: Fighter) {
    const [winner, loser] = attacker.hp >= defender.hp ? [attacker, defender] : [defender, attacker];
    const endedKills = loser.k;
    for (const fighter of [winner, loser]) this.interrupt(fighter);
    Object.assign(winner, {
      hp: Math.max(10, winner.hp - WOUND),
      k: winner.k + 1,
      busyUntil: Date.now() + 3000,
    });
    const p = near(HOMES[loser.country]!, 3);
    Object.assign(loser, { hp: loser.thp, k: 0, p, revivesAt: Date.now() + DEAD });
    loser.busyUntil = loser.revivesAt + 1000;
    winner.points += POINTS.won;
    loser.points += POINTS.lost;
    const atk = { bt: XianmoFightKind.player, i: attacker.aid, t: defender.aid };
    return { winner, loser, endedKills, body: { atk, ups: [winner, loser].map(recordOf) } };
  }

  /** The living foe who is nearest. */
  foeOf(fighter: Fighter, except?: Fighter): Fighter | undefined {
    return this.fighters
      .filter((other) => other.country !== fighter.country && other !== except && isAlive(other))
      .sort((one, other) => cellsApart(one.p, fighter.p) - cellsApart(other.p, fighter.p))[0];
  }

  /** A second of everybody but the player. Before the fighting they only stroll. */
  act(player: Fighter | undefined, isFighting: boolean): void {
    for (const fighter of this.fighters) {
      if (fighter === player || fighter.busyUntil > Date.now()) continue;
      const { next } = fighter;
      fighter.next = undefined;
      if (next) next();
      else if (isFighting) this.#decide(fighter, player);
      else this.#walk(fighter, fighter.p, 3);
    }
  }

  /** A second of the strongholds: the camp with more players in one draws it over, and its holders score. */
  hold(): void {
    for (const stronghold of this.avo) {
      const there = this.fighters.filter(
        (fighter) => groundAt(fighter.p) === stronghold.i && isAlive(fighter),
      );
      const n = 3 * there.reduce((sum, { country }) => sum + (country === XianmoCamp.immortal ? 1 : -1), 0);
      const c = stronghold.c + (n || -Math.sign(stronghold.c));
      Object.assign(stronghold, { n, h: n ? 1 : 0, c: Math.max(-MOST_HOLD, Math.min(MOST_HOLD, c)) });
      if (Math.abs(c) < settings.noownerCells / 2) continue;
      const holder = c > 0 ? XianmoCamp.immortal : XianmoCamp.demon;
      for (const fighter of there) if (fighter.country === holder) fighter.points += POINTS.held;
    }
  }

  #decide(fighter: Fighter, player: Fighter | undefined): void {
    const whim = chance(5);
    const foe = this.foeOf(fighter, player);
    const point = anyOf(this.lvo);
    const stronghold = anyOf(Object.values(strongholds));
    if (whim === 0 && foe) {
      this.pursue(fighter, foe);
      fighter.next = () => {
        if (isAlive(foe)) this.tell('FAIRYWAR_ATK_PUSH', this.clash(fighter, foe).body);
        // Nobody stays where another stands.
        fighter.next = () => this.#walk(fighter, fighter.p, 2);
      };
    } else if (whim <= 2 && point) {
      this.#walk(fighter, spots[point.i - 1]!, 1);
      fighter.next = () => {
        if (this.startGathering(fighter, point.i))
          fighter.next = () => this.finishGathering(fighter, point.i);
      };
    } else if (stronghold) {
      this.#walk(fighter, stronghold, 2);
      fighter.busyUntil += 10_000;
    }
  }

  #walk(fighter: Fighter, cell: GridPos, reach: number): void {
    const p = near(cell, reach);
    this.#head(fighter, p);
    this.tell('FAIRYWAR_MOVE_PUSH', { i: fighter.aid, p });
  }

  /** The server doesn't follow the way: it allows for detours, and takes him to be at its end. */
  #head(fighter: Fighter, p: GridPos): void {
    const way = cellsApart(fighter.p, p) * XianmoMapConst.unitPix * 1.3;
    fighter.busyUntil = Date.now() + 1500 + (way / settings.moveSpeed) * 1000;
    fighter.p = p;
  }
}

export const isAlive = ({ revivesAt }: Fighter) => revivesAt <= Date.now();

function recordOf({ aid, country, vo, thp, hp, k, p, revivesAt }: Fighter): PlayerRecord {
  const lcd = timeLeft(revivesAt);
  return { aid, country, vo, thp, hp: lcd ? 0 : hp, k, lcd, p };
}
