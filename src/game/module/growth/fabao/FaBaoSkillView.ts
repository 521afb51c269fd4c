/*
 * Shows the skill in force of one treasure, and lists the skills that share its `symbolid`. `open`
 * keeps the tid, not the object, and `refresh` looks the treasure up by it, so a new level shows
 * while the view is open.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FaBaoConfig } from './FaBaoConfig';
import type { FaBaoModel } from './FaBaoModel';
import type { FaBaoSkillData } from './FaBaoSkillItem';
import type { FabaoVo } from './FabaoVo';

/** All skills of a treasure, below the one in force. */
export class FaBaoSkillView extends skinned(BaseView<FaBaoModel>, 'FaBaoSkillViewSkin') {
  #tid = 0;

  override open(treasure: Pick<FabaoVo, 'tid'>): void {
    super.open(treasure);
    this.#tid = treasure.tid;
  }

  override refresh(): void {
    const { tid, lv } = this.model.getFaBaoVo(this.#tid);
    const family = FaBaoConfig.getBase(tid)?.symbolid;
    // Level 0 has no skill of its own, so the icon is taken from level 1 while the line shows text
    // 746.
    const skill = FaBaoConfig.getSkillBySymbol(family, Math.max(1, lv));
    this.iconImg.source = skill?.icon ?? '';
    say(this.skillLb, lv ? trRich(740, skill?.name) : 746);
    say(this.lvLb, lv ? trRich(741, lv) : undefined);
    this.list.items = FaBaoConfig.getSkillListBySymbol(family).map(
      (skillConf): FaBaoSkillData => ({ skillConf, isActivate: lv >= skillConf.needupgrade }),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_fbskill');
  }
}
