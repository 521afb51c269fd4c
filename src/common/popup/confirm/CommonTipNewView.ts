import { CommonTipView } from './CommonTipView';

/** The same question under a name of its own, for what may have to be asked while the other is open. */
export class CommonTipNewView extends CommonTipView {}
