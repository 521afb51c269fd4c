import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { CountStepper } from '../../label/CountStepper';

/** What the pad for numbers is opened with. */
export interface NumberEntry {
  title?: string;
  /** The number shown first; nothing without one. */
  selecteNum?: number;
  /** The largest number; any without one. */
  maxNumLimit?: number | string;
  /** Gets the number that the player confirms. */
  handler?: (entered: number) => void;
  handlerObj?: unknown;
}

/**
 * Lets the count of a popup be typed on the game's own pad, which knows the limit. Where there is none, the host's
 * keyboard comes.
 */
export function typeOnPad(popup: BaseView, stepper: CountStepper): void {
  const { countInput } = stepper;
  countInput.eventMode = 'none';
  popup.tap(countInput.parent!, () => {
    const entry: NumberEntry = {
      selecteNum: stepper.value,
      maxNumLimit: stepper.most,
      handler: (entered) => {
        stepper.value = entered;
      },
    };
    if (!App.ViewManager.open(ViewConst.Caculator, entry)) countInput.focus();
  });
}
