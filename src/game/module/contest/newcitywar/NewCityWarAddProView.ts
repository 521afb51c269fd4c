import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { holdsOrSays } from './holdsOrSays';
import type { NewCityWarModel } from './NewCityWarModel';
import { NewcitywarConfig } from './NewcitywarConfig';

/** Protects the player's mine for some periods, an item each. It warns of those that would outlast the occupation. */
export class NewCityWarAddProView extends skinned(BaseView<NewCityWarModel>, 'NewCityWarAddProViewSkin') {
  static override readonly hears = [ControllerConst.NewCityWar];

  #itemId = 0;
  #left = 0;

  /** The item with the count that the player holds, and how many protections he has left. */
  override open(item: ItemVo, left: number): void {
    super.open(item, left);
    this.#itemId = item.i;
    this.#left = Math.max(0, left);
    this.itemIcon.update(item, true);
    this.leftLb.text = this.#left;
    this.stepper.most = Math.min(item.c, left);
    this.stepper.value = 1;
    this.every(1000, () => this.refresh());
  }

  override updateByModel(): void {
    if (this.model.mid) this.refresh();
    else this.closeSelf();
  }

  override refresh(): void {
    const periods = this.stepper.value;
    this.timeLb.text = formatByType(periods * NewcitywarConfig.getInitNumber('protectTime') * 1000, 1);
    this.usedUpLb.visible = !this.#left;
    this.warnLb.visible = this.#left > 0 && this.model.isGreaterThanEndTime(periods);
    this.btn.look = this.#left ? 'gold' : 'grey';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    typeOnPad(this, this.stepper);
    this.listen(this.stepper, 'change', () => this.refresh());
    this.tap(this.btn, () => {
      const periods = this.stepper.value;
      if (!this.#left) services.toast(this.usedUpLb.text);
      else if (holdsOrSays({ k: this.#itemId, v: periods })) {
        void this.applyFunc(ProtoType.MINE_ADD_FREE_TIME_REQ, periods);
      }
    });
  }
}
