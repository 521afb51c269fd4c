/*
 * Lists the latest escorts or interceptions under two tabs. The chosen tab is kept in a field, and
 * the choice triggers a refresh that picks the matching list of the model and turns its records
 * into sentences.
 */
import { setList } from '@/common/list/setList';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { pairListToStr } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { momentOf } from '../momentOf';
import { openTabs } from '../raising/popupTabs';
import { ClanEscortConfig } from './ClanEscortConfig';
import { ClanEscortNameColor, ClanEscortType } from './ClanEscortConst';
import type { ClanEscortModel, EscortRecord } from './ClanEscortModel';

const TABS: Readonly<Record<number, number>> = {
  [ClanEscortType.escort]: 12809,
  [ClanEscortType.stop]: 12810,
};
const ESCORTED = 12826;
const INTERCEPTED = 12827;

/** The player's escorts and interceptions, newest first. */
export class ClanDoorEscortRecordView extends skinned(
  BaseView<ClanEscortModel>,
  'ClanDoorEscortRecordViewSkin',
) {
  /**
   * 0 stands for no tab yet; a refresh in that state lists escorts and gives the title the id 0.
   */
  #tab = 0;

  override open(tab: number = ClanEscortType.escort): void {
    super.open();
    openTabs(this, TABS, tab, (chosen) => {
      this.#tab = chosen;
      this.refresh();
    });
  }

  override refresh(): void {
    const isRob = this.#tab === ClanEscortType.stop;
    // The model keeps the oldest first. The slice makes a copy, so reversing it leaves the model's
    // order alone: with a limit of 3, records 1 to 5 are shown as 5, 4, 3.
    const records = (isRob ? this.model.rr : this.model.sr).slice(-ClanEscortConfig.noteLimit).reverse();
    this.commDlg.textId = TABS[this.#tab] ?? 0;
    setList(
      this.list,
      records.map((record) => lineOf(record, isRob)),
    );
  }
}

function lineOf({ t, n, r }: EscortRecord, isRob: boolean): Rich {
  const { date, time } = momentOf(t);
  // An interception with n of ['Ann', 3] has quality 3 at index 1, and its colour is at index 2,
  // because colours count from 0.
  const quality = Number(n[isRob ? 1 : 0]);
  const car = toHtmlStr(ClanEscortConfig.escort.get(quality)?.name, {
    color: ClanEscortNameColor[quality - 1],
  });
  const items = pairListToStr(r);
  return isRob ? trRich(INTERCEPTED, date, time, n[0], car, items) : trRich(ESCORTED, date, time, car, items);
}
