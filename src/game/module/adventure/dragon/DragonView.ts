/*
 * Lists the chapters in rows, with a card for the ascension in a row of its own at the end, and
 * decides where a tap leads. Every refresh builds the cards anew from the model and from the
 * selection kept here. A tap on an unlocked card changes that selection, acts on the chapter and
 * refreshes again. Two buttons beside the list lead to the expedition and to the encounters.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import { ItemUtils } from '@/common/ItemUtils';
import { CommArrow } from '@/common/list/CommArrow';
import { LogType } from '@/common/log/LogType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ON_BADGE } from '@/framework/effects/EffectOptions';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import type { ChapterCard, ChapterItem } from './ChapterItem';
import { DragonConfig } from './DragonConfig';
import { DragonConst } from './DragonConst';
import type { DragonItemRender } from './DragonItemRender';
import type { DragonModel } from './DragonModel';
import { expedition } from './expedition';

const LOCKED = 807;
const NO_RUN = 810;
const IN_RUN = 811;
const CLEAR_FIRST = 813;
const BAG_FULL = 3145;
const OTHER_RUN = 3214;
const NOTHING_CLEARED = 3295;

/**
 * Used both to cut the chapters into rows and to find the row to open on, so the two can't drift
 * apart.
 */
const IN_A_ROW = 3;
/** What is selected when the ascension is. */
const FLY_UP = -1;

const { Log, Encounter } = ControllerConst;

/** The chapters of the dungeon with the ascension at their end, and the ways to expeditions and encounters. */
export class DragonView extends skinned(BaseView<DragonModel>, 'DragonViewSkin') {
  /**
   * Undefined until an unlocked card has been tapped; so long the chapter of the run counts as
   * selected.
   */
  #currSelId: number | undefined;

  override open(): void {
    this.setResGp('release_dragon');
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.food]);
    this.logScr.logType = LogType.EXPERIENCE;
    const arrows = new CommArrow(this.scroller, this.list);
    this.own(() => arrows.close());
    arrows.toIndex(this.#rowAtHand());
  }

  override close(): void {
    super.close();
    this.model.notify(DragonConst.TIAOZHAN_FUBEN);
  }

  override refresh(): void {
    const run = this.model.curDragon;
    this.titleLb.textFlow = run ? trRich(IN_RUN, nameOf(run.id)) : trRich(NO_RUN);
    this.list.items.replaceAll(this.#createDataList());
    this.logScr.updateLogs(App.ControllerManager.getControllerModel(Log));
    const effects = MCUtils.getInstance();
    effects.setBtnEffect(this.chuqiaoBtn, lengBtnEff, Boolean(expedition()?.obing), ON_BADGE);
    effects.setBtnEffect(this.jiyuanBtn, lengBtnEff, hasEncounters(), ON_BADGE);
    this.chuqiaoBtn.visible = !services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
  }

  /** The card at a place of the list, while it is in view. */
  getItemByPos(row: number, position = 0): ChapterItem | undefined {
    // A hidden card is reported as undefined, just like a place that the row doesn't have.
    const card = (this.list.cellAt(row) as DragonItemRender | undefined)?.cards[position];
    return card?.visible ? card : undefined;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.chuqiaoBtn, () => {
      // The toast needs both: isLearn is set and no chapter has been cleared. Where there is no
      // expedition the tap goes on to enter.
      if (expedition()?.isLearn && !this.model.passedDragons.length) toast(NOTHING_CLEARED);
      else enter(ViewConst.SoulOut);
    });
    this.tap(this.jiyuanBtn, () => {
      App.ViewManager.open(hasEncounters() ? ViewConst.Encounter : ViewConst.EncounterEmpty);
    });
  }

  #createDataList(): ChapterCard[][] {
    const { model } = this;
    const selected = this.#currSelId ?? model.curDragon?.id;
    // The 0 keeps Math.max from giving -Infinity for an empty list.
    const highest = Math.max(0, ...model.openedDragons);
    const ids = chapterIds();
    const callBack = (card: ChapterCard) => this.#onClickChpter(card);
    // The lock compares ids instead of looking them up: with chapters 1 and 2 open the highest is
    // 2, and 3 is locked. This relies on ids that rise with the order of the chapters.
    const chapters = ids.map((chapterId, index) => ({
      chapterId,
      prevChatperId: ids[index - 1],
      isSelected: chapterId === selected,
      isLock: chapterId > highest,
      isFighting: chapterId === model.curDragon?.id,
      hasReward: model.isFirstWardDue(chapterId),
      callBack,
    }));
    // The missing chapterId is how the click handler knows this card. The last chapter stands as
    // its predecessor, so that the toast on a locked card can name it.
    const flyUp = {
      prevChatperId: ids.at(-1),
      isSelected: selected === FLY_UP,
      isLock: !model.getIsPassAllDragon(),
      isFighting: false,
      hasReward: false,
      callBack,
    };
    return [...GameUtils.separateTable(chapters, IN_A_ROW), [flyUp]];
  }

  /** The row that the list opens on: that of the run, else of how far the player has come. */
  #rowAtHand(): number {
    const { curDragon, openedDragons } = this.model;
    const ids = chapterIds();
    // Row indexes start at 0, so the number of chapter rows is also the index of the ascension's
    // row: seven chapters fill rows 0 to 2, and the ascension is row 3.
    if (!curDragon && this.model.getIsPassAllDragon()) return Math.ceil(ids.length / IN_A_ROW);
    const index = ids.indexOf(curDragon?.id ?? Math.max(0, ...openedDragons));
    // A chapter that isn't found has index -1, which is raised to 0 and opens the first row. Index
    // 4 gives row 1.
    return Math.floor(Math.max(0, index) / IN_A_ROW);
  }

  #onClickChpter({ chapterId, prevChatperId, isLock }: ChapterCard): void {
    if (isLock) {
      if (prevChatperId === undefined) toast(LOCKED);
      else toast(CLEAR_FIRST, nameOf(prevChatperId));
      return;
    }
    // Set before the checks below, so the card is marked even when the tap ends in a toast.
    this.#currSelId = chapterId ?? FLY_UP;
    const run = this.model.curDragon;
    if (chapterId === undefined) App.ViewManager.open(ViewConst.ImmortalDoor);
    else if (run && run.id !== chapterId) toast(OTHER_RUN, nameOf(run.id));
    else if (this.model.isFirstWardDue(chapterId)) this.#claimFirstWard(chapterId);
    else App.ViewManager.open(run ? ViewConst.DragonMap : ViewConst.DragonTip, chapterId);
    this.refresh();
  }

  #claimFirstWard(chapterId: number): void {
    // Without room in the bag nothing is sent, and the reward stays due for a later tap.
    if (!ItemUtils.getIsHasSpace(this.model.toArrayPair(chapterId))) toast(BAG_FULL);
    else void this.applyFunc(ProtoType.DRAGON_FIRSTRW_REQ, chapterId);
  }
}

function chapterIds(): number[] {
  // Made numbers because they are compared strictly with the ids from the model.
  return DragonConfig.chapter.rows.map(({ id }) => Number(id));
}

function nameOf(chapterId: number): string | undefined {
  return DragonConfig.getDragonDataById(chapterId)?.name;
}

function hasEncounters(): boolean {
  return App.ControllerManager.getControllerModel(Encounter).encounters.length > 0;
}
