import type { Contestant } from '@/game/module/contest/shared/Contestant';
import type { Match } from './ImmmatchConst';

/** Whether the left player has won; nothing before the fight. */
export function hasLeftWon({ isWin }: Match): boolean | undefined {
  return isWin === undefined || isWin === null ? undefined : Boolean(isWin);
}

export function winnerOf(match: Match): Contestant | undefined {
  const isLeft = hasLeftWon(match);
  if (isLeft === undefined) return undefined;
  return isLeft ? match.lvo : match.rvo;
}
