import { ItemIds } from '@/common/config/ItemIds';
import { setGrayFilter } from '@/common/display/colours';
import { isOpen } from '@/common/gates';
import { isEntranceRed, useEntrance } from '@/common/hubs/Entrance';
import { islandBuildings } from '@/common/hubs/islandBuildings';
import { skinned } from '@/engine/ui/Component';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';

/** Where each building stands, and its pictures: what it is, and its name. */
const BUILDINGS = [
  ['flyBuild1', 'feishengge_png', 'xd_fonts_fsg_png'],
  ['flyBuild2', 'xd_img_jz02_png', 'txj_img_rk_png'],
  ['flyBuild3', 'lianbaolu_png', 'lc_fonts_qft_png'],
  ['flyBuild4', 'xianshige_png', 'fsg_fonts_lbl_png'],
  ['flyBuild5', 'lingchongge_png', 'lc_fonts_lcg_png'],
] as const;

/** The island of the immortals: five buildings that lead to other modules, lit when something waits there. */
export class ImmortalView extends skinned(BaseView, 'ImmortalViewSkin') {
  override open(): void {
    this.setResGp('release_immortal');
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.exp]);
    for (const [slot, picture, name] of BUILDINGS) {
      this[slot].initData(picture, name);
      this.tap(this[slot], () => useEntrance(islandBuildings.get(slot)));
    }
    this.flyBuild3.visible = !services.hasFeature(FunctionID.IOS_EXAMINE_VERIFY_SERVER);
  }

  override refresh(): void {
    for (const [slot] of BUILDINGS) {
      const building = islandBuildings.get(slot);
      // It still takes taps, which say why it is closed.
      setGrayFilter(this[slot], !isOpen(building?.view ?? 0));
      this[slot].setLightImgShow(isEntranceRed(building));
    }
  }
}
