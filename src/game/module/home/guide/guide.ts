import { services } from '@/framework/services';
import { GuideConfig } from './GuideConfig';
import { NewGuideManager } from './NewGuideManager';

const manager = NewGuideManager.getInstance();
Object.assign(services.guide, {
  start: () => manager.init(),
  viewOpened: (view, args) => manager.showNewGuideByOpen(view, args),
  viewClosed: (view) => manager.closeNewGuideByClose(view),
  point: (fingers) => manager.mainTaskFinger(fingers),
} satisfies typeof services.guide);

/** The tutorial has no controller: the screens call it, and the role keeps its records. */
export const guide = { name: 'Guide', configs: [GuideConfig] };
