import { SignInPanel } from '@/common/pages/SignInPanel';
import { QMRecallScenery } from './QMRecallScenery';

/** The calendar with a willow in the wind beside its last day. */
export class QMRecallSignInPanel extends SignInPanel {
  constructor() {
    super();
    const scenery = this.addChild(new QMRecallScenery());
    scenery.includeInLayout = false;
    scenery.position.set(510, 228);
  }
}
