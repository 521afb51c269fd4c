/*
 * Switches between the duel's three pages and keeps the server informed of where the player is.
 * Moving forward is a request, and the page opens only when its answer reaches updateByModel;
 * leaving goes through openView, which sends the matching quit. `#viewType` ties this together: it
 * names the page that hears messages, the one to quit, and the one to enter again on coming back.
 */
import { TipsHelpID } from '@/common/config/TipsHelpID';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { BaseView } from '@/framework/view/BaseView';
import { LegionDuelMainViewType } from '../LegionDuelConst';
import type { LegionDuelModel } from '../LegionDuelModel';
import type { DuelPage } from './DuelPage';

const { none, sign, join, duel } = LegionDuelMainViewType;

/** What lets the player into a page. */
const ENTRIES: Readonly<Record<number, RequestTaking<[]>>> = {
  [join]: ProtoType.LEGIONDUEL_ENTERREADY_REQ,
  [duel]: ProtoType.LEGIONDUEL_ENTERACTIVITY_REQ,
};
/** What tells the server that he has left it. */
const QUITS: Readonly<Record<number, RequestTaking<[]>>> = {
  [join]: ProtoType.LEGIONDUEL_QUITREADY_REQ,
  [duel]: ProtoType.LEGIONDUEL_QUITACTIVITY_REQ,
};

/** The guild duel in three pages: sign-up, teams, the match. The last two open when the server has let the player in. */
export class LegionDuelMainView extends skinned(BaseView<LegionDuelModel>, 'LegionDuelMainViewSkin') {
  #viewType: number = none;
  readonly #pages = new Map<number, DuelPage>([
    [sign, this.signGp],
    [join, this.joinGp],
    [duel, this.duelGp],
  ]);

  get viewType(): number {
    return this.#viewType;
  }

  override open(): void {
    super.open();
    this.fullDlg.setBackHandler(() => this.#goBack());
    this.own(this.duelGp.loadFigures());
    this.openView(sign);
  }

  override close(): void {
    // Closing counts as leaving the page: its timer ends and the quit goes out before the view
    // itself shuts.
    this.openView(none);
    super.close();
  }

  override comeBack(): void {
    // The sign-up has no entry, so nothing is asked there.
    const entry = ENTRIES[this.#viewType];
    if (entry) void this.#enter(entry);
  }

  override updateByModel(_model: BaseModel, messageId?: number, ...args: (number | undefined)[]): void {
    // These answer a page already left; passed on, they would refresh whichever page is shown now.
    if (
      messageId === ProtoType.LEGIONDUEL_QUITREADY_RES ||
      messageId === ProtoType.LEGIONDUEL_QUITACTIVITY_RES
    )
      return;
    if (messageId === ProtoType.LEGIONDUEL_ENTERREADY_RES) this.openView(join);
    else if (messageId === ProtoType.LEGIONDUEL_ENTERACTIVITY_RES) this.openView(duel);
    else this.#pages.get(this.#viewType)?.hear(messageId, ...args);
  }

  openView(viewType: number): void {
    for (const [type, page] of this.#pages) page.visible = type === viewType;
    // Read before `#viewType` changes, since it belongs to the page being left.
    const quit = QUITS[this.#viewType];
    // Opening the same page again, as after comeBack, must not tell the server that the player has
    // left.
    if (quit && viewType !== this.#viewType) void this.applyFunc(quit);
    // Leaving comes first even for the same page; otherwise its old timer would run beside the new
    // one.
    this.#pages.get(this.#viewType)?.leave();
    this.#viewType = viewType;
    this.#pages.get(viewType)?.enter();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_legionduel', 'legionFlag');
    this.fullDlg.helpId = TipsHelpID.LegionDuel;
  }

  /** Where the server lets nobody in any more, only the first page is left. */
  async #enter(entry: RequestTaking<[]>): Promise<void> {
    const answer = await this.applyFunc(entry);
    // Only a real refusal leads back. A lost answer leaves the page as it is, and a view closed
    // meanwhile isn't opened again.
    if (answer && !answer.ok && !answer.lost && this.isShow()) this.openView(sign);
  }

  #goBack(): void {
    // The match stays on screen until the server has let the player in to the teams; only then is
    // the quit sent.
    if (this.#viewType === duel) void this.#enter(ProtoType.LEGIONDUEL_ENTERREADY_REQ);
    else if (this.#viewType === join) this.openView(sign);
    else this.closeSelf();
  }
}
