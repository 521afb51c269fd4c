import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** The few columns of the pets' tables that the festival of the divine pet shows. */
export class PetComeConfig extends BaseConfig {
  static readonly pets = new Table<{ name: string; model: Numeric; card?: string; skill?: Numeric }>(
    'pet_base',
  );
  static readonly skills = new Table<{ icon: string }>('pet_skill');
}
