import { AvatarUtil } from '@/common/AvatarUtil';
import type { Tree } from './WjbzBracket';
import { BothType, FrontSeatState } from './WjbzConst';

/** How the player stands in a bracket, and what he may do while matches are fought; nothing where neither matters. */
export function standingIn(tree: Tree, offerOf: (node: number) => number): string {
  const nameAt = (node: number) => tree[node]?.afterVo?.avo?.n;
  const own = tree.findIndex((seat, node) => node > 0 && AvatarUtil.isMe(seat.afterVo?.avo?.aid));
  const isFighting = tree.some((_, node) => node > 0 && offerOf(node) === BothType.Fighting);
  const hint = isFighting ? '分出胜负后可看回放' : '';
  if (own < 0) return hint && `交战中，${hint}`;
  if (tree[own]?.fightResult === FrontSeatState.Fail) return `你不敌${nameAt(own ^ 1)}，止步于此`;
  const foe = own > 1 ? nameAt(own ^ 1) : undefined;
  if (isFighting && foe) return `你正与${foe}交战\n${hint}`;
  const loser = [2 * own, 2 * own + 1].find((node) => tree[node]?.fightResult === FrontSeatState.Fail);
  // Beside a seat that nobody took he has gone on without a fight.
  const beaten = loser && nameAt(loser);
  return [beaten && `你已胜过${beaten}`, foe && `下一场对阵${foe}`].filter(Boolean).join('\n');
}
