/*
 * Shows the player's points, remaining fights and opponents from the model's duel state, and leads
 * to his line-up and the shop. Requests for opponents are sent without waiting here; the list is
 * filled from the model at a refresh.
 */
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { BeastActModel } from '../BeastActModel';
import { EmbattleMode } from '../BeastConst';
import { workshop } from '../beastModels';
import { membersOf } from '../lineUp';

const MY_POINTS = 7137;

/** The duel: the player's line-up against those of others, for points. */
export class BeastJDCView extends skinned(BaseView<BeastActModel>, 'BeastJDCViewSkin') {
  override open(): void {
    super.open();
    // Opponents that the model already holds stay, so reopening the view doesn't ask for others.
    if (!this.model.jdcVo.oas.length) this.#findOpponents();
  }

  override refresh(): void {
    const { rn, rcd, jdjf, oas, sm } = this.model.jdcVo;
    // Members that the workshop doesn't find drop out, so the picture is that of the first one
    // found, or a fixed one if there is none.
    const leader = membersOf(sm).flatMap((uid) => workshop().getBeastVo(uid) ?? [])[0];
    this.leaderImg.source = leader?.iconBig ?? 'jgs_img_jdc_png';
    this.pointsLab.textFlow = trRich(MY_POINTS, jdjf);
    this.countLab.text = rn;
    this.cdGp.visible = rcd.left() > 0;
    this.countdown(this.cdLab, rcd, { format: 1 });
    this.list.items = oas;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.bzBtn.viewData = [ViewConst.BeastEmbattleView, EmbattleMode.duel];
    this.shopBtn.viewData = [ViewConst.ExchangeView, ExchangeType.beastJDC];
    this.tap(this.refreshBtn, () => this.#findOpponents());
  }

  #findOpponents(): void {
    void this.applyFunc(ProtoType.MACHINEPLAY_DUEL_REFRESH_REQ);
  }
}
