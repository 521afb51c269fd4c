/*
 * Makes and describes the red packets of a festival's hall. packet fills a packet by asking grabOf
 * for one share after another; redMapOf and detailOf turn kept packets into what the client's
 * types ask for.
 */
import type { Player } from '@sandbox/module';
import { person } from '@sandbox/people';
import type { Look } from '@/common/figure/look';
import { toPair } from '@/framework/helpers/rewards';
import type { Grab, PacketDetail, RedPacket } from '@/game/module/festival/wishspring/WishEvent';
import { redpacket } from './tables';

/** A packet as the server keeps it. */
export interface KeptPacket {
  /**
   * Id in the redpacket table, from 1.
   */
  row: number;
  sender?: Look;
  grabs: Grab[];
}

export function grabOf(
  { row, grabs }: KeptPacket,
  aid: number,
  { n = '', ge = 1, ics = [], cw = 0, hi = 0 }: Look,
): Grab {
  const { money, num } = redpacket[row - 1]!;
  const { k, v } = toPair(money);
  // The factor varies between 0.4 and 1.525 with the number of shares already taken. Row 1 has 88
  // / 8 = 11 a share: the first grab gets ceil(11 × 0.4) = 5, the fourth ceil(11 × 0.525) = 6.
  const share = Math.ceil((v / num) * (0.4 + ((grabs.length * 7) % 10) / 8));
  return {
    a: aid,
    n,
    g: ge,
    i: ics,
    cw,
    hi,
    t: Date.now() - 9000 * (num - grabs.length),
    r: { k, v: share },
  };
}

/** A packet of which others have taken so many shares. */
export function packet(row: number, taken: number, sender?: Look): KeptPacket {
  const kept: KeptPacket = { row, grabs: [], ...(sender && { sender }) };
  // Grows one at a time, since grabOf reads the number of grabs for both share and time.
  for (let place = 0; place < taken; place++)
    kept.grabs.push(grabOf(kept, person(20 + place).aid, person(20 + place)));
  return kept;
}

/** The hall as a player is told of it; a packet's uid is its place, from 1. */
export function redMapOf(packets: readonly KeptPacket[], aid?: Player['aid']): Record<number, RedPacket> {
  return Object.fromEntries(
    packets.map(({ row, sender, grabs }, place) => {
      const x = redpacket[row - 1]!.num - grabs.length;
      return [
        place + 1,
        { uid: place + 1, i: row, n: sender?.n ?? '', x, y: grabs.some(({ a }) => a === aid) },
      ];
    }),
  );
}

export function detailOf({ sender, grabs }: KeptPacket): PacketDetail {
  return {
    ...(sender && { g: sender.ge ?? 1, ic: sender.ics ?? [], cw: sender.cw ?? 0, hi: sender.hi ?? 0 }),
    rvs: grabs,
  };
}
