/*
 * Shows what each range of raid places brings and the player's own reward, with a button to claim
 * it. The tiers come from the configuration, so they are laid out once in `childrenCreated`; the
 * own reward and the button depend on the model, so `refresh` sets them each time.
 */
import { GameUtils } from '@/common/GameUtils';
import { setList } from '@/common/list/setList';
import { placesOf } from '@/common/rank/awards';
import { skinned } from '@/engine/ui/Component';
import { initAwards } from '@/framework/helpers/awards';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { GuildScreen } from '../GuildScreen';
import type { TierData } from '../LegionAwardItem';
import { LegionConfig } from '../LegionConfig';

const PLACES = 1073;
const CLAIM = 1025;
const CLAIMED = 1026;

/** What the places in the raid bring, and the player's own reward. */
export class LegionDemonsAwardView extends skinned(GuildScreen, 'LegionAwardViewSkin') {
  override refresh(): void {
    const canClaim = this.model.isDemonsRank();
    const own = this.model.getRankReward();
    this.ownRow.show(strToCommIconRenderData(own));
    this.noneLb.visible = !own.length;
    // `CLAIMED` needs both: nothing to claim now, and `bmrg` set. Otherwise the button reads
    // `CLAIM`, even while it is unusable.
    this.claimBtn.textId = !canClaim && this.model.bmrg ? CLAIMED : CLAIM;
    this.claimBtn.setUsable(canClaim);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const tiers = initAwards(LegionConfig.getInitValue('monsterRank'));
    setList(
      this.list,
      tiers.map((tier): TierData => ({ heading: trRich(PLACES, placesOf(tier)), reward: tier.items })),
    );
    this.tap(this.claimBtn, () => {
      // The reward is read again at the tap, and a full bag stops the request.
      if (!GameUtils.isFullBag(this.model.getRankReward()))
        void this.applyFunc(ProtoType.LEGION_BOSSRANKREWARD_REQ);
    });
  }
}
