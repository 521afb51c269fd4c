/*
 * Lists withdrawals or earnings under two tabs. `#kind` holds the chosen tab: `open` sets it and
 * `#turnTo` changes it. `refresh` marks that tab and builds the rows from the model's records
 * through `rowOf`.
 */
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { trRich } from '@/framework/tr';
import { QQSpringConfig } from './QQSpringConfig';
import { QQSpringRewardType } from './QQSpringConst';
import type { MoneyRow } from './QQSpringDetailItem';
import { SpringPopup } from './SpringPopup';
import type { MoneyRecord } from './springState';

const WITHDRAWAL = 13606;
const DATE = 13607;
const AMOUNT = 13608;
const CHOSEN = 0xe9486a;
/**
 * Each name is a key of `QQSpringRewardType` and also the start of the names of skin parts: `put`
 * leads to `putTab`, `putLb` and `putMark`.
 */
const TABS = ['put', 'get'] as const;

/** What the player has withdrawn, and what he has earned. */
export class QQSpringDetailView extends skinned(SpringPopup, 'QQSpringDetailViewSkin') {
  #kind: number = QQSpringRewardType.put;

  /** Opens with the tab of a `QQSpringRewardType`. */
  override open(kind: number = QQSpringRewardType.put): void {
    super.open();
    this.#kind = kind;
    this.closeBy(this.outsideRect);
    this.link(this.backLb, () => this.closeSelf());
    for (const tab of TABS) this.link(this[`${tab}Tab`], () => this.#turnTo(QQSpringRewardType[tab]));
  }

  override refresh(): void {
    for (const tab of TABS) {
      const isChosen = this.#kind === QQSpringRewardType[tab];
      this[`${tab}Lb`].color = isChosen ? CHOSEN : Palette.black;
      this[`${tab}Mark`].visible = isChosen;
    }
    const { earnings, withdrawals } = this.model.state;
    const isEarned = this.#kind === QQSpringRewardType.get;
    // `Object.values` makes a new array, so sorting it leaves the model's map alone. The rows run
    // by rising `u`.
    const records = Object.values(isEarned ? earnings : withdrawals).sort((one, other) => one.u - other.u);
    this.recordList.items = records.map((record) => rowOf(record, isEarned));
  }

  #turnTo(kind: number): void {
    if (kind === this.#kind) return;
    this.#kind = kind;
    // The stop comes first, as a scroll still under way could carry the new list away from its
    // top.
    this.scroller.stop();
    this.scroller.scrollY = 0;
    this.refresh();
  }
}

/**
 * For an earning, `i` is the id of the task whose description becomes the title, or an empty one
 * if the table has no such row. The date is split at its hyphens into separate arguments of the
 * text.
 */
function rowOf({ i, t, m }: MoneyRecord, isEarned: boolean): MoneyRow {
  return {
    titleStr: isEarned ? new Rich(QQSpringConfig.redbag.get(i)?.describe ?? '') : trRich(WITHDRAWAL),
    timeStr: trRich(DATE, ...DateUtils.getFormatBySecond2(t, 2).split('-')),
    moneyStr: trRich(AMOUNT, m),
  };
}
