/*
 * Lists all members for management, from a sorted copy in `#members`. `updateByModel` fills and
 * edits that copy as messages come, and `refresh` turns it into rows with their callbacks. A
 * removal is confirmed here, but the member leaves the list only when the answer arrives. News of
 * changed jobs make the view ask for the whole list again.
 */
import { confirm } from '@/common/confirm';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import type { LegionBody } from '../LegionModel';
import type { Member } from '../members';
import { membersInOrder } from '../members';
import type { MemberData } from './LegionMemberRender';

const COUNT = 978;
const REMOVE = 964;

/** All members, with what the player's job lets him do to each. */
export class LegionMemberView extends skinned(GuildScreen, 'LegionMemberViewSkin') {
  protected override readonly listRequest = ProtoType.LEGION_MEMBERLIST_REQ;
  #members: readonly Member[] = [];

  override refresh(): void {
    const { mj, legionVo: guild } = this.model;
    // Without a guild there is no level to take the member limit from, so what is on screen stays.
    if (!guild) return;
    const row = (vo: Member): MemberData => ({
      vo,
      guild,
      myJob: mj,
      tickoutCB: () => this.#remove(vo),
      // `#members` is read at the tap, not when the row is built, so the appointment view counts
      // jobs in the latest list.
      appointCB: () => App.ViewManager.open(ViewConst.LegionAppoint, vo, this.#members),
    });
    setList(this.list, this.#members.map(row));
    this.countLb.textFlow = trRich(COUNT, this.#members.length, LegionConfig.getMemberMax(guild.lv));
    // Nobody is counted until the list has come.
    this.countLb.visible = this.#members.length > 0;
  }

  override updateByModel(_model: BaseModel, messageId?: number, news?: Member[] | LegionBody | number): void {
    if (messageId === ProtoType.LEGION_MEMBERLIST_RES && Array.isArray(news))
      this.#members = membersInOrder(news);
    // Here `news` is the id of the removed member, and everyone with another id stays.
    if (messageId === ProtoType.LEGION_KICK_RES)
      this.#members = this.#members.filter(({ aid }) => aid !== news);
    const isPush = messageId === ProtoType.LEGION_PUSH || messageId === ProtoType.LEGION_ALL_PUSH;
    const tellsOfJobs = isPush && typeof news === 'object' && 'cjs' in news && news.cjs;
    // A new job also changes the order, and the fresh list passes through `membersInOrder` when it
    // comes.
    if (messageId === ProtoType.LEGION_CHANGE_JOB_RES || tellsOfJobs) this.askForList();
    this.refreshSoon();
  }

  async #remove({ aid, avo }: Member): Promise<void> {
    if (await confirm({ contStr: trRich(REMOVE, avo.n) }))
      void this.applyFunc(ProtoType.LEGION_KICK_REQ, aid, avo.n);
  }
}
