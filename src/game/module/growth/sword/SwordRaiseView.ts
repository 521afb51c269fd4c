/*
 * Hosts the pages on which one sword is raised, with a row of the active swords to pick from and a
 * button for the skill. The order of the row is taken once at the opening, while everything else
 * is read from the model at each call. The tabs get their red marks from the model's steps, and
 * the row glows by the sum of those same steps.
 */
import type { HeroLook } from '@/common/growth/HeroStage';
import { SlotIcon } from '@/common/growth/SlotIcon';
import { type PageRow, TabHost, type Thing } from '@/common/growth/TabHost';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { SwordAwakeView } from './SwordAwakeView';
import { SwordConfig } from './SwordConfig';
import { SwordCuilianView } from './SwordCuilianView';
import type { SwordModel, SwordVo } from './SwordModel';
import { SwordStarView } from './SwordStarView';
import { SwordSwordView } from './SwordSwordView';
import { SwordUpgradeView } from './SwordUpgradeView';
import { LEVEL, swordSlot } from './swordLooks';

const CANT_AWAKE = '此剑灵无法觉醒';

/** The pages on which the active sword spirits are raised. */
export class SwordRaiseView extends skinned(TabHost<SwordModel>, 'GrowthHostSkin') {
  readonly #skill = this.sideGp.addChild(Object.assign(new SlotIcon(), { onInk: true }));
  /** The swords as they stood at the opening, so that none moves away while it is raised. */
  #order: readonly number[] = [];

  override open(pageId?: number, chosen?: number, sort?: number): void {
    // Taken before the base class opens, so that `things` finds the order in place. It holds ids
    // and not records, since the model replaces a record at each merge. Dormant swords are in it
    // too.
    this.#order = this.model.getSwordList(sort).map(({ tid }) => tid);
    super.open(pageId, chosen);
    Object.assign(this.fullDlg, { titleImgStr: 'yj_fonts_title_png', bgImgStr: 'yj_img_bg_jpg' });
    // The chosen id is read at the tap, so the tip follows the sword that is selected then.
    this.tap(this.#skill, () =>
      App.ViewManager.open(ViewConst.SwordSkillView, this.chosen ?? 0, this.#skill),
    );
  }

  override refresh(): void {
    super.refresh();
    // The skill row depends on the sword's record, so the button is filled again on each refresh.
    const skill = SwordConfig.getSkillData(this.#sword);
    this.#skill.data = { icon: skill?.icon, name: skill?.skillname };
  }

  protected override pages(): PageRow[] {
    const { model } = this;
    // The awakening tab is blocked when there is no config row for the sword at its present
    // awakening level. `awakeStep` reads the same row, so a blocked tab has no cost and counts as
    // topped.
    const { tid, w } = this.#sword;
    return [
      { id: ViewConst.SwordSwordView, view: SwordSwordView, caption: '剑灵' },
      {
        id: ViewConst.SwordUpgradeView,
        view: SwordUpgradeView,
        caption: '升级',
        isRed: model.levelStep(tid).ready,
      },
      { id: ViewConst.SwordStarView, view: SwordStarView, caption: '升星', isRed: model.starStep(tid).ready },
      {
        id: ViewConst.SwordAwakeView,
        view: SwordAwakeView,
        caption: '觉醒',
        blocked: !SwordConfig.getRouseConfig(tid, w) && CANT_AWAKE,
        isRed: model.awakeStep(tid).ready,
      },
      {
        id: ViewConst.SwordCuilianView,
        view: SwordCuilianView,
        caption: '淬炼',
        isRed: model.canTemper(tid),
      },
    ];
  }

  protected override things(): Thing[] {
    // Ids are turned into the present records before the dormant ones drop out. With an order of
    // 3, 1, 2 and 2 dormant, the row shows 3, 1, even if 1 has since grown stronger than 3. Were 2
    // activated meanwhile, it would appear at the end, where its id waits.
    const swords = this.#order.map((tid) => this.model.sword(tid)).filter(({ isActive }) => isActive);
    return swords.map((sword) => ({
      id: sword.tid,
      ...swordSlot(sword.tid),
      mark: sword.isPlay ? 'yj_plate_war_png' : undefined,
      glows: this.model.isSwordAll(sword),
    }));
  }

  protected override hero(): HeroLook {
    // `power` isn't worked out here: the model stores it in the record when it merges an update.
    const { tid, lv, star, power } = this.#sword;
    const { name, image } = SwordConfig.base.get(tid) ?? {};
    return {
      name,
      picture: image,
      stars: [star, SwordConfig.maxStar],
      note: new Rich(`${trRich(LEVEL, lv)}　${trRich(1773, power)}`),
    };
  }

  get #sword(): SwordVo {
    // With nothing chosen this asks for id 0. The model answers an unknown id with a dormant
    // record, so callers need no check for a missing sword.
    return this.model.sword(this.chosen ?? 0);
  }
}
