import { canPay, says } from '@/common/shortage';
import type { TextInput } from '@/engine/ui/TextInput';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';

const PROMPT = 1203;
const LENGTH = 916;

/** Gives the field for a clan's name its limit and its prompt. */
export function prepareNameInput(input: TextInput): void {
  const [, max] = ClanConfig.getClanNameSize();
  input.maxChars = max;
  input.prompt = tr(PROMPT, max);
}

/** Hands on the name, trimmed, if the player can pay and it is long enough; else a toast says why not. */
export function withName(
  input: TextInput,
  cost: ItemPair | undefined,
  emptyId: number,
  use: (name: string) => void,
): void {
  const name = input.text.trim();
  const [min, max] = ClanConfig.getClanNameSize();
  if (!canPay(cost, says())) return;
  if (!name) toast(emptyId);
  else if (name.length < min) toast(LENGTH, min, max);
  else use(name);
}
