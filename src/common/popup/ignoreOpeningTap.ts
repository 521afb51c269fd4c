import type { BaseButton } from '../button/BaseButton';

/** Keeps a quick second tap on what opened a popup from answering it: opening counts as a tap on these buttons. */
export function ignoreOpeningTap(...buttons: BaseButton[]): void {
  for (const button of buttons) button.ignoreTaps();
}
