import { say } from '@/common/growth/wording';
import { CommArrow } from '@/common/list/CommArrow';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FaBaoConfig } from './FaBaoConfig';
import type { FaBaoModel } from './FaBaoModel';
import type { FaBaoSkillData } from './FaBaoSkillItem';
import type { FabaoVo } from './FabaoVo';

/** All skills of a treasure, below the one in force. */
export class FaBaoSkillView extends skinned(BaseView<FaBaoModel>, 'FaBaoSkillViewSkin') {
  #treasure: Pick<FabaoVo, 'tid' | 'lv'> | undefined;

  override open(treasure: Pick<FabaoVo, 'tid' | 'lv'>): void {
    super.open(treasure);
    this.#treasure = treasure;
  }

  override refresh(): void {
    const { tid = 0, lv = 0 } = this.#treasure ?? {};
    const family = FaBaoConfig.getBase(tid)?.symbolid;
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
    new CommArrow(this.scroller, this.list, -20);
  }
}
