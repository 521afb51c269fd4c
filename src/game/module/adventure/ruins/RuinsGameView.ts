import type { CommonDlg } from '@/common/frame/CommonDlg';
import { App } from '@/framework/App';
import { type ItemPair, sumListItem } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { Answer } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import type { RuinsEventRow } from './RuinsConfig';
import { EVENT_REPLIES, type RuinsBody } from './RuinsConst';
import type { RuinsModel } from './RuinsModel';
import { RuinsUtil } from './RuinsUtil';

/**
 * Base of the popups on which an event is played. The player can't close one: it closes when its game is over, and if
 * the run has ended meanwhile, the result follows.
 */
export class RuinsGameView extends BaseView<RuinsModel> {
  /** What the game has brought and the player hasn't seen yet. */
  #gains: readonly ItemPair[] | undefined;
  #isWaiting = false;

  override open(row: RuinsEventRow): void {
    super.open(row);
    const frame = this.part<CommonDlg>('commDlg');
    if (!frame) return;
    frame.title = row.name;
    frame.setCloseBtnVisible(false);
    frame.setRectBgClick(false);
  }

  override close(): void {
    super.close();
    this.#settle();
  }

  /** A reply that nobody waits for any more has moved the game on. It begins anew from there, unless it is over. */
  override updateByModel(_model: BaseModel, message: number): void {
    if (this.#isWaiting || !EVENT_REPLIES.includes(message)) return;
    this.closeSelf();
    if (App.ViewManager.isOpen(ViewConst.RuinsMapView)) App.ViewManager.open(ViewConst.RuinsMapView);
  }

  /**
   * Sends a move. Resolves to the reply, or to nothing when the move was refused or lost, or when the last one still waits
   * for its reply.
   */
  protected async play(move: () => Promise<Answer<RuinsBody>> | null): Promise<RuinsBody | undefined> {
    if (this.#isWaiting) return undefined;
    this.#isWaiting = true;
    const answer = await RuinsUtil.settle(move());
    this.#isWaiting = false;
    return answer?.ok ? answer.body : undefined;
  }

  /** Gathers gains for `finish`. Those that come after the end fly up at once. */
  protected keepGains(gains: readonly ItemPair[] | undefined): void {
    if (gains) this.#gains = sumListItem([...(this.#gains ?? []), ...gains]);
    if (!this.isShow()) this.#settle();
  }

  /** Shows the gains, if there are any, and closes. */
  protected finish(): void {
    const gains = this.#gains;
    this.#gains = undefined;
    RuinsUtil.openRewardView(gains, this);
  }

  #settle(): void {
    if (this.#gains) services.showItems(this.#gains);
    this.#gains = undefined;
    this.model.openResultView();
  }
}
