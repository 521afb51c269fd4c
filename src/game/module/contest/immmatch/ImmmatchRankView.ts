import { askTwice } from '@/common/askTwice';
import { setShown } from '@/common/display/setShown';
import { addArrows } from '@/common/popup/addArrows';
import { rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClimbRankRoleItem, type CrossRankData } from '@/game/module/contest/shared/ClimbRankRoleItem';
import type { ImmmatchModel } from './ImmmatchModel';

const RANK = 10724;
const PLAYER = 10725;
const POINTS = 10726;
const NOTE = 13841;
const MY_RANK = 10722;
const MY_POINTS = 10723;
const UNRANKED = 13792;

/** The ranking by points, which comes with the contest's own messages. */
export class ImmmatchRankView extends skinned(BaseView<ImmmatchModel>, 'CommRankSkin') {
  override open(): void {
    super.open();
    this.model.clearRankInfo();
    void askTwice(
      () => this.applyFunc(ProtoType.FAIRY_MATCH_LOOK_RANK_REQ),
      () => this.isShow() && !this.model.me,
    );
  }

  override refresh(): void {
    const { as, me } = this.model;
    this.list.items = as.map(
      ({ cvo, r, xdjf = 0 }, index): CrossRankData => ({
        rankVo: { r: r ?? index + 1, cvo, xdjf },
        paiMing: index + 1,
      }),
    );
    this.emptyLb.visible = me !== undefined && !as.length;
    const isKnown = me !== undefined || !this.isAsking;
    this.myPlaceLb.textFlow = isKnown ? trRich(MY_RANK, me?.r || tr(UNRANKED)) : rich('');
    this.myValueLb.textFlow = isKnown ? trRich(MY_POINTS, me?.xdjf ?? 0) : rich('');
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = this.placeLb.text = tr(RANK);
    this.nameLb.text = tr(PLAYER);
    this.valueLb.text = tr(POINTS);
    this.noteLb.textFlow = trRich(NOTE);
    this.list.setCell(ClimbRankRoleItem);
    setShown(this.moreBtn, false);
    addArrows(this, this.listScr, this.list);
  }
}
