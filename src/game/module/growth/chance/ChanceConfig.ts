import { AvaGender } from '@/common/config/FaceType';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toNumber, toPairList } from '@/framework/helpers/rewards';

/** An encounter. In its words "{0}" stands for the word that `gender` names. */
export interface ChanceRow {
  type: Numeric;
  /** One of `chanceType`: how its outcome is told. */
  type2?: Numeric;
  picture?: string;
  /** The picture of its title. */
  name?: string;
  chat?: string;
  answer1?: string;
  answer2?: string;
  answer3?: string;
  option1?: string;
  option2?: string;
  option3?: string;
  /** The number of the right answer. */
  key?: Numeric;
  /** The prices of the first and the second paid answer. */
  cost?: string;
  cost1?: string;
  /** Items, or a tag of `rewardTip` and a value joined by "|". */
  reward?: Numeric;
  gender?: Numeric;
  missionid?: Numeric;
}

/** The tables of chance encounters. */
export class ChanceConfig extends BaseConfig {
  static readonly init = new Settings('chance_init');
  static readonly base = new Table<ChanceRow>('chance_base');
  static readonly special = new Table<ChanceRow>('chance_special');
  static readonly level = new Table<ChanceRow>('chance_level');
  static readonly guide = new Table<ChanceRow>('chance_guide');
  static readonly gender = new Table<{ male: string; female: string }>('chance_gender');
  static readonly mission = new Table<{ count: Numeric; describe: string }>('chance_mission');

  static getBaseConf(id: number): ChanceRow | undefined {
    return this.base.get(id) ?? this.special.get(id) ?? this.level.get(id) ?? this.guide.get(id);
  }

  /** The word that fits somebody of this sex. */
  static getEventName(wordId: Numeric | undefined, sex: Numeric | undefined): string | undefined {
    return this.gender.get(wordId)?.[toNumber(sex) === AvaGender.FEMALE ? 'female' : 'male'];
  }

  static getMission(id: Numeric | undefined) {
    return this.mission.get(id);
  }

  /** The items that an encounter brings; none where its reward is something else. */
  static getItems({ reward = '' }: ChanceRow): ItemPair[] {
    return toPairList(String(reward)).filter(({ k, v }) => k && v);
  }
}
