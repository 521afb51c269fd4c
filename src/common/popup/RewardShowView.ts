import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { CellClass } from '@/engine/ui/List';
import type { ItemHolder } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CommIconRender } from '../item/CommIconRender';
import { CommonListBase } from '../list/CommonListBase';

const TITLE = 10618;
const CONFIRM = 3135;

const GAP = 10;
/** The room for a row of cells, and the most for all rows; more rows scroll. */
const ROW = 480;
const MOST_HIGH = 700;
/** What the frame needs for its title, and for the button with a text above it and without. */
const TITLE_ROOM = 92;
const BOTTOM_WITH_TEXT = 196;
const BOTTOM = 140;

/** The list's distance from the title, with a text above it and without. */
const BELOW_TEXT = 87;
const ALONE = 37;

export interface RewardShowData {
  title?: string;
  topLab?: Words;
  botLab?: Words;
  btnData?: { label?: string; handler?: () => void; isGray?: boolean; isHide?: boolean };
  /** A text or a picture in place of the button, such as "claimed". */
  btnPosLb?: Words;
  btnPosImg?: string;
  /** The cells, item cells unless given, and how large each is. */
  render?: CellClass;
  renderData: readonly (ItemHolder | object)[];
  renderSize?: { width: number; height: number };
}

/** Shows what there is to win or to claim, with one button. */
export class RewardShowView extends skinned(BaseView, 'RewardShowSkin') {
  #data!: RewardShowData;
  #list: CommonListBase | undefined;

  override open(data: RewardShowData): void {
    super.open(data);
    this.#data = data;
    const { title = tr(TITLE), topLab, botLab, btnPosLb, btnPosImg, btnData = {} } = data;
    this.dlg.title = title;
    this.topLab.textFlow = topLab;
    this.botLab.textFlow = botLab;
    this.btnPosLb.textFlow = btnPosLb;
    this.btnPosImg.source = btnPosImg ?? '';
    this.btn.label = btnData.label ?? tr(CONFIRM);
    this.btn.visible = !btnData.isHide;
    this.btn.setGrey(Boolean(btnData.isGray));
    this.itemGroup.top = topLab ? BELOW_TEXT : ALONE;
    this.#showList(data);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => {
      const { btnData } = this.#data;
      this.closeSelf();
      btnData?.handler?.();
    });
  }

  #showList({ topLab, botLab, render = CommIconRender, renderData, renderSize }: RewardShowData): void {
    const { width, height } = renderSize ?? { width: 100, height: 100 };
    const columns = Math.floor(ROW / (width + GAP));
    const rows = Math.ceil(renderData.length / columns);
    this.itemGroup.width = (width + GAP) * columns;
    this.itemGroup.height = Math.min(MOST_HIGH, height * rows + GAP * (rows - 1));
    const above = TITLE_ROOM + (topLab ? BELOW_TEXT : ALONE);
    this.dlg.dlgHeight = above + this.itemGroup.height + (botLab ? BOTTOM_WITH_TEXT : BOTTOM);
    this.bodyGp.height = this.dlg.dlgHeight;

    this.#list?.removeItemList();
    this.#list = new CommonListBase({
      render,
      // A single short row stands in the middle.
      innerWidth: (width + GAP) * Math.min(columns, renderData.length),
      tileLayout: true,
      columnAlign: 'justify',
      gap: GAP,
    });
    this.#list.setArrowStr('com_img_xialajt_png');
    this.itemGroup.addChild(this.#list);
    this.#list.open();
    this.#list.refreshList(renderData);
  }
}
