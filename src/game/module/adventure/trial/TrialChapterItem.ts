/*
 * Draws one trial chapter as a cell and leads from it to the chapter's room and records. When its
 * data changes, the cell reads the player's progress from the trial model to set the stage marks,
 * the sign of a locked chapter and the glow on both buttons. A tap on the battle button reads the
 * model afresh, so it goes by the progress of that moment.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import { type TrialChapter, TrialConfig } from './TrialConfig';
import { trialModel } from './trialAccess';

const LOCKED = 10761;
const IN_TEAM = 10780;
const GLOW = { x: -11, y: -11 };

/** A chapter: which of its stages are cleared, and the ways to its room and its records. */
export class TrialChapterItem extends skinned(BaseCell<TrialChapter>, 'TrialChapterItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.recordBtn, () => App.ViewManager.open(ViewConst.TrialRecordView, this.data.id));
    this.tap(this.battleBtn, () => this.#enter());
  }

  protected override dataChanged(): void {
    const { id, name, resource } = this.data;
    const model = trialModel();
    this.titleLb.text = name;
    this.bannerImg.source = resource;
    this.rect.visible = this.descLb.visible = !model.isUnLock(id);
    // Ids grow across the chapters, so one comparison is enough: with `now` at 203, stage 203
    // gives true and 204 false.
    setList(
      this.cardList,
      TrialConfig.getCardList(id).map((stage) => stage.id <= model.now),
    );
    if (model.isSaodang(id)) this.clip(this.battleBtn, lengBtnEff.mc, GLOW);
    if (model.isReceive(id)) this.clip(this.recordBtn, lengBtnEff.mc, GLOW);
  }

  #enter(): void {
    const { id } = this.data;
    const model = trialModel();
    const { vo } = model;
    // A team ties the player to the chapter of its stage: while it stands at a stage of chapter 2,
    // other unlocked chapters are refused too.
    if (!model.isUnLock(id)) toast(LOCKED);
    else if (vo && TrialConfig.getNowChapter(vo.cid)?.chapter !== id) toast(IN_TEAM);
    else App.ViewManager.open(ViewConst.TrialView, id);
  }
}
