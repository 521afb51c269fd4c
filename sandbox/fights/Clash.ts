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
import { ROLE_SLOT } from './armies';
import { strikesAll } from './arts';
import { Effect, Skill } from './looks';
import type { Soldier, Troop } from './Troop';

/** How a wave is to go. */
export interface Course {
  /** The side that is left standing. */
  winner: Side;
  /** Ends after so many rounds instead, with somebody left on either side. */
  rounds?: number;
  /** How often the rarer things happen: shields, revivals, counterattacks. 1 is now and then. */
  liveliness: number;
  /** How many levels the winner stands above those who fall, where that is known. */
  lead?: number;
}

const MOST_ROUNDS = 30;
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
    for (const { soldiers } of this.troops) for (const soldier of soldiers.values()) settle(soldier);
    return rounds;
  }

  get #isOver(): boolean {
    return this.troops.some(({ isBeaten }) => isBeaten);
  }

  #round(): void {
    for (const troop of this.troops) this.#treasureTurn(troop, (this.#now % 4) + 1);
    const [attackers, defenders] = [this.troops[0].living, this.troops[1].living];
    for (let turn = 0; turn < 8; turn++) {
      for (const soldier of [attackers[turn], defenders[turn]]) if (soldier?.hp) this.#turn(soldier);
    }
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
    const ats = this.#attacks(side, Skill.treasure).map((attack) => ({ ...attack, ates: [{ ts: [hit] }] }));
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
    if (p === ROLE_SLOT && arts.length) return arts[this.#now % arts.length]!;
    const { living } = this.#foesOf(s);
    // Who is to beat many alone strikes them all at once, and so does a leader who fells them with that.
    const isAlone = friends.length === 1 && s === this.course.winner && living.length > 3;
    if (isAlone || this.#isMighty(soldier)) return Skill.fireRain;
    if (isLeader(unit))
      return pick(this.random, [Skill.blow, Skill.swordDance, Skill.dart, Skill.fireRain, Skill.swordDance]);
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
      const isClose = skill === Skill.blow || skill === Skill.swordDance;
      attacks.push({ ds: struck.map((foe) => this.#strike(foe, skill, isClose ? actor : undefined)) });
    }
    return attacks;
  }

  /** `near` is the attacker if he can be struck back. */
  #strike(foe: Soldier, skill: number, near?: Soldier): FightDefender {
    const { random } = this;
    const flags = { c: random() < 0.2, f: random() < 0.1, par: random() < 0.1, ppt: random() < 0.1 };
    const d = this.#damage(foe, (flags.c ? 1.5 : 1) * (strikesAll(skill) ? 0.7 : 1));
    const isKept = foe.keeps !== undefined;
    if (!d || (!isKept && !this.#isOutclassed(foe) && random() < 0.1)) return { ...at(foe), m: true };
    const es = foe.keeps ? [] : this.#wound(foe, d);
    if (foe.hp && !es.length) es.push(...this.#aftermath(foe, skill, near));
    const blow = { ...at(foe), d, ...flags, ep: !flags.par, es };
    if (foe.keeps) foe.blows.push(blow);
    return blow;
  }

  #aftermath(foe: Soldier, skill: number, near?: Soldier): FightEffect[] {
    if (skill === Skill.fireRain) foe.isBurning = true;
    if (near && near.keeps === undefined && this.#happens(0.1)) {
      const damage = this.#damage(near, 0.6);
      const blow: FightTarget = { av: blood(-damage), m: !damage, ts: this.#wound(near, damage) };
      return [{ ...at(foe), et: FightET.counterattack, ca: { sk: Skill.riposte, s: foe.s, ts: [blow] } }];
    }
    if (foe.isStunned || !this.#happens(0.06)) return [];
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
    const { winner, rounds, lead = 0 } = this.course;
    const isSpared = soldier.s === winner || rounds !== undefined;
    const [least, more] = isSpared ? [0.12, 0.12] : this.#isMatched(soldier) ? [0.33, 0.12] : [0.45, 0.3];
    const share = least + this.random() * more;
    const damage = Math.ceil((soldier.unit.thp ?? 0) * share * weight);
    const isLast = this.#troopOf(soldier).living.length === 1;
    const most = Math.floor(hp / 4 / this.#foesOf(soldier.s).living.length);
    if (isSpared && isLast) return Math.min(damage, most);
    // Who is no weaker than the winner doesn't fall in the first round.
    return isLast && lead <= 0 && !this.#now ? Math.min(damage, Math.floor(hp / 2)) : damage;
  }

  /** Whoever stands a whole realm below the winner falls at the first blow. */
  #isOutclassed({ s, keeps }: Soldier): boolean {
    const { winner, rounds, lead = 0 } = this.course;
    return s !== winner && !keeps && rounds === undefined && lead >= LEVELS_OF_A_REALM;
  }

  /** A leader all of whose foes would fall at the first blow. */
  #isMighty({ unit, s }: Soldier): boolean {
    const { living } = this.#foesOf(s);
    return isLeader(unit) && living.length > 1 && living.every((foe) => this.#isOutclassed(foe));
  }

  /** Persons who meet with little company don't fall at the first blow. */
  #isMatched(soldier: Soldier): boolean {
    const isSmall = this.#troopOf(soldier).army.us.length <= 2;
    return isSmall && isPerson(soldier.unit) && this.troops.every(({ army }) => army.us.some(isPerson));
  }

  /** Gives the effect that revives him, if there is one. */
  #wound(soldier: Soldier, damage: number): FightEffect[] {
    const absorbed = Math.min(soldier.shield, damage);
    soldier.shield -= absorbed;
    soldier.hp = Math.max(0, soldier.hp - (damage - absorbed));
    const isDoomed = soldier.hasRevived || soldier.keeps !== undefined || this.#isOutclassed(soldier);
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

  /** A burn hurts once more, and never to death. */
  #ailments(soldier: Soldier): FightEffect[] {
    const damage = soldier.isBurning && soldier.keeps === undefined ? Math.floor(soldier.hp / 8) : 0;
    soldier.isBurning = false;
    if (!damage) return [];
    this.#wound(soldier, damage);
    return [{ ts: [{ ...at(soldier), eid: Effect.burn, av: blood(-damage) }] }];
  }

  #blessings(soldier: Soldier): FightEffect[] {
    const { thp = 0 } = soldier.unit;
    if (soldier.keeps !== undefined) return [];
    if (!soldier.shield && this.#happens(0.07)) {
      soldier.shield = Math.ceil(thp / 4);
      const shield = { ...at(soldier), eid: Effect.shield, sd: soldier.shield };
      return [{ ...at(soldier), sk: Skill.ironSkin, ts: [shield] }];
    }
    const healed = Math.min(thp - soldier.hp, Math.ceil(thp / 6));
    if (!healed || !this.#happens(0.07)) return [];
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

  #troopOf({ s }: Soldier): Troop {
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
