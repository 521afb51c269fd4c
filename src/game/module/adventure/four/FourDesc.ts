import { Component, skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { FourConfig } from './FourConfig';

const ENERGY = 13534;
const POSITIONS = 13535;
const HEALTH = 13536;
const BAR_WIDTH = 152;

/** Health, energy and the real positions of the run. It counts the energy down while the server isn't told yet. */
export class FourDesc extends skinned(Component, 'RuinsDescSkin') {
  #curE = 0;

  get curE(): number {
    return this.#curE;
  }
  set curE(energy: number) {
    this.#curE = Math.max(0, energy);
    this.tiliLb.textFlow = trRich(ENERGY, this.#curE);
  }

  /** `untold` steps have been walked since the server was last told. */
  updateView(force = false, untold = 0): void {
    const { id, e, en, hp, thp } = App.ControllerManager.getControllerModel(ControllerConst.Four);
    this.bar.width = BAR_WIDTH;
    this.bar.labelVis = false;
    this.visible = id > 0 || force;
    if (id) {
      this.curE = e - untold;
      this.valueLb.textFlow = trRich(POSITIONS, en, FourConfig.getRealPosCountByChapterId(id));
    }
    this.bar.maximum = thp || 100;
    this.bar.value = hp;
    this.barLb.textFlow = trRich(HEALTH, Math.ceil((hp * 100) / this.bar.maximum));
  }
}
