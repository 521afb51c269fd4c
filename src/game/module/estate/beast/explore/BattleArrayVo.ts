import type { ItemPair } from '@/framework/helpers/rewards';
import { workshop } from '../beastModels';
import { type LineUp, membersOf } from '../lineUp';
import { Outing, type PointPlace } from './Outing';

/** A team as the server tells of it. */
export interface TeamRecord extends Partial<PointPlace> {
  t: number;
  sm?: LineUp;
  cd?: number;
  reward?: readonly ItemPair[];
}

export const TEAM_IDS: readonly number[] = [1, 2, 3];

/** One of the player's exploration teams. */
export class BattleArrayVo extends Outing {
  sm: LineUp = {};

  isCanExplore(): boolean {
    return this.isFeel() && membersOf(this.sm).length > 0;
  }

  /** That of its first beast. */
  getIcon(): string {
    return membersOf(this.sm).flatMap((uid) => workshop().getBeastVo(uid)?.icon ?? [])[0] ?? '';
  }
}
