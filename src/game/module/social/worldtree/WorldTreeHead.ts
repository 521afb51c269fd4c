/*
 * Draws one prayer's head with the look and name of the player who prayed, or with the configured
 * image and name for an NPC or a prayer without a look, and hides itself without a prayer.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { WorldTreeConfig } from './WorldTreeConfig';
import type { Prayer } from './WorldTreeModel';

/** Who has prayed; nothing for an empty place. */
export class WorldTreeHead extends skinned(Component, 'WorldTreeHeadSkin') {
  setData(prayer: Prayer | undefined): void {
    this.visible = prayer !== undefined;
    const avo = prayer?.isNpc ? undefined : prayer?.w?.avo;
    this.headIcon.visible = avo !== undefined;
    if (avo) this.headIcon.update({ avo });
    this.npcImg.source = avo ? '' : (WorldTreeConfig.getInitValue('robotAvatar') ?? '');
    this.nameLb.text = avo ? avo.n : WorldTreeConfig.getInitValue('robotName');
  }
}
