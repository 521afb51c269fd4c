/*
 * Lets a player who has a path change to one of the remaining ones. Both cards and the pending job
 * are set by one selection step, which opening runs for the first card and a tap runs for the
 * tapped one; the price line is redrawn separately on refresh. Confirming asks a question that
 * names price and path, then sends the chosen job and closes.
 */
import { confirm } from '@/common/confirm';
import { typeOut } from '@/common/growth/effects';
import { ItemUtils } from '@/common/ItemUtils';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TurnjobConfig } from './TurnjobConfig';
import { TurnjobType } from './TurnjobConst';
import type { TurnjobModel } from './TurnjobModel';

const DESCRIPTION = 10386;
const QUESTION = 10407;
const ENOUGH = 0x97ef41;

/** Offers two other paths for a price. Whether the player can pay is left to the server. */
export class TurnjobSelectView extends skinned(BaseView<TurnjobModel>, 'TurnjobSelectSkin') {
  #type = 0;

  override open(): void {
    super.open();
    typeOut(this.scope, this.descLb, DESCRIPTION);
    this.#select(0);
  }

  override refresh(): void {
    const price = changePrice();
    const isEnough = ItemUtils.isItemEnough(price);
    this.iconText.initItem(price.k, toHtmlStr(price.v, { color: isEnough ? ENOUGH : Palette.short }));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.item1, () => this.#select(0));
    this.tap(this.item2, () => this.#select(1));
    this.tap(this.btnNo, () => this.closeSelf());
    this.tap(this.btnYes, () => void this.#change());
  }

  #select(chosen: number): void {
    // The current job is left out and the rest keep their order. With jobs 1, 2 and 3 and 2 held,
    // the cards get 1 and 3, so choosing index 1 sets 3. An index without a job gives 0.
    const others = Object.values(TurnjobType).filter((job) => job !== this.model.getJob());
    this.#type = others[chosen] ?? 0;
    [this.item1, this.item2].forEach((card, index) => {
      card.data = { type: others[index] ?? 0, isSelect: index === chosen };
    });
  }

  async #change(): Promise<void> {
    // Read before the question opens, so that the job named in it is the one that is sent.
    const job = this.#type;
    if (!(await confirm({ contStr: trRich(QUESTION, changePrice().v, TurnjobConfig.getJobByType(job)) })))
      return;
    void this.applyFunc(ProtoType.TURNJOB_TURN_REQ, job);
    this.closeSelf();
  }
}

function changePrice() {
  return toPair(TurnjobConfig.getInitValue('cost'));
}
