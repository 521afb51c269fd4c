import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import type { RedPacket } from '../WishEvent';
import { PacketPage } from './PacketPage';
import { rowOf } from './packets';

const TEXTS = { share: 13719, none: 13720, count: 13721 };

/** Who took which share of a packet. After a grab the player's own flies up when it closes. */
export class WishSpringRedRecordView extends skinned(PacketPage, 'WishSpringRedRecordViewSkin') {
  #packet!: RedPacket;
  #share: ItemPair | undefined;

  /** `gains` are what the grab has brought, for who closes it before the records have come. */
  override open(packet: RedPacket, showsShare = false, gains?: unknown): void {
    this.#packet = packet;
    super.open();
    this.#share = undefined;
    this.openPacket(packet, this.nameLb);
    this.tap(this.closeRect, () => this.closeSelf());
    this.own(() => {
      if (showsShare) services.showItems(this.#share ? [this.#share] : gains);
    });
  }

  override refresh(): void {
    const { rdts } = this.event.state;
    if (!rdts) return;
    const grabs = rdts.rvs ?? [];
    const share = grabs.find(({ a }) => AvatarUtil.isMe(a))?.r;
    this.#share = share;
    this.showSender(this.#packet, rdts, this.headPanel);
    this.shareLb.textFlow = share
      ? trRich(TEXTS.share, share.v, ItemConfig.getItemName(share.k))
      : trRich(TEXTS.none);
    this.countLb.textFlow = trRich(TEXTS.count, grabs.length, rowOf(this.#packet)?.num ?? 0);
    this.mainList.items = grabs;
  }
}
