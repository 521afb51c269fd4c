import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';

/** Why the server refuses, by state, and the help texts of screens, by id. Both may hold markup. */
export class TipsConfig extends BaseConfig {
  static readonly tips = new Settings('tips_tips');
  static readonly help = new Settings('tips_help');

  /** The text for the state of a reply, if there is one. */
  static getTipContent(state: number): string | undefined {
    return this.tips.value(String(state));
  }

  static getHelpContent(helpId: number): string {
    return this.help.value(String(helpId)) ?? '';
  }
}
