import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';

/** The settings of the carnival. */
export class KhactivityConfig extends BaseConfig {
  static readonly init = new Settings('khactivity_init');

  /** The two items that its store takes. */
  static getCurrencies(): number[] {
    return this.getInitList('currencyType').map(Number);
  }
}
