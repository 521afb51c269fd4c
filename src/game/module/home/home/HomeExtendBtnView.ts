import type { PointData } from 'pixi.js';
import { wearAnniversary } from '@/common/frame/anniversary';
import { Ease } from '@/engine/motion/Ease';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { comeWhole } from '@/engine/ui/comeWhole';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { BottomButton } from './BottomButton';
import { getIsBtnRed } from './bottomButtons';
import type { HomeBottomView } from './HomeBottomView';

/** What the popup shows, and over which button of the menu. */
export interface ExtendedButtons {
  /** The buttons in their order, and those of them that stand for the open screen. */
  bottomBtnIds: readonly number[];
  selectIds: readonly number[];
  /** The middle of the menu's button on the stage. */
  btnCentPos?: PointData | undefined;
}

/** How far the bubble keeps from the sides of the stage. */
const MARGIN = 8;
/** How long it takes to come up, in milliseconds. */
const RISE = 160;

/** Further buttons in a bubble over a button of the menu. */
export class HomeExtendBtnView extends skinned(BaseView, 'HomeExtendBtnSkin') {
  #buttons: readonly BottomButton[] = [];

  override open(shown: ExtendedButtons): void {
    super.open(shown);
    const { bottomBtnIds, selectIds, btnCentPos } = shown;
    for (const old of this.btnGrp.removeChildren()) old.destroy({ children: true });
    this.#buttons = bottomBtnIds.map((id) => new BottomButton(id));
    for (const button of this.#buttons) {
      this.tap(button, () => menu()?.openViewByBtnId(button.buttonId));
      button.glow(getIsBtnRed(button.buttonId));
      button.show(selectIds, false);
    }
    this.btnGrp.addChild(...this.#buttons);
    this.own(
      wearAnniversary([[this.bgImg, 'zjm_img_qipao_png', 'znqd_img_qipao_png']], (isFestive) => {
        for (const button of this.#buttons) button.show(selectIds, isFestive);
      }),
    );
    // The screen is new, so it has no size before it is laid out.
    this.validateNow();
    if (btnCentPos) this.#placeOver(this.toLocal(btnCentPos, stage).x);
    comeWhole(this, () => this.#rise());
  }

  getBtn(buttonId: number): BottomButton | undefined {
    return this.#buttons.find((button) => button.buttonId === buttonId);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The menu below the bubble stays in reach.
    this.touchThrough = true;
    this.tap(this.maskRect, () => this.closeSelf());
  }

  /** Lets the bubble grow out of the button. */
  #rise(): void {
    const { bubbleGp, arrowImg } = this;
    bubbleGp.origin.set(arrowImg.x + arrowImg.width / 2 - bubbleGp.x, bubbleGp.height);
    this.tween(bubbleGp).set({ alpha: 0, scale: 0.9 }).to({ alpha: 1, scale: 1 }, RISE, Ease.cubicOut);
  }

  /** The bubble stands in the middle over the button, as far as there is room beside it. */
  #placeOver(x: number): void {
    const { width } = this.bubbleGp;
    const left = Math.min(x - width / 2, this.width - width - MARGIN);
    this.bubbleGp.left = Math.max(MARGIN, left);
    this.arrowImg.x = x - this.arrowImg.width / 2;
  }
}

const menu = () => App.ViewManager.getOpenView<HomeBottomView>(ViewConst.HomeBottom);
