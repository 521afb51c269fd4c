import { type Rich, rich, type Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { CellClass } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { Answer } from '@/framework/module/rows';
import { BaseView } from '@/framework/view/BaseView';
import { askTwice } from '../askTwice';
import { setShown } from '../display/setShown';
import { showTabs } from '../tab/showTabs';
import { CommRankItem } from './CommRankItem';
import { RankConst } from './RankConst';
import type { RankModel } from './RankModel';

/** What tells one ranking from another. */
export interface RankBoard {
  /**
   * One of `RankIds`. A list that a module keeps itself has none: `rows` gives it, `more` asks for its next page, and
   * `hasCome` says whether the first one is there.
   */
  type?: number;
  more?(): Promise<Answer> | null;
  hasCome?(): boolean;
  /** Tabs above the list. Whoever hears of the choice shows the board of that tab. */
  tabs?: { names: readonly string[]; chosen: number; choose(tab: number): void };
  title: string;
  /** The headings: place, player, value, and a fourth for the reward or a second value. */
  columns: readonly string[];
  /** The rows to show, where they aren't just those that have come, and their cell. */
  rows?(ranking: RankModel): readonly object[];
  cell?: CellClass;
  /** Scrolling to the end asks for no further page. */
  isOnePage?: boolean;
  /** What stands there while it has no rows, also when the ranking service is refused it. */
  empty?: string;
  /** A line below the list. */
  note?: Words;
  /** The player's own place and value. */
  own(ranking: RankModel): readonly [place: Rich, value: Rich];
  button?: { label: string; call: () => void };
}

/** A ranking, page by page as the player reads on. A screen of its own hands over its board when it opens. */
export class RankBoardView extends skinned(BaseView, 'CommRankSkin') {
  #board!: RankBoard;
  readonly #nobody = this.emptyLb.text;

  /** Asks for the next page. */
  rankLookReq(): void {
    const board = this.#board;
    const { type, more } = board;
    const isWanted = () => this.isShow() && board === this.#board && board.hasCome?.() === false;
    if (more) void askTwice(more, isWanted);
    else if (type) void this.applyControllerFunc(ControllerConst.Rank, ProtoType.RANK_LOOK_REQ, type);
  }

  /** Of its own boards the ranking service knows whether the server has answered. */
  override get awaitsReplies(): boolean {
    const { hasCome = () => ranking().hasCome } = this.#board ?? {};
    return super.awaitsReplies && !hasCome();
  }

  override refresh(): void {
    const { type } = this.#board;
    if (type === undefined || !ranking().holdsOtherThan(type)) this.#showRows();
  }

  protected showBoard(board: RankBoard): void {
    this.#board = board;
    const { title, columns, note, button } = board;
    this.commDlg.title = title;
    this.currentState = columns.length > 3 ? 'wide' : '';
    const heads = [this.placeLb, this.nameLb, this.valueLb, this.rewardLb];
    for (const [index, head] of heads.entries()) head.text = columns[index];
    this.noteLb.textFlow = note;
    setShown(this.noteLb, Boolean(note));
    this.moreBtn.label = button?.label ?? '';
    setShown(this.moreBtn, button !== undefined);
    this.list.setCell(board.cell ?? CommRankItem);
    this.#showTabs(board);
    this.#askFirstPage();
    this.#showRows();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listScr.endCallBack = () => this.#board.isOnePage || this.rankLookReq();
    this.tap(this.moreBtn, () => this.#board.button?.call());
  }

  #askFirstPage(): void {
    const { type, hasCome } = this.#board;
    if (type !== undefined) void this.applyControllerFunc(ControllerConst.Rank, RankConst.openBoard, type);
    else if (hasCome?.() === false) this.rankLookReq();
  }

  #showTabs({ tabs }: RankBoard): void {
    setShown(this.tabList, tabs !== undefined);
    if (!tabs) return;
    showTabs(this.tabList, tabs.names, tabs.chosen, (tab) => {
      this.listScr.scrollY = 0;
      this.#board.tabs?.choose(tab);
    });
  }

  #showRows(): void {
    const { own, hasCome, empty } = this.#board;
    this.list.items = this.#board.rows?.(ranking()) ?? ranking().getRankListDatas();
    // That nobody is on it, nor the player, is said only once the server has answered, be it with nothing.
    const isKnown = !this.awaitsReplies;
    // Somebody may be on a board that the ranking service is refused.
    const nobody = hasCome || !ranking().isEmpty ? this.#nobody : '';
    this.emptyLb.text = isKnown ? (empty ?? nobody) : '';
    const [place, value] = isKnown ? own(ranking()) : [rich(''), rich('')];
    this.myPlaceLb.textFlow = place;
    this.myValueLb.textFlow = value;
  }
}

const ranking = () => App.ControllerManager.getControllerModel(ControllerConst.Rank);
