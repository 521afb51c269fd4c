/*
 * Fills two columns from one number of the model, t: the target row with that number, and the row
 * after it. Both go through the same function, so the sides differ only in the row, texts, column
 * and label passed in. Nothing is kept between calls; a refresh reads model and table anew.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { AttrColumn } from '@/common/growth/AttrColumn';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SpiritConfig, type TargetRow } from './SpiritConfig';
import type { SpiritModel } from './SpiritModel';

/** The texts of one side: with a target, and without one. */
const NOW = { level: 7002, needs: 7003, noBonus: 7004, noLevel: 7005, noNeeds: 7006 };
const NEXT = { level: 7007, needs: 7008, noBonus: 7009, noLevel: 7010, noNeeds: 7011 };
/**
 * A row with six attributes shows its first four; the others are dropped without a sign.
 */
const LINES = 4;

/** What the tools give together: the target that is reached, and the next. */
export class SpiritZhenView extends skinned(BaseView<SpiritModel>, 'SpiritZhenViewSkin') {
  override refresh(): void {
    const { t } = this.model;
    // Either row may be missing, as t + 1 is past the last target; its side then shows the texts
    // for no target.
    showTarget(SpiritConfig.target.get(t), NOW, this.nowAttr, this.nowTitle);
    showTarget(SpiritConfig.target.get(t + 1), NEXT, this.nextAttr, this.nextTitle);
  }
}

function showTarget(row: TargetRow | undefined, texts: typeof NOW, column: AttrColumn, needsLb: Label): void {
  needsLb.textFlow = row
    ? trRich(texts.needs, row.num, SpiritConfig.className(row.lv))
    : trRich(texts.noNeeds);
  const lines = attributeRows(row?.attr)
    .slice(0, LINES)
    .map(({ k, v }) => ({ name: AvatarConfig.getAttrNameById(k), value: ` +${v}` }));
  if (row) column.setData(trRich(texts.level, row.id), lines);
  else column.setData(texts.noLevel, trRich(texts.noBonus));
}
