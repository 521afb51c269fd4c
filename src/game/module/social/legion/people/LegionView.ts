/*
 * Splits the guild into managers and ordinary members, and shows each group with its online count.
 * All of it is drawn in `updateByModel` when the member list arrives; other messages are passed
 * over, and no list is kept in between.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import { LegionJob, LIMITED_JOBS } from '../LegionConst';
import type { Member } from '../members';
import { countJob, membersInOrder } from '../members';

const MANAGERS = 14216;
const MEMBERS = 14217;

/** Who is who: the managers with their vacant places, and the ordinary members. */
export class LegionView extends skinned(GuildScreen, 'LegionViewSkin') {
  protected override readonly listRequest = ProtoType.LEGION_MEMBERLIST_REQ;

  override updateByModel(_model: BaseModel, messageId?: number, all: readonly Member[] = []): void {
    if (messageId !== ProtoType.LEGION_MEMBERLIST_RES) return;
    const managers = membersInOrder(all.filter(({ j }) => j !== LegionJob.Normal));
    const ordinary = membersInOrder(all.filter(({ j }) => j === LegionJob.Normal));
    // A `cd` of 0 means online: members with 0, 0 and 500 give the text 2 and 3.
    const count = (textId: number, members: Member[]) =>
      trRich(textId, members.filter(({ cd }) => !cd).length, members.length);
    this.managersLb.textFlow = count(MANAGERS, managers);
    this.membersLb.textFlow = count(MEMBERS, ordinary);

    const level = this.model.legionVo?.lv ?? 0;
    // Adds the places still open: a quota of 4 with 1 holder gives 3. If holders outnumber the
    // quota, `Array.from` treats the negative length as 0 and adds none.
    const vacant = LIMITED_JOBS.flatMap((j) =>
      Array.from({ length: LegionConfig.getMemberMax(level, j) - countJob(managers, j) }, () => ({ j })),
    );
    setList(this.managerList, [...managers.map((vo) => ({ vo, j: vo.j })), ...vacant]);
    setList(this.memberList, ordinary);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_legioncy');
  }
}
