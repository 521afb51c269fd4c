import { ActivityPage } from '@/common/activity/ActivityPage';
import type { Label } from '@/engine/ui/Label';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { PacketDetail, RedPacket, WishEvent } from '../WishEvent';
import { isOfPlayer, titleOf } from './packets';
import type { WishSpringRedHeadPanel } from './WishSpringRedHeadPanel';

/** Base of the screens of one packet. They ask for its details, and forget those when they close. */
export class PacketPage extends ActivityPage<WishEvent> {
  /** Shows the title and asks for the rest. What an earlier packet has left behind doesn't count. */
  protected openPacket(packet: RedPacket, nameLb: Label): void {
    const { state } = this.event;
    state.rdts = undefined;
    nameLb.text = titleOf(packet);
    this.eachConnection(() => void this.applyFunc(ProtoType.CHUNJIE_REDPACKETDETAIL_REQ, packet.uid));
    this.own(() => {
      state.rdts = undefined;
    });
  }

  protected showSender(
    packet: RedPacket,
    { g, ic, cw, hi }: PacketDetail,
    head: WishSpringRedHeadPanel,
  ): void {
    head.initData(isOfPlayer(packet) ? g : undefined, ic, cw, hi);
  }
}
