import { App } from '@/framework/App';
import type { Scope } from '@/framework/view/Scope';

type Glow = Parameters<typeof App.MCUtils.setBtnEffect>;
type Look = Glow extends [unknown, unknown, unknown, ...infer Rest] ? Rest : never;

/** Lets a part glow or not. The glow ends with what its screen or cell shows now. */
export function showGlow(
  owner: { readonly scope: Scope },
  part: Glow[0],
  effect: Glow[1],
  isOn: boolean,
  ...look: Look
): void {
  App.MCUtils.setBtnEffect(part, effect, isOn, ...look);
  if (isOn && part) owner.scope.ownEffect(part, () => App.MCUtils.removeBtnEffect(part, effect));
}
