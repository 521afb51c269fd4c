import type { GridCell } from '@/common/bag/GridCell';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { ItemPair, ItemVo } from '@/framework/helpers/rewards';
import { FishingConfig } from './FishingConfig';

/** Fish that were caught or given away come in `cage` or as `FishNews`, never in both. */
export interface FishingBody {
  /** How often the player has fished today. */
  num?: number;
  rod?: number;
  isRatio?: boolean;
  /** All fish that the player has, by their item ids. */
  cage?: Record<number, number>;
  ob?: readonly ItemPair[];
}

export interface FishNews {
  num?: number;
  /** Fish that have come, and that have gone. */
  fc?: readonly ItemVo[];
  rfc?: readonly ItemVo[];
}

/** What the player has for fishing, and what he has caught. */
export class FishingVo {
  num = 0;
  /** The rod in use; 0 without one. */
  rod = 0;
  isRatio = false;
  /** How many there are of each fish, by its item id. */
  cage: Readonly<Record<number, number>> = {};
  /** What the last reply brought. */
  ob: readonly ItemPair[] | undefined;

  updataData({ num, rod, isRatio, cage, ob }: FishingBody): void {
    this.num = told(num) ?? this.num;
    this.rod = told(rod) ?? this.rod;
    this.isRatio ||= Boolean(isRatio);
    this.cage = cage ?? this.cage;
    this.ob = ob;
  }

  updateBag({ num, fc, rfc }: FishNews): void {
    const cage = { ...this.cage };
    for (const { i, c } of fc ?? []) cage[Number(i)] = (cage[Number(i)] ?? 0) + Number(c);
    for (const { i, c } of rfc ?? []) cage[Number(i)] = (cage[Number(i)] ?? 0) - Number(c);
    this.cage = Object.fromEntries(Object.entries(cage).filter(([, count]) => count > 0));
    this.num = told(num) ?? this.num;
  }

  getBagFishNum(fishId: number): number {
    return this.cage[fishId] ?? 0;
  }

  /** The cells of the fish bag. What has no room in it is held all the same. */
  get gridData(): GridCell[] {
    const cells = Object.entries(this.cage).flatMap(([id, count]) => {
      const most = stackOf(id);
      return Array.from({ length: Math.ceil(count / most) }, (_, index): GridCell => {
        const num = Math.min(most, count - index * most);
        return { num, uid: id, tid: Number(id), type: DataIdKind.ITEM, clickDetail: true };
      });
    });
    return cells.slice(0, FishingConfig.getInitNumber('bagNum'));
  }

  /** Whether the fish bag has no room, for these fish or for any at all. */
  isFishLimit(fish?: ItemPair): boolean {
    const cells = this.gridData;
    if (cells.length < FishingConfig.getInitNumber('bagNum')) return false;
    return !cells.some(({ num, tid }) => {
      const room = stackOf(tid!) - num;
      return room > 0 && (!fish || (tid === fish.k && room >= fish.v));
    });
  }
}

/** A number below 0 says nothing. */
function told(count: number | undefined): number | undefined {
  return Number(count) >= 0 ? count : undefined;
}

function stackOf(fishId: number | string): number {
  return ItemConfig.getItemData(fishId)?.maxnumber || Number.MAX_SAFE_INTEGER;
}
