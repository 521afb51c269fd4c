import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';

interface Named {
  name: string;
}

/** What the bag tells of the things that its items belong to. */
export class PackConfig extends BaseConfig {
  static readonly sects = new Table<Named>('sects_base');
}
