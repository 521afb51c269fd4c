import { element } from '@/common/config/element';
import { type Step, step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { set } from '@/framework/module/rules';
import { SpiritRootConfig } from './SpiritRootConfig';

export const ROOTS: readonly number[] = Object.values(element);

/** The five spirit roots, and the pool that produces what they grow by. */
export class SpiritRootModel extends BaseModel {
  static override readonly rules = { pl: set.into('spLevel') };

  spLevel = 1;
  rl: Readonly<Record<number, number>> = {};
  /** What the last collection brought. */
  num: number | undefined;
  isAuto = false;
  /** Until the next collection. */
  cd = new Countdown(0, 'ms');
  /** Whether the ring of the countdown fills or empties: it does so by turns, and never jumps back. */
  barState = true;

  levelOf(root: number): number {
    return this.rl[root] ?? 1;
  }

  rootStep(root: number): Step {
    const level = this.levelOf(root);
    const v = toNumber(SpiritRootConfig.getSpiriElement(level)?.cost);
    return step({ top: level >= SpiritRootConfig.topLevel, cost: { k: SpiritRootConfig.produce, v } });
  }

  get poolStep(): Step {
    return step({
      top: this.spLevel >= SpiritRootConfig.topLevel,
      cost: SpiritRootConfig.getSpiritCost(this.spLevel),
    });
  }

  get areAllAtTop(): boolean {
    return ROOTS.every((root) => this.levelOf(root) >= SpiritRootConfig.topLevel);
  }

  get stock(): number {
    return ItemUtils.getItemCount(SpiritRootConfig.produce);
  }

  get capacity(): number {
    return toNumber(SpiritRootConfig.getSpiritPool(this.spLevel)?.capacity);
  }

  isPoolFull(): boolean {
    return this.stock >= this.capacity;
  }

  /** The lowest root, the first of equals, if its next level can be paid. */
  getFirstId(): number | undefined {
    const lowest = ROOTS.reduce((low, root) => (this.levelOf(root) < this.levelOf(low) ? root : low));
    return this.rootStep(lowest).affordable ? lowest : undefined;
  }

  /** The least and the most that a collection brings this role. */
  getExpAddArea(): [low: number, high: number] {
    const row = SpiritRootConfig.getSpiritPool(this.spLevel);
    const bonus = App.ControllerManager.getControllerModel(ControllerConst.Avatar).getSpriteRootAdd();
    return [toNumber(row?.minexp) + bonus, toNumber(row?.maxexp) + bonus];
  }
}
