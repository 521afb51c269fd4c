import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { LegionConfig } from '../LegionConfig';

const LEADER = 979;
const MEMBERS = 978;

/** A guild on the board: place, flag, name, leader, level and number of members. */
interface RankedGuild {
  r: number;
  lf: number;
  ln: string;
  lln: string;
  lnv: number;
  lns: number;
}

/** A guild and its place. */
export class LegionListRender extends skinned(BaseCell<{ rank: RankedGuild }>, 'LegionListRenderSkin') {
  protected override dataChanged(): void {
    const { r, lf, ln, lln, lnv, lns } = this.data.rank;
    this.placeMark.place = r;
    if (r <= 0) this.placeMark.placeLb.text = r;
    this.flagImg.source = LegionConfig.getFlagImgStr(lf);
    this.nameLb.text = ln;
    this.leaderLb.textFlow = trRich(LEADER, lln);
    this.membersLb.textFlow = trRich(MEMBERS, lns, LegionConfig.getMemberMax(lnv));
    this.levelLb.text = lnv;
  }
}
