import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';

interface ArrayRow {
  id: Numeric;
  team: Numeric;
  teamname: string;
  sysname: string;
  sort: Numeric;
  /** Its systems, as numbers of `LineupType` joined by ",". */
  option: Numeric;
  openday: Numeric;
  openlv: Numeric;
}

/** A team or a line-up, as the boxes list them. */
export interface LineupEntry {
  id: number;
  team: number;
  name: string;
  sort: number;
}

const bySort = (a: LineupEntry, b: LineupEntry) => a.sort - b.sort;

function entryOf({ id, team }: ArrayRow, name: string, sort: Numeric): LineupEntry {
  return { id: toNumber(id), team: toNumber(team), name, sort: toNumber(sort) };
}

/** The line-ups that the server fights with, in their teams. */
export class LineupConfig extends BaseConfig {
  static readonly init = new Settings('fight_init');
  static readonly typeMap = new Table<ArrayRow>('fight_array');

  static getConfigData(id: number): ArrayRow | undefined {
    return this.typeMap.get(id);
  }

  /** The systems of a line-up in the order in which they are shown. */
  static getOptions(id: number): number[] {
    return splitMuilt(String(this.getConfigData(id)?.option ?? ''), ',').map(Number);
  }

  /** Each team by its first row. */
  static getTeamList(): LineupEntry[] {
    return this.typeMap.rows
      .filter((row) => this.typeMap.find({ team: row.team }) === row)
      .map((row) => entryOf(row, row.teamname, row.id))
      .sort(bySort);
  }

  static getSystemList(team: number): LineupEntry[] {
    return this.typeMap
      .where('team', team)
      .map((row) => entryOf(row, row.sysname, row.sort))
      .sort(bySort);
  }
}
