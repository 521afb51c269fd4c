/*
 * Converts the stored sword records into cards and passes them to showCards together with the sum
 * of their attributes. The Sword model does the converting and knows the attributes of a card; the
 * records themselves come from this module's model.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setShown } from '@/common/display/setShown';
import { App } from '@/framework/App';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { addAttr } from '@/framework/helpers/attributes';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { RankCardsView } from './RankCardsView';

/** Another player's sword spirits. */
export class RankSwordView extends RankCardsView {
  override refresh(): void {
    const model = App.ControllerManager.getControllerModel(ControllerConst.Sword);
    const cards = this.model.svo.map((record) => model.toShownVo(record));
    setShown(this.jumpGp, false);
    this.showCards({
      titles: [12369, 12370],
      cell: 'sword:SwordCardItem',
      cards,
      attributes: cards.reduce<AttributeMap>((sum, card) => addAttr(sum, model.getAttr(card)), {}),
      valueText: (id, value) => AvatarConfig.getValueStr(id, value),
    });
  }
}
