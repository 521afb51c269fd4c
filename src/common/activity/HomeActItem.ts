import type { FederatedPointerEvent } from 'pixi.js';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { type EffectDescriptor, lengBtnEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Countdown } from '@/framework/module/Countdown';
import { BaseCell } from '@/framework/view/BaseCell';
import { setShown } from '../display/setShown';
import { ViewMapUtils } from '../ViewMapUtils';

const NO_PICTURE = 'hd_btn_xxzl_png';
/** Between the times of two icons. */
const GAP = 10;

/** An icon on the home screen that leads to an event or a mode. */
export interface HomeActData {
  img?: string | undefined;
  /** The jump that a tap makes, or what it does instead. */
  jump?: Numeric | undefined;
  backcall?: () => void;
  /** Its place in the row. */
  index?: Numeric | undefined;
  /** Counts down so many seconds, written in this colour. */
  isCD?: boolean;
  cd?: number;
  color?: number | string;
  /** What stands in the countdown's place where there is none. */
  lab?: Words;
  showCount?: number;
  /** It glows; until the first tap in the second case. */
  showEff?: boolean;
  showLoginEff?: boolean;
  /** Another glow than the usual one. */
  effectName?: EffectDescriptor;
  actId?: number;
  /** The entry of the blue diamond, which explains itself to a mouse. */
  isBlue?: boolean;
  /** The player has tapped an icon that glowed for being new. */
  onSeen?: () => void;
  /** The countdown has run out. An icon that merely leaves the screen ends nothing. */
  onRunOut?: () => void;
}

/** An icon of the home screen with its glow, a number, and a countdown or label below. */
export class HomeActItem extends skinned(BaseCell<HomeActData>, 'HomeActItemSkin') {
  readonly #timeColor = this.timeLb.color;
  #shownGlow: EffectDescriptor = lengBtnEff;

  constructor() {
    super();
    this.on('pointertap', () => this.#tapped());
    this.on('pointerover', (event: FederatedPointerEvent) => this.#hover(event, true));
    this.on('pointerout', (event: FederatedPointerEvent) => this.#hover(event, false));
    this.timeLb.on('resize', () => this.#fitTime());
  }

  protected override dataChanged(): void {
    const { img, isCD, cd = 0, lab, showCount = 0 } = this.data;
    this.btnImg.source = img || NO_PICTURE;
    setShown(this.countGrp, showCount > 0);
    this.countLb.text = showCount || '';
    setShown(this.timeGrp, isCD ? cd > 0 : Boolean(lab));
    this.timeLb.color = this.#timeColor;
    if (isCD) this.#count(cd);
    else this.timeLb.textFlow = lab;
    this.#glow();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    if (this.data?.isBlue) App.ViewManager.close(ViewConst.QQBlueTipsView);
  }

  #count(seconds: number): void {
    if (seconds <= 0) return;
    const { color = this.#timeColor, onRunOut } = this.data;
    this.timeLb.color = color;
    this.countdown(this.timeLb, new Countdown(seconds), {
      format: 7,
      onEnd: () => {
        setShown(this.timeGrp, false);
        onRunOut?.();
      },
    });
  }

  /** The time of a long event is wider than its icon, and must not run into the next one's. */
  #fitTime(): void {
    this.timeLb.scaleX = Math.min(1, (this.width - GAP) / this.timeLb.preferred(Number.NaN).width);
  }

  #glow(): void {
    const { showEff, showLoginEff, effectName } = this.data;
    const isLit = Boolean(showEff || showLoginEff);
    const effects = MCUtils.getInstance();
    const glow = effectName ?? lengBtnEff;
    // The cell may have shown another icon before.
    if (glow !== this.#shownGlow) effects.removeBtnEffect(this.circleGrp, this.#shownGlow);
    this.#shownGlow = glow;
    effects.setBtnEffect(this.circleGrp, glow, isLit, effectName && 0.8);
  }

  #tapped(): void {
    const { data } = this;
    if (data.backcall) {
      data.backcall();
      return;
    }
    if (data.showLoginEff) {
      data.showLoginEff = false;
      data.onSeen?.();
      this.#glow();
    }
    if (data.jump) ViewMapUtils.jumpToDlg(data.jump);
  }

  #hover({ pointerType }: FederatedPointerEvent, isOver: boolean): void {
    if (pointerType !== 'mouse') return;
    // Another icon may have come under the mouse meanwhile.
    if (!isOver) App.ViewManager.close(ViewConst.QQBlueTipsView);
    else if (this.data?.isBlue) App.ViewManager.open(ViewConst.QQBlueTipsView);
  }
}
