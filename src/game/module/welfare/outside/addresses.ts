import { toast } from '@/framework/toast';

const NO_ADDRESS = 3363;

/** Whether an address is that of a web page; the player is told if not. Hosts would also open apps, files and scripts. */
export function checkAddress(address: string | undefined): address is string {
  const isWebPage = /^https?:\/\/\S/i.test(address ?? '');
  if (!isWebPage) toast(NO_ADDRESS);
  return isWebPage;
}
