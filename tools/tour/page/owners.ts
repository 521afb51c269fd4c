import { activities } from '@/common/activity/activities';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';

/** The controller id of the module that has entered each jump. */
export const jumpOwners = new Map<number, number>();

/** Fills `jumpOwners`. To be called before the modules start. */
export function watchJumps(): void {
  const controllers = App.ControllerManager;
  const register = controllers.register.bind(controllers);
  controllers.register = (controllerId, controller) => {
    register(controllerId, controller);
    for (const jumpId of ViewMapUtils.jumps.keys()) {
      if (!jumpOwners.has(jumpId)) jumpOwners.set(jumpId, controllerId);
    }
  };
}

/** The controller id of the module behind each screen, the pages of events included. */
export function screenOwners(): Map<number, number> {
  const pages = [...activities.values()].flatMap(({ controllerId, view }) =>
    view ? [[view.viewId, controllerId] as const] : [],
  );
  return new Map([...App.ViewManager.registered, ...pages]);
}
