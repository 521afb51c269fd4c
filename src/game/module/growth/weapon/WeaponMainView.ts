/*
 * Lists the configured weapons with their state and sends a tap on to the page that fits it. Each
 * refresh builds new records from configuration and model, sorts them and gives them to the list,
 * so the order follows what the player has just done. A tap reads the state from the record in the
 * cell.
 */
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponMainData } from './WeaponMainItem';
import type { WeaponModel } from './WeaponModel';

const HELP = 10439;
const HELP_TITLE = 10438;

/** The light runs around the button's picture, above its name. */
const BADGE_MIDDLE = 42;

/** All divine weapons, active or not, each with what can be done with it. */
export class WeaponMainView extends skinned(BaseView<WeaponModel>, 'WeaponMainViewSkin') {
  override refresh(): void {
    const { model } = this;
    const cells = WeaponConfig.base.rows.map(
      (cfg): WeaponMainData => ({
        cfg,
        isActive: model.isActive(cfg.id),
        grade: model.weapon(cfg.id).rLv,
        redType: model.redType(cfg.id),
        isCan: model.isCanActive(cfg.id),
        power: model.getPower(cfg.id),
      }),
    );
    // Active weapons come first, then those that can be activated, then higher power, then higher
    // id. A difference of 0 falls through to the next rule: two inactive weapons of which only b
    // can be activated give 0, then 1, and b goes first. The sort works in place on the array that
    // map has made, not on the configured rows.
    this.list.items = cells.sort(
      (a, b) => +b.isActive - +a.isActive || +b.isCan - +a.isCan || b.power - a.power || b.cfg.id - a.cfg.id,
    );
    App.MCUtils.setBtnEffect(this.fetterBtn, lengBtnEff, model.getFetterRed(), { y: BADGE_MIDDLE });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_weapon');
    this.fullDlg.addHomeBottomIds(ViewConst.WeaponMainView);
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP, HELP_TITLE));
    this.listen(this.list, 'itemtap', ({ item: { cfg, isActive } }: ItemTap<WeaponMainData>) => {
      if (isActive) App.ViewManager.open(ViewConst.WeaponRaiseView, ViewConst.WeaponUpgradeView, cfg.id);
      else App.ViewManager.open(ViewConst.WeaponActiveView, cfg.id);
    });
  }
}
