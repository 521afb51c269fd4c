import { PodiumItem } from '@/game/module/contest/shared/PodiumItem';

/** One of the three best players of the battle. */
export class XianmoFirstThreeItem extends PodiumItem {
  protected readonly pointsTextId = 12852;
}
