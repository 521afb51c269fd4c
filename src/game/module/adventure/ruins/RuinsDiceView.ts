/*
 * Plays a single bet on three dice. The row's `event` text supplies ranges and stakes, a tap sends
 * 0 for small or 1 for big, and after the reply the cup shakes before `#reveal` shows the result
 * from the model. The view then closes by itself.
 */
import { keepPictures } from '@/common/display/keepPictures';
import { skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { RuinsEventRow } from './RuinsConfig';
import { RuinsGameView } from './RuinsGameView';

const BIG = 12337;
const SMALL = 12338;
const STAKES = 12340;
/** Degrees and milliseconds. */
const SHAKE = [
  [7, 130],
  [-7, 130],
  [7, 140],
  [-7, 130],
  [7, 130],
  [-7, 140],
  [7, 130],
  [-7, 130],
  [0, 140],
] as const;
const LIFTED = 'mgyj_img_tz2_png';
const SIDES = ['mgyj_fonts_xiao_png', 'mgyj_fonts_da_png'];
const faceOf = (eyes: number) => `mgyj_img_sz${eyes}_png`;
const SHOWN = 3000;

/** Three dice under a cup: big or small? */
export class RuinsDiceView extends skinned(RuinsGameView, 'RuinsDiceSkin') {
  override open(row: RuinsEventRow): void {
    super.open(row);
    keepPictures(this, [LIFTED, ...SIDES, ...[1, 2, 3, 4, 5, 6].map(faceOf)]);
    // "3-10,11-18|5,10" would give the ranges 3-10 and 11-18 and the stakes 5 and 10. `line` turns
    // the first range into "3~10=" and adds the second character of the translated word.
    const [ranges = [], stakes = []] = row.event.split('|').map((part) => part.split(','));
    const line = (range: string | undefined, word: number) =>
      `${range?.replace('-', '~')}=${tr(word).charAt(1)}`;
    this.smallLb.text = line(ranges[0], SMALL);
    this.bigLb.text = line(ranges[1], BIG);
    this.tipLb.textFlow = trRich(STAKES, ...stakes);
    this.sideImg.visible = this.diceGp.visible = false;
    this.tap(this.smallBtn, () => this.#guess(0));
    this.tap(this.bigBtn, () => this.#guess(1));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The picture shrinks from 1.5 to 1 in `#reveal` and should do so about its centre.
    growFromMiddle(this.sideImg);
  }

  async #guess(side: number): Promise<void> {
    if (!(await this.play(() => this.applyFunc(ProtoType.RUINS_GUESS_REQ, side)))) return;
    // Done only after a reply, so a request that failed leaves both sides open for another guess.
    for (const button of [this.smallBtn, this.bigBtn]) button.setUsable(false);
    this.cupImg.origin.set(this.cupImg.width / 2, this.cupImg.height / 2);
    const shake = this.tween(this.cupImg).set({ angle: 0 });
    // The nine steps add up to 1200 ms and end at angle 0, so the cup stands straight when it is
    // revealed.
    for (const [angle, time] of SHAKE) shake.to({ angle }, time);
    shake.call(() => this.#reveal());
  }

  #reveal(): void {
    const { guessType, guessNum } = this.model;
    // A `guessType` of 1 takes the second picture, and every other value the first.
    this.sideImg.source = SIDES[Number(guessType === 1)] ?? '';
    this.sideImg.visible = this.diceGp.visible = true;
    // The word stays transparent for 730 ms, so the dice are seen first, and lands within another
    // 130. That leaves 2140 of the 3000 ms before the view closes.
    this.tween(this.sideImg).set({ scale: 1.5, alpha: 0 }).wait(730).to({ scale: 1, alpha: 1 }, 130);
    [this.dice0, this.dice1, this.dice2].forEach((die, index) => {
      // A missing number or a zero leaves that die without a picture.
      die.source = guessNum[index] ? faceOf(guessNum[index]) : '';
    });
    this.cupImg.source = LIFTED;
    this.after(SHOWN, () => this.closeSelf());
  }
}
