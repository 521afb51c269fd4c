import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { NORMAL, offerOf, recoveryRow } from './offers';
import { Grade, type RecoveryRecord } from './ResRecoveryModel';

const PERFECT = 13391;

/** Both grades side by side, with the amounts as they were when it opened. */
export class ResRecoveryRewardShowView extends skinned(BaseView, 'ResRecoveryRewardShowSkin') {
  /** Opens for one activity, or with `isOne` for all at once. */
  override open(record?: RecoveryRecord, isOne = false): void {
    super.open(record, isOne);
    const { title, normal, perfect, recover } = offerOf(isOne ? undefined : record);
    const grades = [
      { grade: Grade.normal, caption: NORMAL, ...normal },
      { grade: Grade.perfect, caption: PERFECT, ...perfect },
    ];
    const rows = grades.map(({ grade, caption, r, c: [cost] }): CommTaskItemData => {
      const row = recoveryRow(trRich(caption), r, () => {
        this.closeSelf();
        recover(grade);
      });
      return { ...row, itemW: 575, visIconId: cost?.k, needMax: cost?.v };
    });
    this.commDlg.title = title;
    setList(this.item1List, rows);
  }
}
