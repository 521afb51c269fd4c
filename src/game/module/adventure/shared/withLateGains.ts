import type { ItemPair } from '@/framework/helpers/rewards';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';

/**
 * The `merge` of a request whose gains are shown by a screen or after a fight. A reply that comes too late has no
 * arguments, and nobody waits for it: then what it has brought flies up at once.
 */
export function withLateGains<Body extends object>(
  model: () => BaseModel,
  gainsOf: (body: Body) => readonly ItemPair[] | undefined,
) {
  return (body: Body, args: readonly unknown[]): void => {
    model().updateData(body);
    const gains = args.length ? undefined : gainsOf(body);
    if (gains?.length) services.showItems(gains);
  };
}
