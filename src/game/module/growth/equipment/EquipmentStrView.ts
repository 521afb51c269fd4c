/*
 * Compares the current strengthening level of the chosen position with the next one and sends the
 * request to raise it. The same request serves the single and the bulk button, told apart by the
 * id it carries. Steps and levels come from the model, attribute values from the configuration.
 */
import { GrowthPage } from '@/common/growth/GrowthPage';
import { oneKeyStep } from '@/common/growth/step';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { pairListToStr, sumListItem } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { EquipmentConfig } from './EquipmentConfig';
import { ALL_POSITIONS, EquipTab, POSITIONS } from './EquipmentConst';
import type { EquipmentModel } from './EquipmentModel';

const WITH_EXTRA = 10472;
const NAME_AND_VALUE = 10284;

/** Strengthens the chosen position, or all that can be paid for. */
export class EquipmentStrView extends skinned(GrowthPage<EquipmentModel>, 'UpgradePageSkin') {
  override refresh(): void {
    const { model, chosen } = this;
    const level = model.strengthenLevel(chosen);
    // Returns the handler instead of sending at once, so building the panel costs nothing.
    const strengthen = (cid: number) => () => this.applyFunc(ProtoType.EQUIP_STRENGTH_REQ, cid);
    const all = oneKeyStep([chosen, ...POSITIONS].map((position) => model.strengthenStep(position)));
    // Summed over POSITIONS alone: the list for the bulk step names the chosen position twice,
    // which would count its cost double here.
    const costOfAll = sumListItem(POSITIONS.flatMap((position) => model.strengthenStep(position).cost));
    this.panel.show({
      step: model.strengthenStep(chosen),
      titles: [`强化${level}级`, `强化${level + 1}级`],
      now: this.#column(level),
      next: this.#column(level + 1),
      note: `全部强化各升一级，共需${pairListToStr(costOfAll)}`,
      button: { label: '强化', run: strengthen(chosen) },
      twin: { label: '全部强化', step: all, run: strengthen(ALL_POSITIONS) },
      top: { text: '已强化至满级' },
    });
  }

  #column(level: number): Rich[] {
    // Both columns use the present advance level, so they differ by strengthening alone.
    const advanced = this.model.advanceLevel(this.chosen);
    return EquipmentConfig.getStrproValue(level, this.chosen, EquipTab.STR).map(
      ({ name, value, valueStr }) => {
        // Rounding comes before the test: a bonus of 0.4 becomes 0 and gets the shorter text,
        // while 12.6 is shown as 13.
        const extra = Math.round(EquipmentConfig.getStrproValueAdvAdd(value, advanced));
        return extra ? trRich(WITH_EXTRA, name, valueStr, extra) : trRich(NAME_AND_VALUE, name, valueStr);
      },
    );
  }
}
