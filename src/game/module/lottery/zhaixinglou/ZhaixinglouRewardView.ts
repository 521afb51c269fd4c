/*
 * Lists the template's prizes by falling item quality and hands them to the odds helper as a
 * single group, whose cells are then flattened into the list.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import { skinned } from '@/engine/ui/Component';
import type { ZhaixinglouEvent } from './ZhaixinglouEvent';

/** All prizes of the tower with their odds, the finest first. */
export class ZhaixinglouRewardView extends skinned(ActivityPage<ZhaixinglouEvent>, 'FlatActRewardSkin') {
  override refresh(): void {
    // Sorting works in place, so a copy is taken to leave the template's own order alone.
    const prizes = [...this.event.texts.reward]
      .sort((one, other) => ItemConfig.getItemQua(other.itemId) - ItemConfig.getItemQua(one.itemId))
      .map(({ itemId, weight }) => ({ item: `${itemId}:0`, weight }));
    this.list.items = oddsCells([prizes]).flat();
  }
}
