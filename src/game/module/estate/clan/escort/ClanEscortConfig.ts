import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type GameTables, Table } from '@/framework/config/Table';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';

export interface EscortRow {
  quality: number;
  name: string;
  escortaward: string;
  /** What one interception takes from the car, and what the robber wins. */
  interceptloss: string;
}

const DAY = 86_400_000;

/** The rules of the escort. */
export class ClanEscortConfig extends BaseConfig {
  static readonly init = new Settings('clanescort_init');
  static readonly escort = new Table<EscortRow>('clanescort_escort');

  static maxQuailty = 0;
  /** The milliseconds of a car's run, and of the daily window of double rewards. */
  static escortTime = 0;
  static doubleTime = 0;
  /** How many records a list keeps, and how many cars the road shows. */
  static noteLimit = 0;
  static carLimit = 0;

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    this.maxQuailty = Math.max(0, ...this.escort.entries.map(([key]) => Number(key)));
    this.escortTime = this.getInitNumber('escortTime') * 1000;
    this.noteLimit = this.getInitNumber('noteLimit');
    this.carLimit = this.getInitNumber('carLimit');
    const [start = 0, end = 0] = this.getInitList('doubleTime').map((time) => {
      const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number);
      return ((hours * 60 + minutes) * 60 + seconds) * 1000;
    });
    this.doubleTime = end - start + (end < start ? DAY : 0);
  }

  static getInitCost(key: string): ItemPair {
    return toPair(this.getInitValue(key));
  }
}
