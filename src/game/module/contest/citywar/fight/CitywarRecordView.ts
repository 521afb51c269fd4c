import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarRecordType } from '../CitywarConst';
import type { CitywarModel } from '../CitywarModel';
import type { FightRecord } from '../citywarRecords';
import { isWipedOut, tellSentHome } from './fights';

const HISTORY = 857;
const RESULTS = 12010;

/** The fights that the player has just made, or all of his, to which others may add while he reads. */
export class CitywarRecordView extends skinned(BaseView<CitywarModel>, 'CitywarRecordViewSkin') {
  /** Those that he has just made. */
  #results: readonly FightRecord[] | undefined;

  override open({ recordList, type }: { recordList: readonly FightRecord[]; type: number }): void {
    super.open();
    const isResult = type === CitywarRecordType.result;
    this.#results = isResult ? recordList : undefined;
    this.commDlg.textId = isResult ? RESULTS : HISTORY;
    setShown(this.okBtn, isResult);
    const leave = () => {
      this.closeSelf();
      if (isResult && recordList.some(({ ab }) => isWipedOut(ab))) tellSentHome();
    };
    this.commDlg.setCloseHandler(leave);
    this.tap(this.okBtn, leave);
  }

  /** Until the war has been loaded nobody knows whether he has fought. */
  override get awaitsReplies(): boolean {
    return !this.model.map.size;
  }

  override refresh(): void {
    setList(this.list, this.#results ?? this.model.recordList);
  }
}
