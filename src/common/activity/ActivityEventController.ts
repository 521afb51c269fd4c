import { ControllerConst } from '../../framework/ids/ControllerConst';
import { BaseController } from '../../framework/module/BaseController';
import type { Answer, RequestRows, ServerBody } from '../../framework/module/rows';
import { LayerManager } from '../../framework/view/layers';
import { ViewMapUtils } from '../ViewMapUtils';
import { ActivityBaseModel } from './ActivityBaseModel';
import type { ActivityRequestRow, AnyActivityRecord } from './ActivityRecord';
import { ActivityUtil } from './ActivityUtil';
import { activities, firstView } from './activities';

/** What the caller of a repeated request gets: nothing was sent. */
const NOT_SENT: Answer = { ok: false, lost: false, state: 0, body: {} };

/** The way into an event, made from its record. An event that can do more than a record says extends it. */
export class ActivityEventController extends BaseController<ActivityBaseModel> {
  readonly #waiting = new Set<string>();

  constructor(readonly record: AnyActivityRecord) {
    const { name, ids, page, screens = {}, popups = {}, requests = {}, pushes = {} } = record;
    super(ControllerConst[name]);
    this.model = new ActivityBaseModel(this);
    this.views(LayerManager.UI_Main, screens);
    this.views(LayerManager.UI_Popup, popups);
    const rows = Object.entries(requests).map(([key, row]) => [key, this.#claiming(row!)]);
    this.requests(Object.fromEntries(rows) as RequestRows, { gains: 'ob' });
    this.pushes(pushes, { gains: 'ob' });

    const view = firstView(page ?? { ...screens, ...popups });
    for (const id of ids) {
      activities.set(id, { controllerId: this.id, view, isOwnScreen: !page });
      ViewMapUtils.jumps.set(id, () => ActivityUtil.openActivity(id));
    }
  }

  /** A tap may come twice before the server answers the first; it must not cost twice. */
  protected override async request(functionId: number, ...args: unknown[]): Promise<Answer> {
    const key = JSON.stringify([functionId, ...args]);
    if (this.#waiting.has(key)) return NOT_SENT;
    this.#waiting.add(key);
    try {
      return await super.request(functionId, ...args);
    } finally {
      this.#waiting.delete(key);
    }
  }

  #claiming({ claims, ...row }: ActivityRequestRow<ServerBody>) {
    if (!claims) return row;
    const merge = (body: ServerBody, [target]: readonly unknown[]) => {
      const state = this.model.state as Record<string, unknown[]>;
      // A reply that comes too late no longer knows what it was asked.
      if (target !== undefined) state[claims] = [...(state[claims] ?? []), target];
      this.model.updateData(body);
    };
    return { ...row, merge };
  }
}
