import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { qualityName } from '@/common/item/qualityName';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { accMul } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CultivationModel } from './CultivationModel';

const DESC = 3002;
const COUNT = 6005;
const ADDS = 6006;

/** How many pills to take before a tribulation: no more than make it certain. */
export class FerryConsumeView extends skinned(BaseView<CultivationModel>, 'FerryConsumeSkin') {
  override open(): void {
    super.open();
    this.stepper.most = this.#useful;
    this.stepper.value = this.stepper.most;
  }

  override refresh(): void {
    const { pillId } = this.model;
    const pill = ItemConfig.getItemData(pillId);
    this.lbName.textFlow = qualityName(pill?.quality, pill?.name ?? '');
    this.lbDesc.textFlow = trRich(DESC, new Rich(pill?.desc ?? ''));
    this.item.update({ i: pillId, c: ItemUtils.getItemCount(pillId) }, true);
    this.#showCount();
  }

  /** Pills taken a moment ago may have raised the chance only now. */
  override updateByModel(): void {
    this.stepper.most = this.#useful;
    if (this.stepper.most < 1) this.closeSelf();
    else this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.stepper, 'change', () => this.#showCount());
    this.tap(this.useBtn, () => {
      this.applyFunc(ProtoType.CULTIVATION_TAKE_HERBS_REQ, this.model.pillId, this.stepper.value, null);
      this.closeSelf();
    });
  }

  #showCount(): void {
    const count = this.stepper.value;
    this.countLb.textFlow = trRich(COUNT, count);
    this.addLb.textFlow = trRich(ADDS, `${Math.floor(accMul(count * 100, this.#share))}%`);
  }

  /** How many of the pills that the player holds it takes until the tribulation is certain. */
  get #useful(): number {
    const { pillId } = this.model;
    return Math.min(ItemUtils.getItemCount(pillId), this.model.pillsNeeded(pillId));
  }

  /** The chance that one pill adds. */
  get #share(): number {
    return toNumber(ItemConfig.getItemData(this.model.pillId)?.param);
  }
}
