/*
 * Fills a screen with a list of cards and, below it, the sum of their attributes. A subclass
 * gathers both and passes them to showCards, together with the cell to draw the cards with and a
 * function that words each value.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { RankSummaryModel } from './RankSummaryModel';

interface Cards {
  titles: readonly [screen: number, attributes: number];
  cell: string;
  cards: readonly unknown[];
  attributes: AttributeMap;
  /** How a sum reads. */
  valueText(id: number, value: number): number | string;
}

/** The cards of another player's things above what they give together. */
export class RankCardsView extends skinned(BaseView<RankSummaryModel>, 'RankLingBaoSkin') {
  protected showCards({ titles, cell, cards, attributes, valueText }: Cards): void {
    this.commDlg.textId = titles[0];
    this.middleLb.textFlow = trRich(titles[1]);
    // The cell is set before the cards, so the list builds them with the right one.
    this.cardList.itemCell = cell;
    setList(this.cardList, cards);
    // An attribute without a row in the config still gets its line, with an empty name.
    const lines = attributeRows(attributes).map(({ k, v }) => ({
      name: AvatarConfig.getAttrInfoById(k)?.uiname ?? '',
      value: valueText(k, v),
      skinName: 'RankAttrItemSkin',
    }));
    setList(this.attrList, lines);
  }
}
