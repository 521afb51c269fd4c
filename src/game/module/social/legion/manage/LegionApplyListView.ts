/*
 * Keeps the applicants last received and builds a row for each, whose callbacks send the answer. A
 * row leaves only when the reply to that answer names its applicant, so a request that fails
 * leaves it in place.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import { LegionAnswer } from '../LegionConst';
import type { Applicant } from '../members';
import type { ApplicationData } from './LegionApplyListRender';

const FULL = 988;

/** Those who ask to be admitted. */
export class LegionApplyListView extends skinned(GuildScreen, 'LegionApplyListViewSkin') {
  protected override readonly listRequest = ProtoType.LEGION_APPLYLIST_REQ;
  #applicants: readonly Applicant[] = [];

  override updateByModel(_model: BaseModel, messageId?: number, news?: Applicant[] | number): void {
    if (messageId === ProtoType.LEGION_APPLYLIST_RES && Array.isArray(news)) this.#show(news);
    // Here `news` is the `aid` of the applicant who was dealt with; one that isn't in the list
    // changes nothing.
    if (messageId === ProtoType.LEGION_DEALAPPLY_RES)
      this.#show(this.#applicants.filter(({ aid }) => aid !== news));
  }

  #show(applicants: readonly Applicant[]): void {
    this.#applicants = applicants;
    const row = (vo: Applicant): ApplicationData => ({
      vo,
      agreeCB: () => this.#admit(vo),
      refuseCB: () => this.applyFunc(ProtoType.LEGION_DEALAPPLY_REQ, vo.aid, LegionAnswer.no),
    });
    setList(this.list, applicants.map(row));
  }

  /**
   * A full guild is told so without a request, while refusing stays possible. With a maximum of
   * 20, `ms` of 20 already stops the admission.
   */
  #admit({ aid }: Applicant): void {
    const guild = this.model.legionVo;
    if (guild && guild.ms >= LegionConfig.getMemberMax(guild.lv)) toast(FULL);
    else void this.applyFunc(ProtoType.LEGION_DEALAPPLY_REQ, aid, LegionAnswer.yes);
  }
}
