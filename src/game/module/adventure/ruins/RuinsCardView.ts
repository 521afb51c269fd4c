/*
 * Runs a game of pairs on the card ids in the model. A tap goes to `#turnUp`, which flips one card
 * at a time and notes its place in `#turn`; the second place leads to `#compare`, which asks the
 * server and then removes both cards or turns them back. `#turn` stays full until those animations
 * have ended, which keeps further taps out.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import type { RuinsCardItem } from './RuinsCardItem';
import { RuinsConfig, type RuinsEventRow } from './RuinsConfig';
import { RuinsGameView } from './RuinsGameView';

const BEST = 12722;
const TURNS = 12723;
const SO_FAR = 12724;
const PLACES = 12;
const MISS_SHOWN = 500;
const ALL_SHOWN = 1000;

/** Twelve cards lie face down; two are turned at a time until all pairs are found. */
export class RuinsCardView extends skinned(RuinsGameView, 'RuinsCardSkin') {
  readonly cards = Array.from({ length: PLACES }, (_, place) => this.part<RuinsCardItem>(`item${place}`)!);
  #turn: number[] = [];
  #isFlipping = false;

  override open(row: RuinsEventRow, reveals = false): void {
    super.open(row);
    this.#turn = [];
    this.#isFlipping = false;
    this.maxLb.textFlow = trRich(BEST, trRich(TURNS, this.model.cardFast));
    this.cards.forEach((card, place) => {
      const id = this.model.cards[place];
      // A place without an id stays empty, and so does one for which the model's `isVis` holds.
      card.visible = id !== undefined && !this.model.isVis(place);
      card.lay(RuinsConfig.flop.get(id)?.icon ?? '', reveals);
      // With `reveals` the cards start face up and turn back after a second. `isTurned` stays true
      // until that flip has ended, so they can't be tapped before.
      if (card.isTurned) this.after(ALL_SHOWN, () => void card.flip(false));
      this.tap(card, () => this.#turnUp(card, place));
    });
  }

  override refresh(): void {
    this.curLb.textFlow = formatTextFlow(
      `{0}<font color="${Palette.red}">{1}</font>`,
      trRich(SO_FAR),
      trRich(TURNS, this.model.cardTimes),
    );
  }

  async #turnUp(card: RuinsCardItem, place: number): Promise<void> {
    if (this.#turn.length === 2 || card.isTurned || this.#isFlipping) return;
    this.#turn.push(place);
    this.#isFlipping = true;
    card.clickEff();
    await card.flip(true);
    this.#isFlipping = false;
    // The view may have been closed during the flip; then the two places are not sent.
    if (this.#turn.length === 2 && this.isShow()) await this.#compare();
  }

  /** A pair that the server didn't take is turned back like one that differs. */
  async #compare(): Promise<void> {
    const [first, second] = this.#turn;
    const body = await this.play(() => this.applyFunc(ProtoType.RUINS_CARD_REQ, first, second));
    // Comes before the check for a closed view, so what the reply brings is handed over even if
    // the player has left meanwhile.
    this.keepGains(body?.ob);
    if (!this.isShow()) return;
    this.refresh();
    const pair = this.cards.filter((_card, place) => this.#turn.includes(place));
    const [one, other] = this.#turn.map((place) => this.model.cards[place]);
    // Needs both the reply's `cardRes` and equal ids: 4 and 4 vanish, while 4 and 7 stay up for
    // half a second and turn back.
    if (body?.cardRes && one === other) {
      await Promise.all(pair.map((card) => card.showEff()));
      if (this.model.hasMatchedAll) this.finish();
    } else {
      await this.wait(MISS_SHOWN);
      await Promise.all(pair.map((card) => card.flip(false)));
    }
    this.#turn = [];
  }
}
