/*
 * Shows one visitor of a floor: the constructor takes name and figure from the npc data of the
 * row, and being chosen is merely a state of the skin that the owner sets.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { Component, skinned } from '@/engine/ui/Component';
import type { VisitorRow } from './StoreConfig';

/** Somebody who visits a floor of a store. */
export class ShopVisitor extends skinned(Component, 'ShopVisitorSkin') {
  readonly #figure = this.figureGp.addChild(new FigureClip());

  constructor(readonly visitor: VisitorRow) {
    super();
    // An npc without base data gets an empty name and no figure.
    const { name = '', model } = NpcConfig.getBaseData(visitor.npc) ?? {};
    this.nameLb.text = name;
    if (model !== undefined) this.#figure.show(model);
  }

  setIsSelected(isSelected: boolean): void {
    this.currentState = isSelected ? 'selected' : '';
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#figure.clear();
  }
}
