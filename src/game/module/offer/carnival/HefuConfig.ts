import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** The kinds of running totals. */
export const HefuType = { Recharge: 1, Spend: 2 } as const;

export interface MissionRow {
  id: Numeric;
  /** Its group, and the name of that. */
  type: Numeric;
  name: string;
  /** Its text, with a place for the count. */
  txt2: string;
  count: Numeric;
  point: string;
  connect: Numeric;
}

interface GoalRow {
  index: Numeric;
  target: Numeric;
  reward: string;
}

interface PlacesRow {
  rankregion: string;
  reward: string;
}

/** The tables of the carnival after a merge of servers. */
export class HefuConfig extends BaseConfig {
  static readonly init = new Settings('csactivity_init');
  static readonly button = new Table<{ id: Numeric; img: string; name: string }>('csactivity_button');
  static readonly mission = new Table<MissionRow>('csactivity_mission');
  static readonly rechargegoal = new Table<GoalRow>('csactivity_rechargegoal');
  static readonly rechargerank = new Table<PlacesRow>('csactivity_rechargerank');
  static readonly consumegoal = new Table<GoalRow>('csactivity_consumegoal');
  static readonly consumerank = new Table<PlacesRow>('csactivity_consumerank');
  static readonly shop = new Table<{ id: Numeric; reward: string; dedicate: string; num: Numeric }>(
    'csactivity_shop',
  );

  /** The missions by group, in the order in which the groups first appear. */
  static getMissionGroups(): (readonly MissionRow[])[] {
    const types = new Set(this.mission.rows.map(({ type }) => Number(type)));
    return [...types].map((type) => this.mission.where('type', type));
  }
}
