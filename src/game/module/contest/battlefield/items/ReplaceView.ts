import type { Container } from 'pixi.js';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import type { BattlefieldModel } from '../BattlefieldModel';
import type { BattlefieldBody, MapObject } from '../battlefieldRecords';

interface Offer {
  /** What lies on the ground, and the request that picks it up. */
  object: MapObject;
  request: RequestTaking<[uid: number, slot: number]>;
  /** The slot that it is to take. */
  slot(): number;
  /** What the player reads when it is gone before he has decided. */
  goneText: number;
  /** Whether he still has what he was shown; a lost fight may have cost him some of it. */
  isCurrent(): boolean;
}

/** Asks whether something on the ground is to take the place of something that the player has. */
export class ReplaceView extends BaseView<BattlefieldModel> {
  #offer: Offer | undefined;

  override updateByModel(_model: BaseModel, _id?: number, body?: BattlefieldBody): void {
    const offer = this.#offer;
    if (!offer || !body) return;
    const isOutdated = (body.e || body.i || body.sk) && !offer.isCurrent();
    const isGone = body.rm?.includes(offer.object.uid);
    if (isGone) toast(offer.goneText);
    if (isGone || isOutdated) this.closeSelf();
  }

  protected offer(button: Container, offer: Offer): void {
    this.#offer = offer;
    this.tap(button, () => {
      void this.applyFunc(offer.request, offer.object.uid, offer.slot());
      this.closeSelf();
    });
  }
}
