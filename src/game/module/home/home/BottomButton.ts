import { BaseButton } from '@/common/button/BaseButton';
import { menuButtons } from '@/common/hubs/menuButtons';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';

/** A button of the menu or of its popup, known by its id in `BottomBtnIds`. */
export class BottomButton extends skinned(BaseButton, 'HomeBottomBtnSkin') {
  constructor(readonly buttonId: number) {
    super();
    // Else it would show the bar of other buttons until its first picture is there.
    this.bgStr = '';
  }

  /** Shows the button as one of those that stand for the open screen, or as a plain one. */
  show(selected: readonly number[], isFestive: boolean): void {
    const state = selected.includes(this.buttonId) ? '1' : '';
    const look = isFestive ? 'znqd' : 'zjm';
    const picture = `${look}_menu_${menuButtons.get(this.buttonId)?.picture}${state}_png`;
    // It keeps the former one until this is there.
    this.bgImg.look = picture;
    this.bgStr = picture;
  }

  /** Lights it while something waits behind it. */
  glow(isOn: boolean): void {
    MCUtils.getInstance().setBtnEffect(this.effGp, jyan_mc_tx, isOn, 0.54);
  }

  /** Marks a bag that is full. */
  isFull(isFull: boolean): void {
    this.fullImg.visible = isFull;
  }
}
