/*
 * Draws one guild of the list with its flag, level and members, and passes a tap on its button to
 * `joinCB`. The label and whether the button can be tapped are decided separately.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { LegionConfig } from '../LegionConfig';
import type { LegionVo } from '../LegionVo';

const APPLIED = 902;
const APPLY = 903;
const JOIN = 939;
const LEVEL = 908;
const MEMBERS = 909;

export interface ListedGuild extends Pick<LegionVo, 'id' | 'n' | 'lv' | 'ms' | 'fid' | 'ay' | 'na'> {}

export interface JoinData {
  vo: ListedGuild;
  isSelected: boolean;
  joinCB(): void;
}

/** A guild that the player may join. */
export class LegionJoinListRender extends skinned(BaseCell<JoinData>, 'LegionJoinListRenderSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.joinBtn, () => this.data.joinCB());
  }

  protected override dataChanged(): void {
    const { n, lv, ms, fid, ay, na } = this.data.vo;
    const most = LegionConfig.getMemberMax(lv);
    this.flagImg.source = LegionConfig.getFlagImgStr(fid);
    this.nameLb.text = n;
    this.levelLb.textFlow = trRich(LEVEL, lv);
    this.membersLb.textFlow = trRich(MEMBERS, ms, most);
    this.selectImg.visible = this.data.isSelected;
    // An application already made goes before the rest: with `ay` 1 the value of `na` doesn't
    // matter.
    this.joinBtn.textId = ay ? APPLIED : na ? APPLY : JOIN;
    // A full guild keeps its label but can't be tapped: at 30 members of 30, `ms < most` is false.
    this.joinBtn.setUsable(ms < most && !ay);
  }
}
