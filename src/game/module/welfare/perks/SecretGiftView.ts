/*
 * Shows the gifts of one advert slot and a button to play the advert, with a countdown in the
 * button's label while the model reports a wait. Each refresh takes everything from the model and
 * starts the countdown anew, while the getter for the gift hands the base class the scene, the two
 * messages and the number left.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { type AdvertGift, AdvertGiftView } from './AdvertGiftView';
import { namedCells } from './giftCells';

const WATCH = 12393;
const WAIT = 12402;
const NAME_OUTLINE = { nameStroke: 2, nameStrokeColor: 0x5c76a0 };

/** A gift for an advert, a few times and with a wait between them. */
export class SecretGiftView extends skinned(AdvertGiftView, 'SecretGiftViewSkin') {
  #stopCounting: (() => void) | undefined;

  override refresh(): void {
    const isReady = this.model.isSecretGiftEffect();
    App.MCUtils.setLight(this.mainbtn, isReady);
    this.mainbtn.setUsable(isReady);
    this.mainList.show(namedCells(this.model.smrw, { color: Palette.white }, NAME_OUTLINE));
    // The wait is in milliseconds and is rounded down: 2500 gives 2, and 999 gives 0, which
    // already shows the label for watching.
    this.#count(Math.floor(this.model.smCd.left() / 1000));
  }

  protected override get gift(): AdvertGift {
    const left = this.model.secretGiftsLeft;
    return { scene: 4, request: ProtoType.QQ_SHENMIGIFT_REQ, reply: ProtoType.QQ_SHENMIGIFT_RES, left };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.mainbtn, () => this.watch());
    for (const part of [this.rectBg, this.closeLb]) this.tap(part, () => this.closeSelf());
  }

  /** Only the label: the button comes back when the model tells that the wait is over. */
  #count(seconds: number): void {
    // Stops the pending tick first, otherwise a refresh during a wait would leave two countdowns
    // writing to the same label.
    this.#stopCounting?.();
    this.mainbtn.label = seconds > 0 ? tr(WAIT, seconds) : tr(WATCH);
    if (seconds > 0) this.#stopCounting = this.after(1000, () => this.#count(seconds - 1));
  }
}
