/*
 * Lists the fishing places and shows the casts left and the rod in use. refresh() builds
 * everything anew from the config and the model, while childrenCreated() sets up the taps once,
 * and these read the model only when they fire.
 */
import { ColorUtils } from '@/common/color/ColorUtils';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { TipsConfig } from '@/common/config/TipsConfig';
import { openItemDetail } from '@/common/item/openItemDetail';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { openHelp } from '@/common/popup/help/openHelp';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FishingConfig } from './FishingConfig';
import type { SpotData } from './FishingItem';
import type { FishingModel } from './FishingModel';

const CASTS = 9102;
const ROD = 9113;
const HELP = 1;

/** The places to fish at, with the ways to the fish bag and the shop. */
export class FishingView extends skinned(BaseView<FishingModel>, 'FishingSkin') {
  override refresh(): void {
    const spots = FishingConfig.getFishingData('openLv');
    // The place in the config row becomes the number of the spot, from 1. FishingItem sends that
    // number with its requests and picks the picture by it, so sorting or filtering the spots
    // before this step would send the player elsewhere.
    this.itemList.items = spots.map(
      (spot, index): SpotData => ({
        ...spot,
        index: index + 1,
        name: CultivationConfig.getBoundaryName(spot.lv),
      }),
    );
    this.failNumLb.textFlow = trRich(CASTS, this.model.getFishingLeftTimes());
    // A rod that the item table doesn't know, such as 0 for none, leaves name undefined, and the
    // label is emptied instead of keeping the last rod.
    const { name, quality } = ItemConfig.getItemData(this.model.fishingData.rod) ?? {};
    this.descLb.textFlow = name ? trRich(ROD, ColorUtils.getColorByQuaily(quality), name) : new Rich('');
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_fishing');
    this.tap(this.descLb, () => {
      const { rod } = this.model.fishingData;
      if (rod) openItemDetail({ k: rod, v: 1 });
    });
    this.tap(this.btnHelp, () => openHelp(TipsConfig.getHelpContent(HELP)));
    this.tap(this.btnShop, () => App.ViewManager.open(ViewConst.ExchangeView, ExchangeType.FISHING));
  }
}
