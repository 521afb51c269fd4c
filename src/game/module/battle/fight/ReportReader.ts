/*
 * Translates a raw report into a `Battle` in which the viewer's side is `ATK`, whichever side it
 * had in the report. The constructor settles that side once, and `read` then walks down from waves
 * through rounds and orders to blows and effects. Armies and places are swapped by the same rule,
 * so a unit and the orders that name it stay on one side. Effects can hold further effects, which
 * are read by recursion.
 */
import { AvaGender } from '@/common/config/FaceType';
import { SkillConfig, type SkillRow } from '@/common/config/SkillConfig';
import {
  type FightArmy,
  type FightBlow,
  FightBodyType,
  type FightEffect,
  FightET,
  FightObjSide,
  type FightOrder,
  type FightPlace,
  type FightReport,
  FightSlot,
  type FightTarget,
  type FightUnit,
  FlyFontIds,
  type Side,
} from '@/common/fight/FightReport';
import type { Army, Battle, Blow, Defender, Effect, Fighter, Order, Place, Target, Wave } from './Battle';
import { FightUtils } from './FightUtils';

const { ATK, DEF } = FightObjSide;

/** The text of a blow: the first whose flags are all set. */
const FONTS: readonly [flags: (keyof FightBlow)[], font: number][] = [
  [['m'], FlyFontIds.dodge],
  [['f', 'ppt'], FlyFontIds.hxct],
  [['f', 'par'], FlyFontIds.hxgd],
  [['c', 'ppt'], FlyFontIds.baojiAndCross],
  [['par'], FlyFontIds.block],
  [['c'], FlyFontIds.baoji],
  [['f'], FlyFontIds.huixin],
  [['ppt'], FlyFontIds.cross],
];

/** The same for a counterattack. */
const COUNTER_FONTS: typeof FONTS = [
  [['m'], FlyFontIds.dodge],
  [['f'], FlyFontIds.huixin],
  [['c'], FlyFontIds.baoji],
];

/** Turns the server's report into the battle that a role sees. What it names in vain is logged and left out. */
export class ReportReader {
  /** The viewer's side of the report. Who only watches does so from the attackers' side. */
  readonly mySite: Side;

  /**
   * `mySite` must be known before `read`, since each translation of a side compares with it.
   */
  constructor(
    private readonly report: FightReport,
    viewer: number | undefined,
  ) {
    // Ids are compared as numbers, so "7" matches 7. Without a viewer the comparison is with NaN,
    // which equals nothing, and the side becomes `ATK`.
    const isViewer = (id: number) => Number(id) === Number(viewer);
    // Reserves count as well, so a role who hasn't entered the field yet is still found. The kind
    // is checked because other units' ids are rows of tables and could equal a role's id.
    const isIn = (armies: FightReport['aas']) =>
      listOf(armies).some(({ us, pus }) =>
        [us, ...Object.values(pus ?? {})]
          .flatMap((units) => listOf(units))
          .some(({ ty, id }) => ty === FightBodyType.avatar && isViewer(id)),
      );
    // The list of attacking roles goes first: somebody found both there and among the defenders
    // watches as an attacker.
    this.mySite = !listOf(report.ais).some(isViewer) && isIn(report.pas) ? DEF : ATK;
  }

  read(): Battle {
    const { ws, aas, pas, bt, sl } = this.report;
    const [attackers, defenders] = [listOf(aas).map(readArmy), listOf(pas).map(readArmy)];
    // A wave names its armies by index from 0, and a missing index means the first. If either army
    // doesn't exist, the whole wave is dropped with its rounds.
    const waves = listOf(ws).flatMap(({ ai, pi, rs }): Wave[] => {
      const [attacker, defender] = [attackers[ai ?? 0], defenders[pi ?? 0]];
      if (!attacker || !defender) {
        console.warn(`battle: no armies ${ai} and ${pi}`);
        return [];
      }
      const rounds = listOf(rs).map(({ os }) => listOf(os).map((order) => this.#order(order)));
      return [{ armies: this.#bySide(attacker, defender), rounds }];
    });
    // Only the first army of each side is asked, and no `sd` means no soul for that side.
    const soulOf = (armies: FightReport['aas']) => {
      const { sd, ss } = armies?.[0]?.pa ?? {};
      return sd ? { id: sd, power: ss ?? 0 } : undefined;
    };
    return { waves, scene: sl, duel: bt === 1 ? this.#bySide(soulOf(aas), soulOf(pas)) : undefined };
  }

  /**
   * Takes values in the report's order and files them under the viewer's. With a defending viewer,
   * the defenders' value lands under `ATK`.
   */
  #bySide<Value>(ofAttackers: Value, ofDefenders: Value): Record<Side, Value> {
    const isAttacker = this.mySite === ATK;
    return { [ATK]: isAttacker ? ofAttackers : ofDefenders, [DEF]: isAttacker ? ofDefenders : ofAttackers };
  }

  /**
   * For a viewer who defends, `mySite` is 2: report side 2 becomes 1, and side 1 becomes 2.
   */
  #side(reportSide: number): Side {
    return reportSide === this.mySite ? ATK : DEF;
  }

  /**
   * Sides and slots count from 1, so a 0 in either means that no place is named.
   */
  #place({ s, p }: FightPlace): Place | undefined {
    return s && p ? { side: this.#side(s), slot: p } : undefined;
  }

  /**
   * A defender without a side is taken to stand opposite the actor. The actor's side is already
   * translated there, so `getEnemySide` must not be followed by another `#side`.
   */
  #order({ as, ap, ask, ats, abes, dsp }: FightOrder): Order {
    const side = this.#side(as);
    const attacks = listOf(ats).map(({ ds, atbes, ates }) => ({
      defenders: listOf(ds).map((defender): Defender => {
        const { s, p, d, es } = defender;
        const place = { side: s ? this.#side(s) : FightUtils.getEnemySide(side), slot: p ?? 0 };
        return { ...place, ...this.#blow(defender, FONTS, d ?? 0, es) };
      }),
      before: this.#effects(atbes),
      during: this.#effects(ates),
    }));
    const actor = { side, slot: ap };
    return { actor, skill: skillOf(ask), attacks, before: this.#effects(abes), disciple: dsp || undefined };
  }

  /**
   * The order of the table decides: with `c` and `ppt` set, `baojiAndCross` is found before the
   * row for `c` alone could match. A blow that fits no row gets the plain font.
   */
  #blow(blow: FightBlow, fonts: typeof FONTS, damage: number, effects?: readonly FightEffect[]): Blow {
    const font = fonts.find(([flags]) => flags.every((flag) => blow[flag]))?.[1] ?? FlyFontIds.plain;
    return { font, damage, knocksBack: Boolean(blow.ep), effects: this.#effects(effects) };
  }

  /**
   * An effect stays in the list even if its skill is unknown or no target is left, because its
   * deed may still count.
   */
  #effects(effects: readonly FightEffect[] | undefined): Effect[] {
    return listOf(effects).map((effect) => {
      const skill = skillOf(effect.sk);
      return {
        passive: skill && { skill, owner: this.#place(effect) },
        targets: listOf(effect.ts).flatMap((target) => this.#target(target)),
        deed: this.#deed(effect),
      };
    });
  }

  /**
   * A target without a place is left out together with its rescues and nested effects. The empty
   * list lets `flatMap` skip it.
   */
  #target(target: FightTarget): Target[] {
    const { eid, ef, rm, sd, av, ts, es, ro } = target;
    const place = this.#place(target);
    if (!place) return [];
    const change = av ? { attribute: av.k, value: av.v } : undefined;
    const look = { effectId: eid, clipSuffix: ef ?? '', removes: Boolean(rm) };
    const effects = { rescues: this.#effects(ts), nested: this.#effects(es) };
    return [{ ...place, ...look, ...effects, shield: sd ?? undefined, change, round: ro }];
  }

  /**
   * Escape, fill and counterattack come to nothing without a place. A revival is kept even then,
   * with an undefined place in its unit.
   */
  #deed(effect: FightEffect): Effect['deed'] {
    const { et, eid: effectId, ca } = effect;
    const place = this.#place(effect);
    switch (et) {
      case FightET.revive:
      case FightET.lvbu_revive:
        return { kind: 'revive', units: [{ place, blood: effect.hp }], effectId };
      case FightET.all_revive: {
        const units = listOf(effect.us).map((unit) => ({ place: this.#place(unit), blood: unit.hp }));
        return { kind: 'revive', units: units.length ? units : [{ place, blood: effect.hp }], effectId };
      }
      case FightET.escape:
        return place && { kind: 'escape', place };
      case FightET.fill:
        return place && { kind: 'fill', place };
      case FightET.counterattack: {
        // The counterattack may name its own side, but the slot is always the effect's. Only the
        // first target is struck, and a change of -120 counts as 120 damage.
        const striker = this.#place({ s: ca?.s ?? effect.s, p: effect.p });
        const [struck] = listOf(ca?.ts);
        const blow = struck && this.#blow(struck, COUNTER_FONTS, Math.abs(struck.av?.v ?? 0), struck.ts);
        return striker && { kind: 'counterattack', striker, skill: skillOf(ca?.sk), blow };
      }
      default:
        return undefined;
    }
  }
}

/** The server leaves empty lists out, or sends null. */
function listOf<Entry>(list: readonly Entry[] | null | undefined): readonly Entry[] {
  // Anything that isn't an array counts as empty, so callers can map without checks.
  return Array.isArray(list) ? list : [];
}

/**
 * An id of 0 or none means no skill and is passed over silently; only an id that the table lacks
 * is logged.
 */
function skillOf(id: number | undefined): SkillRow | undefined {
  if (!id) return undefined;
  const skill = SkillConfig.getSkill(id);
  if (!skill) console.warn(`battle: no skill ${id}`);
  return skill;
}

/**
 * `hasSlot` is asked last for the fighters, so treasures and whoever stands in the disciple's slot
 * cause no warning. Reserves are keyed by number, since the keys of an object arrive as strings.
 */
function readArmy({ us, pus, dus, clvo }: FightArmy): Army {
  const units = listOf(us).map(readFighter);
  const isTreasure = ({ kind }: Fighter) => kind === FightBodyType.faBao;
  const reserves = Object.entries(pus ?? {}).map(
    ([slot, list]) => [Number(slot), listOf(list).map(readFighter).filter(hasSlot)] as const,
  );
  return {
    fighters: units.filter((unit) => !isTreasure(unit) && unit.slot !== FightSlot.disciple && hasSlot(unit)),
    treasures: units.filter(isTreasure),
    disciples: [
      ...listOf(dus).map(readFighter),
      ...units.filter(({ kind }) => kind === FightBodyType.disciple),
    ],
    reserves: new Map(reserves),
    formation: clvo ? { type: clvo.t, level: clvo.clv } : undefined,
  };
}

/**
 * The field has slots 1 to 8. A unit that names none was given 0 by `readFighter`, and so fails
 * here.
 */
function hasSlot({ id, slot }: Fighter): boolean {
  const isOnField = Number.isInteger(slot) && slot >= 1 && slot <= 8;
  if (!isOnField) console.warn(`battle: no slot ${slot} for unit ${id}`);
  return isOnField;
}

/**
 * Either blood value stands in for the other: `thp` 500 without `hp` gives 500 of 500. An `hp` of
 * 0 is kept, as `??` replaces only null and undefined.
 */
function readFighter({
  id,
  ty,
  n,
  p,
  thp,
  hp,
  gen,
  sot,
  smm,
  swd,
  isb,
  iss,
  isy,
  blv,
  r,
}: FightUnit): Fighter {
  return {
    id,
    kind: ty,
    name: n ?? '',
    slot: p ?? 0,
    // A treasure has no blood, and acts all the same.
    blood: ty === FightBodyType.faBao ? 1 : (hp ?? thp ?? 1),
    maxBlood: thp ?? hp ?? 1,
    isMale: gen === AvaGender.MALE,
    soulTreasure: sot,
    isAwakened: Boolean(smm),
    sword: swd || undefined,
    badge: [Boolean(isb), Boolean(iss), Boolean(isy), blv],
    round: r,
  };
}
