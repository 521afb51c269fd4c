import type { BaseButton } from '@/common/button/BaseButton';
import { confirm } from '@/common/confirm';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import type { Rich } from '@/engine/text/Rich';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import type { StoveRow } from '../ProductConfig';
import { AlchemyVoOpt } from '../ProductConst';
import type { Craft } from './Craft';

const SURE = 9034;
const UNSURE = 9036;
const ASK_TO_STOP = 9028;
const STOPPED = 9043;
const BAG_FULL = 3141;

/** The line that tells a percentage of success. */
export function rateLine(rate: number): Rich {
  return trRich(rate >= 100 ? SURE : UNSURE, rate);
}

export function startRun({ kind, itemID, amount }: Craft, stove: StoveRow): void {
  applyFunc(kind.requests.run, itemID, amount, stove.id);
}

/** Says what the button of a stove does now. */
export function showStoveButton(button: BaseButton, { st, hasRun }: Craft, textId: number): void {
  button.textId = textId;
  button.look = hasRun && st !== AlchemyVoOpt.GET ? 'jade' : 'gold';
}

/** The one button of a stove: it empties it after a run, stops one that goes on, or else starts one. */
export function pressStove(craft: Craft, start: () => void): void {
  if (craft.hasEnded) finishRun(craft);
  else if (craft.hasRun) void stopRun(craft);
  else start();
}

/** Ends a run that goes on, once the player has confirmed. */
async function stopRun(craft: Craft): Promise<void> {
  // A run that has ended while the question stood has its product, which stopping would throw away.
  if (!(await confirm({ contStr: trRich(ASK_TO_STOP) })) || craft.st !== AlchemyVoOpt.REFINING) return;
  const answer = await applyFunc(craft.kind.requests.option, AlchemyVoOpt.STOP);
  if (answer?.ok && !answer.repeated) toast(STOPPED);
}

/** Empties the stove after a run, and takes the product if there is one. That waits until the server has agreed. */
function finishRun({ kind, st, ob }: Craft): void {
  if (st === AlchemyVoOpt.OK) applyFunc(kind.requests.option, AlchemyVoOpt.STOP);
  else if (!ob || GameUtils.isCleanBag()) return;
  else if (ItemUtils.getIsHasSpace([ob])) applyFunc(kind.requests.option, AlchemyVoOpt.GET);
  else toast(BAG_FULL);
}
