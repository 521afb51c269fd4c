/*
 * Computes a whole beast fight at once and returns the report of its rounds together with the
 * result, the damage dealt and the blood left. Nothing is random: a running count of strikes
 * decides doubled hits and misses, so equal line-ups give an equal fight. The units passed in are
 * not changed; the blood that falls is kept in fighters made for this one call.
 */
import type { ShownBeast } from '@/game/module/estate/beast/duel/DuelDataVo';
import { type BeastAction, type BeastReport, BOSS_STYLE } from '@/game/module/estate/beast/fight/BeastReport';
import { mightOf, talentOf } from './catalogue';

export const [DUEL_STYLE, SNATCH_STYLE] = [18, 19];

export const fightStyles = {
  [BOSS_STYLE]: { maxtime: 5, skipturn: 1 },
  [DUEL_STYLE]: { maxtime: 10, skipturn: 1 },
  [SNATCH_STYLE]: { maxtime: 10, skipturn: 2 },
};

const BOSS_BLOOD = 30;

type Units = readonly Required<ShownBeast>[];

/** Fights two line-ups out: in each round everybody strikes the first enemy who stands. */
export function battle(style: number, own: Units, others: Units) {
  const fightersOf = (units: Units, s: number) =>
    units.map(({ p, tid, lv, hp: share }) => {
      const { attack, blood } = mightOf(tid, lv);
      // Only the second side of a boss fight gets the multiplied blood.
      const thp = blood * (style === BOSS_STYLE && s === 2 ? BOSS_BLOOD : 1);
      const hp = Math.round(thp * share);
      return { s, attack, left: hp, unit: { p, id: tid, t: talentOf(tid), hp, thp } };
    });
  const [left, right] = [fightersOf(own, 1), fightersOf(others, 2)];
  const standing = (side: typeof left) => side.find((fighter) => fighter.left > 0);
  const rl: { r: number; al: BeastAction[] }[] = [];
  let strikes = 0;
  // An unknown style has no round limit to read and so fights no round at all.
  while (rl.length < (fightStyles[style]?.maxtime ?? 0) && standing(left) && standing(right)) {
    const al: BeastAction[] = [];
    for (const fighter of [...left, ...right]) {
      const target = standing(fighter.s === 1 ? right : left);
      // Blood falls at once, so a beast felled earlier in the round no longer strikes back.
      if (!target || fighter.left <= 0) continue;
      strikes++;
      // Strikes 2, 6 and 10 are doubled, 5 and 12 miss; strike 26 is both, and the miss wins with
      // 0 damage.
      const [c, m] = [strikes % 4 === 2, strikes % 7 === 5];
      const d = m ? 0 : fighter.attack * (c ? 2 : 1);
      target.left = Math.max(0, target.left - d);
      al.push({ s: fighter.s, p: fighter.unit.p, dl: [{ s: target.s, p: target.unit.p, d, c, m }] });
    }
    rl.push({ r: rl.length + 1, al });
  }
  const sideOf = (side: typeof left) => ({
    hv: Math.round(side.reduce((sum, { attack }) => sum + attack, 0) / 6),
    us: side.map(({ unit }) => unit),
  });
  const log = `${left.length} : ${right.length}`;
  const rst: BeastReport = { s: style, l: sideOf(left), r: sideOf(right), rl, log };
  return {
    rst,
    win: !standing(right),
    damage: right.reduce((sum, fighter) => sum + fighter.unit.hp - fighter.left, 0),
    /** The share of blood that is left to each of the player's beasts, by position. */
    shares: left.map(({ unit, left: blood }) => ({
      p: unit.p,
      share: Number((blood / unit.thp).toFixed(2)),
    })),
  };
}
