import { HEAVEN_BUILDINGS } from '@/common/hubs/worldBuildings';
import { skinned } from '@/engine/ui/Component';
import { WorldView } from './WorldView';

/** The world of those who have ascended. */
export class HeavenView extends skinned(WorldView, 'HeavenViewSkin') {
  protected override readonly buildings = HEAVEN_BUILDINGS;
}
