/*
 * Lists the skill slots of the chosen pet and opens the refining view or the tip of a tapped
 * skill.
 */
import { GrowthPage } from '@/common/growth/GrowthPage';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { PetConfig } from './PetConfig';
import type { PetModel } from './PetModel';
import type { SkillCell } from './PetSkillRefineItem';

const REFINE = 1657;

/** A pet's skills, and the way to refining them. */
export class PetSkillsView extends skinned(GrowthPage<PetModel>, 'PetSkillsViewSkin') {
  override refresh(): void {
    const { ts } = this.model.pet(this.chosen);
    // The number of cells comes from the configuration and not from ts, so slots without a skill
    // are listed as well.
    this.list.items = Array.from(
      { length: PetConfig.petSkillNum },
      (_, index): SkillCell => ({ tid: ts[index], isUnOpen: !ts[index] }),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.refineBtn.textId = REFINE;
    // The pet is looked up at the tap, because another one may have been chosen since the page was
    // made.
    this.tap(this.refineBtn, () =>
      App.ViewManager.open(ViewConst.PetSkillRefine, this.model.pet(this.chosen)),
    );
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<SkillCell>) => {
      if (item.tid) App.ViewManager.open(ViewConst.PetSkillTip, item.tid);
    });
  }
}
