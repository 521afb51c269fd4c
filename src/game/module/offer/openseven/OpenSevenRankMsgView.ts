/*
 * Shows one player from the RankItem that the caller hands to open. It asks for nothing itself, so
 * the texts are only as complete as that item, and missing parts fall back to defaults.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { RankItem } from '@/common/rank/RankModel';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TurnjobConfig } from '@/game/module/growth/turnjob/TurnjobConfig';

/** A player of a day's board: figure, power, path and realms. */
export class OpenSevenRankMsgView extends skinned(BaseView, 'OpenSevenRankMsgViewSkin') {
  override open(item: RankItem): void {
    super.open(item);
    const { n, xl, act } = item.rank ?? { r: 0 };
    this.dlg.title = String(n ?? act?.n ?? '');
    this.mainTRI.data = item;
    this.aboutLb.textFlow = joinRich([
      trRich(10617, xl ?? 0),
      trRich(10613, TurnjobConfig.getJobByType(act?.job, trRich(10610))),
      trRich(10612, CultivationConfig.getBoundaryName(act?.l)),
      trRich(10611, CultivationConfig.getBodyName(act?.bl)),
    ]);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.closeSelf());
  }
}
