/*
 * Sends the ids of several modes in one request and takes the joint reply apart again. Each entry
 * has its own state and body, which the model passes on to the module of that mode, so no result
 * is stored here.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activities } from '@/common/activity/activities';
import { TipsConfig } from '@/common/config/TipsConfig';
import { Rich } from '@/engine/text/Rich';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { type SweepBody, SweepModel } from './SweepModel';
import { SweepView } from './SweepView';

/** Sweeps several daily modes with one request. Its page is always in the list of events. */
export class SweepController extends BaseController<SweepModel> {
  constructor() {
    super(ControllerConst.Sweep, new SweepModel());
    this.requests<SweepBody>({
      HELPER_REQ: {
        body: (ids: string) => ({ ids }),
        merge: ({ list }, _args, { head }) => {
          for (const { id, s, r } of list ?? []) {
            // A mode that failed tells why, or at least its number when no tip exists, and the
            // loop goes on with the others.
            if (s !== 200)
              services.toast(new Rich(TipsConfig.getTipContent(s) || `服务端返回错误状态码[${Number(s)}]`));
            // The result is passed on after a failure too, with an empty body in place of a
            // missing one.
            this.model.getSweepData(id, { head, body: r ?? {} });
          }
        },
      },
    });
    activities.set(ActivityIds.SWEEP, {
      controllerId: ControllerConst.Sweep,
      view: { viewId: ViewConst.SweepView, view: SweepView },
    });
  }
}
