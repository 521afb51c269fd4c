import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import type { PushRows, RequestRow, RequestRows, ServerBody } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';
import { ViewMapUtils } from '../ViewMapUtils';
import { ActivityBaseModel } from './ActivityBaseModel';
import type { ActivityRequestRow, AnyActivityRecord } from './ActivityRecord';
import { ActivityUtil } from './ActivityUtil';
import { activities, firstView } from './activities';

/** The way into an event, made from its record. An event that can do more than a record says extends it. */
export class ActivityEventController extends BaseController<ActivityBaseModel> {
  constructor(readonly record: AnyActivityRecord) {
    const { name, ids, page, screens = {}, popups = {}, requests = {}, pushes = {} } = record;
    super(ControllerConst[name]);
    this.model = new ActivityBaseModel(this);
    this.views(LayerManager.UI_Main, screens);
    this.views(LayerManager.UI_Popup, popups);
    this.requests(this.#taking(requests) as RequestRows, { gains: 'ob' });
    this.pushes(this.#taking(pushes) as PushRows, { gains: 'ob' });

    const view = firstView(page ?? { ...screens, ...popups });
    for (const id of ids) {
      activities.set(id, { controllerId: this.id, view, isOwnScreen: !page });
      ViewMapUtils.jumps.set(id, () => ActivityUtil.openActivity(id));
    }
  }

  /** Lets the model take in the bodies together with the ids of their messages. */
  #taking(rows: Readonly<Record<string, ActivityRequestRow<ServerBody>>>) {
    return Object.fromEntries(Object.entries(rows).map(([key, row]) => [key, this.#takingRow(row)]));
  }

  #takingRow({ claims, ...row }: ActivityRequestRow<ServerBody>): RequestRow {
    const { merge: only, replace } = row;
    if (only === false || typeof only === 'function') return row;
    const merge: RequestRow['merge'] = (body, [target], { head }) => {
      const state = this.model.state as Record<string, unknown[]>;
      // A reply that comes too late no longer knows what it was asked.
      if (claims && target !== undefined) state[claims] = [...(state[claims] ?? []), target];
      this.model.updateData(body, { only, replace }, head.protoType);
    };
    return { ...row, merge };
  }
}
