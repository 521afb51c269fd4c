import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';

export interface LobbyContent {
  /** Text ids of the game's name, its rules and the start button; without them the skin's words stay. */
  texts?: { title: number; rules: number; start: number };
  /** The plays left, with the ids of their text while there are some, and when there are none. */
  left: number;
  playsTexts: readonly [some: number, none: number];
  isStartLit?: boolean;
  isShopLit?: boolean;
  shopGlowScale?: number;
}

/**
 * What a game shows between its plays: its hero, name and rules, the plays left, and `startBtn`, `shopBtn` and
 * `rewardBtn`, whose taps the screen listens to.
 */
export class GameLobby extends skinned(BasePart, 'GameLobbySkin', {
  hero: '',
  /** The game's name and rules, where no text has them. */
  title: '',
  rules: '',
  hasShop: true,
  hasRewards: false,
}) {
  show({
    texts,
    left,
    playsTexts,
    isStartLit = false,
    isShopLit = false,
    shopGlowScale = 0.75,
  }: LobbyContent): void {
    const effects = MCUtils.getInstance();
    if (texts) {
      this.titleLb.textFlow = trRich(texts.title);
      this.contentLb.textFlow = trRich(texts.rules);
      this.startBtn.textId = texts.start;
    }
    this.countLb.textFlow = trRich(playsTexts[left > 0 ? 0 : 1], left);
    effects.setLight(this.startBtn, isStartLit);
    effects.setBtnEffect(this.shopBtn, jyan_mc_tx, isShopLit, { scale: shopGlowScale, y: 42 });
  }
}
