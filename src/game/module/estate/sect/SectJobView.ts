/*
 * Hands a fixed list of job numbers to the list on every refresh; the cells work out the rest.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { SectJobType } from './SectConst';
import type { SectModel } from './SectModel';

const { PUPIL3, PUPIL2, PUPIL1, CONSECRATE, PROTECT } = SectJobType;

/** The jobs that promotion leads to, the lowest first. */
export class SectJobView extends skinned(BaseView<SectModel>, 'SectJobViewSkin') {
  override refresh(): void {
    // LEADER is left out: it is no rung here, and SectSkillView stops at PROTECT as well.
    setList(this.list, [PUPIL3, PUPIL2, PUPIL1, CONSECRATE, PROTECT]);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_job');
  }
}
