/*
 * Shows the chosen upgrade page of a part or its treasure. The page lives in currUpType: a tap on
 * a tab stores it and emits an event, but nothing is redrawn here until the owner calls setData
 * again.
 */
import type { PageTabData } from '@/common/growth/PageTab';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { BasePart } from '@/framework/view/BasePart';
import { FaBaoUpType } from './FaBaoConst';
import type { FabaoVo } from './FabaoVo';
import { GO_AND_GET, upgradeOf } from './upgrades';

const PAGES = [
  { page: FaBaoUpType.level, caption: 751 },
  { page: FaBaoUpType.star, caption: 752 },
  { page: FaBaoUpType.spirit, caption: 772 },
];

/** The upgrade panel with its pages: a part's level, its stars, the treasure's spirit. Emits `change` when it turns. */
export class FaBaoCellUp extends skinned(BasePart, 'FaBaoCellUpSkin') {
  currUpType: FaBaoUpType = FaBaoUpType.level;

  setData(treasure: FabaoVo, cellId: number): void {
    this.tabList.items = PAGES.map(
      (tab): PageTabData => ({
        ...tab,
        isSelected: tab.page === this.currUpType,
        isLocked: false,
      }),
    );
    const upgrade = upgradeOf(treasure, cellId, this.currUpType);
    this.panel.show(upgrade);
    this.panel.upBtn.look = upgrade.button.label === GO_AND_GET ? 'jade' : 'gold';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.tabList, 'itemtap', ({ item }: ItemTap<{ page: FaBaoUpType }>) => {
      // Stored before the event goes out, so a listener that calls setData at once gets the new
      // page.
      this.currUpType = item.page;
      this.emit('change');
    });
  }
}
