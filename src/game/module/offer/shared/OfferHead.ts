import { setShown } from '@/common/display/setShown';
import type { Wording } from '@/common/growth/wording';
import { say } from '@/common/growth/wording';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import type { DurationKind } from '@/framework/helpers/durationText';
import type { Numeric } from '@/framework/helpers/rewards';
import type { Countdown } from '@/framework/module/Countdown';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { OfferAction } from './OfferButton';

/** How far a prize floats, and how long it takes to rise. */
const FLOAT = { way: 6, up: 750 };
/** How far its words are from the lower edge, and with a button there. */
const WORDS = { alone: 14, aboveButton: 62 };

/** A time that runs. */
export interface OfferTime {
  textId: number;
  /** What stands there when it is over; nothing without one. */
  endText?: number;
  format?: DurationKind;
  /** As a function, a time that the label follows without being drawn anew. */
  left: Countdown | (() => Countdown);
}

export interface HeadContent {
  banner: string;
  /** Lettering as a picture, a large number, and a line below them. */
  caption?: string;
  amount?: string;
  desc?: Wording;
  /** The picture of what is to be had. One that floats says how many milliseconds it takes to sink. */
  hero?: { picture: string; scale?: number; sinks?: number };
  /** The `model` of a pet that stands there. */
  pet?: Numeric;
  time?: OfferTime;
  help?: readonly [textId: number, titleId?: number];
  /** Small buttons in the lower corners. */
  leftAction?: OfferAction;
  rightAction?: OfferAction;
}

/** The face of an offer: its picture, what it praises, and the time that it has left. */
export class OfferHead extends skinned(BasePart, 'OfferHeadSkin') {
  #stopClock: (() => void) | undefined;
  #isFloating = false;
  #help: HeadContent['help'];

  show({ banner, caption, amount, desc, hero, pet, time, help, leftAction, rightAction }: HeadContent): void {
    this.bannerImg.source = banner;
    this.captionImg.source = caption ?? '';
    setShown(this.captionImg, Boolean(caption));
    this.amountLb.text = amount;
    setShown(this.amountLb, Boolean(amount));
    say(this.descLb, desc);
    this.heroImg.source = hero?.picture ?? '';
    this.heroGp.scale.set(hero?.scale ?? 1);
    if (hero?.sinks) this.#float(hero.sinks);
    this.figure.show(pet);
    this.#count(time);
    setShown(this.helpBtn, help !== undefined);
    this.#help = help;
    this.wordsGp.bottom = leftAction ? WORDS.aboveButton : WORDS.alone;
    this.leftBtn.show(leftAction);
    this.rightBtn.show(rightAction);
  }

  /** A picture of which only a part is seen gets a rim of its own. */
  set isCropped(isCropped: boolean) {
    this.maskRect.visible = this.rimRect.visible = isCropped;
    this.bannerImg.mask = isCropped ? this.maskRect : null;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => this.#help && openHelp(...this.#help));
  }

  #count(time: OfferTime | undefined): void {
    this.#stopClock?.();
    setShown(this.timeGp, time !== undefined);
    if (!time) return;
    const { left, textId, endText, format = 7 } = time;
    this.#stopClock = this.countdown(this.timeLb, left, {
      textId,
      format,
      endText: endText ? trRich(endText) : '',
      onEnd: () => setShown(this.timeGp, Boolean(endText)),
    });
  }

  #float(sinks: number): void {
    if (this.#isFloating) return;
    this.#isFloating = true;
    this.own(() => {
      this.#isFloating = false;
    });
    this.skeleton(this.effectGp, 'hhdl_db_fz_001');
    this.tween(this.heroGp, { loop: true }).to({ y: -FLOAT.way }, FLOAT.up).to({ y: 0 }, sinks);
  }
}
