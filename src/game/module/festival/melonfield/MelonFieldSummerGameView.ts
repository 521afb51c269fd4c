/*
 * Shows the mole hunt and passes taps on its field to `dig`. `refresh` is the one way from the
 * event state to the screen: it lays out the cells when the chapter has changed, then `#showHunt`
 * sets soil, melons and mole on each cell. The view keeps only the cells and their chapter, while
 * the digs and the mole live in the event, so closing and opening the page loses nothing of the
 * hunt.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemUtils } from '@/common/ItemUtils';
import { isSameCell } from '@/common/map/GridPos';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { openShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { CATCH_LIST, catchTotals } from './catchTotals';
import { dig } from './dig';
import { dugCells, isInRange, rangeOf, readCell } from './digRules';
import type { MelonEvent } from './MelonEvent';
import { MelonFieldSummerConfig } from './MelonFieldSummerConfig';
import { MelonFieldSummerGameItem } from './MelonFieldSummerGameItem';

const TEXTS = { title: 14066, help: 14199, hunts: 14202, chapter: 1683, digs: 14201, firstHint: 14205 };

/** From cell to cell at scale 1; the gap between rows is never scaled. */
const PITCH = { x: 206, y: 74, rowGap: 50 };

/** The mole hunt: every miss turns up a melon and tells in which direction the mole is. */
export class MelonFieldSummerGameView extends skinned(ActivityPage<MelonEvent>, 'MelonFieldSummerGameSkin') {
  #cells: MelonFieldSummerGameItem[] = [];
  /** The chapter that the cells are laid out for. */
  #chapter = 0;

  get cells(): readonly MelonFieldSummerGameItem[] {
    return this.#cells;
  }

  override open(...args: unknown[]): void {
    super.open(...args);
    this.titleLb.textFlow = trRich(TEXTS.title);
    this.helpLb.textFlow = trRich(TEXTS.help);
    this.tap(this.startBtn, () => void this.applyFunc(ProtoType.YUEXIA_START_REQ));
    this.tap(this.shopBtn, () => openShop(this.event));
    this.tap(this.rewardBtn, () =>
      App.ViewManager.open(ViewConst.DuanWuTotalView, this.event.id, undefined, CATCH_LIST),
    );
    // Closing drops the cells and sets the chapter back to 0, so that the next `refresh` during a
    // hunt finds a difference and lays the field out anew.
    this.own(() => this.#layOut(0));
  }

  override refresh(): void {
    const { event } = this;
    const { cur } = event.state;
    this.currentState = cur > 0 ? 'hunting' : '';
    this.countLb.textFlow = trRich(TEXTS.hunts, playsLeft(event));
    MCUtils.getInstance().setBtnEffect(this.rewardBtn, jyan_mc_tx, catchTotals.isRed(event), {
      scale: 0.75,
      y: 42,
    });
    // Cells are made anew only for another chapter, which lets clips on the present ones go on
    // through a refresh. This has to come before `#showHunt`, which goes through the new cells.
    if (cur !== this.#chapter) this.#layOut(cur);
    if (cur > 0) this.#showHunt(event);
  }

  #showHunt({ state: { cur, step, dishu, progress }, own: { mole } }: MelonEvent): void {
    const item = MelonFieldSummerConfig.getInitNumber('mouseItem');
    this.chapterLb.textFlow = trRich(TEXTS.chapter, cur);
    this.stepLb.textFlow = trRich(TEXTS.digs, step);
    this.itemIT.initItem(item, String(ItemUtils.getItemCount(item)));
    // The hint of a last miss comes first because that miss is never written to `progress`. A
    // catch has no hint, so the recorded one stays, or the first hint if nothing has been dug.
    this.hintLb.text = mole?.hint ?? (progress.pos ? progress.text : tr(TEXTS.firstHint));

    const range = rangeOf(progress, MelonFieldSummerConfig.getMapNum(cur));
    const dug = dugCells(progress);
    for (const plot of this.#cells) {
      // Before the first dig the range is the whole field, so the check of `dug` keeps all the
      // soil from turning red. A record with range "0,1,2,2" colours columns 0 to 2 of rows 1 and
      // 2.
      plot.updateRedClay(dug.length > 0 && isInRange(plot.cell, range));
      plot.updateMelon(dug.some((cell) => isSameCell(cell, plot.cell)));
      plot.updateMouse(isSameCell(plot.cell, readCell(dishu)) ? mole : undefined);
    }
  }

  /** Makes the cells of a chapter; none for 0. */
  #layOut(chapter: number): void {
    const side = chapter > 0 ? MelonFieldSummerConfig.getMapNum(chapter) : 0;
    const scale = MelonFieldSummerConfig.getScale(chapter);
    this.#chapter = chapter;
    this.fieldGp.removeChildren();
    this.#cells = Array.from({ length: side * side }, (_, place) => {
      // Cells run row by row: with 4 to a side, place 6 is column 2, row 1. At scale 0.77 it
      // stands at x 317 and y 56 + 50 = 106.
      const cell = { x: place % side, y: Math.floor(place / side) };
      const plot = this.fieldGp.addChild(new MelonFieldSummerGameItem(cell));
      plot.scale.set(scale);
      plot.position.set(
        Math.floor(PITCH.x * cell.x * scale),
        Math.floor(PITCH.y * cell.y * scale) + PITCH.rowGap * cell.y,
      );
      // Each tap is passed on, as `dig` itself turns away cells out of range and taps while the
      // mole is out.
      plot.tap(plot, () => void dig(this.event, cell));
      return plot;
    });
  }
}
