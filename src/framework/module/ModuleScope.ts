import { Scope } from '../view/Scope';

/** What a controller has started for its module. It outlives every screen; the controller clears it in `onReset`. */
export class ModuleScope extends Scope {}
