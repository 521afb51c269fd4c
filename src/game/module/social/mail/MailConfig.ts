/*
 * Gives access to the mail settings and looks up mail templates by their id.
 */
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';

export interface MailTemplate {
  title: string;
  content: string;
  sendname: string;
}

export class MailConfig extends BaseConfig {
  static readonly init = new Settings('mail_init');
  static readonly base = new Table<MailTemplate>('mail_base');

  /** The template of a mail; free texts have none. */
  static getMailConf(templateId: number): MailTemplate | undefined {
    // Without a template, `titleOf` and `contentOf` fall back to the title and text that the mail
    // itself carries.
    return templateId > 0 ? this.base.get(templateId) : undefined;
  }
}
