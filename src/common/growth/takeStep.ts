import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { ItemConfig } from '../config/ItemConfig';
import { ItemUtils } from '../ItemUtils';
import type { Price, Step } from './step';
import { richOf } from './wording';

const SHORT_OF = 13310;

/** What a tap does when the player can't pay, before the store or the details of what is short open. */
export interface Shortage {
  /** The toast, which gets the name of the item; 13310 unless given, false for none. */
  toast?: number | false;
  /** Names the item in the colour of its quality. */
  coloured?: boolean;
  /** Asks the server all the same, and lets it refuse. */
  sends?: boolean;
  /** A shortage is told before what else stands in the way. */
  first?: boolean;
}

/** What is short is offered, and the server, which is asked all the same, tells why not in place of our toast. */
export const toldByServer: Shortage = { toast: false, sends: true };

/** Takes a step if it can be taken, else tells why not. A function answers a shortage in its own way. */
export function takeStep(
  shown: Step,
  take: () => void,
  shortage: Shortage | ((short: Price | undefined) => void) = {},
): void {
  const step = shown.recount();
  if (step.top) return;
  const isShortFirst = !step.affordable && typeof shortage === 'object' && shortage.first;
  if (step.blocked && !isShortFirst) {
    if (step.blocked !== true) services.toast(richOf(step.blocked));
  } else if (step.affordable) take();
  else if (typeof shortage === 'function') shortage(step.short);
  else {
    tell(step.short, shortage);
    if (shortage.sends && !step.blocked) take();
  }
}

function tell(short: Price | undefined, { toast: textId = SHORT_OF, coloured }: Shortage): void {
  const name = short && (coloured ? ItemConfig.getItemName(short.k, true) : ItemConfig.getItemName(short.k));
  if (textId) toast(textId, name ?? '');
  if (short) ItemUtils.showTips(short.k, short.v);
}
