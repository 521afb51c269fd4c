/*
 * Shows the current champion, or a note that there is none, and lets the player worship him for a
 * reward. What depends on the champion is drawn anew from the model in `refresh`; the title and
 * the reward come from the settings and are set once.
 */
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CrossmacthConfig } from './CrossmacthConfig';
import { rivalName } from './CrossmacthConst';
import type { CrossmacthModel } from './CrossmacthModel';

const WORSHIP = 10555;
const WORSHIPPED = 10568;
const SINCE = 10572;

/** The champion, whom each player may worship once. */
export class CrossmacthMobaiView extends skinned(BaseView<CrossmacthModel>, 'CrossmacthMobaiSkin') {
  override refresh(): void {
    const { firT, firv = {}, mayWorship } = this.model;
    const hasChampion = firT > 0;
    const { year, month, date } = DateUtils.getDateDesc(firT);
    this.championGp.visible = hasChampion;
    this.nobodyLb.visible = !hasChampion;
    this.timeLb.textFlow = hasChampion ? trRich(SINCE, year, month, date) : '';
    // Without a champion the button keeps the plain label but can't be used. With one it depends
    // on the times: a worship at 100 under a champion since 200 may be repeated, one at 250 may
    // not.
    this.mobaiBtn.textId = hasChampion && !mayWorship ? WORSHIPPED : WORSHIP;
    this.mobaiBtn.setUsable(mayWorship);
    if (!hasChampion) return;
    this.avatarBody.updatePeople(firv);
    this.nameLb.text = rivalName(firv);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // One list serves both the icons and the check for room in the bag before the request.
    const reward = toPairList(CrossmacthConfig.getInitValue('adoreReward'));
    this.avatarBody.isHideTitle();
    this.titleImg.source = CrossmacthConfig.getInitValue('titleShow') ?? '';
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.tap(this.mobaiBtn, () => {
      if (!GameUtils.isFullBag(reward, false)) void this.applyFunc(ProtoType.MATCH_MBREWARD_REQ);
    });
  }
}
