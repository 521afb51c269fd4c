import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { set } from '@/framework/module/rules';

/** An encounter: its key, and the id of its story. */
export interface Encounter {
  k: Numeric;
  v: number;
}

/** The encounters that wait for the player. */
export class EncounterModel extends BaseModel {
  static override readonly rules = { ads: set.into('encounters') };

  encounters: readonly Encounter[] = [];

  deleteEncounter(key: Numeric | undefined): void {
    const answered = this.encounters.find(({ k }) => String(k) === String(key));
    this.encounters = this.encounters.filter((encounter) => encounter !== answered);
  }
}
