import { randomUUID } from 'node:crypto';

/** A purchase, once the account server has taken it. */
export interface SandboxOrder {
  id: string;
  /** Who buys: the account, the game server and the product. */
  uid: string;
  server: number;
  productId: string;
  isPaid: boolean;
}

/** The orders of the account server. The channel that takes the money tells it so at an order's address. */
export class Orders {
  readonly #orders = new Map<string, SandboxOrder>();
  /** Brings the goods of a paid order to the player. */
  deliver: (order: SandboxOrder) => void = () => {};

  create({ uid = '', serid = '', productId = '' }: Record<string, string>): SandboxOrder | undefined {
    if (!uid || !serid || !productId) return undefined;
    const order = { id: randomUUID(), uid, server: Number(serid), productId, isPaid: false };
    this.#orders.set(order.id, order);
    return order;
  }

  /** Takes notice of a payment; channels may tell of one more than once. False for an order that isn't there. */
  pay(id: string): boolean {
    const order = this.#orders.get(id);
    if (!order) return false;
    if (!order.isPaid) {
      order.isPaid = true;
      this.deliver(order);
    }
    return true;
  }
}
