import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { trRich } from '@/framework/tr';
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
  #stopClock: (() => void) | undefined;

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
    const show = () => {
      const left = model.actData?.getActivityLeftCD();
      if (left === undefined) return;
      if (left > 0) this.timeLb.textFlow = trRich(textId, formatByType(left * 1000, 7));
      else this.#close.run();
    };
    this.#stopClock?.();
    this.#stopClock = this.every(1000, show);
    show();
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
