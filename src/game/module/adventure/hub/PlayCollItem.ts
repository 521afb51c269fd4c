/*
 * Draws one row of a list together with the card that its mode has filed. dataChanged fills the
 * cell from both, and the taps look the card up again when they happen. A row without a card still
 * shows its picture, text and items, but its button does nothing.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { setShown } from '@/common/display/setShown';
import type { PlayCard } from '@/common/hubs/playCards';
import { openHelp } from '@/common/popup/help/openHelp';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { toNumber } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { cardOf, isLocked } from './cards';
import type { PlayRow } from './PlayCollConfig';

const OPENS_AT = 9260;

/** The card of a mode: what it is and gives, what keeps the player out, and the way in. */
export class PlayCollItem extends skinned(BaseCell<PlayRow>, 'PlayCollItemSkin') {
  get #card(): PlayCard | undefined {
    return cardOf(this.data);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => {
      const card = this.#card;
      // A missing day counts as 0. The level isn't asked here: it shows the lock, while the day
      // decides whether the tap enters.
      if (card && AvatarUtil.getIsSodEnough(card.day ?? 0, true)) card.enter();
    });
    this.tap(this.helpBtn, () => this.#openHelp());
    this.tap(this.rankBtn, () => this.#card?.rank?.open());
    this.tap(this.rwBtn, () => this.#card?.openRewards?.());
  }

  protected override dataChanged(): void {
    const { help, icon, desc, reward = '' } = this.data;
    const card = this.#card;
    this.bg.source = icon;
    // The mode may write the text itself from the row's; otherwise the row's own is shown.
    this.descLab.textFlow = card?.describe?.(desc) ?? new Rich(desc);
    // A single id may come as a number, hence String. "1002;1003" gives two items, and no reward
    // gives none, because filter drops the empty piece.
    const items = String(reward).split(';').filter(Boolean);
    this.itemGrp.show(items.map((id) => ({ item: { i: Number(id), c: 0 } })));

    setShown(this.helpBtn, Number(help) === 1);
    setShown(this.rankBtn, Boolean(card?.rank));
    setShown(this.rwBtn, Boolean(card?.openRewards));
    if (card?.rank) this.rankBtn.bgStr = card.rank.picture;

    const level = toNumber(card?.level);
    this.lockGp.visible = isLocked(this.data);
    // A level of 0 has nothing to announce, so the text is cleared of what an earlier row left.
    this.tipLab.textFlow = level ? trRich(OPENS_AT, CultivationConfig.getBoundaryName(level)) : new Rich('');
    this.#showCooldown(card);
    MCUtils.getInstance().setLight(this.btn, Boolean(card?.isRed?.()));
  }

  #showCooldown(card: PlayCard | undefined): void {
    // Kept as a function so that the countdown can ask the mode again instead of holding on to the
    // first value. No cooldown counts as 0.
    const time = () => new Countdown(card?.cooldown?.() || 0, 'ms');
    const waits = time().left() > 0;
    const show = (isWaiting: boolean) => {
      // Asked inside show, since the answer can differ by the time the countdown ends. A barred
      // card hides the remaining time, and its button stays unusable even with no wait.
      const isBarred = Boolean(card?.isBarred?.());
      this.cdGp.visible = isWaiting && !isBarred;
      this.btn.setUsable(!isWaiting && !isBarred);
    };
    show(waits);
    if (waits) this.countdown(this.cdLb, time, { format: 3, onEnd: () => show(false) });
  }

  #openHelp(): void {
    // A card without help gives an empty pair, so nothing opens.
    const [textId, titleId] = this.#card?.help ?? [];
    if (textId) openHelp(textId, titleId);
  }
}
