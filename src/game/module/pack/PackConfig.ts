import { BaseConfig } from '../../../framework/config/BaseConfig';
import { Table } from '../../../framework/config/Table';
import { splitMuilt } from '../../../framework/helpers/splitMuilt';
import { FishingConfig } from '../fishing/FishingConfig';

interface Named {
  name: string;
}

/** What the bag tells of the things that its items belong to. */
export class PackConfig extends BaseConfig {
  static readonly sects = new Table<Named>('sects_base');
  static readonly chapters = new Table<Named>('dragon_chapter');

  /** How good a fishing rod is; nothing for what is no rod. */
  static rodGrade(itemId: number | undefined): number | undefined {
    const rods = splitMuilt(FishingConfig.getInitValue('specialitem'), ';', ',');
    const rod = rods.find(([id]) => Number(id) === itemId);
    return rod && Number(rod[1]);
  }
}
