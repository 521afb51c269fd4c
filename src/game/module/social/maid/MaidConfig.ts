/*
 * Reads the maid's settings and texts, and makes of them the list of her salary and a spoken line
 * drawn at random.
 */
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';

export class MaidConfig extends BaseConfig {
  static readonly init = new Settings('waitress_init');
  static readonly texts = new Settings('waitress_text', '');

  static get salary(): ItemPair[] {
    return toPairList(this.getInitValue('dailySalary'));
  }

  /** A text of `MaidType`. */
  static getConfVo(type: number): string {
    return this.texts.value(String(type));
  }

  /** One of her lines of that type, by chance. */
  static getLine(type: number): string {
    // A text `a|b|c` gives three lines with equal chances, and one without `|` comes back whole.
    const lines = this.getConfVo(type).split('|');
    return lines[Math.floor(Math.random() * lines.length)] ?? '';
  }
}
