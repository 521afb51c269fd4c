/*
 * Builds the two lists of the hall from the event state: packets that are out, and kinds that the
 * player holds. Both are turned into the same cell data, where the presence of `vo` tells them
 * apart. Everything is rebuilt on each refresh, so the cells learn that the event has ended only
 * by the next one.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import type { WishEvent } from '../WishEvent';
import { WishSpringConfig } from '../WishSpringConfig';
import { packetsInOrder, rowOf } from './packets';
import type { RedItemData } from './WishSpringRedItem';

const GRAB_TIP = 13705;
const SEND_TIP = 13724;

/** The hall of the red packets: those that are out, and below them those that the player can send. */
export class WishSpringRedView extends skinned(ActivityPage<WishEvent>, 'WishSpringRedViewSkin') {
  override open(): void {
    super.open();
    this.allTipLb.textFlow = trRich(GRAB_TIP);
    this.heldTipLb.textFlow = trRich(SEND_TIP);
  }

  override refresh(): void {
    const { rp, redMap } = this.event.state;
    const isOpen = !this.event.isEnd();
    // Kinds without a row in the table or with a count of zero are left out, so a held cell always
    // has a `cfg` to send by.
    const held = Object.entries(rp)
      .map(([id, num]): RedItemData => ({ cfg: WishSpringConfig.redpacket.get(id), num, isOpen }))
      .filter(({ cfg, num }) => cfg && (num ?? 0) > 0);
    const out = packetsInOrder(Object.values(redMap)).map(
      (vo): RedItemData => ({ cfg: rowOf(vo), vo, isOpen }),
    );
    this.heldList.items = held;
    this.heldGp.visible = held.length > 0;
    // The upper list gives up room at the bottom only while the held group is shown.
    this.allGp.bottom = held.length ? 390 : 10;
    this.allList.items = out;
  }
}
