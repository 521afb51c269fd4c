/*
 * Plays one round of hands for the cell that it was opened with. The player picks a prize from the
 * list and then taps a hand; both pictures shake, and only then does the request go out with the
 * cell, the prize's id and the hand's index. The reply reaches the screen through the model, and
 * updateByModel puts up the two final hands. One flag, switched in #setStarted, locks the choices
 * while a round runs and decides whether closing asks first.
 */
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { askToGiveUp } from './askToGiveUp';
import { ItemChoice } from './ItemChoice';
import { SwordValleyConfig } from './SwordValleyConfig';
import type { SwordValleyModel } from './SwordValleyModel';

const NO_PRIZE = 12564;

/** Rock, scissors, paper. */
const HANDS = ['cjg_img_st_png', 'cjg_img_jiand_png', 'cjg_img_bu_png'] as const;

/** The shake: degrees and then scales, each with the milliseconds that it takes. */
const SWINGS = [
  [12, 160],
  [0, 170],
  [12, 170],
  [0, 160],
  [16, 170],
  [0, 170],
] as const;
const THROW = [
  [0.98, 83],
  [1.05, 77],
  [1, 90],
] as const;

/** A game of hands for a prize that is chosen beforehand. */
export class SVMoraView extends skinned(BaseView<SwordValleyModel>, 'SVMoraSkin') {
  readonly prizes = new ItemChoice(this.list);
  readonly #buttons = [this.img1, this.img2, this.img3];
  #cellId = 0;
  #isStarted = false;

  override open(cellId: number): void {
    super.open(cellId);
    this.#cellId = cellId;
    this.#setStarted(false);
    this.prizes.show(SwordValleyConfig.getMoraRewardByChid(this.model.lid));
    this.commDlg.setCloseHandler(() => (this.#isStarted ? this.closeSelf() : void askToGiveUp(this, cellId)));
  }

  override updateByModel(_model: BaseModel, changeId?: unknown): void {
    const { gr } = this.model;
    if (changeId === ProtoType.SWORDVALLEY_GUESS_RES && gr) {
      // A hand that is missing from the reply counts as 0, which is rock.
      this.leftImg.source = HANDS[gr.v ?? 0] ?? '';
      this.rightImg.source = HANDS[gr.k ?? 0] ?? '';
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const [hand, button] of this.#buttons.entries()) this.tap(button, () => this.#guess(hand));
  }

  #setStarted(isStarted: boolean): void {
    this.#isStarted = this.leftImg.visible = this.rightImg.visible = isStarted;
    this.rulesLb.visible = !isStarted;
    this.list.interactiveChildren = !isStarted;
    for (const button of this.#buttons) button.enabled = !isStarted;
  }

  #guess(hand: number): void {
    const { chosen = -1 } = this.prizes;
    // The index points into the same list that open showed. With nothing chosen it is -1, which
    // finds no entry and ends in the toast.
    const prize = SwordValleyConfig.getMoraRewardByChid(this.model.lid)[chosen];
    if (!prize) {
      toast(NO_PRIZE);
      return;
    }
    this.#setStarted(true);
    this.#shake(this.rightImg);
    // Both hands swing for 1000 ms and are thrown for 250, so the request leaves 1250 ms after the
    // tap.
    this.#shake(this.leftImg).call(async () => {
      const answer = await this.applyFunc(ProtoType.SWORDVALLEY_GUESS_REQ, this.#cellId, prize.id, hand);
      // A refused guess unlocks the buttons and the list for another try.
      if (!answer?.ok) this.#setStarted(false);
    });
  }

  #shake(hand: Image) {
    const shake = this.tween(hand).set({ source: HANDS[0], angle: 0, scale: 1 });
    for (const [angle, time] of SWINGS) shake.to({ angle }, time);
    for (const [scale, time] of THROW) shake.to({ scale }, time);
    return shake;
  }
}
