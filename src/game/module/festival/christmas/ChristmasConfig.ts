import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { toNumber, toPairList } from '@/framework/helpers/rewards';
import type { TaskRow } from '@/game/module/festival/shared/TaskRow';

/** The tabs, as the table of buttons numbers them. */
export const ChristmasChildAct = { tree: 1, chess: 2, buy: 3, task: 4, shop: 5 } as const;

/** The two lists of level rewards. */
export const ChristmasTaskType = { tree: 1, chess: 2 } as const;

export interface LevelRewardRow {
  index: Numeric;
  needlevel: Numeric;
  reward: string;
  /** Its text, with a place for the level. */
  rankregion: string;
}

export interface ChessRow {
  chessid: Numeric;
  cellid: Numeric;
  /** 1 is empty, 2 has the item of `param`, 3 and 4 have a text with that number. */
  type: Numeric;
  param: Numeric;
}

interface GiftRow {
  index: Numeric;
  name: string;
  /** 1 is paid with `cost`, any other with the product `recharge`. */
  type: Numeric;
  cost: string;
  recharge: Numeric;
  limit: Numeric;
  reward: string;
}

/** The tables of Christmas. */
export class ChristmasConfig extends BaseConfig {
  static readonly init = new Settings('christmas_init');
  static readonly button = new Table<{ id: Numeric; img: string; name: string }>('christmas_button');
  static readonly tree = new Table<{ level: Numeric; exp: Numeric }>('christmas_tree');
  static readonly treereward = new Table<LevelRewardRow>('christmas_treereward');
  static readonly chessboard = new Table<ChessRow>('christmas_chessboard');
  static readonly chessreward = new Table<LevelRewardRow>('christmas_chessreward');
  static readonly gift = new Table<GiftRow>('christmas_gift');
  static readonly task = new Table<TaskRow>('christmas_task');
  static readonly shop = new Table<{ id: Numeric; reward: string; dedicate: string; num: Numeric }>(
    'christmas_shop',
  );

  /** The items that the tree is dressed with. */
  static get ornaments(): number[] {
    return toPairList(this.getInitValue('dressUp')).map(({ k }) => k);
  }

  static get diceItem(): number {
    return this.getInitNumber('diceItem');
  }

  static getMaxExp(level: number): number {
    return toNumber(this.tree.get(level)?.exp);
  }

  static getMaxLv(): number {
    return toNumber(this.tree.rows.at(-1)?.level);
  }

  static getChessConf(board: number, cell: number): ChessRow | undefined {
    return this.chessboard.find({ chessid: board, cellid: cell });
  }
}
