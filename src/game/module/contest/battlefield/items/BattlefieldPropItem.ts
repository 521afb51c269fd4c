/*
 * Draws a slot of the bag and turns taps on it into actions: details, use or throwing away.
 * Requests name the slot by its index, not the consumable by its id.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldItemType } from '../BattlefieldConst';
import type { BattlefieldMainView } from '../map/BattlefieldMainView';

const openMap = () =>
  App.ViewManager.getOpenView<BattlefieldMainView>(ViewConst.BattlefieldMainView)?.mapLayer;

/** A slot of the bag; its place in the list is its number. */
export class BattlefieldPropItem extends skinned(BaseCell<{ tid?: number }>, 'BattlefieldPropItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // Every tap is first passed on to the open map, even from an empty slot; the action itself
    // needs a consumable. `data` is read at the tap, as the slot's content changes after the
    // handlers are set up.
    const withItem = (act: (tid: number) => unknown) => () => {
      openMap()?.onTap();
      if (this.data.tid) act(this.data.tid);
    };
    this.tap(
      this.bgImg,
      withItem((tid) => App.ViewManager.open(ViewConst.BattlefieldPropDetailsView, tid)),
    );
    this.tap(
      this.useBtn,
      withItem((tid) => this.#use(tid)),
    );
    this.tap(
      this.disBtn,
      withItem(() => applyFunc(ProtoType.WAN_XIAN_LOSE_ITEM_REQ, this.itemIndex)),
    );
  }

  protected override dataChanged(): void {
    const { tid } = this.data;
    this.iconImg.source = BattlefieldConfig.getItemSource(BattlefieldItemType.prop, tid);
    this.nameLb.textFlow = BattlefieldConfig.getItemName(BattlefieldItemType.prop, tid);
    this.btnGp.visible = Boolean(tid);
  }

  #use(tid: number): void {
    // The map may veto the use by returning false. Without an open map there is nobody to ask, and
    // the request goes out.
    if (openMap()?.actions.onUse(tid) ?? true)
      void applyFunc(ProtoType.WAN_XIAN_USE_ITEM_REQ, this.itemIndex);
  }
}
