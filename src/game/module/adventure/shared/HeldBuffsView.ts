import { goWithScreen } from '@/common/popup/goWithScreen';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { BuffEntry } from './DiGongBuffSelectItem';

/** Base of the popups with the buffs and the health of a run. They go with its map, as when the run ends. */
export class HeldBuffsView extends skinned(BaseView, 'DiGongBuffViewSkin') {
  override open(): void {
    super.open();
    void goWithScreen(this);
  }

  protected showBuffs(held: readonly Pick<BuffEntry, 'vo' | 'num'>[], hp: number, thp: number): void {
    this.buffGp.items = held.map((entry) => ({ ...entry, showNum: true }));
    this.cdBar.maximum = thp;
    this.cdBar.value = hp;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.buffGp, 'itemtap', ({ item }: ItemTap<BuffEntry>) => {
      App.ViewManager.open(ViewConst.DiGongBuffDetailView, item);
    });
  }
}
