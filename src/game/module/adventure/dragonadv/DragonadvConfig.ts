import { NpcConfig, type NpcRow } from '@/common/config/NpcConfig';
import { CellMap } from '@/common/map/CellMap';
import { cellsBetween } from '@/common/map/Grid';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import type { MapRow } from '@/common/map/readMapRows';
import { readMapRows } from '@/common/map/readMapRows';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { DaDMapConst, DragonadvEventType, MAX_STAR } from './DragonadvConst';

export interface AdventureEvent {
  id: Numeric;
  type: Numeric;
  monster?: Numeric;
  building?: string;
  /** What its popup says, and the deed that earns each star. */
  name?: string;
  desc?: string;
  [option: `option${number}`]: string | undefined;
}

/** A cell that an event covers; it stands on the main one. */
export interface EventCell {
  eventId: number;
  isMain: boolean;
}

export interface CardRow {
  /** The chapter, and the event of its boss. */
  id: Numeric;
  boss: Numeric;
  bossicon: string;
  order: Numeric;
}

interface TaskRow {
  name: string;
  chat: string;
  [column: `${'operation' | 'req' | 'reward'}${number}`]: string | undefined;
}

export interface AdventureGoods {
  /** The store, and the goods' own id. */
  id: Numeric;
  index: Numeric;
  item: string;
  price: string;
  /** -1 is no limit. */
  storage: Numeric;
}

interface AdventureChapter {
  id: Numeric;
  name: string;
  icon: string;
  bgmap: string;
  isopen: Numeric;
}

const USUAL_STEP_TIME = 150;
const { boss, event, fight } = DragonadvEventType;

/** How far the block of an event reaches from its cell: to the left, right, top and bottom. */
const BLOCKS: Readonly<Record<number, readonly [number, number, number, number]>> = {
  [DragonadvEventType.enter]: [0, 0, 0, 0],
  [boss]: [1, 1, 1, 1],
  [event]: [0, 1, 1, 0],
  [fight]: [0, 1, 1, 0],
};

/** The tables of the map adventure and of its sealed bosses. */
export class DragonadvConfig extends BaseConfig {
  static readonly init = new Settings('dragonadv_init');
  static readonly chapter = new Table<AdventureChapter>('dragonadv_chapter');
  static readonly map = new Table<MapRow>('dragonadv_map');
  static readonly event = new Table<AdventureEvent>('dragonadv_event');
  static readonly card = new Table<CardRow>('dragonadv_card');
  static readonly reiki = new Table<{ cons: string; reward: string }>('dragonadv_reiki');
  static readonly task = new Table<TaskRow>('dragonadv_task');
  static readonly store = new Table<AdventureGoods>('dragonadv_store');
  static readonly opening = new Table('dragonadv_opening');

  /** The milliseconds of a flight over one cell, here and on the war maps. */
  static get mapMoveTime(): number {
    return this.getInitNumber('mapMoveTime', USUAL_STEP_TIME);
  }

  static get FYconfs(): CardRow[] {
    return this.card.rows.toSorted((one, other) => Number(one.order) - Number(other.order));
  }

  static getChapter(chapterId: Numeric | undefined): AdventureChapter | undefined {
    return this.chapter.get(chapterId);
  }

  static getEventData(eventId: Numeric | undefined): AdventureEvent | undefined {
    return this.event.get(eventId);
  }

  /** One of `DragonadvEventType`. */
  static getEventType(eventId: Numeric | undefined): number {
    return toNumber(this.getEventData(eventId)?.type);
  }

  static getMonster(eventId: Numeric | undefined): NpcRow | undefined {
    return NpcConfig.getBoss(this.getEventData(eventId)?.monster ?? 0);
  }

  /** The cells that events cover. Where blocks overlap, the one that is read last holds. */
  static getMapDict(chapterId: Numeric): CellMap<EventCell> {
    const cells = new CellMap<EventCell>();
    for (const [main, eventId] of this.#events(chapterId)) {
      const block = BLOCKS[this.getEventType(eventId)];
      if (!block) continue;
      const [left, right, top, bottom] = block;
      for (const cell of cellsBetween(main.x - left, main.x + right, main.y - top, main.y + bottom)) {
        cells.set(cell, { eventId, isMain: isSameCell(cell, main) });
      }
    }
    return cells;
  }

  static isBuilding(eventId: Numeric): boolean {
    const type = this.getEventType(eventId);
    return type === event || type === fight;
  }

  static getChapterStarMax(chapterId: Numeric): number {
    return MAX_STAR * this.#events(chapterId).filter(([, eventId]) => this.isBuilding(eventId)).length;
  }

  static getStoreDataById(storeId: Numeric): readonly AdventureGoods[] {
    return this.store.where('id', storeId);
  }

  /** The cells of this map name nothing but an event. */
  static #events(chapterId: Numeric): [cell: GridPos, eventId: number][] {
    return readMapRows(this.map, chapterId, DaDMapConst.colMax).entries.map(([cell, { posType }]) => [
      cell,
      posType,
    ]);
  }
}
