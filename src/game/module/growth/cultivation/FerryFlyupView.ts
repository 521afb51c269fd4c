import { ViewConst } from '@/framework/ids/ViewConst';
import { FerryView } from './FerryView';
import { celestialTribulation } from './tribulations';

/** The breakthrough of who has ascended: the same, under another sky. */
export class FerryFlyupView extends FerryView {
  protected override readonly viewId = ViewConst.FerryFlyupView;
  protected override readonly tribulation = celestialTribulation;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.scene.currentState = 'celestial';
  }
}
