import type { Container } from 'pixi.js';
import type { Words } from '@/engine/text/Rich';
import { setShown } from '../../display/setShown';
import { say } from '../../growth/wording';
import { type FightResult, FightResultView } from './FightResultView';
import { resultLooks } from './looks';

const CANCEL = 216;
const CONFIRM = 312;

export interface FightWin extends FightResult {
  successStr?: Words;
  /** Stars that the fight earned, and what they mean; without `successStr` only. */
  exorStars?: Container;
  desc?: Words;
  /** Whether there is a second button, and what it does. */
  leftLb?: unknown;
  leftCB?: () => void;
  /** Texts of the buttons, which get the seconds left. */
  leftI18?: number;
  rightI18?: number;
}

/** A won fight. `closeCB` comes only when the player confirms. */
export class FightResWinView extends FightResultView {
  #record: FightWin = {};

  override open(record: FightWin = {}): void {
    super.open(record);
    this.#record = record;
    const { successStr, exorStars, desc, leftLb, leftI18 = CANCEL, rightI18 = CONFIRM } = record;
    this.showEnd(resultLooks.victory, 'jsjm_img_zdsl_png');
    say(this.textLb, successStr ?? desc);
    const hasStars = exorStars !== undefined && !successStr;
    if (hasStars) this.starsGp.addChild(exorStars);
    setShown(this.starsGp, hasStars);
    setShown(this.leftBtn, Boolean(leftLb));
    this.countDown([this.leftBtn, leftI18], [this.okBtn, rightI18]);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.#answer(this.#record.closeCB));
    this.tap(this.leftBtn, () => this.#answer(this.#record.leftCB));
  }

  #answer(call: (() => void) | undefined): void {
    call?.();
    this.closeSelf();
  }
}
