import { stage } from '@/engine/Stage';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const NAME = 3002;
const VALUE = 3003;

/** An attribute as its line shows it. */
export interface AttributeData {
  uiName: string;
  value?: number;
  /** 0: a share, shown in per cent. */
  show?: number;
  /** Whether a button explains it, and the explanation. */
  showTip?: boolean;
  tips?: Words;
}

/** A line of the role's attributes. */
export class AttributeItem extends skinned(BaseCell<AttributeData>, 'AttributeItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.tipBtn, () => {
      App.ViewManager.open(ViewConst.AvatarAttrTipView, this.data, stage.toLocal({ x: 0, y: 0 }, this));
    });
  }

  protected override dataChanged(): void {
    const { uiName, value = 0, show, showTip = false } = this.data;
    this.tipBtn.visible = showTip;
    this.nameLb.textFlow = trRich(NAME, `${uiName}：`);
    this.valueLb.textFlow = trRich(VALUE, show === 0 ? `${accMul(value, 100)}%` : value);
  }
}
