/*
 * Gives the perks their settings from `qq_init`.
 */
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';

export class QQProgramConfig extends BaseConfig {
  static readonly init = new Settings('qq_init');
}
