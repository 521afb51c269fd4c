import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

export interface AdventureRow {
  name: string;
  image?: string;
  npcname: string;
  chat: string;
  /** A choice: its kind and its label, joined by "|". */
  [option: `option${number}`]: string | undefined;
  /** The items that a choice names, as in "1001:50,1002:3"; 0 for none. */
  [event: `event${number}`]: Numeric | undefined;
}

/** The stories of chance encounters, and how they can end. */
export class EncounterConfig extends BaseConfig {
  static readonly adventure = new Table<AdventureRow>('adventure_adventure');
  static readonly ending = new Table<{ story: string }>('adventure_ending');

  static getAdventureById(id: Numeric): AdventureRow | undefined {
    return this.adventure.get(id);
  }

  static getEndingById(id: Numeric | undefined): { story: string } | undefined {
    return this.ending.get(id);
  }
}
