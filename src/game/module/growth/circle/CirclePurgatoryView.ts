/*
 * Fills the purgatory popup from the model's count `gn`, the cap in the config and the number of
 * items in the bag. Each refresh reads all three anew, so the attributes, the cost and the button
 * describe the same moment. The button only sends the request and computes nothing itself; new
 * numbers appear when refresh runs on the changed model.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { attributeRows } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { toHtmlStr } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CircleConfig } from './CircleConfig';
import type { CircleModel } from './CircleModel';
import { PANEL } from './CirclePage';

/** Purgatory: each item adds the same attributes, up to a cap. */
export class CirclePurgatoryView extends skinned(BaseView<CircleModel>, 'CirclePopupSkin') {
  override refresh(): void {
    const { gn } = this.model;
    const { k: item, v: cap } = CircleConfig.execriseItem;
    const held = ItemUtils.getItemCount(item);
    // The lesser of the room under the cap and the items held: with a cap of 100, `gn` at 95 and
    // 12 held, 5 are usable. At the cap this is 0.
    const usable = Math.min(cap - gn, held);
    const now = attributeRows(CircleConfig.exeAttr).map(({ k, v }) => {
      // The suffix previews using all usable items at once, not just one: 5 usable items worth 20
      // each give +100. An attribute worth 0 per item gets no suffix, nor does any when nothing is
      // usable.
      const added = usable > 0 && v ? toHtmlStr(` +${accMul(usable, v)}`, { color: Palette.enough }) : '';
      const value = new Rich(`${AvatarConfig.getValueStr(k, accMul(gn, v))}${added}`);
      return { name: AvatarConfig.getAttrNameById(k), value };
    });
    const next = this.model.purgatoryStep();
    this.commDlg.title = tr(14436);
    this.panel.show({
      step: next,
      heading: trRich(14439, gn, cap),
      now,
      items: [{ item: { i: item, c: held }, caption: ItemConfig.getItemName(item) }],
      button: { label: 14440, glows: next.ready, run: () => this.applyFunc(ProtoType.CIRCLE_GOD_REQ) },
      top: { ...PANEL.top, keepsCost: true },
    });
  }
}
