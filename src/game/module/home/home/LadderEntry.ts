import type { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { MCUtils } from '@/framework/effects/MCUtils';

/** What a ladder's entry shows of the next step. */
export interface LadderStep {
  /** Its name, and what it takes. */
  text: Rich;
  /** The ladder isn't open yet. */
  isSealed: boolean;
  /** It is too early to say anything about it. */
  isHidden: boolean;
}

/** The way up one of the ladders, that of the body or that of the realms: a button with what the next step takes. */
export class LadderEntry extends skinned(Component, 'LadderEntrySkin', {
  picture: '',
  /** What the names of its clips begin with. */
  clips: '',
  isMirrored: false,
}) {
  #isSealed = false;

  show({ text, isSealed, isHidden }: LadderStep): void {
    this.stepLb.textFlow = text;
    this.#seal(isSealed);
    this.textGp.visible = !isHidden;
    setGray(this.btn, isHidden);
  }

  /** Light falls on the entry, since its ladder has just opened. */
  unlock(): void {
    const effects = MCUtils.getInstance();
    effects.addUIEffectS(this.lightGp, 'beam', { playNum: 1, offsetX: 90, offsetY: 715 });
    effects.addUIEffectS(this.lightGp, `${this.clips}Unlock`, { playNum: 1, offsetX: 150, offsetY: 150 });
  }

  protected override propertyChanged(key: string): void {
    super.propertyChanged(key);
    if (key === 'isMirrored') this.currentState = this.isMirrored ? 'mirrored' : '';
  }

  #seal(isSealed: boolean): void {
    if (isSealed === this.#isSealed) return;
    this.#isSealed = isSealed;
    const [effects, loop] = [MCUtils.getInstance(), `${this.clips}Loop`];
    if (isSealed) effects.addUIEffectS(this.lightGp, loop, { offsetX: 130, offsetY: 130, scale: 0.5 });
    else effects.removeEffect(this.lightGp, loop);
  }
}
