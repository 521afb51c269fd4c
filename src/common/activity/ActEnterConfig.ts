import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

/** How an entry of the home screen shows its events: an icon for each, or one for all. */
export const HomeActEnterType = { one: 1, more: 2 } as const;

/** The entries that are hubs. Their ids are also the jump ids that lead there. */
export const EntryId = { OPENSERVICE: 101, WONDERFUL: 102, GIFT: 103 } as const;

/** An entry of the home screen. */
export interface EnterRow {
  type: Numeric;
  /** Its picture; the event's own where there is none. */
  img?: string;
  /** Where a tap leads. */
  jump?: Numeric;
  /** Its place among the icons. */
  index?: Numeric;
  /** Shows the time that the event has left. */
  time?: Numeric;
}

/** From where an event is entered. */
export interface ActivityEnterRow {
  id: Numeric;
  /** The entry; 0 without one. */
  enter: Numeric;
  /** Events of one group have one icon in their hub. */
  group?: Numeric;
  /** The lowest realm level, and whether only those who have ascended see it. */
  lv?: Numeric;
  imm?: Numeric;
  img?: string;
  /** Its place within the entry. */
  index?: Numeric;
}

/** The tables that say from where events are entered. */
export class ActEnterConfig extends BaseConfig {
  static readonly enter = new Table<EnterRow>('entries_enter');
  static readonly activity = new Table<ActivityEnterRow>('entries_activity');

  static getEnterConf(entryId: Numeric): EnterRow | undefined {
    return this.enter.get(entryId);
  }

  static getActConf(activityId: Numeric): ActivityEnterRow | undefined {
    return this.activity.get(activityId);
  }

  /** The events of an entry, in the order of the table. */
  static getActIdsByEntryId(entryId: Numeric): number[] {
    return this.activity.where('enter', entryId).map(({ id }) => toNumber(id));
  }

  /** Those of one group. */
  static getActivityGroup(entryId: Numeric, group: Numeric): number[] {
    return this.getActIdsByEntryId(entryId).filter(
      (id) => Number(this.getActConf(id)?.group) === Number(group),
    );
  }
}
