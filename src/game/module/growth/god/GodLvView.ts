/*
 * Sets the mastery reached beside the one that follows. The level of the deity's lowest piece
 * decides the current row, and its number leads to the next.
 */
import { attrLines } from '@/common/growth/attrLines';
import { GrowthPage } from '@/common/growth/GrowthPage';
import { say } from '@/common/growth/wording';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { GodConfig } from './GodConfig';
import type { GodModel } from './GodModel';

const BONUS = 14765;

/** The mastery that a deity's lowest piece has reached, and the next. */
export class GodLvView extends skinned(GrowthPage<GodModel>, 'GodLvViewSkin') {
  override refresh(): void {
    // Below the first tier this is a made-up row with mastery 0 and zero attributes, so the next
    // one is mastery 1.
    const now = GodConfig.getMasterCfg(this.chosen, this.model.getPieceLv(this.chosen));
    const mastery = toNumber(now?.masterlv);
    const next = GodConfig.getMasterNextCfg(this.chosen, mastery);
    say(this.lvLb, trRich(14760, mastery));
    // After the last mastery there is no next row, and a fixed text replaces the level needed.
    say(this.needLb, next ? trRich(14761, next.lv) : 14764);
    this.columns.show({
      titles: [14762, 14763],
      now: joinRich(attrLines(BONUS, now?.attraward)),
      next: next && joinRich(attrLines(BONUS, next.attraward)),
    });
  }
}
