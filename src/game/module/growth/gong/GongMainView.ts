import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ask } from '@/framework/module/ask';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SectConst } from '@/game/module/estate/sect/SectConst';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { PriviledgeType } from '@/game/module/welfare/cards/WelfareConst';
import type { GongModel } from './GongModel';

const TITLE = 6132;
const MOTTO = 6056;
const AUTO = 10629;
const ROOTS_RISE_ALREADY = 10630;
const NEEDS_CARD = 10633;
const NOT_OPEN = 3336;
export const HELP = 12787;

/** The six types of method with what they give, and the ways to slots, unique skills and secret arts. */
export class GongMainView extends skinned(BaseView<GongModel>, 'GongMainSkin') {
  static override readonly hears = [ControllerConst.Gong];

  override refresh(): void {
    const { gong1, gong2, gong3, gong4, gong5, gong6 } = this;
    [gong1, gong2, gong3, gong4, gong5, gong6].forEach((icon, index) => {
      icon.updateGongData(index + 1);
    });
    this.autoBtn.data = { isShow: Boolean(this.model.au), text: trRich(AUTO) };
    this.autoBtn.visible = !GameUtils.getIsHideInWexin();
  }

  /** Raising by itself is a privilege of the cards, and draws on the same store as the spirit roots. */
  async clickAuto(): Promise<void> {
    if (!WelfareConfig.getBuffAddByType(PriviledgeType.SPIRITROOT_UPG)) {
      if (await confirm({ contStr: trRich(NEEDS_CARD) })) offerCards();
      return;
    }
    const competes =
      !this.model.au && ask(ControllerConst.SpiritRoot, ({ isAuto }: { isAuto: unknown }) => isAuto);
    if (competes && !(await confirm({ contStr: trRich(ROOTS_RISE_ALREADY) }))) return;
    this.applyFunc(ProtoType.METHOD_AUTO_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_gong', 'release_rankSummary');
    this.fullDlg.addHomeHeadIds([undefined, ItemIds.Spirit, ItemIds.prestige]);
    this.fullDlg.addHomeBottomIds(ViewConst.GongMainView);
    this.titleLb.textFlow = trRich(TITLE, trRich(MOTTO));
    this.fullDlg.helpBtn.viewData = [ViewConst.HelpDetailView, trRich(HELP)];
    this.tap(this.autoBtn, () => void this.clickAuto());
    this.tap(this.sectBtn, () => this.applyControllerFunc(ControllerConst.Sect, SectConst.OPEN_SECT));
    this.tap(this.rootBtn, () => {
      if (App.ViewManager.isOpen(ViewConst.SpiritRoot)) App.ViewManager.close(ViewConst.SpiritRoot);
      enter(ViewConst.SpiritRoot);
    });
  }
}

function offerCards(): void {
  if (ActivityUtil.getActivityModelById(ActivityIds.OFFICIAL)?.isExist)
    App.ViewManager.open(ViewConst.OfficialAct);
  else toast(NOT_OPEN);
}
