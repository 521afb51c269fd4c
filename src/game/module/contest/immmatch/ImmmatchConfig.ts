/*
 * Holds the tables and settings of the immortal match and turns a record of it into text. The text
 * comes from the template in `log` whose type and outcome fit the record, with the time put before
 * it.
 */
import { joinRich, type Rich, rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { formatTextFlow } from '@/framework/helpers/format';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { MatchLine } from './ImmmatchConst';

const AT = 13835;

export interface BandRow {
  /** The first and the last place, as "4,10". */
  rank: string;
  reward: string;
  name?: string;
}

/** The tables of the immortal match. */
export class ImmmatchConfig extends BaseConfig {
  static readonly init = new Settings('immmatch_init');
  static readonly mission = new Table<{ id: Numeric; times: Numeric; reward: string }>('immmatch_mission');
  static readonly rankreward = new Table<BandRow>('immmatch_rankreward');
  static readonly finalreward = new Table<BandRow>('immmatch_finalreward');
  static readonly opponent = new Table('immmatch_opponent');
  static readonly robot = new Table('immmatch_robot');
  static readonly log = new Table<{ type: Numeric; subtype?: Numeric; describe: string }>('immmatch_log');

  /** A record with its time; empty where no template fits. */
  static getLogText({ t, w, ct, f }: MatchLine): Rich {
    // The subtype goes through `Number` first, since the string "0" counts as true by itself. A
    // record with `w` 1 takes a row with subtype 1; one without `w` takes a row with 0 or none.
    const row = this.log.where('type', t).find(({ subtype }) => Boolean(Number(subtype)) === Boolean(w));
    if (!row) return rich('');
    return joinRich(
      [trRich(AT, DateUtils.getFormatBySecond2(ct)), formatTextFlow(row.describe, ...(f ?? []))],
      '',
    );
  }
}
