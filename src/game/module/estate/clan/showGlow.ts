import { App } from '@/framework/App';

type Glow = Parameters<typeof App.MCUtils.setBtnEffect>;
type Look = Glow extends [unknown, unknown, unknown, ...infer Rest] ? Rest : never;

/** Lets a part glow or not. The glow ends with what its screen or cell shows now. */
export function showGlow(
  owner: { own(undo: () => void): unknown },
  part: Glow[0],
  effect: Glow[1],
  isOn: boolean,
  ...look: Look
): void {
  App.MCUtils.setBtnEffect(part, effect, isOn, ...look);
  if (isOn) owner.own(() => App.MCUtils.removeBtnEffect(part, effect));
}
