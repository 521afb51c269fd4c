import { PodiumItem } from '@/game/module/contest/shared/PodiumItem';

/** One of the three best players. */
export class WarfareRankFinalItem extends PodiumItem {
  protected readonly pointsTextId = 11076;
}
