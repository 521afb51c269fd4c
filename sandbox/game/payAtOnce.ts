import type { OrderResult } from '@/platform/records';

/** For tests: lets the channel of the client that was opened last take the money for every order at once. */
export async function payAtOnce(): Promise<void> {
  const { FunctionID } = await import('@/platform/FunctionID');
  const { platform } = await import('@/platform/platforms');
  platform.spliceArr(FunctionID.LOADING_GIF);
  platform.pay = async ({ r }) => (await fetch((r as OrderResult).callbackURL!)).ok;
}
