/*
 * Shows an unopened packet with its title and sender. The sender appears once the requested
 * details have arrived, and the open button passes the packet on to the record screen and closes
 * this one.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { RedPacket } from '../WishEvent';
import { PacketPage } from './PacketPage';

/** A packet that waits to be opened. */
export class WishSpringRedGetView extends skinned(PacketPage, 'WishSpringRedGetViewSkin') {
  #packet!: RedPacket;

  override open(packet: RedPacket): void {
    // refresh needs the packet to show its sender, so it is stored before anything else happens.
    this.#packet = packet;
    super.open();
    this.openPacket(packet, this.nameLb);
    this.tap(this.closeRect, () => this.closeSelf());
    this.tap(this.openBtn, () => {
      App.ViewManager.open(ViewConst.WishSpringRedRecordView, packet, true);
      this.closeSelf();
    });
  }

  override refresh(): void {
    const { rdts } = this.event.state;
    // openPacket has emptied `rdts`, so nothing is drawn until the reply has filled it.
    if (rdts) this.showSender(this.#packet, rdts, this.headPanel);
  }
}
