/*
 * Offers the grades below HEAVENLY as a list that folds under the first banner, and HEAVENLY
 * itself on the second. Both lead through `askToJoin`, which only sends a request. The view then
 * waits for its model: once `lid` is set, it closes and opens the yard. SectView does the reverse
 * when `lid` is 0.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { playerSources } from '@/common/playerSources';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import { showBars } from './career';
import type { SectModel } from './SectModel';
import { askToJoin, type SectSelectItem } from './SectSelectItem';
import { SectsConfig } from './SectsConfig';

const LOCKED = 464;
/** The grade for those who have ascended; the ones below it are for everybody. */
const HEAVENLY = 6;
/** The first banner alone, and with its grades. */
const FOLDED = 204;
const UNFOLDED = 484;

/** Who has no sect chooses a grade; the server finds the sect. */
export class SectSelectView extends skinned(BaseView<SectModel>, 'SectSelectViewSkin') {
  override open(): void {
    super.open();
    showBars(this.fullDlg, ViewConst.SectSelect);
    this.#unfold(true);
    setShown(this.banner2, !services.hasFeature(FunctionID.IOS_EXAMINE_VERIFY_SERVER));
  }

  override refresh(): void {
    // Strictly below: 5 is listed, while 6 belongs to the second banner.
    const grades = SectsConfig.getLevelList().filter(({ id }) => id < HEAVENLY);
    setList(this.itemList, grades);
    this.banner2.setLock(!mayJoinHeaven());
    this.banner2.setBtnVis(mayJoinHeaven());
  }

  override updateByModel(model: BaseModel): void {
    // An update of another model only redraws, even if the player already has a sect.
    if (model === this.model && this.model.lid) {
      this.closeSelf();
      App.ViewManager.open(ViewConst.Sect);
    } else this.refreshSoon();
  }

  getSectStar1() {
    return this.itemList.cellAt(0) as SectSelectItem | undefined;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_sectlist');
    // The group's own visibility serves as the fold state, so there is no separate flag to keep in
    // step.
    this.tap(this.banner1.bgGrp, () => this.#unfold(!this.gradesGp.visible));
    this.tap(this.banner2.btnJoin, () => askToJoin(SectsConfig.level.get(HEAVENLY)));
    this.tap(this.banner2.bgGrp, () => {
      // Once the grade is open, the join button is the way in and a tap on the rest of the banner
      // does nothing.
      if (mayJoinHeaven()) return;
      toast(LOCKED, CultivationConfig.getBoundaryName(SectsConfig.level.get(HEAVENLY)?.alchemy));
    });
  }

  #unfold(isShown: boolean): void {
    this.gradesGp.visible = isShown;
    this.earthGp.height = isShown ? UNFOLDED : FOLDED;
  }
}

/**
 * All three have to hold: the row exists, the player has ascended, and his level reaches the row's
 * `alchemy`. The row is tested first because the last test reads it. The lock and the join button
 * take opposite values of this one answer.
 */
function mayJoinHeaven(): boolean {
  const grade = SectsConfig.level.get(HEAVENLY);
  return grade !== undefined && playerSources.hasAscended() && AvatarUtil.getIsLvEnough(grade.alchemy);
}
