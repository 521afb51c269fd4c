import type { PointData } from 'pixi.js';
import { FightSlot } from '@/common/fight/FightReport';
import { FightConfig } from './FightConfig';

/** The halves of the screen. */
export const FightObjDir = { LEFT: 1, RIGHT: 2 } as const;

type ByHalf<Value> = readonly [left: Value, right: Value];

const at = (x: number, y: number): Readonly<PointData> => ({ x, y });
const byHalf = (left: PointData, right: PointData): ByHalf<Readonly<PointData>> => [left, right];

/** The rows from the lowest up. Slots 1 to 4 are the outer column, 5 to 8 the inner one. */
const ROWS = [884, 725, 545, 385];
const slots = (...columns: number[]) => columns.flatMap((x) => ROWS.map((y) => at(x, y)));

/** Where things stand on the field, 720 by 1280 points, and how fast the replay runs. Units are placed by their feet. */
export class FightD {
  static readonly WIDTH = 720;
  static readonly BT_POS: ByHalf<readonly Readonly<PointData>[]> = [slots(95, 216), slots(584, 462)];
  /** Where a skill plays that strikes a whole side. */
  static readonly BT_P_HIT_C = byHalf(at(140, 450), at(500, 450));
  static readonly FABAO_POS = byHalf(at(160, 146), at(540, 146));
  static readonly FABAO_ATK_POS = byHalf(at(330, 170), at(361, 170));
  static readonly DISCIPLE_POS = byHalf(at(337, 545), at(340, 545));
  static readonly DISCIPLE_INDEX = FightSlot.disciple;
  static readonly DISCIPLE_EFFECT = 'buff_disciple_summon';
  static readonly DISCIPLE_EFFECT_POS = 4;
  /** The middle of the large clips: summons and swords. */
  static readonly CLIP_CENTRE = at(384, 384);
  /** How much higher one stands on a sword, and while calling it. */
  static readonly SWORD_ADD_POS = at(0, -30);
  static readonly SWORD_SUMMON_ADD_POS = at(0, -15);

  /** 0 is normal, anything else fast. It stays from one battle to the next. */
  static speed = 0;

  static getSpeed(): number {
    return FightD.speed ? FightD.fastSpeed : 1;
  }

  static get fastSpeed(): number {
    const factor = FightConfig.getInitNumber('battleSpeed');
    return factor > 0 ? factor : 1;
  }

  /** How long so many milliseconds of the battle take to play. */
  static getTime(milliseconds: number): number {
    return Math.floor(milliseconds / FightD.getSpeed());
  }
}
