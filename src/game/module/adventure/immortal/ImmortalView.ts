import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemIds } from '@/common/config/ItemIds';
import { setGrayFilter } from '@/common/display/colours';
import { enter } from '@/common/gates';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { sign } from '@/framework/module/ask';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { SmeltTreasureConfig } from '@/game/module/growth/smelt/SmeltTreasureConfig';
import { FunctionID } from '@/platform/FunctionID';

interface Building {
  slot: `flyBuild${1 | 2 | 3 | 4 | 5}`;
  pictures: readonly [building: string, name: string];
  enter(): void;
  /** It is grey while this says no, and still takes taps. */
  isOpen?(): boolean;
  isLit(): unknown;
}

const BUILDINGS: readonly Building[] = [
  {
    slot: 'flyBuild1',
    pictures: ['feishengge_png', 'xd_fonts_fsg_png'],
    enter: () => enter(ViewConst.FlyUpBuild),
    isLit: sign(ControllerConst.Achievement, 'isHasAwdsCanGet'),
  },
  {
    slot: 'flyBuild2',
    pictures: ['xd_img_jz02_png', 'txj_img_rk_png'],
    enter: () => enter(ViewConst.LbstoreMainView),
    isOpen: AvatarUtil.isLbstore,
    isLit: () =>
      AvatarUtil.isLbstore() &&
      App.ControllerManager.getControllerModel(ControllerConst.Lbstore).dailyFree > 0,
  },
  {
    slot: 'flyBuild3',
    pictures: ['lianbaolu_png', 'lc_fonts_qft_png'],
    enter: () => enter(ViewConst.GiftBagMainView),
    isLit: sign(ControllerConst.GiftBag, 'isGiftBagEff'),
  },
  {
    slot: 'flyBuild4',
    pictures: ['xianshige_png', 'fsg_fonts_lbl_png'],
    enter: AvatarUtil.openSmeltTreasureView,
    isOpen: AvatarUtil.isSmeltTreasureOpen,
    isLit: canSmelt,
  },
  {
    slot: 'flyBuild5',
    pictures: ['lingchongge_png', 'lc_fonts_lcg_png'],
    enter: AvatarUtil.openPetStoreView,
    isOpen: AvatarUtil.isPetStoreOpen,
    isLit: sign(ControllerConst.PetStore, 'isRed'),
  },
];

/** The island of the immortals: five buildings that lead to other modules, lit when something waits there. */
export class ImmortalView extends skinned(BaseView, 'ImmortalViewSkin') {
  override open(): void {
    this.setResGp('release_immortal');
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.exp]);
    for (const building of BUILDINGS) {
      const part = this[building.slot];
      part.initData(...building.pictures);
      setGrayFilter(part, building.isOpen?.() === false);
      this.tap(part, building.enter);
    }
    this.flyBuild3.visible = !services.hasFeature(FunctionID.IOS_EXAMINE_VERIFY_SERVER);
  }

  override refresh(): void {
    for (const { slot, isLit } of BUILDINGS) this[slot].setLightImgShow(Boolean(isLit()));
  }
}

function canSmelt(): boolean {
  return AvatarUtil.isSmeltTreasureOpen() && ItemUtils.isItemEnough(SmeltTreasureConfig.priceOf(1).ticket);
}
