import { ItemConfig } from '@/common/config/ItemConfig';
import { Component, skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import type { Scope } from '@/framework/view/Scope';
import { LingBaoConfig } from '@/game/module/growth/lingbao/LingBaoConfig';

const LIGHT = 'txj_db_guangxiao_001';
const SIZE = 124;
/** Half the width and height of the ring. */
const RING = { x: 270, y: 250 };
const LAST_STEP = 10;
const FIRST_TIME = 420;
/** Each step is so many milliseconds quicker, and so much smaller. */
const QUICKER = 40;
const SMALLER = 0.02;
const VANISHING = 100;
/** The wheel ends by then, whatever has become of its light. */
const LONGEST = 6000;

/** The prizes in a ring around its own point. They whirl ever faster and vanish into the middle. */
export class LbstoreWheel extends skinned(Component, 'LbstoreWheelSkin') {
  #slots: Image[] = [];

  show(treasures: readonly number[]): void {
    for (const slot of this.#slots) slot.destroy();
    this.#slots = treasures.map((id) => {
      const slot = new Image(LingBaoConfig.base.get(id)?.image ?? ItemConfig.getItemIcon(id));
      slot.anchor.set(0.5);
      return this.slotGp.addChild(Object.assign(slot, { width: SIZE, height: SIZE, includeInLayout: false }));
    });
    this.#rest();
  }

  /** Resolves when all have vanished and the light has gone out. All is back in its place when the scope ends. */
  async spin(scope: Scope): Promise<void> {
    scope.own(() => this.#rest());
    const whirl = this.#slots.map((slot, index) => {
      const chain = scope.tween(slot);
      for (let turn = 0; turn <= LAST_STEP; turn++) {
        const { x, y, scale } = this.#home(index + turn);
        chain.to(
          { x, y, scale: turn < LAST_STEP ? scale * (1 - SMALLER * turn) : 0 },
          FIRST_TIME - QUICKER * turn,
        );
      }
      return chain.to({ x: 0, y: 0, scale: 0 }, VANISHING).finished;
    });
    const light = new Promise<void>((resolve) => {
      scope.own(() => App.DBUtils.removeEffect(this.effectGrp, LIGHT));
      App.DBUtils.addUIEffect(this.effectGrp, LIGHT, { playNum: 1, callBack: resolve });
      scope.every(LONGEST, resolve, 1);
    });
    await Promise.all([light, ...whirl]);
  }

  /** Those in front are larger. */
  #home(index: number) {
    const angle = (2 * Math.PI * (index + 0.5)) / this.#slots.length;
    return { x: RING.x * Math.sin(angle), y: -RING.y * Math.cos(angle), scale: 1 - 0.12 * Math.cos(angle) };
  }

  #rest(): void {
    this.#slots.forEach((slot, index) => {
      const { x, y, scale } = this.#home(index);
      slot.position.set(x, y);
      slot.scale.set(scale);
    });
  }
}
