import { AttrId } from '@/common/config/AttrId';
import {
  FaBaoHit,
  type FightAttack,
  FightBodyType,
  type FightDefender,
  type FightEffect,
  FightET,
  type FightOrder,
  FightSlot,
  type FightTarget,
  type FightUnit,
  type FightWave,
  type Side,
} from '@/common/fight/FightReport';
import { pick, type Random } from '../art/random';
import { LEVELS_OF_A_REALM } from '../levelOf';
import { ailmentOf, petArtOf, strikesAll } from './arts';
import { Effect, Skill } from './looks';
import type { Soldier, Troop } from './Troop';

/** How a wave is to go. */
export interface Course {
  /** The side that is left standing. */
  winner: Side;
  /** Ends after so many rounds instead, with somebody left on either side. */
  rounds?: number;
  /** A boss that outlives those leaves the field to who has wounded him. */
  leaves?: boolean;
  /** How often the rarer things happen: shields, revivals, counterattacks. 1 is now and then. */
  liveliness: number;
  /** How many levels the winner stands above those who fall, where that is known. */
  lead?: number;
  /** About how many rounds those hold out who are not far weaker. */
  lasts: number;
}

const MOST_ROUNDS = 30;
/** Who strikes so can be struck back. */
const CLOSE: readonly number[] = [Skill.blow, Skill.claws, Skill.swordDance];
const at = ({ s, p }: Soldier) => ({ s, p });
/** Only players have a gender, made-up ones too. */
const isPerson = ({ gen }: FightUnit) => gen !== undefined;
const isLeader = (unit: FightUnit) => isPerson(unit) || unit.ty === FightBodyType.boss;
const blood = (v: number) => ({ k: AttrId.QIXUE, v });

/** Fights one wave out between two troops, which keep their wounds. */
export class Clash {
  #orders: FightOrder[] = [];
  /** The round that runs, counted from 0. */
  #now = 0;

  constructor(
    private readonly troops: readonly [attackers: Troop, defenders: Troop],
    private readonly course: Course,
    private readonly random: Random,
  ) {}

  fight(): NonNullable<FightWave['rs']> {
    const rounds: { os: FightOrder[] }[] = [];
    while (!this.#isOver && rounds.length < (this.course.rounds ?? MOST_ROUNDS)) {
      this.#orders = [];
      this.#now = rounds.length;
      this.#round();
      rounds.push({ os: this.#orders });
    }
    for (const soldier of this.troops.flatMap(({ soldiers }) => [...soldiers.values()])) {
      settle(soldier);
      if (!soldier.keeps || !this.course.leaves) continue;
      const { s, p } = soldier;
      this.#orders.push({ as: s, ap: p, abes: [{ s, p, et: FightET.escape }] });
    }
    return rounds;
  }

  get #isOver(): boolean {
    return this.troops.some(({ isBeaten }) => isBeaten);
  }

  /** Either side may be the faster one in a round, and anybody of it. Only who is far stronger is always first. */
  #round(): void {
    const isEven = (this.course.lead ?? 0) < LEVELS_OF_A_REALM;
    const isReversed = isEven ? this.random() < 0.5 : this.course.winner === 2;
    const troops = isReversed ? this.troops.toReversed() : this.troops;
    const queues = troops.map(({ living }) => {
      const first = Math.floor(this.random() * living.length);
      return [...living.slice(first), ...living.slice(0, first)];
    });
    for (let turn = 0; turn < 8; turn++) {
      for (const queue of queues) if (queue[turn]?.hp) this.#turn(queue[turn]!);
    }
    for (const troop of this.troops) this.#treasureTurn(troop, (this.#now % 4) + 1);
    for (const troop of this.troops) if (this.#now % 3 === 0) this.#discipleTurn(troop);
  }

  #turn(soldier: Soldier): void {
    if (this.#isOver) return;
    const abes = [...this.#refills(), ...this.#ailments(soldier)];
    const order = { as: soldier.s, ap: soldier.p, abes };
    if (soldier.isStunned) {
      soldier.isStunned = false;
      abes.push({ ts: [{ ...at(soldier), eid: Effect.stun, rm: true }] });
      this.#orders.push(order);
    } else if (this.#isAfraid(soldier)) {
      soldier.hp = 0;
      abes.push({ ...at(soldier), et: FightET.escape });
      this.#orders.push(order);
    } else {
      abes.push(...this.#blessings(soldier));
      const ask = this.#skillOf(soldier);
      this.#orders.push({ ...order, ask, ats: this.#attacks(soldier.s, ask, soldier) });
    }
  }

  #treasureTurn({ army, side }: Troop, round: number): void {
    if (this.#isOver || !army.us.some(({ r }) => r === round)) return;
    const abes = this.#refills();
    const eid = pick(this.random, Object.values(FaBaoHit));
    // The attackers' treasure has had its turn, so only theirs is struck in the same round.
    const hit = { s: 3 - side, p: FightSlot.faBao, eid, ro: side === 1 ? (round % 4) + 1 : round };
    const isMet = this.#foesOf(side).army.us.some(({ r }) => r === hit.ro);
    const ats = this.#attacks(side, Skill.treasure).map((attack) => ({
      ...attack,
      ...(isMet && { ates: [{ ts: [hit] }] }),
    }));
    this.#orders.push({ as: side, ap: FightSlot.faBao, ask: Skill.treasure, abes, ats });
  }

  #discipleTurn({ army, side }: Troop): void {
    const dsp = army.dus?.[0]?.id;
    if (this.#isOver || !dsp) return;
    const [abes, ask] = [this.#refills(), Skill.swordDance];
    this.#orders.push({ as: side, ap: FightSlot.disciple, dsp, ask, abes, ats: this.#attacks(side, ask) });
  }

  #skillOf(soldier: Soldier): number {
    const { unit, s, p } = soldier;
    const { arts, living: friends } = this.#troopOf(soldier);
    const own = arts[p] ?? [];
    const { living } = this.#foesOf(s);
    // Who is to beat many alone strikes them all at once, and so does a leader who fells them with that.
    const isAlone = friends.length === 1 && s === this.course.winner && living.length > 2;
    // Monsters begin with any of their skills, and against the weak any will do.
    const isFree = !isPerson(unit) || living.every((foe) => this.#isOutclassed(foe));
    const fitting = isAlone && isFree ? own.filter(strikesAll) : own;
    if (fitting.length) return isFree ? pick(this.random, fitting) : own[this.#now % own.length]!;
    if (isAlone || this.#isMighty(soldier)) return Skill.fireRain;
    if (isLeader(unit))
      return pick(this.random, [Skill.blow, Skill.swordDance, Skill.dart, Skill.fireRain, Skill.swordDance]);
    if (unit.ty === FightBodyType.pet) return this.random() < 0.5 ? Skill.claws : petArtOf(unit.id, unit.n);
    return unit.ty === FightBodyType.child || this.random() < 0.2 ? Skill.dart : Skill.blow;
  }

  #attacks(side: Side, skill: number, actor?: Soldier): FightAttack[] {
    const foes = this.#foesOf(side);
    const attacks: FightAttack[] = [];
    // A leader who fells whomever he strikes goes on to the next.
    const most = actor && this.#isMighty(actor) ? foes.living.length : skill === Skill.swordDance ? 2 : 1;
    for (let left = most; left > 0; left--) {
      const { living } = foes;
      if (!living.length || actor?.hp === 0) break;
      const struck = strikesAll(skill) ? living : [pick(this.random, living)];
      const isClose = CLOSE.includes(skill);
      attacks.push({ ds: struck.map((foe) => this.#strike(foe, skill, isClose ? actor : undefined)) });
    }
    return attacks;
  }

  /** `near` is the attacker if he can be struck back. */
  #strike(foe: Soldier, skill: number, near?: Soldier): FightDefender {
    const { random } = this;
    const flags = { c: random() < 0.2, f: random() < 0.1, par: random() < 0.1, ppt: random() < 0.1 };
    // What comes over many hurts each of them less.
    const spread = strikesAll(skill) ? Math.max(0.4, Math.min(1, 1.5 / this.#troopOf(foe).living.length)) : 1;
    const d = this.#damage(foe, (flags.c ? 1.5 : 1) * spread);
    const isKept = foe.keeps !== undefined;
    if (!d || (!isKept && !this.#isOutclassed(foe) && random() < 0.1)) return { ...at(foe), m: true };
    const es = foe.keeps ? [] : this.#wound(foe, d);
    if (foe.hp && !es.length) es.push(...this.#aftermath(foe, skill, near));
    const signs = [...(flags.c ? [Effect.critical] : []), ...(foe.hp ? [] : [Effect.parting])];
    es.push(...signs.map((eid) => ({ ts: [{ ...at(foe), eid }] })));
    const blow = { ...at(foe), d, ...flags, ep: !flags.par, es };
    if (foe.keeps) foe.blows.push(blow);
    return blow;
  }

  #aftermath(foe: Soldier, skill: number, near?: Soldier): FightEffect[] {
    foe.ailment ??= ailmentOf(skill);
    if (near && near.keeps === undefined && this.#happens(0.1)) {
      const damage = this.#damage(near, 0.6);
      const blow: FightTarget = { av: blood(-damage), m: !damage, ts: this.#wound(near, damage) };
      return [{ ...at(foe), et: FightET.counterattack, ca: { sk: Skill.riposte, s: foe.s, ts: [blow] } }];
    }
    if (foe.isStunned || this.#isDecided || !this.#happens(0.06)) return [];
    foe.isStunned = true;
    return [{ ts: [{ ...at(foe), eid: Effect.stun }] }];
  }

  /**
   * The last of a side that is to stay loses the less at a blow, the more still strike him: his bar never looks empty.
   * A boss whose page tells what he has lost loses no more than that.
   */
  #damage(soldier: Soldier, weight: number): number {
    const { keeps, hp, shield, unit } = soldier;
    const isOutclassed = this.#isOutclassed(soldier);
    if (keeps !== undefined) {
      const share = isOutclassed ? 1 : (0.3 + this.random() * 0.2) * weight;
      return Math.min(hp, Math.ceil((unit.hp ?? 0) * share));
    }
    if (isOutclassed) return Math.ceil((hp + shield) * (1 + this.random()));
    const { winner, rounds, lasts } = this.course;
    const isSpared = soldier.s === winner || rounds !== undefined;
    const share = isSpared ? 0.12 + this.random() * 0.12 : this.#pace(soldier) * (0.85 + this.random() * 0.3);
    const damage = Math.ceil((soldier.unit.thp ?? 0) * share * weight);
    const isLast = this.#troopOf(soldier).living.length === 1;
    const most = Math.floor(hp / 4 / this.#foesOf(soldier.s).living.length);
    if (isSpared && isLast) return Math.min(damage, most);
    return isLast && this.#now + 1 < lasts ? Math.min(damage, Math.floor(hp / 3)) : damage;
  }

  /** The share of his blood that each blow takes of somebody who is to fall, so that his side holds out as long as it should. */
  #pace({ s }: Soldier): number {
    const { lasts } = this.course;
    const { size } = this.#troopOf({ s }).soldiers;
    const share = size / (lasts * this.#foesOf(s).living.length);
    const due = this.#now < lasts ? share : 2 * share;
    return Math.min(size > 1 ? 0.75 : 0.4, Math.max(0.1, due));
  }

  /** Whoever stands a whole realm below the winner falls at the first blow. */
  #isOutclassed({ s, keeps }: Soldier): boolean {
    const { winner, rounds, lead = 0 } = this.course;
    return s !== winner && !keeps && rounds === undefined && lead >= LEVELS_OF_A_REALM;
  }

  /** Nobody watches a fight that is long decided: from now on nothing saves those who fall, or holds up the others. */
  get #isDecided(): boolean {
    const { rounds, lasts } = this.course;
    return rounds === undefined && this.#now >= lasts;
  }

  #isDue(soldier: Soldier): boolean {
    return this.#isOutclassed(soldier) || (this.#isDecided && soldier.s !== this.course.winner);
  }

  /** A leader all of whose foes would fall at the first blow. */
  #isMighty({ unit, s }: Soldier): boolean {
    const { living } = this.#foesOf(s);
    return isLeader(unit) && living.length > 1 && living.every((foe) => this.#isOutclassed(foe));
  }

  /** Gives the effect that revives him, if there is one. */
  #wound(soldier: Soldier, damage: number): FightEffect[] {
    const absorbed = Math.min(soldier.shield, damage);
    soldier.shield -= absorbed;
    soldier.hp = Math.max(0, soldier.hp - (damage - absorbed));
    const isDoomed = soldier.hasRevived || soldier.keeps !== undefined || this.#isDue(soldier);
    if (soldier.hp || isDoomed || !this.#happens(0.08)) return [];
    Object.assign(soldier, {
      hp: Math.ceil((soldier.unit.thp ?? 0) * 0.3),
      hasRevived: true,
    });
    return [{ ...at(soldier), et: FightET.revive, sk: Skill.rebirth, eid: Effect.rebirth, hp: soldier.hp }];
  }

  #refills(): FightEffect[] {
    return this.troops.flatMap((troop) =>
      troop.gaps.map((p) => {
        troop.fill(p);
        return { s: troop.side, p, et: FightET.fill };
      }),
    );
  }

  /** Fire and poison hurt once more, and never to death. */
  #ailments(soldier: Soldier): FightEffect[] {
    const { ailment: eid, hp, keeps } = soldier;
    const damage = eid && keeps === undefined ? Math.floor(hp / 8) : 0;
    soldier.ailment = undefined;
    if (!damage) return [];
    this.#wound(soldier, damage);
    return [{ ts: [{ ...at(soldier), eid, av: blood(-damage) }] }];
  }

  #blessings(soldier: Soldier): FightEffect[] {
    const { thp = 0 } = soldier.unit;
    if (soldier.keeps !== undefined || this.#isDue(soldier)) return [];
    // A leader who is nearly beaten gathers himself once more.
    const isRallying = isLeader(soldier.unit) && !soldier.hasRallied && soldier.hp < 0.4 * thp;
    if (isRallying) soldier.hasRallied = true;
    if (!soldier.shield && (isRallying ? this.random() < 0.5 : this.#happens(0.07))) {
      soldier.shield = Math.ceil(thp / 4);
      const shield = { ...at(soldier), eid: Effect.shield, sd: soldier.shield };
      return [{ ...at(soldier), sk: Skill.ironSkin, ts: [shield] }];
    }
    const healed = Math.min(thp - soldier.hp, Math.ceil(thp / (isRallying ? 4 : 6)));
    if (!healed || !(isRallying || this.#happens(0.07))) return [];
    soldier.hp += healed;
    return [
      { ...at(soldier), sk: Skill.spring, ts: [{ ...at(soldier), eid: Effect.heal, av: blood(healed) }] },
    ];
  }

  #isAfraid(soldier: Soldier): boolean {
    const isHurt = soldier.hp < (soldier.unit.thp ?? 0) / 2;
    const hasCompany = this.#troopOf(soldier).living.length > 1;
    return (
      soldier.unit.ty === FightBodyType.npc &&
      !isPerson(soldier.unit) &&
      isHurt &&
      hasCompany &&
      this.#happens(0.1)
    );
  }

  #troopOf({ s }: Pick<Soldier, 's'>): Troop {
    return this.troops[s === 1 ? 0 : 1];
  }

  #foesOf(side: Side): Troop {
    return this.troops[side === 1 ? 1 : 0];
  }

  #happens(chance: number): boolean {
    return this.random() < chance * this.course.liveliness;
  }
}

/** What a boss that outlives the battle has lost, as its page says, is spread over the blows that he took. */
function settle(soldier: Soldier): void {
  const { keeps, blows } = soldier;
  if (!keeps) return;
  let weight = blows.reduce((sum, { d }) => sum + d, 0);
  for (const blow of blows) {
    const damage = Math.round(((soldier.hp - keeps) * blow.d) / weight);
    weight -= blow.d;
    soldier.hp -= damage;
    Object.assign(blow, damage ? { d: damage } : { d: 0, m: true });
  }
}
