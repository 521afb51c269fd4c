import { ActivityPage } from '@/common/activity/ActivityPage';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { MAXNUM, type Slot, slotsOf, toggled } from './slots';
import type { YuandanEvent } from './YuandanEvent';
import { type YuandanSelectData, YuandanSelectItem } from './YuandanSelectItem';

/** The groups of prizes by their numbers, and their names. */
const YuandanTask = { task: 1, leichong: 2, leixiao: 3 } as const;
const NAMES = [11706, 11707, 11708];

/** The text of a group's limit is that many ids behind `limit`. */
const TEXTS = { title: 11709, heading: 11706, confirm: 220, limit: 11723, full: 10468, tooFew: 11720 };

/** The player chooses the prizes of the turntable, so many of each group. */
export class YuandanSelectView extends skinned(ActivityPage<YuandanEvent>, 'YuandanSelectSkin') {
  #group: number = YuandanTask.task;
  /** In the order in which they were chosen. */
  #chosen: readonly Slot[] = [];
  /** The prizes that were to be chosen from at the last drawing. */
  #offered: YuandanEvent['texts']['reward'] | undefined;

  override open(activityId?: number): void {
    super.open(activityId);
    const names = NAMES.map((name) => tr(name));
    const change = (group: number) => this.tabChange(group);
    const tabs = getTabListParam<number>(names, Object.values(YuandanTask), change, TabBtnType.TAB_BTN1);
    this.tabList.initData({ ...tabs, itemW: 180, itemH: 48, gap: 8, labelSize: 22 });
    this.own(() => this.tabList.release());
    this.tabChange(YuandanTask.task);
  }

  override refresh(): void {
    const { reward } = this.event.texts;
    // The next run has others under the same numbers.
    if (reward !== this.#offered) this.#chosen = [];
    this.#offered = reward;
    const prizes = slotsOf(reward).filter(({ type }) => type === this.#group);
    const isChosen = (slot: Slot) => this.#chosen.some(({ id }) => id === slot.id);
    this.topList.items = Array.from({ length: MAXNUM }, (_, place) => ({ slot: this.#chosen[place] }));
    this.prizeList.items = prizes.map((slot) => ({ slot, isSelect: isChosen(slot), showName: true }));
    this.descLb.textFlow = trRich(TEXTS.limit + this.#group, this.#most);
    this.okBtn.setRefusal(() => (this.#chosen.length < MAXNUM ? TEXTS.tooFew : undefined));
  }

  tabChange(group: number): void {
    this.#group = group;
    this.tabList.openSeclect(group);
    this.prizeScr.scrollY = 0;
    this.refresh();
  }

  selectItem(slot: Slot): void {
    const chosen = toggled(this.#chosen, slot, this.#most);
    if (chosen) this.#chosen = chosen;
    else toast(TEXTS.full);
    this.refresh();
  }

  #choose(): void {
    const ids = this.#chosen.map(({ id }) => id).sort((one, other) => one - other);
    void this.applyFunc(ProtoType.ACT_NYSEL_REQ, ids.join(','));
    this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TEXTS.title);
    this.titleLb.textFlow = trRich(TEXTS.heading);
    this.okBtn.label = tr(TEXTS.confirm);
    for (const list of [this.topList, this.prizeList]) list.setCell(YuandanSelectItem);
    this.tap(this.okBtn, () => this.#choose());
    this.listen(this.prizeList, 'itemtap', ({ item }: ItemTap) => {
      const { slot } = item as YuandanSelectData;
      if (slot) this.selectItem(slot);
    });
  }

  /** How many of the shown group may be chosen. */
  get #most(): number {
    return this.event.texts.rank.find(({ group }) => group === this.#group)?.most ?? 0;
  }
}
