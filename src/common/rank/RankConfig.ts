import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';

/** What the boards of the ranking service order by. */
export class RankConfig extends BaseConfig {
  static readonly init = new Settings('rank_init');
  /** What a value is called, by its key in the rows. */
  static readonly base = new Table<{ title: string }>('rank_base');
  /** The keys that a board is ordered by, joined by commas; the last one is its value. */
  static readonly rank = new Table<{ sort: string }>('rank_rank');

  static getBase(valueKey: string): { title: string } | undefined {
    return this.base.get(valueKey);
  }

  static getRank(boardId: number): { sort: string } | undefined {
    return this.rank.get(boardId);
  }

  /** The key of the value in the rows of a board. */
  static getAttrKey(boardId: number): string {
    const board = this.getRank(boardId);
    if (!board) console.error('传入排行id错误，没有配置', boardId);
    return board?.sort.split(',').at(-1) ?? '';
  }
}
