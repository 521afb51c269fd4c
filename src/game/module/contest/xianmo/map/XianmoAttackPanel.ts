import type { PointData } from 'pixi.js';
import type { Box } from '@/engine/ui/Box';
import { Component, skinned } from '@/engine/ui/Component';
import { XianmoConst } from '../XianmoConst';
import { xianmoModel } from '../xianmoAccess';

/** The buttons by which the player attacks a foe or lets him be. They come up under its own point. */
export class XianmoAttackPanel extends skinned(Component, 'XianmoAttackPanelSkin') {
  /** Where they lie in the area that is theirs. */
  #place: PointData | undefined;

  /** Shows it in place of any other: two that are pushed to the same edge would cover each other. */
  show(): void {
    xianmoModel().notify(XianmoConst.HIDE_ATK_PANEL);
    this.visible = true;
    this.#place = undefined;
    this.buttonGp.position.set(-this.buttonGp.width / 2, 0);
  }

  hide(): void {
    this.visible = false;
  }

  /**
   * Keeps the foe above his neighbours. The buttons come as near to him as they get within an area, and then stay under
   * the player's finger, whoever of the two moves.
   */
  keepWithin(area: Box): void {
    const { buttonGp, parent: foe } = this;
    if (!this.visible || !foe) return;
    if (foe.parent?.children.at(-1) !== foe) foe.parent?.addChild(foe);
    const { x, y } = this.toLocal({ x: 0, y: 0 }, area);
    this.#place ??= {
      x: Math.max(0, Math.min(area.width - buttonGp.width, -buttonGp.width / 2 - x)),
      y: Math.max(0, Math.min(area.height - buttonGp.height, -y)),
    };
    buttonGp.position.set(x + this.#place.x, y + this.#place.y);
  }
}
