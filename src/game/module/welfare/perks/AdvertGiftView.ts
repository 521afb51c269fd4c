import { watchAdvert } from '@/common/adverts';
import { deliverEarned } from '@/common/deliver';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { BaseView } from '@/framework/view/BaseView';
import type { QQProgramModel } from './QQProgramModel';

/** What tells one gift for an advert from the other. */
export interface AdvertGift {
  /** The place in the game, by which the host chooses the advert. */
  scene: number;
  request: RequestTaking<[isWatched: number]>;
  reply: number;
  /** How many the player may still take. */
  left: number;
}

/** Base of the popups that give something for a watched advert. They close with the last gift. */
export class AdvertGiftView extends BaseView<QQProgramModel> {
  protected get gift(): AdvertGift {
    throw new Error('the popup does not say what it gives');
  }

  override updateByModel(_model: BaseModel, id?: unknown): void {
    if (id === this.gift.reply || id === ProtoType.QQ_PUSH) this.#goOn();
  }

  /** The reply to a gift may have been lost: then the server has counted it. */
  override comeBack(): void {
    this.#goOn();
  }

  /** While the gift for one advert is on its way, nobody knows yet whether another one brings anything. */
  protected watch(): void {
    const { scene, request, left } = this.gift;
    if (left <= 0 || this.isAsking) return;
    const giftsLeft = () => this.gift.left;
    watchAdvert(scene, (isWatched) =>
      deliverEarned(giftsLeft, () => this.applyFunc(request, Number(isWatched))),
    );
  }

  #goOn(): void {
    if (this.gift.left > 0) this.refresh();
    else this.closeSelf();
  }
}
