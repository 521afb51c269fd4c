import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** What there is to win. Its skin names the texts. */
export class ShenbingDrawShowView extends skinned(BaseView, 'ShenbingShowSkin') {}
