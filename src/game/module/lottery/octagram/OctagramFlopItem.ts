/*
 * Shows one card of the board and plays its flop. New data first puts the cell at rest and then,
 * if the card takes part in a flop, starts a tween on it. `flopTime` adds up the same constants as
 * that tween, so the two must change together, or the board goes on before the card has finished.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Card } from './OctagramEvent';

const HALF_TURN = 150;
const BEFORE_MATCH = 500;
const FADE = 200;

/** The sign of each type of card, from 1. */
const OctagramCardImgList = Array.from({ length: 8 }, (_, index) => `bzt_img_gua${index + 1}_png`);

export type FlopCard = Card & { flop(): void };

/** How long the card of a flop moves. */
export function flopTime({ isMatched }: Card): number {
  // A plain flop takes 2 * 150 = 300, a matching one 300 + 500 + 200 = 1000.
  return 2 * HALF_TURN + (isMatched ? BEFORE_MATCH + FADE : 0);
}

/** A card of the board. */
export class OctagramFlopItem extends skinned(BaseCell<FlopCard>, 'OctagramFlopItemSkin') {
  constructor() {
    super();
    this.tap(this.cardGp, () => this.data.isTurned || this.data.flop());
  }

  protected override dataChanged(): void {
    const { isTurned, isHidden, animates } = this.data;
    this.cardGp.visible = !isHidden;
    // A matched flop ends with alpha 0 and hidden, so a cell that is used again must be reset.
    this.cardGp.alpha = 1;
    this.cardGp.scale.x = 1;
    this.#showSide(isTurned);
    if (animates) this.#animate(this.data);
  }

  #animate({ isTurned, isMatched }: Card): void {
    const moves = this.tween(this.cardGp);
    // The partner lies face up already; it waits out the other card's turn so that both fade
    // together.
    if (isTurned) moves.wait(2 * HALF_TURN);
    else
      moves
        .to({ scaleX: 0 }, HALF_TURN)
        .call(() => this.#showSide(true))
        .to({ scaleX: 1 }, HALF_TURN);
    if (!isMatched) return;
    moves
      .wait(BEFORE_MATCH)
      .call(() => this.clip(this.effectGp, 'bzt_mc_bztx', { centred: true, playNum: 1 }))
      .to({ alpha: 0 }, FADE)
      .set({ visible: false });
  }

  #showSide(isFace: boolean): void {
    const { type, reward } = this.data;
    this.cardImg.source = isFace ? 'bzt_img_kp2_png' : 'bzt_img_kp1_png';
    this.faceGp.visible = isFace;
    if (!isFace) return;
    this.iconImg.source = reward ? ItemConfig.getItemIcon(reward.k) : '';
    this.numLb.text = reward?.v;
    // Type 1 gives index 0. Type 8 gives -1, which `at` reads as the last image, and type 9 starts
    // over at the first.
    this.typeImg.source = OctagramCardImgList.at((type % OctagramCardImgList.length) - 1) ?? '';
  }
}
