/*
 * Shows one chosen day of the competition: its leader, its tasks and packs, and the row of day
 * buttons. The choice lives in event.own.day, not in the view, and the board is derived from it,
 * so #choose has to store the day before anything is asked for or drawn. From then on a timer asks
 * for the first page of that day's board, and refresh draws from the event and from the board held
 * at that moment.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { CommGiftItem } from '@/common/label/CommGiftItem';
import { CommTaskItem } from '@/common/label/CommTaskItem';
import { openHelp } from '@/common/popup/help/openHelp';
import { RankConst } from '@/common/rank/RankConst';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BoardPanel } from '@/game/module/offer/shared/BoardPanel';
import { forgetBoard, heldBoard, placeLine } from '@/game/module/offer/shared/boards';
import { giftRows, isGiftRed, isTaskRed, taskRows, valueLine } from './dayRows';
import { OpenSevenActConfig, OpenSevenRankPageSubNum } from './OpenSevenActConfig';
import type { DayButton } from './OpenSevenBtnItem';
import type { OpenSeven } from './openSeven';

const NOT_OPEN = 12945;

/** The days of the competition, and of the chosen one its leader, tasks and packs. */
export class OpenSevenMainView extends skinned(ActivityPage<OpenSeven>, 'OpenSevenMainViewSkin') {
  readonly #panel = this.panelGp.addChild(new BoardPanel());
  #stopPolling: (() => void) | undefined;

  override open(activityId?: number): void {
    super.open(activityId);
    const { competition } = OpenSevenActConfig;
    const { event } = this;
    // Today comes first, then the day looked at last, then the first row. With seven rows and
    // state.d at 8 there is no row for today, so an earlier choice of day 5 opens again.
    const day = competition.get(event.state.d) ?? competition.get(this.#day) ?? competition.rows[0];
    this.own(forgetBoard);
    // A poll is skipped while another screen lies on top, so the board is asked for as soon as one
    // is taken away instead of at the next tick.
    this.listen(this.myParent, 'childRemoved', () => this.#poll());
    this.#choose(toNumber(day?.days));
    // The red mark in openSeven is on while isJoin is false, so the first look ends that cause of
    // it. The flag is set before the notify, so that whoever it wakes reads the new value.
    if (event.own.isJoin) return;
    event.own.isJoin = true;
    event.notify(ProtoType.HUSONG_GIFTBUY_RES);
  }

  override refresh(): void {
    const { event } = this;
    const { competition, ranking } = OpenSevenActConfig;
    this.showTime(this.timeLb, { textId: 12920, endText: 3377 });
    this.dayImg.source = competition.get(this.#day)?.icon ?? '';
    this.conditionLb.textFlow = trRich(12927, formatTextFlow(ranking.get(this.#board)?.describe));
    this.dayList.items = competition.rows.map((row): DayButton => {
      const day = Number(row.days);
      // With state.d at 3, days 1 to 3 are open and day 4 is locked. The mark counts tasks only;
      // packs that are left show on their tab, not here.
      return { row, isSelect: day === this.#day, isOpen: day <= event.state.d, isRed: isTaskRed(event, day) };
    });
    this.#showLeader();
    this.#showLists();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_1113');
    this.tap(this.helpBtn, () => openHelp(12948, 12947));
    // The cast holds because refresh fills dayList with DayButton objects only.
    this.listen(this.dayList, 'itemtap', ({ item }: ItemTap) => this.#tapDay(item as DayButton));
  }

  /** Today where none is chosen, as when the next competition begins under the open screen. */
  get #day(): number {
    const { own, state } = this.event;
    return own.day || state.d;
  }

  /**
   * Worked out at each read, so it follows the chosen day and needs no update of its own.
   */
  get #board(): number {
    return OpenSevenActConfig.getBoard(this.#day);
  }

  /**
   * A locked day only gives the toast. A tap on the day already shown does nothing, so neither its
   * timer nor the scroll position starts over.
   */
  #tapDay({ row, isOpen, isSelect }: DayButton): void {
    if (!isOpen) toast(NOT_OPEN);
    if (!isOpen || isSelect) return;
    this.#choose(Number(row.days));
    this.refresh();
    // Comes after refresh, so that it is the new day's rows that go back to the first one.
    this.#panel.rows.select(0);
    this.#panel.rows.toRow(0);
  }

  /**
   * Stores the day first, as #poll finds its board through it. The old timer is stopped before a
   * new one starts, or each change of day would add another. The setting is in seconds: 30 gives a
   * poll every 30000 ms, while 0 or less leaves just the one poll made here.
   */
  #choose(day: number): void {
    const seconds = OpenSevenActConfig.getInitNumber('refresh');
    this.event.own.day = day;
    this.#stopPolling?.();
    this.#stopPolling = seconds > 0 ? this.every(seconds * 1000, () => this.#poll()) : undefined;
    this.#poll();
  }

  /** Below another screen it waits: the ranking service holds one board at a time, perhaps one that is read there. */
  #poll(): void {
    if (!App.ViewManager.isMainScreen(ViewConst.OpenSevenMainView)) return;
    // A board that is known to be empty has no first page to ask for.
    if (heldBoard(this.#board).allPage === 0) forgetBoard();
    // Uses the same page size as OpenSevenRankView, so that a page number means the same places on
    // both screens: page 2 is places 6 to 10.
    void this.applyControllerFunc(
      ControllerConst.Rank,
      RankConst.RANK_LOOK_REQ_1,
      this.#board,
      1,
      OpenSevenRankPageSubNum,
    );
  }

  #showLeader(): void {
    const ranking = heldBoard(this.#board);
    const leader = ranking.getFirstVo();
    const prize = OpenSevenActConfig.getAwards(this.#board).find(({ rank1 }) => rank1 === 1);
    this.prizeRow.show(strToCommIconRenderData(prize?.items));
    this.leaderGp.visible = leader !== undefined;
    // Before the board has come both the leader and this label stay hidden, so "nobody" isn't
    // claimed while the answer is still on its way. The prize above comes from the config and
    // shows in either case.
    this.nobodyLb.visible = !leader && ranking.hasCome;
    if (!leader) return;
    this.headIcon.update({ fvo: leader.rank?.act });
    this.leaderLb.text = leader.rank?.act?.n ?? '';
    this.valueLb.textFlow = valueLine(leader);
  }

  #showLists(): void {
    const { event } = this;
    // Read once, so that the rows, the marks and the board opened by the buttons belong to the
    // same day.
    const [day, board] = [this.#day, this.#board];
    this.#panel.show({
      tabs: [
        { name: tr(12921), cell: CommTaskItem, rows: taskRows(event, day), isRed: isTaskRed(event, day) },
        { name: tr(12922), cell: CommGiftItem, rows: giftRows(event, day), isRed: isGiftRed(event, day) },
      ],
      lines: [placeLine(12926, board, 12931)],
      buttons: [
        { textId: 12925, tap: () => App.ViewManager.open(ViewConst.OpenSevenRewardView, event.id, board) },
        { textId: 12924, tap: () => App.ViewManager.open(ViewConst.OpenSevenRankView, board) },
      ],
    });
  }
}
