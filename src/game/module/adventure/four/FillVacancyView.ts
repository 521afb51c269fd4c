/*
 * Runs the word puzzle of one map point, from its table row to the server's verdict. `open` splits
 * the row into a flat list of squares and the offered characters; after that the only moving state
 * is `#filled`, which links gaps to options. `choose` and the taps on filled squares change that
 * map and then call `refresh`, which builds both lists anew from it. `#check` sends the characters
 * in gap order, shows the verdict and closes the view.
 */
import { goWithScreen } from '@/common/popup/goWithScreen';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { WordSquare } from './FillVacancyItem';
import { FourConfig } from './FourConfig';
import { FillVancancyType } from './FourConst';
import type { FourModel } from './FourModel';

const GAP = '?';
const NO_SQUARE = '.';
/** A square with the room beside it. */
const PITCH = 84;
/** Milliseconds for which the verdict shows. */
const VERDICT = 1000;

/** The word puzzle: the gaps of crossed sayings are filled from a few characters. */
export class FillVacancyView extends skinned(BaseView<FourModel>, 'FillVacancyViewSkin') {
  #squares: string[] = [];
  #options: string[] = [];
  /** The place of the option that stands in each gap, by the gap's square. */
  #filled = new Map<number, number>();
  #isSent = false;

  override open(xy: string): void {
    this.setResGp('release_four');
    super.open(xy);
    void goWithScreen(this);
    // Without a point or a row both texts stay empty, which gives no squares and a width of 0.
    const { grid = '', option = '' } = FourConfig.word.get(this.model.getMapPoint(xy)?.cid) ?? {};
    const lines = grid.split(';').map((line) => [...line]);
    this.#squares = lines.flat();
    this.#options = [...option];
    this.#filled.clear();
    this.#isSent = false;
    this.wordList.width = (lines[0]?.length ?? 0) * PITCH;
    this.commDlg.setRectBgClick(false);
    this.tap(this.sureBtn, () => void this.#check());
  }

  override refresh(): void {
    const used = [...this.#filled.values()];
    this.wordList.items = this.#squares.map((txt, place) => this.#squareOf(txt, place));
    this.optionList.items = this.#options.map(
      (txt, option): WordSquare =>
        used.includes(option)
          ? { type: FillVancancyType.clear }
          : { type: FillVancancyType.none, txt, onTap: () => this.choose(option) },
    );
    this.sureBtn.setUsable(!this.#isSent && this.#filled.size === this.#gaps.length);
  }

  /** Puts one of the offered characters into the first empty gap. */
  choose(option: number): void {
    // Gaps fill in reading order. After an earlier gap is given back, the next choice lands there
    // and not behind the last one filled.
    const gap = this.#gaps.find((place) => !this.#filled.has(place));
    if (gap === undefined) return;
    this.#filled.set(gap, option);
    this.refresh();
  }

  get #gaps(): number[] {
    // Places count through the flat list: the grid "a?;?b" has its gaps at 1 and 2.
    return this.#squares.flatMap((txt, place) => (txt === GAP ? place : []));
  }

  #filledInto(gap: number): string | undefined {
    // Option 0 is a real choice, so only a missing entry may turn into -1, which finds no
    // character.
    return this.#options[this.#filled.get(gap) ?? -1];
  }

  #squareOf(given: string, place: number): WordSquare {
    if (given === NO_SQUARE) return { type: FillVancancyType.notvis };
    if (given !== GAP) return { type: FillVancancyType.none, txt: given };
    const txt = this.#filledInto(place);
    // `delete` is true only if the gap was filled, so a tap that changes nothing draws nothing.
    const onTap = () => !this.#isSent && this.#filled.delete(place) && this.refresh();
    return txt ? { type: FillVancancyType.fill, txt, onTap } : { type: FillVancancyType.clear };
  }

  async #check(): Promise<void> {
    // Set before the refresh, which then disables the button and keeps the filled squares from
    // being taken back while the answer is awaited.
    this.#isSent = true;
    this.refresh();
    const answer = await this.applyFunc(
      ProtoType.FOUR_WORD_CHECK_REQ,
      this.#gaps.map((gap) => this.#filledInto(gap)).join(','),
    );
    // A failed request shows no verdict, and the view closes at once.
    if (answer?.ok) {
      this.currentState = answer.body.jgPass ? 'right' : 'wrong';
      await this.wait(VERDICT);
    }
    this.closeSelf();
  }
}
