import type { PointData } from 'pixi.js';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

/** The tables of the tomb hunt. */
export class GrandHuntConfig extends BaseConfig {
  static readonly init = new Settings('dungeon_init');
  static readonly boxdrop = new Table<{ icon: string; name: string; reward: string }>('dungeon_boxdrop');
  static readonly totalrank = new Table<{ rank: string; reward: string }>('dungeon_totalrank');
  /** `wintimes` is one of `GrandHuntMonsterType`. */
  static readonly final = new Table<{ wintimes: Numeric; reward: string }>('dungeon_final');
  static readonly refresh = new Table('dungeon_refresh');

  /** The milliseconds for which a great boss is protected. */
  static get protectTime(): number {
    return this.getInitNumber('protectTime') * 1000;
  }

  /** The milliseconds that a box takes to open. */
  static get openTime(): number {
    return this.getInitNumber('openTime') * 1000;
  }

  /** The NPC groups of both lesser monsters and of the great boss. */
  static get bossGroup(): string[] {
    return this.getInitList('bossGroup');
  }

  /** Where each of those groups stands. */
  static get bossPosMap(): Map<number, PointData> {
    const spots = this.getInitList('bossSpot', ';');
    return new Map(this.bossGroup.map((group, index) => [Number(group), readPoint(spots[index])]));
  }

  /** How the shield of a protected boss is drawn. */
  static get shield(): { scale: number; offsetX: number; offsetY: number } {
    const [scale = 1, offsetX = 0, offsetY = 0] = this.getInitList('effectParam').map(Number);
    return { scale, offsetX, offsetY };
  }
}

/** A point of the map from "x,y". */
export function readPoint(text = ''): PointData {
  const [x, y] = text.split(',');
  return { x: Math.trunc(toNumber(x)), y: Math.trunc(toNumber(y)) };
}
