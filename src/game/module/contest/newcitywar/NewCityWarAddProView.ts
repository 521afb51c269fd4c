/*
 * Lets the player choose a number of protection periods on a stepper and sends that number to the
 * server. Opening resets the choice to one and starts a tick each second; model updates either
 * refresh the popup or close it. A refresh caps the stepper and sets the button's refusal, then
 * redraws the duration and the warning, which stepper changes and ticks also redraw by themselves.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { SHORT_OF } from './NewCityWarConst';
import type { NewCityWarModel } from './NewCityWarModel';
import { NewcitywarConfig } from './NewcitywarConfig';

/** Protects the player's mine for some periods, an item each. It warns of those that would outlast the occupation. */
export class NewCityWarAddProView extends skinned(BaseView<NewCityWarModel>, 'NewCityWarAddProViewSkin') {
  override open(): void {
    super.open();
    this.stepper.value = 1;
    this.every(1000, () => this.#showPeriods());
    void goWithScreen(this);
  }

  override updateByModel(): void {
    // Without a mine there is nothing to protect, so the popup closes itself.
    if (this.model.mid) this.refreshSoon();
    else this.closeSelf();
  }

  override refresh(): void {
    const held = ItemUtils.getItemCount(itemId());
    this.itemIcon.update({ i: itemId(), c: held }, true);
    this.leftLb.text = this.#left;
    // The scarcer of the two sets the cap: 5 items held with 3 protections left allow 3, and 2
    // items held allow 2.
    this.stepper.most = Math.min(held, this.#left);
    this.usedUpLb.visible = !this.#left;
    // The callback reads the stepper when it runs, so a later change of the count needs no new
    // refusal. Used-up protections take precedence over missing items.
    this.btn.setRefusal(() =>
      this.#left ? shortOf({ k: itemId(), v: this.stepper.value }, SHORT_OF) : this.usedUpLb.text,
    );
    this.#showPeriods();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    typeOnPad(this, this.stepper);
    this.listen(this.stepper, 'change', () => this.#showPeriods());
    this.tap(this.btn, () => void this.applyFunc(ProtoType.MINE_ADD_FREE_TIME_REQ, this.stepper.value));
  }

  /**
   * Clamped because a negative number is truthy and would pass the checks for protections left.
   */
  get #left(): number {
    return Math.max(0, this.model.protectionsLeft);
  }

  /** How long the chosen protection lasts, and whether the occupation ends before it. */
  #showPeriods(): void {
    const periods = this.stepper.value;
    this.timeLb.text = formatByType(periods * NewcitywarConfig.getInitNumber('protectTime') * 1000, 1);
    // With no protections left the warning stays hidden, leaving `usedUpLb` to explain.
    this.warnLb.visible = this.#left > 0 && this.model.isGreaterThanEndTime(periods);
  }
}

const itemId = () => NewcitywarConfig.getInitNumber('protectItem');
