import { AvatarUtil } from '@/common/AvatarUtil';
import { type PlayCard, playCards } from '@/common/hubs/playCards';
import type { PlayRow } from './PlayCollConfig';

/** What its mode says of a row; nothing for one that the game doesn't know. */
export function cardOf({ id }: PlayRow): PlayCard | undefined {
  return playCards.get(Number(id));
}

export function isLocked(row: PlayRow): boolean {
  return !AvatarUtil.getIsLvEnough(cardOf(row)?.level ?? 0);
}

/** Whether something waits behind a card that lets the player in. */
export function isLit(row: PlayRow): boolean {
  const card = cardOf(row);
  return !isLocked(row) && AvatarUtil.getIsSodEnough(card?.day ?? 0) && Boolean(card?.isRed?.());
}
