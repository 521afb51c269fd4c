/*
 * Keeps a ledger of blood and shield for one side's slots, runs the last wave through it and
 * divides what is left by the most. Events must be taken in the report's order, since shields, the
 * cap and revivals depend on what came before. `follow` and `touch` call each other, because an
 * effect has targets and a target can bring further effects.
 */
import { AttrId } from '../config/AttrId';
import {
  type FightEffect,
  FightET,
  FightObjSide,
  type FightPlace,
  type FightReport,
  type FightTarget,
  type Side,
} from './FightReport';

const { ATK, DEF } = FightObjSide;
/**
 * Blood of units outside these slots doesn't count, such as that of a treasure in slot 13.
 */
const SLOTS = 8;

/** The share of its blood that a side has left at the end of a battle; none where the report doesn't tell. */
export function bloodLeft({ ws, aas, pas }: FightReport, side: Side): number | undefined {
  const last = ws?.at(-1);
  const army = side === ATK ? aas?.[last?.ai ?? 0] : pas?.[last?.pi ?? 0];
  const units = new Map(
    (army?.us ?? [])
      .filter(({ p = 0 }) => p >= 1 && p <= SLOTS)
      .map(({ p, thp, hp }) => [p, { most: thp ?? hp ?? 0, left: hp ?? thp ?? 0, shield: 0 }]),
  );
  const unitAt = ({ s, p }: FightPlace) => (s === side ? units.get(p) : undefined);

  const change = (place: FightPlace, amount: number) => {
    const unit = unitAt(place);
    // The fallen stay at 0 here; only a revival, which sets `left` directly, brings them back.
    if (!unit?.left) return;
    // The shield takes a loss first: -50 against a shield of 30 costs 20 blood. Healing leaves the
    // shield alone.
    const absorbed = Math.min(unit.shield, Math.max(0, -amount));
    unit.shield -= absorbed;
    unit.left = Math.max(0, Math.min(unit.most, unit.left + amount + absorbed));
  };
  const follow = (effects: readonly FightEffect[] | null | undefined) => {
    for (const { ts, ca, ...deed } of effects ?? []) {
      for (const target of [...(ts ?? []), ...(ca?.ts ?? [])]) touch(target);
      const revived = deed.et === FightET.all_revive ? deed.us : [deed];
      // A unit that escapes drops out of both sums; for one of the other side the key is undefined
      // and nothing is deleted.
      if (deed.et === FightET.escape) units.delete(unitAt(deed) && deed.p);
      else if (deed.hp || deed.us)
        for (const place of revived ?? []) Object.assign(unitAt(place) ?? {}, { left: place.hp });
    }
  };
  const touch = (target: FightTarget) => {
    const { av, sd, ts, es } = target;
    if (sd !== undefined) Object.assign(unitAt(target) ?? {}, { shield: sd });
    if (av?.k === AttrId.QIXUE) change(target, av.v);
    follow(ts);
    follow(es);
  };
  for (const { as, ats, abes } of (last?.rs ?? []).flatMap(({ os }) => os ?? [])) {
    follow(abes);
    for (const { ds, atbes, ates } of ats ?? []) {
      follow(atbes);
      // A defender without a side stands opposite the one who acts.
      for (const { s = as === ATK ? DEF : ATK, p, d = 0, es } of ds ?? []) {
        change({ s, p }, -d);
        follow(es);
      }
      follow(ates);
    }
  }
  const all = [...units.values()];
  const most = all.reduce((sum, unit) => sum + unit.most, 0);
  return most ? all.reduce((sum, unit) => sum + unit.left, 0) / most : undefined;
}
