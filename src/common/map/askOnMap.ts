import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';

/** The screens that ask something during a walk. */
export const MAP_QUESTIONS = [ViewConst.DragonMonster, ViewConst.MapFriendTip];

/** What a question on a map does with the answer. Exactly one of the two is called, however it closes. */
export interface MapQuestion {
  submitCB?: () => void;
  cancelCB?: (() => void) | null;
}

/** Opens such a question with what else it needs; true when the player agrees. */
export function askOnMap(viewId: number, record?: object): Promise<boolean> {
  return new Promise((answer) => {
    App.ViewManager.open(viewId, { ...record, submitCB: () => answer(true), cancelCB: () => answer(false) });
  });
}
