import { showCloudEff } from '@/common/display/clouds';
import { isOpen } from '@/common/gates';
import { type BuildingName, worldBuildings } from '@/common/hubs/worldBuildings';
import type { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { BaseView } from '@/framework/view/BaseView';
import type { EarthBuild } from './EarthBuild';

/** The map of a world. Its skin has clouds, and a part for each of the buildings that modes file. */
export class WorldView extends BaseView {
  protected readonly buildings: readonly BuildingName[] = [];

  override open(): void {
    super.open();
    for (const name of this.buildings) this.tap(this.#partOf(name), () => enterBuilding(name));
    this.own(showCloudEff(this.part<Group>('yunGp')!));
  }

  override refresh(): void {
    for (const name of this.buildings) {
      const building = worldBuildings.get(name);
      const isLocked = !building || !isOpen(building.view);
      this.#partOf(name).setLock(isLocked);
      this.#partOf(name).setRed(!isLocked && Boolean(building.isRed?.()));
    }
  }

  #partOf(name: BuildingName): EarthBuild {
    return this.part<EarthBuild>(name)!;
  }
}

function enterBuilding(name: BuildingName): void {
  const building = worldBuildings.get(name);
  if (!building || !isOpen(building.view, true)) return;
  if (building.enter) building.enter();
  else App.ViewManager.open(building.view);
}
