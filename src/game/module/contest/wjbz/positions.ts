import { BothType, WjbzStage } from './WjbzConst';

// The bracket is numbered like a heap: 1 is the champion, and 2p and 2p + 1 play for p.

/** The place of the first group's winner. */
const FIRST_GROUP = 4;

/** How many rounds lie between a place and the champion's. */
export function depthOf(position: number): number {
  return Math.floor(Math.log2(position));
}

/** The group, from 1 to 4, of a place from 4 to 63. */
export function groupOf(position: number): number {
  return (position >> (depthOf(position) - 2)) - FIRST_GROUP + 1;
}

/** The place of a node of a group, where that is numbered like a bracket of its own. */
export function positionInGroup(group: number, node: number): number {
  return (FIRST_GROUP + group - 2) * 2 ** depthOf(node) + node;
}

/** The stage in which the match for a place is played. */
export function stageOfMatch(position: number): number {
  return depthOf(position) + 1;
}

/** What the match for a place offers in a stage, as one of `BothType`; after the tournament all are replays. */
export function matchState(position: number, stage: number, isCheering: boolean): number {
  const playedIn = stageOfMatch(position);
  if (stage !== playedIn) return stage < playedIn ? BothType.Replay : BothType.Hide;
  return isCheering ? BothType.ZuWei : BothType.Fighting;
}

export function isGroupStage(stage: number): boolean {
  return stage >= WjbzStage.groupFinal && stage <= WjbzStage.firstRound;
}
