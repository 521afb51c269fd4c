import { skinned } from '@/engine/ui/Component';
import { ProductScreen } from '../ProductScreen';
import { ALCHEMY, type CraftKind, FORGING } from './CraftKind';

/** The research of a furnace. At the top level there is nothing to show. */
abstract class ResearchView extends skinned(ProductScreen, 'XiuLianShuSkin') {
  protected abstract readonly kind: CraftKind;

  override refresh(): void {
    const craft = this.model.craft(this.kind.stove);
    if (craft.nextExp === undefined) this.closeSelf();
    else this.panel.show(craft);
  }
}

export class XiuLianDanShuView extends ResearchView {
  protected override readonly kind = ALCHEMY;
}

export class XiuLianQiShuView extends ResearchView {
  protected override readonly kind = FORGING;
}

/** The research as a page of the alchemy hall. */
export class DanShuView extends skinned(ProductScreen, 'ResearchPageSkin') {
  override refresh(): void {
    this.heroImg.source = 'df_img_danlu_png';
    this.panel.show(this.model.alchemy);
  }
}

/** The research as a page of the forging hall. */
export class QiShuView extends skinned(ProductScreen, 'ResearchPageSkin') {
  override refresh(): void {
    this.heroImg.source = 'df_img_qilu_png';
    this.panel.show(this.model.forging);
  }
}
