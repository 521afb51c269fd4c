import { skinned } from '@/engine/ui/Component';
import { Countdown } from '@/framework/module/Countdown';
import { BasePart } from '@/framework/view/BasePart';
import { Handler } from '../frame/Handler';
import { openHelp } from '../popup/help/openHelp';
import type { ActivityBaseModel } from './ActivityBaseModel';

const TIME_LEFT = 10502;

/** The window of an event's own screen: title, help, and the time that the event has left. It ends with the event. */
export class ActivityBaseView extends skinned(BasePart, 'ActivityBaseSkin', {
  bgStr: 'com_img_tyzhezhaodi_jpg',
}) {
  readonly #close = new Handler();
  #help = 0;

  /** What the close button, a tap beside the window and the event's end call. */
  setCloseHandler(call: () => void, owner?: unknown): void {
    this.#close.set(call, owner);
  }

  setTitle(picture: string): void {
    this.titleImg.source = picture;
  }

  /** Shows the help button, which opens the text of this id. */
  setHelp(textId: number): void {
    this.helpBtn.visible = true;
    this.#help = textId;
  }

  /** Counts down to the end of an event, which the server may move at any time. */
  setModel(model: Pick<ActivityBaseModel, 'actData'>, textId = TIME_LEFT): void {
    const time = () => model.actData?.time ?? Countdown.UNNAMED;
    this.countdown(this.timeLb, time, { textId, format: 7, onEnd: () => this.#close.run() });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.helpBtn.visible = false;
    this.tap(this.helpBtn, () => openHelp(this.#help));
    for (const part of [this.closeBtn, this.rectBg]) this.tap(part, () => this.#close.run());
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#close.clear();
  }
}
