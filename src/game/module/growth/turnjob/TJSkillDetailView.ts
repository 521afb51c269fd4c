/*
 * Gives each of three rows its skill kind and the level that its group has woken.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { TurnjobConfig } from './TurnjobConfig';
import type { TurnjobModel } from './TurnjobModel';

/** The three path skills, each with its next level. */
export class TJSkillDetailView extends skinned(BaseView<TurnjobModel>, 'TJSkillDetailSkin') {
  override refresh(): void {
    [this.item0, this.item1, this.item2].forEach((row, group) => {
      // Groups count from 0 and kinds from 1. The weakest position decides: levels 3, 5 and 4
      // count as 3.
      row.data = { type: group + 1, conf: TurnjobConfig.getSkillConf(group + 1, this.model.getMinLv(group)) };
    });
  }
}
