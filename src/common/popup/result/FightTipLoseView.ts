/*
 * Tells of a defeat in a dialog and offers jumps to what may help. A jump, the close control and
 * the button all close the view first and then run one callback of the tip; the last two go on to
 * call comfort, which a jump leaves out.
 */
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { resultSources } from './resultSources';

const TITLE = 151;
const CONFIRM = 3135;

export interface DefeatTip {
  contStr: Words;
  title?: string;
  rightBtnStr?: string;
  rightCallBack?: () => void;
  /** Leaving it, also by a jump. */
  closeCallBack?: () => void;
}

/** A message after a defeat, with what may help. */
export class FightTipLoseView extends skinned(BaseView, 'FightTipLoseViewSkin') {
  #tip!: DefeatTip;

  override open(tip: DefeatTip): void {
    super.open(tip);
    this.#tip = tip;
    this.commDlg.title = tip.title ?? tr(TITLE);
    this.contLb.textFlow = tip.contStr;
    this.okBtn.label = tip.rightBtnStr ?? tr(CONFIRM);
    this.jumpGp.initData(() => this.#leave(tip.closeCallBack));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Set while the children are created, not on each open, so it reads the tip at the time of the
    // tap.
    this.commDlg.setCloseHandler(() => {
      this.#leave(this.#tip.closeCallBack);
      resultSources.comfort();
    });
    this.tap(this.okBtn, () => {
      this.#leave(this.#tip.rightCallBack);
      resultSources.comfort();
    });
  }

  #leave(call: (() => void) | undefined): void {
    this.closeSelf();
    call?.();
  }
}
