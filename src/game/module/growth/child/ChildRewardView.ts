import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { offerRecharge } from '@/common/offerRecharge';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ChildConfig } from './ChildConfig';
import type { ChildModel } from './ChildModel';

const Claim = { plain: 1, double: 2 } as const;
const BAG_FULL = 3145;

/** The reward of an adventure: claimed as it is, or twice for a price. */
export class ChildRewardView extends skinned(BaseView<ChildModel>, 'ChildRewardSkin') {
  /** From the request on the reply decides how it closes. */
  #isClaiming = false;

  override open(adventureId: number): void {
    super.open(adventureId);
    this.#isClaiming = false;
    const price = toPair(ChildConfig.adventure.get(adventureId)?.cost);
    this.rewardRow.show(strToCommIconRenderData(this.model.ct));
    this.priceText.setPrice(price);
    this.tap(this.plainBtn, () => void this.#claim(Claim.plain));
    this.tap(this.doubleBtn, () => void this.#double(price));
  }

  /** The reply to a claim may have been lost or late; what is claimed isn't offered again. */
  override refresh(): void {
    if (!this.#isClaiming && !this.model.isRiskOver) this.closeSelf();
  }

  async #double(price: ItemPair): Promise<void> {
    if (!(await confirm({ contStr: trRich(11285, price.v) }))) return;
    if (ItemUtils.isItemEnough(price)) await this.#claim(Claim.double);
    else if (price.k === ItemIds.gold) await offerRecharge(price.k);
  }

  async #claim(kind: number): Promise<void> {
    if (this.#isClaiming) return;
    if (!ItemUtils.getIsHasSpace(this.model.ct)) return toast(BAG_FULL);
    this.#isClaiming = true;
    const answer = await this.applyFunc(ProtoType.CHILD_REWARD_REQ, kind);
    // Another claim may have been on its way, from before the popup was opened anew.
    this.#isClaiming = Boolean(answer?.ok && !answer.repeated);
    if (!answer?.ok || answer.repeated) return this.refreshSoon();
    this.showGainsLater(answer.body.ob);
    if (!this.isShow()) return;
    if (kind === Claim.double) this.#celebrate();
    else this.closeSelf();
  }

  #celebrate(): void {
    this.dialogGp.visible = false;
    this.showGp.visible = true;
    this.skeleton(this.effectGp, 'jgs_db_ysztx_001', { playNum: 1 });
    this.tween(this.wordImg)
      .set({ alpha: 0, scale: 1.02 })
      .wait(160)
      .to({ alpha: 1 }, 10)
      .to({ scale: 1 }, 160)
      .wait(870)
      .to({ alpha: 0 }, 10);
    this.tween(this.backRect)
      .set({ alpha: 0.5 })
      .to({ alpha: 0.4 }, 400)
      .to({ alpha: 0 }, 900)
      .call(() => this.closeSelf());
  }
}
