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

interface StyleRow {
  /** How many rounds a battle lasts, and from which one on it may be skipped. */
  maxtime: number;
  skipturn: number;
}

/** The tables of battles. */
export class FightConfig extends BaseConfig {
  static readonly init = new Settings('fight_init');
  static readonly defeat = new Table<DefeatRow>('fight_defeat');
  static readonly style = new Table<StyleRow>('fight_style');
  /** How many magic treasures a side has, one for each round in turn. */
  static readonly faBaoEquipMax = 4;

  static getStyleData(style: number): StyleRow | undefined {
    return this.style.get(style);
  }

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
