/*
 * Holds the known companions by NPC id and answers questions about who lives in the residence.
 * Residents are worked out from `xf` on each call, so no separate count has to be kept in step.
 */
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { LoversConfig } from './LoversConfig';
import { type LoverRecord, LoverVo } from './LoverVo';

/** The companions whom the player knows. */
export class LoversModel extends BaseModel {
  /** The dual cultivations left. */
  ln = 0;
  los: Record<number, LoverVo> = {};

  override updateData(
    { ln, los }: { ln?: number; los?: readonly LoverRecord[] },
    options?: MergeOptions,
  ): void {
    // A full replacement empties the model first; otherwise companions absent from the new data
    // would stay.
    if (options?.replace) Object.assign(this, { ln: 0, los: {} });
    super.updateData({ ln }, options);
    for (const record of los ?? []) {
      // A known companion is updated in place, so views that hold the object keep a current one.
      this.los[Number(record.id)] = (this.getLoverVo(record.id) ?? new LoverVo()).update(record);
    }
  }

  getLoverVo(npcId: Numeric): LoverVo | undefined {
    return this.los[Number(npcId)];
  }

  getLoversInRoomList(): LoverVo[] {
    // The lowest `xt` comes first.
    return Object.values(this.los)
      .filter(({ xf }) => xf === 1)
      .sort((one, other) => one.xt - other.xt);
  }

  getLoverNumInRoom(): number {
    return this.getLoversInRoomList().length;
  }

  getHasLoverInRoom(): boolean {
    return this.getLoverNumInRoom() > 0;
  }

  /** Whether the residence is full. */
  getIsLoverMax(): boolean {
    // With room for 3, the third resident already makes it full.
    return LoversConfig.getInitNumber('accommodate') <= this.getLoverNumInRoom();
  }
}
