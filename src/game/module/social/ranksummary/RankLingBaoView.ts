/*
 * Collects the soul treasures of the player being looked at and adds up what they give, then
 * leaves the drawing to showCards of the base class.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { App } from '@/framework/App';
import { addAttr } from '@/framework/helpers/attributes';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { LingBaoCardType } from '@/game/module/growth/lingbao/LingBaoConst';
import { RankCardsView } from './RankCardsView';

/** Another player's soul treasures. */
export class RankLingBaoView extends RankCardsView {
  override open(): void {
    super.open();
    this.tap(this.jumpLb, () => {
      // The store opens only if the check lets the player in.
      if (AvatarUtil.isLbstore(true)) App.ViewManager.open(ViewConst.LbstoreMainView);
    });
  }

  override refresh(): void {
    const model = App.ControllerManager.getControllerModel(ControllerConst.LingBao);
    const treasures = this.model.getLingBaoRankVo();
    // A treasure can yield several attributes, so the results are flattened into one list before
    // they are added up.
    const sides = treasures.flatMap((vo) => model.changeRoleAttr(vo));
    this.showCards({
      titles: [11475, 11476],
      cell: 'lingbao:LingBaoVoItem',
      cards: treasures.map((vo) => ({ type: LingBaoCardType.owned, vo, enable: true })),
      attributes: addAttr(
        {},
        sides.map(({ attrId, value }) => ({ k: attrId, v: value })),
      ),
      // Rounded down only for display, after the adding: a sum of 12.7 reads 12.
      valueText: (_id, value) => Math.floor(value),
    });
  }
}
