import { BaseButton } from '@/common/button/BaseButton';
import type { StateLook } from '@/common/button/ButtonType';
import { setShown } from '@/common/display/setShown';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { type Light, MCUtils } from '@/framework/effects/MCUtils';
import type { ItemPair } from '@/framework/helpers/rewards';

export interface OfferAction {
  label?: string;
  /** A price in place of the label. */
  cost?: ItemPair;
  /** It takes money, and its label says how much. */
  isForMoney?: boolean;
  /** A picture that is the whole button. */
  picture?: string;
  look?: StateLook;
  /** False makes it gray and deaf. */
  isUsable?: boolean;
  /** It only gives something, so that quick taps go on from row to row. */
  isClaim?: boolean;
  glows?: Light;
  isRed?: boolean;
  tap(): void;
}

/** A button that is told how it looks and what it does. */
export class OfferButton extends BaseButton {
  #action: OfferAction | undefined;

  constructor() {
    super();
    strayTaps.letClaim(this, () => this.#action?.isClaim === true);
    this.on('pointertap', () => this.#action?.tap());
  }

  /** Without an action it takes no room. */
  show(action: OfferAction | undefined): void {
    const { label = '', cost, picture, look = 'gold', isUsable = true, glows, isRed } = action ?? {};
    this.#action = isUsable ? action : undefined;
    setShown(this, action !== undefined);
    if (picture) this.bgStr = picture;
    else this.look = look;
    this.setCost(cost);
    if (!cost) this.label = label;
    this.costs ||= action?.isForMoney === true;
    this.setUsable(isUsable);
    this.setRedPoint(Number(isRed));
    MCUtils.getInstance().setLight(this, glows);
  }
}
