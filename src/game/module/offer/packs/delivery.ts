import { services } from '@/framework/services';
import { toast } from '@/framework/toast';

/** What `bom` says of a purchase: it went into the bag, or by mail. */
export const Delivered = { toBag: 1, byMail: 2 } as const;

/** Lets a purchase fly up, unless it came by mail, which the text then says. */
export function tellDelivery(bom: unknown, gains: unknown, mailed: number): void {
  if (bom === Delivered.byMail) toast(mailed);
  else if (gains) services.showItems(gains);
}
