/*
 * Fills two lists: the ids of all goals from the config, and the summed attributes that the model
 * reports for the book.
 */
import { skinned } from '@/engine/ui/Component';
import { attributeRows } from '@/framework/helpers/attributes';
import { BaseView } from '@/framework/view/BaseView';
import { LingBaoConfig } from './LingBaoConfig';
import type { LingBaoModel } from './LingBaoModel';
import { bonusText, uiNameOf } from './lingBaoLooks';

/** The goals of the book, and what those that are reached give together. */
export class LingBaoBookAttrView extends skinned(BaseView<LingBaoModel>, 'LingBaoBookAttrSkin') {
  override refresh(): void {
    // The cells take a plain number and compare it with the current goal, hence the conversion of
    // the table's key.
    this.list.items = LingBaoConfig.bookgoal.map((_row, goal) => Number(goal));
    this.baseAttrGrp.items = attributeRows(this.model.getBookAllAttr()).map(({ k, v }) => ({
      name: uiNameOf(k),
      value: bonusText(v),
      skinName: 'SwordAttrItemSkin',
    }));
  }
}
