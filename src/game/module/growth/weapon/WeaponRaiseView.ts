/*
 * Hosts the pages for levelling, staging, refining, polishing and awakening one weapon, beside a
 * list of the active ones. The base class is given pages, things and hero by overrides that answer
 * from the model, so tabs, list and picture are drawn from the same records.
 */
import type { HeroLook } from '@/common/growth/HeroStage';
import { type PageRow, TabHost, type Thing } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { WeaponAwakeView } from './WeaponAwakeView';
import { WeaponClearView } from './WeaponClearView';
import { WeaponConfig } from './WeaponConfig';
import { WeaponGradeView } from './WeaponGradeView';
import type { WeaponModel } from './WeaponModel';
import { WeaponStageView } from './WeaponStageView';
import { WeaponUpgradeView } from './WeaponUpgradeView';
import { weaponSlot } from './weaponLooks';

/** The pages on which the active weapons are raised. */
export class WeaponRaiseView extends skinned(TabHost<WeaponModel>, 'GrowthHostSkin') {
  protected override pages(): PageRow[] {
    // Before a weapon is chosen the id is 0; the model answers with a record of zeros for an id it
    // doesn't hold.
    const { model, chosen: id = 0 } = this;
    // Polishing has no `isRed`, in line with `redType` of the model, which leaves polishing out
    // too.
    return [
      {
        id: ViewConst.WeaponUpgradeView,
        view: WeaponUpgradeView,
        caption: '升级',
        isRed: model.levelStep(id).ready,
      },
      {
        id: ViewConst.WeaponStageView,
        view: WeaponStageView,
        caption: '升阶',
        isRed: model.stageStep(id).ready,
      },
      {
        id: ViewConst.WeaponGradeView,
        view: WeaponGradeView,
        caption: '精炼',
        isRed: model.gradeStep(id).ready,
      },
      { id: ViewConst.WeaponClearView, view: WeaponClearView, caption: '洗炼' },
      {
        id: ViewConst.WeaponAwakeView,
        view: WeaponAwakeView,
        caption: '觉醒',
        isRed: model.awakeStep(id).ready,
      },
    ];
  }

  protected override things(): Thing[] {
    const { model } = this;
    // Whole-number keys come out in rising order, so the list runs by id whatever order the
    // weapons came in.
    return Object.values(model.wvs).map(({ tid }) => ({
      id: tid,
      ...weaponSlot(tid),
      glows: model.redType(tid) > 0,
    }));
  }

  protected override hero(): HeroLook {
    const { tid, lv, sLv, rLv } = this.model.weapon(this.chosen ?? 0);
    const { name, resource } = WeaponConfig.base.get(tid) ?? {};
    return { name, picture: resource, mark: WeaponConfig.gradePicture(rLv), note: `${lv}级　${sLv}阶` };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    Object.assign(this.fullDlg, { titleImgStr: 'sb_fonts_title_png', bgImgStr: 'sb_img_bg_jpg' });
  }
}
