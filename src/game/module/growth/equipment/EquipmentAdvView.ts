/*
 * Compares what the chosen position has at its advance level with what it would have one level
 * higher, and sends the request to advance it. The model supplies the level and the step,
 * EquipmentConfig the figures, and both columns are built by the same method so that their lines
 * match.
 */
import { GrowthPage } from '@/common/growth/GrowthPage';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { EquipmentConfig } from './EquipmentConfig';
import { EquipTab } from './EquipmentConst';
import type { EquipmentModel } from './EquipmentModel';

const NAME_AND_VALUE = 10284;

/** Advances the chosen position, which also adds to what its strengthening gives. */
export class EquipmentAdvView extends skinned(GrowthPage<EquipmentModel>, 'UpgradePageSkin') {
  override refresh(): void {
    const { model, chosen } = this;
    const level = model.advanceLevel(chosen);
    const next = model.advanceStep(chosen);
    // A step's blocked can be a plain boolean, which has no wording; anything else is passed on as
    // the note.
    this.panel.show({
      step: next,
      titles: [EquipmentConfig.stageText(level), EquipmentConfig.stageText(level + 1)],
      now: this.#column(level),
      next: this.#column(level + 1),
      note: typeof next.blocked === 'boolean' ? undefined : next.blocked,
      button: { label: '进阶', run: () => this.applyFunc(ProtoType.EQUIP_ADVANCE_REQ, chosen) },
      top: { text: '已进阶至顶' },
    });
  }

  #column(level: number): Rich[] {
    // The attributes are those of advancing alone, while the line added after them tells how much
    // advancing adds to strengthening.
    const lines = EquipmentConfig.getStrproValue(level, this.chosen, EquipTab.ADV);
    // Taking the share of 100 turns the ratio into per cent: a ratio of 0.05 gives 5, shown as 5%.
    // A level without a row gives 0%.
    const share = { name: '强化加成', valueStr: `${EquipmentConfig.getStrproValueAdvAdd(100, level)}%` };
    return [...lines, share].map(({ name, valueStr }) => trRich(NAME_AND_VALUE, name, valueStr));
  }
}
