import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { PushRows, RequestRow, RequestRows, ServerBody } from '@/framework/module/rows';
import type { ViewClasses } from '@/framework/module/ViewRegistry';
import { LayerManager } from '@/framework/view/layers';
import { anniversaries } from '../frame/anniversary';
import { homeGreetings } from '../frame/homePieces';
import { ViewMapUtils } from '../ViewMapUtils';
import { ActivityBaseModel } from './ActivityBaseModel';
import type { ActivityRecord, ActivityRequestRow } from './ActivityRecord';
import { ActivityUtil } from './ActivityUtil';
import { activities, firstView } from './activities';
import type { TemplateReaders } from './readers';

/** The way into an event, made from its record. An event that can do more than a record says extends it. */
export class ActivityEventController<
  State extends object = ServerBody,
  Readers extends TemplateReaders = TemplateReaders,
  Look = unknown,
  Own = unknown,
> extends BaseController<ActivityBaseModel<State, Readers, Look, Own>> {
  constructor(readonly record: ActivityRecord<State, Readers, Look, Own>) {
    const { name, ids, page, screens = {}, popups = {}, requests = {}, pushes = {} } = record;
    super(ControllerConst[name]);
    this.model = new ActivityBaseModel(this);
    this.views(LayerManager.UI_Main, unregistered(screens));
    this.views(LayerManager.UI_Popup, unregistered(popups));
    this.requests(this.#taking(requests) as RequestRows, { gains: 'ob' });
    this.pushes(this.#taking(pushes) as PushRows, { gains: 'ob' });

    if (record.greets) homeGreetings.set(this.id, () => this.mayGreet() && record.greets?.(this.model));

    const view = firstView(page ?? { ...screens, ...popups });
    for (const id of ids) {
      activities.set(id, { controllerId: this.id, view, isOwnScreen: !page });
      ViewMapUtils.jumps.set(id, () => ActivityUtil.openActivity(id));
      if (record.isAnniversary) anniversaries.add(() => !this.model.of(id).isEnd());
    }
  }

  /** What greets a player leads him in, so it waits until he may enter by the event's icon too. */
  protected mayGreet(): boolean {
    return !this.model.isEnd() && ActivityUtil.isActOpen(this.model.id, false);
  }

  /** Lets the model take in the bodies together with the ids of their messages. */
  #taking(rows: Readonly<Record<string, ActivityRequestRow<State>>>) {
    return Object.fromEntries(Object.entries(rows).map(([key, row]) => [key, this.#takingRow(row)]));
  }

  #takingRow({ claims, ...row }: ActivityRequestRow<State>): RequestRow {
    const { body: bodyOf, merge: only, replace } = row;
    if (only === false || typeof only === 'function') return row;
    // By what is claimed: the run in which that was asked for.
    const claimed = new Map<unknown, number>();
    const merge: RequestRow['merge'] = (body, [target], { head }) => {
      const state = this.model.state as Record<string, unknown[]>;
      // An answer that comes only in the next run says nothing of what is claimed there.
      if (claims && claimed.get(target) === this.model.runs)
        state[claims] = [...new Set(state[claims]).add(target)];
      this.model.updateData(body, { only, replace }, head.protoType);
    };
    if (!claims) return { ...row, merge };
    const body = (...args: never[]) => {
      claimed.set(args[0], this.model.runs);
      return bodyOf?.(...args) ?? {};
    };
    return { ...row, merge, body };
  }
}

/** The classes of the screens that events have registered, by view id. */
const registered = new Map<number, unknown>();

/** Of a screen that several events share, the first one's registration serves all. */
function unregistered(views: ViewClasses): ViewClasses {
  const fresh = Object.entries(views).filter(([name, view]) => {
    const viewId = ViewConst[name as ViewName];
    const isShared = registered.get(viewId) === view && App.ViewManager.isRegistered(viewId);
    registered.set(viewId, view);
    return !isShared;
  });
  return Object.fromEntries(fresh);
}
