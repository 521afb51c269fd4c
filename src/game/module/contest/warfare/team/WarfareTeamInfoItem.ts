/*
 * Draws one slot of the own team and handles its two buttons. A slot with a fighter shows his
 * details, an empty one the button that sends the share request. The close button means two
 * things: for the captain on somebody else's slot it kicks, otherwise it leaves the team.
 */
import { confirm } from '@/common/confirm';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { warfareModel } from '../warfareAccess';
import { badgeOf, type TeamSlot } from './teamSlots';

const POWER = 1670;
const LEAVE_TEAM = 11088;

/** A place of the own team. An empty one invites others through the chat. */
export class WarfareTeamInfoItem extends skinned(BaseCell<TeamSlot>, 'WarfareTeamInfoItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.addImg, () => applyFunc(ProtoType.WARFARE_SHARE_REQ));
    this.tap(this.closeBtn, () => void this.#remove());
  }

  protected override dataChanged(): void {
    const { fvo, barVal = 0 } = this.data;
    this.currentState = fvo ? 'vo' : 'add';
    if (!fvo) return;
    const model = warfareModel();
    this.avatarIcon.update({ fvo });
    this.iconImg.source = badgeOf(this.data);
    this.nameLb.text = fvo.n ?? '';
    this.powerLb.textFlow = trRich(POWER, fvo.sc ?? 0);
    this.hpBar.value = barVal;
    this.barLb.text = `${barVal}%`;
    // The captain can close every taken slot, the others just their own.
    this.closeBtn.visible = model.isCaptain() || fvo.aid === model.getAid();
  }

  async #remove(): Promise<void> {
    const model = warfareModel();
    const aid = this.data.fvo?.aid;
    // A kick goes out at once, while leaving waits for a yes. The captain on his own slot also
    // takes the second way.
    if (model.isCaptain() && aid !== model.getAid()) applyFunc(ProtoType.WARFARE_KICK_REQ, aid);
    else if (await confirm({ contStr: trRich(LEAVE_TEAM) })) applyFunc(ProtoType.WARFARE_QUIT_REQ);
  }
}
