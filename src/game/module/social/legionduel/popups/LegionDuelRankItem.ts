/*
 * Fills one row of the ranking; the row's `type` decides whether the three score columns are
 * shown.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { LegionConfig } from '@/game/module/social/legion/LegionConfig';
import { LegionDuelTeamType } from '../LegionDuelConst';
import type { LegionDuelRankVo } from '../records';

/** A guild and its place; in a camp with its wins, losses and points. */
export class LegionDuelRankItem extends skinned(
  BaseCell<LegionDuelRankVo & { type: number }>,
  'LegionDuelRankItemSkin',
) {
  protected override dataChanged(): void {
    // Scores are optional in the record, so a camp guild without them shows 0, not a blank.
    const { r, f, ln, w = 0, l = 0, p = 0, type } = this.data;
    const isPeak = type === LegionDuelTeamType.peak;
    this.placeMark.place = r;
    this.flagImg.source = LegionConfig.getFlagImgStr(f);
    this.nameLb.text = ln;
    // With the score columns blank at the peak, the guild group is offset 85 to the right instead
    // of 85 to the left.
    this.guildGp.horizontalCenter = isPeak ? 85 : -85;
    this.winsLb.text = isPeak ? '' : w;
    this.lossesLb.text = isPeak ? '' : l;
    this.pointsLb.text = isPeak ? '' : p;
  }
}
