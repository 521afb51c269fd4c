/*
 * Shows who cleared one stage first and who cleared it best, beside the reward for the whole
 * chapter. Opening the view or tapping another stage blanks both record items and asks for that
 * stage's details. The reply arrives through updateByModel, which shows it only while its stage is
 * still the chosen one. The reward button depends on the chapter alone and is redrawn by refresh.
 */
import { AwardState } from '@/common/activity/AwardState';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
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
    // Has to come before the request below: #loadRecords reads the strip's chosen stage and sends
    // nothing without one.
    this.itemListHead.show(chapterId, TrialConfig.getDefaultConf(chapterId, this.model.now)?.point);
    this.itemList.show(strToCommIconRenderData(TrialConfig.getInitValue('allFristReward')));
    this.#showRecords();
    this.eachConnection(() => this.#loadRecords());
  }

  override refresh(): void {
    const state = this.model.getState(this.chapterId);
    this.receiveImg.visible = state === AwardState.HAVE_GOT;
    this.receiveBtn.visible = state !== AwardState.HAVE_GOT;
    // A reward that can't be had yet keeps its button in view, but unusable and unlit.
    this.receiveBtn.setUsable(state === AwardState.CAN_GET);
    App.MCUtils.setLight(this.receiveBtn, state === AwardState.CAN_GET);
  }

  /** Records of another stage, as for the teams of a room, never stand in for those that were asked for. */
  override updateByModel(model: BaseModel, id?: number, stageId?: number, records?: TrialBody): void {
    super.updateByModel(model);
    if (id === ProtoType.TRIAL_DETAILS_RES && stageId === this.itemListHead.chosen?.id)
      this.#showRecords(records);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.itemListHead.onTap = (stage) => {
      this.itemListHead.choose(stage);
      this.#showRecords();
      this.#loadRecords();
    };
    this.tap(this.receiveBtn, () => this.applyFunc(ProtoType.TRIAL_CHAPTER_REWARD_REQ, this.chapterId));
  }

  #loadRecords(): void {
    const stage = this.itemListHead.chosen;
    if (stage) void this.applyFunc(ProtoType.TRIAL_DETAILS_REQ, stage.id);
  }

  /** Without an answer nobody knows whether there are any. */
  #showRecords(records?: TrialBody): void {
    // An answer that lacks a first or best record still counts as one: `vo` is then undefined
    // while `isAwaited` is false.
    const isAwaited = !records;
    this.recordItem1.data = { vo: records?.first, type: TrialRecordType.first, isAwaited };
    this.recordItem2.data = { vo: records?.best, type: TrialRecordType.best, isAwaited };
  }
}
