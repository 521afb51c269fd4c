/*
 * Home screen of the methods, with the totals of six types, the switch for raising them
 * automatically and buttons to the sect and the spirit roots. Its header, title and taps are set
 * up once, while refresh fills the icons and the switch from the model. A tap on the switch only
 * sends a request; what it shows follows the model's au at the next refresh.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SectConst } from '@/game/module/estate/sect/SectConst';
import { mayToggleAuto } from '@/game/module/growth/shared/mayToggleAuto';
import type { GongModel } from './GongModel';

const TITLE = 6132;
const MOTTO = 6056;
const AUTO = 10629;
const AUTO_TEXTS = { needsCard: 10633, competes: 10630 };
export const HELP = 12787;

/** The six types of method with what they give, and the ways to slots, unique skills and secret arts. */
export class GongMainView extends skinned(BaseView<GongModel>, 'GongMainSkin') {
  override refresh(): void {
    const { gong1, gong2, gong3, gong4, gong5, gong6 } = this;
    // The place in the array decides the type: gong1 has index 0 and shows type 1, gong6 shows
    // type 6. Another order would put totals under the wrong icons.
    [gong1, gong2, gong3, gong4, gong5, gong6].forEach((icon, index) => {
      icon.updateGongData(index + 1);
    });
    this.autoBtn.data = {
      isShow: Boolean(this.model.au),
      text: trRich(AUTO),
    };
    this.autoBtn.visible = !GameUtils.getIsHideInWexin();
  }

  /** Raising by itself is a privilege of the cards, and draws on the same store as the spirit roots. */
  async clickAuto(): Promise<void> {
    const { isAuto } = App.ControllerManager.getControllerModel(ControllerConst.SpiritRoot);
    // The request carries no wanted state, so the same one serves to turn the switch on and off.
    if (await mayToggleAuto(this.model.au, isAuto, AUTO_TEXTS))
      void this.applyFunc(ProtoType.METHOD_AUTO_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_gong', 'release_rankSummary');
    this.fullDlg.addHomeHeadIds([undefined, ItemIds.Spirit, ItemIds.prestige]);
    this.fullDlg.addHomeBottomIds(ViewConst.GongMainView);
    this.titleLb.textFlow = trRich(TITLE, trRich(MOTTO));
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.autoBtn, () => void this.clickAuto());
    this.tap(this.sectBtn, () => this.applyControllerFunc(ControllerConst.Sect, SectConst.OPEN_SECT));
    this.tap(this.rootBtn, () => {
      // Closed first so that enter opens it afresh, even if it is already open somewhere beneath
      // this screen.
      App.ViewManager.close(ViewConst.SpiritRoot);
      enter(ViewConst.SpiritRoot);
    });
  }
}
