import { App } from '@/framework/App';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface TravelStage {
  id: Numeric;
  /** The number that the player reads. */
  name: Numeric;
  /** What each period of idle time brings, and what beating the boss does. */
  outreward: string;
  clearreward: string;
  /** The upper and the lower backdrop. */
  scenarioup: string;
  scenariodown: string;
  /** The NPCs that cross the party's way, joined by commas. */
  monster: Numeric;
}

/** The tables of the idle adventure. */
export class DeityTravelConfig extends BaseConfig {
  static readonly init = new Settings('outboard_init');
  static readonly adventure = new Table<TravelStage>('outboard_adventure');
  static readonly text = new Table<{ txt: string }>('outboard_text');

  /** The most idle time that counts, in seconds. */
  static get mostIdle(): number {
    return this.getInitNumber('rewardLimit') * 60;
  }

  static getNowChapter(id: number): TravelStage | undefined {
    return this.adventure.get(id);
  }

  static getFinalChapter(): number {
    return Number(this.adventure.rows.at(-1)?.id ?? 0);
  }

  /** Something that the party may say. */
  static playTxt(): string | undefined {
    return App.MathUtils.randomArray(this.text.rows)?.txt;
  }
}
