/*
 * Looks up what the table says about a packet, and orders packets for the hall.
 */
import { tr } from '@/framework/tr';
import type { RedPacket } from '../WishEvent';
import { type RedPacketRow, WishSpringConfig } from '../WishSpringConfig';
import { WishSpringRedType } from '../WishSpringConst';

const OF_PLAYER = 13777;
const OF_EVENT = 13707;

export function rowOf({ i }: RedPacket): RedPacketRow | undefined {
  return WishSpringConfig.redpacket.get(i);
}

export function isOfPlayer(packet: RedPacket): boolean {
  // Without a row this compares NaN and is false, so such a packet is titled as the event's, with
  // an empty time.
  return Number(rowOf(packet)?.type) === WishSpringRedType.player;
}

export function titleOf(packet: RedPacket): string {
  return isOfPlayer(packet) ? tr(OF_PLAYER, packet.n ?? '') : tr(OF_EVENT, rowOf(packet)?.time ?? '');
}

/** First those with shares left, among them first those not grabbed from, and then the higher rows. */
export function packetsInOrder(packets: readonly RedPacket[]): RedPacket[] {
  // Gives 0 for a packet to grab, 1 for one grabbed with shares left, 2 for an empty one and 3 for
  // an empty one grabbed from.
  const lateness = ({ x, y }: RedPacket) => (x ? 0 : 2) + (y ? 1 : 0);
  return [...packets].sort(
    (one, other) => lateness(one) - lateness(other) || Number(other.i) - Number(one.i),
  );
}
