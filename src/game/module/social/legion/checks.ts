import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import type { ConfirmRecord } from '@/common/popup/confirm/CommonTipView';
import { canPay, says } from '@/common/shortage';
import type { TextInput } from '@/engine/ui/TextInput';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { LegionConfig } from './LegionConfig';

const EMPTY = 910;
const NAME_LENGTH = 916;
const AT_MOST = 915;
const COUNT = 10003;

/** Lets a field take so many characters, and say so while it is empty. */
export function limitField(field: TextInput, most: number): void {
  field.maxChars = most;
  field.prompt = tr(AT_MOST, most);
}

/** What is written in a field; nothing, and a toast, when it is empty. */
export function readText(field: TextInput): string | undefined {
  const text = field.text.trim();
  if (!text) toast(EMPTY);
  return text || undefined;
}

/** The name for a guild that is written in a field; nothing, and a toast, when it won't do. */
export function readName(field: TextInput): string | undefined {
  const name = readText(field);
  const [least, most] = LegionConfig.getLegionNameSize();
  if (name === undefined || name.length >= least) return name;
  toast(NAME_LENGTH, least, most);
  return undefined;
}

/** Asks a question with a price below it: whether the player agrees and can pay. */
export async function agreesToPay(question: ConfirmRecord, price: ItemPair): Promise<boolean> {
  const line = { icon: ItemConfig.getItemIcon(price.k), text: trRich(COUNT, price.v) };
  return (await confirm({ ...question, line })) && canPay(price, says());
}
