import { addLvUpEffect, flourish } from '@/common/display/motions';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { RISEN_WORD } from './career';
import { SectJobType } from './SectConst';
import type { SectJobItem } from './SectJobItem';
import type { SectModel } from './SectModel';

const { PUPIL3, PUPIL2, PUPIL1, CONSECRATE, PROTECT } = SectJobType;

/** The jobs that promotion leads to, the lowest first. */
export class SectJobView extends skinned(BaseView<SectModel>, 'SectJobViewSkin') {
  override refresh(): void {
    setList(this.list, [PUPIL3, PUPIL2, PUPIL1, CONSECRATE, PROTECT]);
  }

  override updateByModel(model: BaseModel, messageId?: unknown): void {
    super.updateByModel(model);
    if (messageId !== ProtoType.SECTS_UPPOS_RES) return;
    addLvUpEffect(this.wordGp, RISEN_WORD);
    const rows = this.list.cells as SectJobItem[];
    const held = rows.find(({ data }) => data === this.model.pos);
    if (held) flourish(held.iconImg);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_job');
  }
}
