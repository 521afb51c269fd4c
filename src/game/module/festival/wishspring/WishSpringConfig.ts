import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { WishSpringTaskType } from './WishSpringConst';

export interface MissionRow {
  id: Numeric;
  type: Numeric;
  /** Its text, with a place for the count. */
  describe: string;
  count: Numeric;
  reward: string;
  mode: Numeric;
}

export interface RedPacketRow {
  id: Numeric;
  type: Numeric;
  /** What names a packet that no player has sent. */
  time: string;
  money: string;
  /** Its shares. */
  num: Numeric;
}

/** What is sold, and how often. */
export interface OfferRow {
  id: Numeric;
  type: Numeric;
  item: string;
  price: Numeric;
  limittype: Numeric;
  limitnum: Numeric;
}

export interface GiftbagRow extends OfferRow {
  boothtype: Numeric;
  name: string;
  icon: string;
}

/** So many golds and balls fall between two readings of the countdown: "30,21". */
export interface DropRow {
  time: string;
  num1: Numeric;
  num2: Numeric;
}

/** The tables of the spring wish event. */
export class WishSpringConfig extends BaseConfig {
  static readonly init = new Settings('chunjie_init');
  static readonly sign = new Table<{ days: Numeric; reward: string; supplement: string }>('chunjie_sign');
  static readonly mission = new Table<MissionRow>('chunjie_mission');
  static readonly redpacket = new Table<RedPacketRow>('chunjie_redpacket');
  static readonly giftbag = new Table<GiftbagRow>('chunjie_giftbag');
  static readonly god = new Table<DropRow>('chunjie_god');
  static readonly godReward = new Table<{ id: Numeric; integral: Numeric; reward: string }>(
    'chunjie_god_reward',
  );
  static readonly godRank = new Table<{ rank: string; reward: string }>('chunjie_god_rank');
  static readonly turntable = new Table<{ item: string; type: Numeric }>('chunjie_turntable');
  static readonly shop = new Table<OfferRow>('chunjie_shop');

  /** The tasks of the board, one for each day. */
  static get dayList(): readonly MissionRow[] {
    return this.mission.where('type', WishSpringTaskType.day);
  }

  /** The packs of each booth, the booths by their numbers. */
  static get booths(): (readonly GiftbagRow[])[] {
    const numbers = new Set(this.giftbag.map(({ boothtype }) => Number(boothtype)));
    return [...numbers]
      .sort((one, other) => one - other)
      .map((booth) => this.giftbag.where('boothtype', booth));
  }

  static get gameChance(): number {
    return this.getInitNumber('gameChance');
  }
}
