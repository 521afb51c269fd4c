import { App } from '@/framework/App';

type Glow = Parameters<typeof App.MCUtils.setBtnEffect>;

/** Lets a part glow or not. The glow ends with what its screen or cell shows now. */
export function showGlow(
  owner: { own(undo: () => void): unknown },
  part: Glow[0],
  effect: Glow[1],
  isOn: boolean,
): void {
  App.MCUtils.setBtnEffect(part, effect, isOn);
  if (isOn) owner.own(() => App.MCUtils.removeBtnEffect(part, effect));
}
