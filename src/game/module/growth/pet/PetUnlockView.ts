/*
 * Makes the offer, with a box to tick it away and a button to the shop. The box is drawn from the
 * saved setting on each refresh.
 */
import { SettingIds } from '@/common/config/SettingIds';
import { ShopType } from '@/common/config/ShopType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const NOT_AGAIN = 12716;

/** Offers pets ahead of their time to a player who has paid before. */
export class PetUnlockView extends skinned(BaseView, 'PetUnlockSkin') {
  override refresh(): void {
    // Only true counts as ticked; a setting that has no value yet leaves the box empty.
    this.skipbtn.data = {
      text: trRich(NOT_AGAIN),
      isShow: services.hasSetting(SettingIds.PetUnlock) === true,
      bgImg: 'zm_img_gxk_png',
      tickImg: 'zm_img_gx_png',
    };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The tap just sends the request. The tick is read from the setting, so it shows once that is
    // saved and the view is refreshed.
    this.tap(this.skipbtn, () =>
      this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, SettingIds.PetUnlock),
    );
    this.tap(this.recBtn, () => {
      this.closeSelf();
      App.ViewManager.open(ViewConst.Shop, ShopType.CZ);
    });
  }
}
