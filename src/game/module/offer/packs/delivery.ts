import { services } from '@/framework/services';
import { toast } from '@/framework/toast';

/** What `bom` says of the last purchase: it went into the bag, or by mail. The server may leave out what hasn't changed. */
export const Delivered = { toBag: 1, byMail: 2 } as const;

/** Lets a purchase fly up, unless it came by mail, which the text then says. */
export function tellDelivery(bom: number, gains: unknown, mailed: number): void {
  if (bom === Delivered.byMail) toast(mailed);
  else if (gains) services.showItems(gains);
}
