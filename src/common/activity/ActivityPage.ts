import type { Label } from '../../engine/ui/Label';
import { App } from '../../framework/App';
import { ControllerConst } from '../../framework/ids/ControllerConst';
import type { BaseModel } from '../../framework/module/BaseModel';
import { hear } from '../../framework/module/hearing';
import { trRich } from '../../framework/tr';
import { BaseView } from '../../framework/view/BaseView';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { ActivityUtil } from './ActivityUtil';
import { activities } from './activities';

/** How the time that an event has left is shown. */
interface TimeTexts {
  /** The text that the time is filled into. */
  textId: number;
  /** What stands there when it is over. */
  endText: number;
}

/**
 * Base of an event's screens, in a hub or of its own. It is opened with the event's id, follows the event's changes in
 * `refresh`, and closes when the server takes the event away.
 */
export class ActivityPage<Event extends ActivityBaseModel = ActivityBaseModel> extends BaseView {
  #activityId = 0;

  /** The event of the moment. */
  get event(): Event {
    return ActivityUtil.getActivityModelById(this.#activityId) as Event;
  }

  override open(activityId?: number, ...args: unknown[]): void {
    super.open(activityId, ...args);
    const viewId = App.ViewManager.viewIdOf(this)!;
    this.#activityId = activityId || idOf(viewId);
    hear(viewId, [ControllerConst[this.event.record.name]]);
    this.#closeWithEvent();
  }

  override updateByModel(model: BaseModel, ...args: unknown[]): void {
    this.#closeWithEvent();
    if (this.isShow()) super.updateByModel(model, ...args);
  }

  /** Lets a label count down to the event's end. */
  protected showTime(label: Label, { textId, endText }: TimeTexts): void {
    this.countdown(label, this.event.actData!.time, { textId, format: 7, endText: trRich(endText) });
  }

  /** Sends a request of the event. */
  protected ask(functionId: number, ...args: unknown[]) {
    return this.applyControllerFunc(ControllerConst[this.event.record.name], functionId, ...args);
  }

  #closeWithEvent(): void {
    if (!this.event.actData || !this.event.isExist) this.closeSelf();
  }
}

/** The event whose screen is opened without saying for which. */
function idOf(viewId: number): number {
  return [...activities].find(([, { view }]) => view?.viewId === viewId)?.[0] ?? 0;
}
