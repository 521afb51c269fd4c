import type { Value } from '@/engine/text/Rich';
import { services } from './services';
import { trRich } from './tr';

/** Tells the player a configured text, which rises and fades. */
export function toast(textId: number, ...values: Value[]): void {
  services.toast(trRich(textId, ...values));
}
