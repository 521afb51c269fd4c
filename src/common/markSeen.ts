import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { byItself } from '@/framework/module/byItself';
import { services } from '@/framework/services';

/** The options that are being switched on. */
const asked = new Set<string>();

/**
 * Switches on the option that says that this player has seen something. The request is a toggle, so a second one while
 * the first waits would take the mark away again. False when it was seen before, or nobody knows yet.
 */
export function markSeen(option: string): boolean {
  if (services.hasSetting(option) !== false || asked.has(option)) return false;
  asked.add(option);
  const answer = byItself(() => applyFunc(ProtoType.SETTING_SELECT_REQ, option));
  void Promise.resolve(answer).then(() => asked.delete(option));
  return true;
}
