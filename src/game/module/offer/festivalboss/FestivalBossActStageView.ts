import { ActivityPage } from '@/common/activity/ActivityPage';
import { AwardState } from '@/common/activity/AwardState';
import { awardState } from '@/common/activity/tiers';
import { skinned } from '@/engine/ui/Component';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { FestivalBoss } from './bossRules';

const NOT_REACHED = 13200;

/** What the box of a stage holds, and the button that claims it. */
export class FestivalBossActStageView extends skinned(
  ActivityPage<FestivalBoss>,
  'FestivalBossActStageViewSkin',
) {
  #index = 0;

  override open(index = 0): void {
    super.open();
    this.#index = index;
  }

  override refresh(): void {
    const { t, rw, awdState } = this.#stage;
    const { tt } = this.event.state;
    this.dlg.title = tr(13192);
    this.tipLb.textFlow = trRich(13193, t);
    this.rewardRow.show(strToCommIconRenderData(rw));
    this.progressLb.textFlow = trRich(tt < t ? 13204 : 13203, tt, t);
    this.gotImg.visible = awdState === AwardState.HAVE_GOT;
    this.getBtn.visible = awdState !== AwardState.HAVE_GOT;
    this.getBtn.look = awdState === AwardState.CAN_GET ? 'gold' : 'grey';
    MCUtils.getInstance().setBtnEffect(this.getBtn, fatxan_mc_txtx, awdState === AwardState.CAN_GET);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.getBtn, () => {
      const { t, awdState } = this.#stage;
      if (awdState === AwardState.CANNOT_GET) toast(NOT_REACHED);
      else void this.ask(ProtoType.FESTIVALBOSS_TOTAL_REWARD_REQ, t);
    });
  }

  get #stage() {
    const { state, texts } = this.event;
    const { t = 0, rw = [] } = texts.reward[this.#index] ?? {};
    return { t, rw, awdState: awardState(t, state.tt, state.got) };
  }
}
