/*
 * Shows the figure and name that NpcConfig has for an NPC id, and keeps the id so that the chooser
 * can read back whom this one stands for.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { Component, skinned } from '@/engine/ui/Component';

/** The standing figure of an NPC with his name, to be chosen among others. */
export class SectBuildRole extends skinned(Component, 'SectBuildRoleSkin') {
  readonly #figure = this.figureGp.addChild(new FigureClip());
  #npcId = 0;

  setNpcId(npcId: number): void {
    const { name = '', model } = NpcConfig.getBaseData(npcId) ?? {};
    this.#npcId = npcId;
    this.nameLb.text = name;
    // Without a model the figure of the NPC shown before would remain beside the new name.
    if (model === undefined) this.#figure.clear();
    else this.#figure.show(model);
  }

  getNpcId(): number {
    return this.#npcId;
  }

  setIsSelected(isSelected: boolean): void {
    this.currentState = isSelected ? 'selected' : '';
  }

  protected override leaveStage(): void {
    super.leaveStage();
    // The id and name outlast this, but the figure comes back only with another setNpcId.
    this.#figure.clear();
  }
}
