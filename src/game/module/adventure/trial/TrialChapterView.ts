/*
 * Lists the configured chapters and opens the dialog that sweeps all cleared stages at once. The
 * sweep button gets a function that works out the reason for a refusal from the model, first by
 * progress and then by what is left to collect.
 */
import { ItemIds } from '@/common/config/ItemIds';
import type { Wording } from '@/common/growth/wording';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TrialConfig } from './TrialConfig';
import type { TrialModel } from './TrialModel';

const SWEEPS_AFTER = 11386;
const NOTHING_TO_SWEEP = 11387;

/** The chapters of the trial, with the way to its store and to the sweep of them all. */
export class TrialChapterView extends skinned(BaseView<TrialModel>, 'TrialChapterSkin') {
  override refresh(): void {
    setList(this.list, TrialConfig.chapter.rows);
    this.mopUpBtn.setRefusal(() => this.#refusal);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds([ItemIds.Power, ItemIds.stone, ItemIds.exp]);
    this.fullDlg.addHomeBottomIds(ViewConst.TrialChapterView);
    this.tap(this.mopUpBtn, () => App.ViewManager.open(ViewConst.TrialMopUpTips));
  }

  /** Why no sweep is to be had. */
  get #refusal(): Wording | undefined {
    const stageId = TrialConfig.getInitNumber('sweep');
    // The stage id holds chapter and point: 305 is named as chapter 3, point 5. The model asks for
    // more than this stage, so with `now` at 305 the refusal still stands.
    if (!this.model.maySweepAll) return trRich(SWEEPS_AFTER, Math.floor(stageId / 100), stageId % 100);
    // An empty reward list means that no cleared stage is left to collect from; `undefined` lets
    // the sweep go ahead.
    return this.model.getAllMopUpReward().length ? undefined : NOTHING_TO_SWEEP;
  }
}
