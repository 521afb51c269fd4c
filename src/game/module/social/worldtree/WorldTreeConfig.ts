import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';

export class WorldTreeConfig extends BaseConfig {
  static readonly init = new Settings('worldtree_init');

  /** The times of day at which the phases change, in the order in which texts name them. */
  static get hours(): (string | undefined)[] {
    return [this.getInitValue('closingTime'), this.getInitValue('startTime')];
  }
}
