/*
 * Fills the view for a newly gained pet from its config row: figure, name and attribute lines, the
 * lines split over two labels. The triumph animation gets the callback that closes the view.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { inTwoColumns } from '@/common/growth/attrLines';
import { skinned } from '@/engine/ui/Component';
import { attributeRows } from '@/framework/helpers/attributes';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from './PetConfig';

const ATTRIBUTE = 1608;

/** Celebrates a new pet, until a tap. */
export class PetGetView extends skinned(BaseView, 'PetGetViewSkin') {
  override open(record: { tid: Numeric }): void {
    super.open(record);
    // With no row for this tid, the name falls back to an empty text, and model and attr stay
    // undefined.
    const { name = '', model, attr } = PetConfig.getBaseData(record.tid) ?? {};
    this.figure.show(model);
    this.nameLb.text = name;
    // Values lose their fraction here, so 12.9 is shown as 12.
    const lines = attributeRows(attr).map(({ k, v }) =>
      trRich(ATTRIBUTE, AvatarConfig.getAttrNameById(k), Math.trunc(v)),
    );
    [this.leftLb.textFlow, this.rightLb.textFlow] = inTwoColumns(lines);
    this.triumph.play('lc_fonts_hdlc_png', this.contentGp, () => this.closeSelf());
  }
}
