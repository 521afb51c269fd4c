/*
 * Shows the daily reward that belongs to the clan's level and lets the player take it. refresh()
 * draws the reward and the button's glow from the model, and the tap reads the same daily string
 * again before it sends the request.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import { askAndClose } from '../clanScreens';
import { showGlow } from '../showGlow';

const HINT = 1272;
const BAG_FULL = 3145;

/** What the disciples offer each day. */
export class ClanConsecrateView extends skinned(BaseView<ClanModel>, 'ClanConsecrateViewSkin') {
  override refresh(): void {
    const { lv, levelRow } = this.model.clan;
    this.hintLb.textFlow = trRich(HINT, lv);
    this.rewards.show(strToCommIconRenderData(levelRow?.daily));
    // The glow follows the model's red point for this reward, so the two agree.
    showGlow(this, this.takeBtn, fatxan_mc_txtx, this.model.getConsecrateRP());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.takeBtn, () => {
      // Space is checked for the whole reward before asking. With too little room the view stays
      // open and a toast says why.
      if (ItemUtils.getIsHasSpace(toPairList(this.model.clan.levelRow?.daily)))
        askAndClose(this, ProtoType.CLAN_DAILY_REWARD_REQ);
      else toast(BAG_FULL);
    });
  }
}
