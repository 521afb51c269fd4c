import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { countdown, setById } from '@/framework/module/rules';
import { BuildId } from '@/game/module/estate/product/ProductConst';
import { DepotSortIds, HouseVoIds } from './CaveConst';
import { ResourceConfig } from './ResourceConfig';

export interface HouseVo {
  /** One of `HouseVoIds`. */
  id: number;
  lv: number;
  /** Its workers. */
  num: number;
}

const production = () => App.ControllerManager.getControllerModel(ControllerConst.Product);

/** The workers of the cave, the houses that they work in, and the cycle of their work. */
export class CaveModel extends BaseModel {
  static override readonly rules = {
    // A house in which nobody works may come without its workers.
    hvs: setById().as((house: Partial<HouseVo>) => ({ lv: 0, num: 0, ...house })),
    cd: countdown('ms').notZero,
  };

  /** Workers hired, and those granted on top. */
  ht = 0;
  ha = 0;
  hvs: readonly HouseVo[] = [];
  cd = new Countdown();

  get workers(): number {
    return ResourceConfig.getInitNumber('initWorker') + this.ht + this.ha;
  }

  get idleWorker(): number {
    return this.hvs.reduce((idle, { num }) => idle - num, this.workers);
  }

  override updateData(body: object, options?: MergeOptions): void {
    super.updateData(body, options);
    this.hvs = [...this.hvs].sort((a, b) => DepotSortIds.indexOf(a.id) - DepotSortIds.indexOf(b.id));
  }

  /** The milliseconds left in this cycle. */
  getCreateCd(): number {
    return this.cd.left();
  }

  /** The food grown in a cycle, less what the other workers eat. */
  getFoodInOneTime(): number {
    return this.#output(HouseVoIds.food) - this.foodEaten(HouseVoIds.food);
  }

  /** The food that the workers of a house eat in a cycle; that of the fields feeds those of all houses. */
  foodEaten(houseId: number): number {
    return this.hvs.reduce((food, { id, num }) => {
      const eats = houseId === HouseVoIds.food || id === houseId;
      return eats ? food + num * ResourceConfig.getCostNumByHouse(id) : food;
    }, 0);
  }

  getResInOneTime(houseId: number): number {
    return houseId === HouseVoIds.food ? this.getFoodInOneTime() : this.#output(houseId);
  }

  /** Whether a building could be built now. */
  getBuildRedPoint(buildId: number): boolean {
    return !production().isBuildOpened(buildId) && production().buildStep(buildId).ready;
  }

  getAllRedPoint(): boolean {
    return Object.values(BuildId).some((buildId) => this.getBuildRedPoint(buildId));
  }

  /** Whether an ended run waits in the alchemy room or in the forging room. */
  isOverRedPoint(): boolean {
    const model = production();
    return [model.alchemy, model.forging].some(
      (craft) => model.isBuildOpened(craft.kind.building) && craft.waits,
    );
  }

  #output(houseId: number): number {
    const workers = this.hvs.find(({ id }) => id === houseId)?.num ?? 0;
    return workers * ResourceConfig.getInitNumber('productionQuantity');
  }
}
