/*
 * A card that its owner lays down, flips, rings with an effect and finally fades out. `isTurned`
 * becomes true as soon as a flip starts, in either direction, and `#show` settles it at the end,
 * so the owner can refuse a card that is moving or face up.
 */
import { playOnce } from '@/common/display/playOnce';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BasePart } from '@/framework/view/BasePart';

const FLIP = 300;
const FADE = 200;

/** A card with a back and a face. */
export class RuinsCardItem extends skinned(BasePart, 'RuinsCardItemSkin') {
  isTurned = false;

  lay(icon: string, isFaceUp: boolean): void {
    this.iconImg.source = icon;
    this.#show(isFaceUp);
  }

  async flip(isFaceUp: boolean): Promise<void> {
    this.isTurned = true;
    this.iconImg.visible = false;
    this.bgImg.origin.set(this.width / 2, this.height / 2);
    await this.tween(this.bgImg).to({ scale: { x: -1 } }, FLIP).finished;
    this.#show(isFaceUp);
  }

  clickEff(): void {
    this.clip(this.effGp, 'ruinsCardQuan', { centred: true, playNum: 1 });
  }

  /** The card has found its twin and goes. */
  async showEff(): Promise<void> {
    // The ring from `clickEff` plays in the same group and may still be there.
    MCUtils.getInstance().removeEffect(this.effGp, 'ruinsCardQuan');
    this.tween(this.cardGp).set({ alpha: 1 }).to({ alpha: 0 }, FADE);
    await playOnce(this.scope, this.effGp, 'ruinsCardBz', { centred: true });
    this.visible = false;
  }

  #show(isFaceUp: boolean): void {
    this.isTurned = this.iconImg.visible = isFaceUp;
    // A flip ends with the scale at -1. Without this the new picture would stand mirrored, and the
    // next flip would have nothing left to turn.
    this.bgImg.scale.x = 1;
    this.bgImg.source = isFaceUp ? 'mgyj_img_kp2_png' : 'mgyj_img_kp_png';
  }
}
