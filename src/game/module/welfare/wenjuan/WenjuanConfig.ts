import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

export interface Question {
  id: Numeric;
  /** The questionnaire that it belongs to. */
  paramver: Numeric;
  title?: string;
  optionnum: Numeric;
  /** An empty option is a field to write into. */
  [option: `option${number}`]: string | undefined;
}

/** One of the answers to a question. */
export interface AnswerRow {
  conf: Question;
  sub: string;
  isSelect: boolean;
}

export class WenjuanConfig extends BaseConfig {
  static readonly init = new Settings('wenjuan_init');
  static readonly wenjuan1 = new Table<Question>('wenjuan_wenjuan1');

  /** The questions of a version by rising id. */
  static getQuestions(version: Numeric | undefined): Question[] {
    return [...this.wenjuan1.where('paramver', version)].sort(
      (one, other) => Number(one.id) - Number(other.id),
    );
  }

  static getSubject(conf: Question): AnswerRow[] {
    return Array.from({ length: toNumber(conf.optionnum) }, (_row, index) => ({
      conf,
      sub: String(conf[`option${index + 1}`] ?? ''),
      isSelect: false,
    }));
  }
}
