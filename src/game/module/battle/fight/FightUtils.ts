import type { PointData } from 'pixi.js';
import type { SkillRow } from '@/common/config/SkillConfig';
import { FightObjSide, FightSlot, type Side } from '@/common/fight/FightReport';
import type { Size } from '@/engine/ui/Box';
import { FightConfig } from './FightConfig';
import { FightD, FightObjDir } from './FightD';

/** What the places of a close fight depend on. */
interface Standing {
  readonly side: Side;
  readonly home: Readonly<PointData>;
  readonly reach: number;
}

/** Turns the sides of the field and their slots into points. */
export class FightUtils {
  /** The viewer's side stands right. */
  static getSideToDir(side: Side): number {
    return side === FightObjSide.DEF ? FightObjDir.LEFT : FightObjDir.RIGHT;
  }

  static getEnemySide(side: Side): Side {
    return side === FightObjSide.ATK ? FightObjSide.DEF : FightObjSide.ATK;
  }

  /** A side's entry of a table that has one for the left half and one for the right. */
  static ofHalf<Value>(table: readonly [Value, Value], side: Side): Value {
    return table[FightUtils.getSideToDir(side) === FightObjDir.LEFT ? 0 : 1];
  }

  /** The sign of the way from the middle to a side. */
  static outward(side: Side): number {
    return FightUtils.ofHalf([-1, 1], side);
  }

  /** Where a unit is at home. */
  static getBatFItemPos(side: Side, slot: number, sword?: number): Readonly<PointData> {
    const { ofHalf } = FightUtils;
    if (slot === FightD.DISCIPLE_INDEX) return ofHalf(FightD.DISCIPLE_POS, side);
    const point =
      slot === FightSlot.faBao ? ofHalf(FightD.FABAO_POS, side) : ofHalf(FightD.BT_POS, side)[slot - 1]!;
    return sword ? { x: point.x + FightD.SWORD_ADD_POS.x, y: point.y + FightD.SWORD_ADD_POS.y } : point;
  }

  /** Where one stands to strike somebody: on that side of him which looks to the middle. */
  static getAtkPos(attacker: Standing, target: Standing): PointData & { isMySide: boolean } {
    const point = FightUtils.getPosForSiteMove(target.side, -attacker.reach, target.home);
    return { ...point, isMySide: attacker.side === target.side };
  }

  /** The point moved so far away from the middle. */
  static getPosForSiteMove(side: Side, distance: number, { x, y }: PointData): PointData {
    return { x: x + distance * FightUtils.outward(side), y };
  }

  /** Where a skill's clips play: once on the whole side, or on each of its targets. */
  static getSkillPos(skill: SkillRow, side: Side, targets: readonly PointData[]): readonly PointData[] {
    return skill.skilltarget === 0 ? [FightUtils.ofHalf(FightD.BT_P_HIT_C, side)] : targets;
  }

  /** The change of an attribute with its sign. Those with a negative id count in percent. */
  static getShowNumber(attribute: number, value: number): string {
    const amount = Math.abs(value);
    return `${value > 0 ? '+' : '-'}${attribute < 0 ? `${Math.round(100 * amount)}%` : amount}`;
  }

  /** The offset on a figure that a position of the effect table stands for. */
  static getEffectShowPos({ width, height }: Size, kind?: number): PointData {
    const offsets: Record<number, PointData> = {
      1: { x: width / 2 - 20, y: -height },
      2: { x: 0, y: -height / 2 },
      3: { x: 0, y: -15 },
      4: { x: 0, y: -height },
      5: { x: 20, y: -height / 2 - 10 },
    };
    return offsets[kind ?? 0] ?? { x: 0, y: 0 };
  }

  /** Which of a side's treasures serves in a round; both count from 1. */
  static getFaBaoIndexByRound(round: number): number {
    return round % FightConfig.faBaoEquipMax || FightConfig.faBaoEquipMax;
  }
}
