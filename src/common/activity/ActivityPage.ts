import type { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { viewName } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { ArgumentsOf, Callable, ResultOf } from '@/framework/module/functionTypes';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { NothingToShow } from '@/framework/view/NothingToShow';
import { ActivityBaseModel } from './ActivityBaseModel';
import { ActivityUtil } from './ActivityUtil';
import { activities } from './activities';

/** How the time that an event has left is shown. */
export interface TimeTexts {
  /** The text that the time is filled into. */
  textId: number;
  /** What stands there when it is over. */
  endText: number;
}

const TIME: TimeTexts = { textId: 10502, endText: 3377 };

/**
 * Base of an event's screens: pages in a hub, screens of its own, popups. It follows the event's changes in `refresh`,
 * and closes when the server takes the event away; for one that is gone already, `super.open` doesn't return. The event's
 * id comes first among the arguments of `open`; only pages that serve several events need it.
 */
export class ActivityPage<Event extends ActivityBaseModel = ActivityBaseModel> extends BaseView {
  #activityId = 0;

  /** The event of the moment. */
  get event(): Event {
    return ActivityUtil.getActivityModelById(this.#activityId) as Event;
  }

  override open(...args: unknown[]): void {
    const viewId = App.ViewManager.viewIdOf(this)!;
    this.#activityId = this.#idAmong(args) ?? idOf(viewId);
    const { group } = this.event.record;
    if (group) this.setResGp(group);
    super.open(...args);
    if (this.#isOver) throw new NothingToShow();
  }

  override updateByModel(model: BaseModel, ...args: unknown[]): void {
    if (this.#isOver) this.closeSelf();
    else super.updateByModel(model, ...args);
  }

  /** Lets a label count down to the event's end. */
  protected showTime(label: Label, { textId, endText }: TimeTexts = TIME): void {
    this.countdown(label, () => this.event.actData!.time, { textId, format: 7, endText: trRich(endText) });
  }

  /** Sends a request of the event. */
  override applyFunc<Id extends number>(
    functionId: Callable<Id>,
    ...args: ArgumentsOf<Id>
  ): ResultOf<Id> | null {
    return this.awaited(functionId, this.event.applyFunc<Id>(functionId, ...args));
  }

  /** The event that the screen is opened for. A page in a hub has the hub's module, so there it may be any. */
  #idAmong([first]: readonly unknown[]): number | undefined {
    const own = this.model instanceof ActivityBaseModel ? this.model : undefined;
    const named = typeof first === 'number' ? ActivityUtil.getActivityModelById(first) : undefined;
    if (!own || !named) return (own ?? named)?.id;
    const { screens, popups } = named.record;
    const isShared = this.#name in { ...screens, ...popups };
    return named.record === own.record || isShared ? named.id : own.id;
  }

  get #name() {
    return viewName(App.ViewManager.viewIdOf(this) ?? 0)!;
  }

  get #isOver(): boolean {
    const { actData, isExist, record } = this.event;
    const isGone = !isExist && !record.staysWhenGone;
    return !actData || isGone || this.event.hasClosed(this.#name);
  }
}

/** The event whose screen is opened without saying for which. */
function idOf(viewId: number): number {
  return [...activities].find(([, { view }]) => view?.viewId === viewId)?.[0] ?? 0;
}
