/*
 * Keeps the group of wedding cards in step with the marriage model, and opens the first waiting
 * card for a blessing. The group is hidden at zero cards.
 */
import { setShown } from '@/common/display/setShown';
import type { HomePiece } from '@/common/frame/homePieces';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BasePart } from '@/framework/view/BasePart';

const marriage = () => App.ControllerManager.getControllerModel(ControllerConst.Marriage);

/** On the home screen: the way to companions and marriage, and the wedding cards that wait for a blessing. */
export class MarriageHomePiece extends skinned(BasePart, 'MarriageHomePieceSkin') implements HomePiece {
  update(): void {
    const count = marriage().getCardNum();
    setShown(this.cardGp, count > 0);
    this.countLb.text = String(count);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.cardBtn, () => {
      const card = marriage().getFirstCard();
      // Cards can be dropped between the last update and the tap, so the model is asked again and
      // an empty list opens nothing.
      if (card) App.ViewManager.open(ViewConst.MarriageBlessView, card);
    });
  }
}
