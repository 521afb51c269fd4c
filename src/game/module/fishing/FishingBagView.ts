/*
 * Lists the caught fish held by the fishing model in a grid whose size comes from the settings.
 */
import { fillGrids } from '../../../common/bag/GridCell';
import { skinned } from '../../../engine/ui/Component';
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { tr } from '../../../framework/tr';
import { BaseView } from '../../../framework/view/BaseView';
import { FishingConfig } from './FishingConfig';
import type { FishingModel } from './FishingModel';

const TITLE = 9096;

/** The fish that the player has caught. */
export class FishingBagView extends skinned(BaseView<FishingModel>, 'FishingBagSkin') {
  static override readonly hears = [ControllerConst.Fishing];

  override refresh(): void {
    const { gridData } = this.model.fishingData;
    // The grid data is read from the model at every refresh, so the view keeps no copy that could
    // go stale. The number of grids is the setting bagNum.
    this.list.items = fillGrids(gridData, {}, FishingConfig.getInitNumber('bagNum'));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
  }
}
