import { joinRich, type Rich, rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';

const STEP = 10465;

export interface RankTypeRow {
  name: string;
  icon: string;
  /** What the result says was won or lost. */
  attackwin: Numeric;
  attacklose: Numeric;
  weekreward: string;
}

interface StepRow {
  ranktype: Numeric;
  /** Its number within its type. */
  rank: Numeric;
}

/** The tables of the cross-server match. The ids of its steps follow each other. */
export class CrossmacthConfig extends BaseConfig {
  static readonly init = new Settings('crossmatch_init');
  static readonly ranktype = new Table<RankTypeRow>('crossmatch_ranktype');
  static readonly rank = new Table<StepRow>('crossmatch_rank');
  static readonly kingreward = new Table<{ ranking: string; reward: string }>('crossmatch_kingreward');

  static getConfVo(typeId: Numeric | undefined): RankTypeRow | undefined {
    return this.ranktype.get(typeId);
  }

  static getRankVo(stepId: number): StepRow | undefined {
    return this.rank.get(stepId);
  }

  static typeOfStep(stepId: number): RankTypeRow | undefined {
    return this.getConfVo(this.getRankVo(stepId)?.ranktype);
  }

  /** The grade of a step in words; empty for one that isn't there. */
  static getMyLvStr(stepId: number): Rich {
    const step = this.getRankVo(stepId);
    if (!step) return rich('');
    return joinRich(
      [rich(this.getConfVo(step.ranktype)?.name), trRich(STEP, NumberToChinese(Number(step.rank)))],
      '',
    );
  }
}
