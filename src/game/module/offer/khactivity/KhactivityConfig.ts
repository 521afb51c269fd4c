import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { splitMuilt } from '@/framework/helpers/splitMuilt';

/** The settings of the carnival. */
export class KhactivityConfig extends BaseConfig {
  static readonly init = new Settings('khactivity_init');

  /** The two items that its store takes. */
  static getCurrencies(): number[] {
    return splitMuilt(this.getInitValue('currencyType'), ',').map(Number);
  }
}
