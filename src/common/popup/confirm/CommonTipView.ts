import { Palette } from '@/engine/Palette';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { setShown } from '../../display/setShown';
import { say } from '../../growth/wording';
import { IconText } from '../../label/IconText';
import { goWithScreen } from '../goWithScreen';

const TITLE = 151;
const REFUSE = 216;
const CONFIRM = 220;
const NOT_AGAIN = 3567;

/** The label of the left button on a picture of its own, which is gold like that of the right one. */
const ON_GOLD = Palette.brown;

/** How far from the middle two buttons stand. */
const ASIDE = 143;

/**
 * A question, and what the answers do. The left button refuses, the right one confirms. It is left open when the screen
 * closes on which it is asked.
 */
export interface ConfirmRecord {
  title?: string;
  contStr?: Words;
  /** A smaller line below, such as how often one may still buy today. */
  botTipStr?: Words;
  rightBtnStr?: string;
  rightCallBack?: () => void;
  leftBtnStr?: string;
  leftCallBack?: () => void;
  /** For a left button that does something too, instead of merely refusing. */
  leftBtnBgStr?: string;
  /** Below all this, a line with an icon, or one with what the answer costs; see `createIconText`. */
  line?: TipLine;
  cost?: TipCost;
  /** Whether there is a left button. Without a word on it there is one wherever there is something to refuse. */
  isLeftBtnShow?: boolean;
  /** What leaving the question open does. Refusing does it too where it has no action of its own. */
  closeCallBack?: () => void;
  /** The screen that it is about, where a message asks and something else may lie on top. */
  about?: BaseView;
  /** Offers to ask no more; the action runs when the player confirms with the tick set. */
  tipCallBack?: () => void;
  tipStr?: Words;
  /** The least height of the text. */
  strHeight?: number;
}

interface TipLine {
  icon: string;
  text: Words;
  hor?: number;
}

interface TipCost {
  itemId: Numeric;
  needNum: Numeric;
}

interface ButtonLayout {
  l_vis?: boolean;
  r_vis?: boolean;
  /** Distance of the right button from the middle. */
  r_hor?: number;
}

type Side = 'left' | 'right';

/** Asks the player. It closes before it tells the answer, so that the next question may follow at once. */
export class CommonTipView extends skinned(BaseView, 'CommonTipViewSkin') {
  /** Whether the player has confirmed. */
  declare outcome?: boolean;
  #record: ConfirmRecord = {};
  #labels: Record<Side, string> = { left: '', right: '' };
  #endTime: (() => void) | undefined;

  override open(record: ConfirmRecord = {}): void {
    const replaced = this.isShow() ? this.#record : undefined;
    // Who answers in this moment means the question that he has read.
    if (replaced) strayTaps.guard(this.bodyGp);
    super.open(record);
    this.#record = record;
    this.#reset();
    this.#showTexts(record);
    const { leftCallBack, rightCallBack, leftBtnStr, line, cost } = record;
    if (line || cost) this.createIconText(line, cost);
    const asks = record.isLeftBtnShow ?? Boolean(leftCallBack || rightCallBack || leftBtnStr);
    this.setBtnlayout({ l_vis: asks });
    // Mere news stay until they are read.
    if (asks || rightCallBack) void goWithScreen(this, record.about, () => this.#leave());
    // Nobody can answer the question that this one has taken the place of.
    replaced?.closeCallBack?.();
  }

  /** Shows or hides the buttons. One alone stands in the middle. */
  setBtnlayout({ l_vis = this.leftBtn.visible, r_vis = this.rightBtn.visible, r_hor }: ButtonLayout): void {
    this.leftBtn.visible = l_vis;
    this.rightBtn.visible = r_vis;
    const aside = l_vis && r_vis ? ASIDE : 0;
    this.leftBtn.horizontalCenter = -aside;
    this.rightBtn.horizontalCenter = r_hor ?? aside;
  }

  /** Adds a line with an icon below the question, or one with what the answer costs: how many one has and needs. */
  createIconText(line?: TipLine | null, cost?: TipCost): void {
    const cell = Object.assign(new IconText(), { lbSize: 24, lbColor: Palette.text });
    if (line) cell.initData(line.icon, line.text);
    else if (cost) cell.setCommCost(cost.itemId, cost.needNum);
    if (line?.hor !== undefined) cell.horizontalCenter = line.hor;
    this.linesGp.addChild(cell);
    setShown(this.linesGp, true);
  }

  setCommDlg({
    closeBtnVis = true,
    BgCanTouch = true,
  }: {
    closeBtnVis?: boolean;
    BgCanTouch?: boolean;
  }): void {
    this.commDlg.setCloseBtnVisible(closeBtnVis);
    this.commDlg.setRectBgClick(BgCanTouch);
  }

  /** Sets the text from the left, for lists of conditions. */
  setContextLeft(): void {
    this.contLb.textAlign = 'left';
  }

  /**
   * Answers by itself when the time is up, with the button that shows it: the only one, or that which refuses unless
   * told otherwise.
   */
  createTimerHandler(seconds: number, side?: Side): void {
    const time = new Countdown(seconds);
    const show = () => {
      const timed = side ?? (this.leftBtn.visible ? 'left' : 'right');
      this.leftBtn.label = this.#labels.left;
      this.rightBtn.label = this.#labels.right;
      if (time.left()) {
        this[`${timed}Btn`].label = `${this.#labels[timed]} (${time.seconds()})`;
        return;
      }
      this.#answer(timed);
    };
    this.#endTime?.();
    this.#endTime = this.every(1000, show);
    show();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.setCloseHandler(() => this.#leave());
    this.tap(this.leftBtn, () => this.#answer('left'));
    this.tap(this.rightBtn, () => this.#answer('right'));
    this.tap(this.tickBtn, () => this.tickBtn.setShow(!this.tickBtn.data.isShow));
  }

  #reset(): void {
    this.#endTime?.();
    this.#endTime = undefined;
    for (const line of this.linesGp.removeChildren()) line.destroy({ children: true });
    setShown(this.linesGp, false);
    this.contLb.textAlign = 'center';
    this.rightBtn.visible = true;
    this.setCommDlg({});
  }

  #showTexts(record: ConfirmRecord): void {
    const { title = tr(TITLE), botTipStr, tipStr = trRich(NOT_AGAIN), leftBtnBgStr, strHeight = 0 } = record;
    this.commDlg.title = title;
    this.contLb.textFlow = record.contStr;
    this.contScr.minHeight = strHeight;
    this.contScr.scrollY = 0;
    say(this.botTipLb, botTipStr);
    this.tickBtn.data = { text: tipStr };
    setShown(this.tickBtn, Boolean(record.tipStr || record.tipCallBack));

    this.#labels = { left: record.leftBtnStr ?? tr(REFUSE), right: record.rightBtnStr ?? tr(CONFIRM) };
    this.leftBtn.label = this.#labels.left;
    this.rightBtn.label = this.#labels.right;
    this.leftBtn.bgStr = leftBtnBgStr ?? 'com_btn_green_png';
    this.leftBtn.colour = leftBtnBgStr ? ON_GOLD : Palette.white;
  }

  #answer(side: Side): void {
    const { leftCallBack, closeCallBack, rightCallBack, tipCallBack } = this.#record;
    this.outcome = side === 'right';
    if (side === 'left') {
      this.#closeAndCall(leftCallBack ?? closeCallBack);
      return;
    }
    const asksNoMore = this.tickBtn.data.isShow;
    this.#closeAndCall(() => {
      if (asksNoMore) tipCallBack?.();
      rightCallBack?.();
    });
  }

  #leave(): void {
    this.#closeAndCall(this.#record.closeCallBack);
  }

  #closeAndCall(call: (() => void) | undefined): void {
    this.closeSelf();
    call?.();
  }
}
