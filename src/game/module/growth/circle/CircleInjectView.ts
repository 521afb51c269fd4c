/*
 * Shows the level of spirit injection, its experience and the item it uses, and sends a request
 * without arguments on each tap.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CircleConfig } from './CircleConfig';
import type { CircleModel } from './CircleModel';
import { PANEL } from './CirclePage';

/** Spirit injection. The server decides how many items one tap uses. */
export class CircleInjectView extends skinned(BaseView<CircleModel>, 'CirclePopupSkin') {
  override refresh(): void {
    const { spLv, spExp } = this.model;
    const { k, v } = CircleConfig.expItem;
    const next = this.model.injectStep();
    // Experience, not items: the step above is priced at one item, so it does not depend on this
    // amount. With 40 gained of 100, the bar stands at 40 of 100.
    const need = toNumber(CircleConfig.injectMap.get(spLv)?.cost);
    this.commDlg.title = tr(14431);
    // `PANEL` is spread first, so that the keys after it win.
    this.panel.show({
      ...PANEL,
      step: next,
      heading: trRich(14430, spLv),
      now: CircleConfig.getInjectAttr(spLv),
      next: CircleConfig.getInjectAttr(spLv + 1),
      bar: { value: spExp, maximum: need, text: trRich(next.top ? 14460 : 14461, spExp, need) },
      items: [{ item: { i: k, c: ItemUtils.getItemCount(k) }, caption: trRich(14434, v) }],
      button: { label: 14435, glows: next.ready, run: () => this.applyFunc(ProtoType.CIRCLE_SPIRIT_REQ) },
    });
  }
}
