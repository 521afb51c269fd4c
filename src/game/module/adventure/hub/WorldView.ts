/*
 * Connects the buildings on a map to the modes behind them. A subclass gives the names; opening
 * ties the taps, and each refresh sets locks and red marks.
 */
import { showCloudEff } from '@/common/display/clouds';
import { isOpen } from '@/common/gates';
import { isEntranceRed, useEntrance } from '@/common/hubs/Entrance';
import { type BuildingName, worldBuildings } from '@/common/hubs/worldBuildings';
import type { Group } from '@/engine/ui/Group';
import { BaseView } from '@/framework/view/BaseView';
import type { EarthBuild } from './EarthBuild';

/** The map of a world. Its skin has clouds, and a part for each of the buildings that modes file. */
export class WorldView extends BaseView {
  /**
   * Empty here, so without a subclass's names nothing is tied.
   */
  protected readonly buildings: readonly BuildingName[] = [];

  override open(): void {
    super.open();
    // The building is looked up at the tap, so one filed after opening works too.
    for (const name of this.buildings)
      this.tap(this.#partOf(name), () => useEntrance(worldBuildings.get(name)));
    this.own(showCloudEff(this.part<Group>('yunGp')!));
  }

  override refresh(): void {
    for (const name of this.buildings) {
      const building = worldBuildings.get(name);
      // A building that no mode has filed shows as locked.
      this.#partOf(name).setLock(!building || !isOpen(building.view));
      this.#partOf(name).setRed(isEntranceRed(building));
    }
  }

  /**
   * Each name in buildings must be a part of the skin, or the callers fail on undefined.
   */
  #partOf(name: BuildingName): EarthBuild {
    return this.part<EarthBuild>(name)!;
  }
}
