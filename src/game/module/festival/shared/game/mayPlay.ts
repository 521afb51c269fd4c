import { toast } from '@/framework/toast';

/** The usual checks of a start button: the event runs and a play is left. A toast says why not. */
export function mayPlay(
  event: { isEnd(tells: boolean): boolean },
  playsLeft: number,
  noneLeftText: number,
): boolean {
  if (event.isEnd(true)) return false;
  if (playsLeft <= 0) toast(noneLeftText);
  return playsLeft > 0;
}
