import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { Countdown } from '@/framework/module/Countdown';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';

const TIME_LEFT = 10502;
const OVER = 3377;

/** A module whose event has an end. */
interface TimedModel {
  actData?: { getActivityLeftCD(): number };
}

export interface BannerData {
  banner?: string;
  desc?: Words;
  imgObj?: { icon?: string; font?: string };
  bgWidth?: number;
  model?: TimedModel | undefined;
  /** Seconds of a countdown that begins again at its end; else the event's own time runs out once. */
  time?: number;
  /** The text of the time line. */
  i18?: number | undefined;
  /** What that line says when the time is over. */
  endText?: number | undefined;
}

/** The banner of an event with the time it has left. */
export class CommBanTimeRender extends skinned(BasePart, 'CommBanTimeRenderSkin') {
  updateTime({ banner, desc, imgObj, bgWidth, model, time, i18, endText }: BannerData): void {
    this.beginScope();
    if (banner) this.bgImg.source = banner;
    if (bgWidth) this.bgImg.width = bgWidth;
    this.descLb.textFlow = desc;
    this.descLb.includeInLayout = Boolean(desc);
    this.iconImg.source = imgObj?.icon ?? '';
    this.fontImg.source = imgObj?.font ?? '';
    const seconds = model?.actData && (time ?? model.actData.getActivityLeftCD());
    this.timeGrp.visible = seconds !== undefined;
    if (seconds !== undefined) this.#count(seconds, time !== undefined, i18, endText);
  }

  /** Shows or hides the description. */
  hideTxt(visible: boolean): void {
    this.descLb.visible = visible;
  }

  #count(seconds: number, repeats: boolean, textId = TIME_LEFT, endText = OVER): void {
    // Between two rounds lies a step of its own, in which 0 stays.
    const again = () => this.after(1000, () => this.#count(seconds, repeats, textId));
    const end = repeats && seconds > 0 ? { onEnd: again } : { endText: trRich(endText) };
    this.countdown(this.timeLb, new Countdown(seconds), { textId, format: 7, lowersFirst: true, ...end });
  }
}
