import { setShown } from '@/common/display/setShown';
import type { RowsContent, RowTab } from '@/common/pages/RowsPanel';
import { openHelp } from '@/common/popup/help/openHelp';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { askNextPage, heldBoard, openBoard } from './boards';

export interface BoardButton {
  textId?: number;
  /** Its words, where no text has them. */
  label?: string;
  tap(panel: BoardPanel): void;
}

/** What belongs to a list besides its rows. */
interface BoardFoot {
  /** The board that is loaded when the list comes to the front. */
  board?: number | undefined;
  /** What is said of the player; without it what was said before stays. */
  lines?: readonly Rich[] | undefined;
  /** Two at the most; the last one is the main one. */
  buttons?: readonly BoardButton[];
}

export type BoardTab = RowTab<unknown> & BoardFoot;

export interface BoardContent extends RowsContent<unknown>, BoardFoot {
  tabs?: readonly BoardTab[];
  /** The text behind the help button on the banner. */
  help?: number;
  /** The board is asked once more when the server ends the event. */
  asksAtEnd?: boolean;
}

/** Lists of an event with the player's own standing and buttons below them. */
export class BoardPanel extends skinned(BasePart, 'BoardPanelSkin') {
  #shown: BoardContent = {};

  constructor() {
    super();
    for (const [index, button] of this.#buttons.entries()) {
      this.tap(button, () => this.#shown.buttons?.[index]?.tap(this));
    }
    this.tap(this.helpBtn, () => openHelp(this.#shown.help ?? ''));
  }

  show(content: BoardContent): void {
    this.helpBtn.visible = content.help !== undefined;
    this.rows.show({ ...content, onTab: (tab) => this.#showFoot({ ...content, ...content.tabs?.[tab] }) });
  }

  eventEnded(): void {
    const { asksAtEnd, board } = this.#shown;
    if (asksAtEnd && board !== undefined) askNextPage(board);
  }

  get #buttons() {
    return [this.firstBtn, this.secondBtn];
  }

  #showFoot(shown: BoardContent): void {
    const { board, lines, buttons = [] } = shown;
    const isOtherBoard = board !== this.#shown.board;
    this.#shown = shown;
    setShown(this.footGp, Boolean(lines?.length || buttons.length));
    // Until the board has come, its empty list doesn't say that there is nothing.
    if (board !== undefined && heldBoard(board).isEmpty) this.rows.emptyLb.visible = false;
    if (lines) this.ownLb.textFlow = joinRich(lines);
    for (const [index, button] of this.#buttons.entries()) {
      const { textId, label = '' } = buttons[index] ?? {};
      setShown(button, index < buttons.length);
      button.label = textId ? tr(textId) : label;
      button.look = index === buttons.length - 1 ? 'gold' : 'jade';
    }
    if (isOtherBoard && board !== undefined) openBoard(board);
  }
}
