/*
 * Lists the reward tiers, which are set once, and shows the player's own reward, which is worked
 * out at each refresh. While the cultivation runs, a timer calls `refresh` at its end, so the
 * reward appears without news from the server.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { GuildScreen } from '../GuildScreen';
import { GatheringState } from '../LegionConst';
import { gatheringReward, gatheringTiers } from './gatheringReward';

/** What the group cultivation brings for so many who take part, and what this one has earned. */
export class LegionGongXiuAwardView extends skinned(GuildScreen, 'LegionAwardViewSkin') {
  #stopWaiting: (() => void) | undefined;

  override refresh(): void {
    const guild = this.model.legionVo;
    if (!guild) return;
    const left = guild.cs === GatheringState.running ? guild.cCd.left() : 0;
    // Each refresh drops the earlier timer, or every piece of news would leave another one
    // waiting.
    this.#stopWaiting?.();
    if (left) this.#stopWaiting = this.after(left, () => this.refresh());
    // A cultivation still marked as running counts as ended once no time is left.
    const earned = guild.cs === GatheringState.closed || left ? undefined : gatheringReward(guild);
    this.ownRow.show(strToCommIconRenderData(earned));
    this.noneLb.visible = !earned;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.currentState = 'gathering';
    setList(this.list, gatheringTiers());
  }
}
