/*
 * Shows a popup that raises the level of one piece. Opening it remembers the piece, and each
 * refresh asks the model how that piece stands now before filling the panel, so the view holds no
 * level of its own.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { addStarDiffColor } from '@/common/display/stars';
import { FashionConfig } from '@/common/figure/FashionConfig';
import { celebrateStep } from '@/common/growth/celebrateStep';
import { heldCount } from '@/common/growth/costText';
import { step } from '@/common/growth/step';
import { says } from '@/common/shortage';
import { joinRich, Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FASHION_KINDS, SHORT_OF_ITEM } from './FashionConst';
import type { FashionModel } from './FashionModel';
import { type FashionVo, fashionAttributes, isAtTop } from './FashionVo';

const COST = 3480;
const HELD = 3481;
const UPGRADE = 3482;

/** Upgrades a piece of fashion, level after level. */
export class FashionUpView extends skinned(BaseView<FashionModel>, 'FashionUpViewSkin') {
  /**
   * The piece as it was when the popup opened. It serves to identify the piece and as its table
   * row; its level may be outdated.
   */
  #opened: FashionVo | undefined;

  override open(piece: FashionVo): void {
    super.open(piece);
    this.#opened = piece;
    this.commDlg.title = tr(UPGRADE);
  }

  override refresh(): void {
    if (!this.#opened) return;
    // The model overwrites the state copied from the opened piece. Opened at level 3 and since
    // raised to 4, it shows 4 and 5.
    const piece = this.model.piece(this.#opened.type, this.#opened);
    const { name, icon, lv, lvcost } = piece;
    // `lvcost` comes from the row, so the price is the same at every level.
    const next = step({ top: isAtTop(piece), cost: lvcost });
    this.slot.data = { icon, name: new Rich(name) };
    addStarDiffColor(this.starGp, lv, FashionConfig.getInitValue('starImg') ?? '', 'lq_img_star06_png');
    this.panel.show({
      step: next,
      now: fashionAttributes(piece, lv),
      next: fashionAttributes(piece, lv + 1),
      zeros: 'fill',
      costText: (price) =>
        joinRich(
          [trRich(COST, ItemConfig.getItemName(price.k), price.v), trRich(HELD, heldCount(price))],
          '　',
        ),
      button: {
        label: UPGRADE,
        run: () => celebrateStep(this, this.applyFunc(FASHION_KINDS[piece.type].upgrade, piece.id)),
        short: says(SHORT_OF_ITEM),
      },
      top: { text: '已满级' },
    });
  }
}
