import type { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';

/** What a ladder's entry shows of the next step. */
export interface LadderStep {
  name: Rich;
  cost: Rich;
  /** The player can take it now. */
  isReady: boolean;
  /** It is too early to say anything about it. */
  isHidden: boolean;
}

/** The way up one of the ladders, that of the body or that of the realms: a button with what the next step takes. */
export class LadderEntry extends skinned(Component, 'LadderEntrySkin', { picture: '', isMirrored: false }) {
  show({ name, cost, isReady, isHidden }: LadderStep): void {
    this.nameLb.textFlow = name;
    this.costLb.textFlow = cost;
    this.textGp.visible = !isHidden;
    setGray(this.btn, isHidden);
    MCUtils.getInstance().setBtnEffect(this.lightGp, jyan_mc_tx, isReady, 0.66);
  }

  /** Light falls on the entry, since its ladder has just opened. */
  unlock(): void {
    const effects = MCUtils.getInstance();
    effects.addUIEffectS(this.lightGp, 'beam', { playNum: 1, offsetX: 90, offsetY: 715 });
    effects.addUIEffectS(this.lightGp, 'dujieUnlock', { playNum: 1, offsetX: 150, offsetY: 150 });
  }

  protected override propertyChanged(key: string): void {
    super.propertyChanged(key);
    if (key === 'isMirrored') this.currentState = this.isMirrored ? 'mirrored' : '';
  }
}
