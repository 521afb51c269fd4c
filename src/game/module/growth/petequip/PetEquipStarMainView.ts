/*
 * Hosts the star page and the break page over one row of worn pieces, with slots as the things to
 * choose. Its open settles suit, slot and page before handing over to the base class. The row and
 * the arrows of the pages both read pieces, whose content depends on the page shown. The slot
 * asked for is kept in the model, so a later opening without one comes back to it.
 */
import { ItemIds } from '@/common/config/ItemIds';
import type { Thing } from '@/common/growth/TabHost';
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { PetEquipBreakView } from './PetEquipBreakView';
import type { PetEquipModel, Worn } from './PetEquipModel';
import { PetEquipStarView } from './PetEquipStarView';
import { pieceSlot } from './pieceLooks';

const NO_RED_PIECE = 10871;

/** The pages on which the slots of a suit get stars and break levels. The thing chosen is a slot. */
export class PetEquipStarMainView extends skinned(TabHost<PetEquipModel>, 'PetEquipStarMainSkin') {
  suit = 1;

  override open(suit = 1, pageId?: number, pos?: number): void {
    // Set before super.open, so that whatever is built from pages and things while opening sees
    // the new suit.
    this.suit = suit;
    this.model.equipPos = pos ?? this.model.equipPos;
    // The break page needs at least one red piece. Without one the player is told why, and no page
    // id is passed on.
    const isRefused = pageId === ViewConst.PetEquipBreakView && !this.model.wearRedList(suit).length;
    if (isRefused) toast(NO_RED_PIECE);
    super.open(isRefused ? undefined : pageId, this.model.equipPos);
    this.fullDlg.addHomeHeadIds([ItemIds.FAIRYJADE, ItemIds.WHITEJADE, ItemIds.DARKJADE]);
  }

  override select(pageId: number): void {
    const before = this.pageId;
    super.select(pageId);
    // The page is compared after super.select, so a call that leaves it as it was keeps the row's
    // place. A real change can change the list too, since breaking shows red pieces alone.
    if (this.pageId !== before) this.thingList.rewind();
  }

  /** Shows a slot that may lie out of sight in the row. */
  turnTo(pos: number): void {
    this.choose(pos);
    this.thingList.reveal(this.pieces.findIndex((piece) => piece.pos === pos));
  }

  /** The pieces that the page shown can work on. */
  get pieces(): Worn[] {
    return this.#isBreaking ? this.model.wearRedList(this.suit) : this.model.wearList(this.suit);
  }

  protected override pages(): PageRow[] {
    const { model, suit } = this;
    return [
      {
        id: ViewConst.PetEquipStarView,
        view: PetEquipStarView,
        pictures: ['zjm_btn_sx_png', 'zjm_btn_sx1_png'],
      },
      {
        id: ViewConst.PetEquipBreakView,
        view: PetEquipBreakView,
        pictures: ['zjm_btn_tp_png', 'zjm_btn_tp1_png'],
        blocked: !model.wearRedList(suit).length && NO_RED_PIECE,
      },
    ];
  }

  protected override things(): Thing[] {
    const { model, suit } = this;
    return this.pieces.map(({ pos, tid, star, brLv }) => ({
      id: pos,
      ...pieceSlot(tid),
      ...(this.#isBreaking
        ? { corner: brLv ? `+${brLv}` : undefined, glows: model.breakRed(suit, pos) }
        : { stars: star, glows: model.starRed(suit, pos) }),
    }));
  }

  get #isBreaking(): boolean {
    return this.pageId === ViewConst.PetEquipBreakView;
  }
}
