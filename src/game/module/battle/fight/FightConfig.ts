import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { splitMuilt } from '@/framework/helpers/splitMuilt';

interface DefeatRow {
  /** The lowest and the highest level, joined by a comma. */
  lv: string;
  /** Where a player of this level may improve: jump ids joined by commas. */
  turn: string;
}

/** The tables of battles. */
export class FightConfig extends BaseConfig {
  static readonly init = new Settings('fight_init');
  static readonly defeat = new Table<DefeatRow>('fight_defeat');

  /** Where a player who has lost may improve, as jump ids. Levels beyond the table get its last row. */
  static getDefeatTurn(level: number): string[] {
    const { rows } = this.defeat;
    const row = rows.find(({ lv }) => {
      const [lowest = 0, highest = 0] = splitMuilt(lv, ',').map(Number);
      return lowest <= level && level <= highest;
    });
    return splitMuilt((row ?? rows.at(-1))?.turn, ',');
  }

  /** The pictures of the buttons, by jump id. */
  static getTurnImgs(): Record<string, string> {
    return Object.fromEntries(splitMuilt(this.getInitValue('turnId'), ';', ':'));
  }
}
