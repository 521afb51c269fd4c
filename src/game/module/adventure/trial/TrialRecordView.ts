import { AwardState } from '@/common/activity/AwardState';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { TrialConfig } from './TrialConfig';
import type { TrialBody, TrialModel } from './TrialModel';
import { TrialRecordType } from './TrialRecordItem';

/** Who cleared each stage of a chapter first and best, and the reward for the whole chapter. */
export class TrialRecordView extends skinned(BaseView<TrialModel>, 'TrialRecordSkin') {
  chapterId = 0;

  override open(chapterId: number): void {
    super.open(chapterId);
    this.chapterId = chapterId;
    this.itemListHead.show(chapterId, TrialConfig.getDefaultConf(chapterId, this.model.now)?.point);
    this.itemList.show(strToCommIconRenderData(TrialConfig.getInitValue('allFristReward')));
    this.#showRecords({}, true);
    this.eachConnection(() => void this.#loadRecords());
  }

  override refresh(): void {
    const state = this.model.getState(this.chapterId);
    this.receiveImg.visible = state === AwardState.HAVE_GOT;
    this.receiveBtn.visible = state !== AwardState.HAVE_GOT;
    this.receiveBtn.setUsable(state === AwardState.CAN_GET);
    App.MCUtils.setBtnEffect(this.receiveBtn, fatxan_mc_txtx, state === AwardState.CAN_GET);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.itemListHead.onTap = (stage) => {
      this.itemListHead.choose(stage);
      this.#showRecords({}, true);
      void this.#loadRecords();
    };
    this.tap(this.receiveBtn, () => this.applyFunc(ProtoType.TRIAL_CHAPTER_REWARD_REQ, this.chapterId));
  }

  /** Without an answer it shows none, rather than those of the stage before. */
  async #loadRecords(): Promise<void> {
    const stage = this.itemListHead.chosen;
    if (!stage) return;
    const answer = await this.applyFunc(ProtoType.TRIAL_DETAILS_REQ, stage.id);
    if (stage === this.itemListHead.chosen) this.#showRecords(answer?.ok ? answer.body : {});
  }

  #showRecords({ first, best }: TrialBody, isAwaited = false): void {
    this.recordItem1.data = { vo: first, type: TrialRecordType.first, isAwaited };
    this.recordItem2.data = { vo: best, type: TrialRecordType.best, isAwaited };
  }
}
