/*
 * Keeps the smelting bag, the log lines and the count of free draws for the furnace. A body brings
 * either the whole bag in c, which the rules set into smeltPack, or only the gains in newc, which
 * updateData puts in front. SmeltTreasureView reads the outcome for its labels and for the glow of
 * its buttons.
 */
import { fillGrids, type GridCell } from '@/common/bag/GridCell';
import { DataIdKind } from '@/common/config/DataIdKind';
import { LogConfig } from '@/common/log/LogConfig';
import type { LogRecord } from '@/common/log/LogScroller';
import { LogType } from '@/common/log/LogType';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { set } from '@/framework/module/rules';

export type SmeltBody = {
  /** The whole smelting bag, and what is new in it. */
  c?: readonly ItemPair[];
  newc?: readonly ItemPair[];
  msgs?: readonly LogRecord[];
  ob?: readonly ItemPair[];
};

const GRIDS = 40;

/** The smelting bag, the free draws of the day and what was bought in the exchange. */
export class SmeltTreasureModel extends BaseModel {
  static override readonly rules = { c: set.into('smeltPack'), has: set.into('exchanges') };

  /** The newest first. */
  smeltPack: readonly ItemPair[] = [];
  exchanges: Readonly<Record<number, number>> = {};
  logs: readonly LogRecord[] = [];
  dailyFree = 0;

  override updateData(body: SmeltBody, options?: MergeOptions): void {
    super.updateData(body, options);
    const { msgs, newc } = body;
    if (options?.replace) {
      // A full load takes the logs as they come, keeps the old ones if none came, and passes over
      // newc.
      this.logs = msgs ?? this.logs;
      return;
    }
    const most = Number(LogConfig.getChatBaseByType(LogType.SMELTTREASURE)?.recordcount ?? 0);
    // With a limit of 50, 48 held and 5 new lines leave the last 50 of 53. Without a configured
    // limit most is 0, and slice(-0) keeps them all.
    if (msgs?.length) this.logs = [...this.logs, ...msgs].slice(-most);
    // Equal items are not added up, so one item id may fill several cells.
    if (newc) this.smeltPack = [...newc, ...this.smeltPack];
  }

  getPackGridsShow(): GridCell[] {
    const cells = this.smeltPack.map(({ k, v }) => ({
      num: v,
      uid: String(k),
      tid: k,
      type: DataIdKind.ITEM,
      clickDetail: true,
    }));
    return fillGrids(cells, GRIDS);
  }

  getBagLen(): boolean {
    return this.smeltPack.length > 0;
  }
}
