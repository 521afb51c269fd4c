import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { BaseButton } from '../../button/BaseButton';
import { setShown } from '../../display/setShown';
import { say } from '../../growth/wording';
import type { ResultLook } from './looks';
import { unfold } from './unfold';

/** Seconds until a result goes by itself. */
const STAY = 5;

/** What both ends of a fight may tell. */
export interface FightResult {
  obList?: readonly ItemPair[];
  tipLb?: Words;
  closeCB?: () => void;
}

/**
 * Core of the popups after a fight: how it ended, what it brought, and buttons that count down. What a record doesn't
 * mention stays away, and the rest closes up.
 */
export abstract class FightResultView extends skinned(BaseView, 'FightResultSkin') {
  override open(result: FightResult): void {
    super.open(result);
    for (const part of [this.starsGp, this.leftBtn, this.linesGp, this.jumpGp]) setShown(part, false);
    for (const group of [this.starsGp, this.linesGp]) group.removeChildren();
    this.rewardRow.show(strToCommIconRenderData(result.obList));
    say(this.tipLb, result.tipLb);
    // A tap that was meant for the fight comes too early.
    unfold(this).call(() => this.tap(this.coverRect, () => this.leave()));
  }

  /** What a tap beside the panel does, and the end of the time. */
  protected leave(): void {
    this.closeSelf();
  }

  protected showEnd(look: ResultLook, word: string): void {
    this.titleGp.data = { ...look, word };
    this.bgImg.source = look.band;
  }

  /** Shows the seconds left on the buttons, each with its text. */
  protected countDown(...buttons: (readonly [BaseButton, textId: number])[]): void {
    let left = STAY;
    const step = () => {
      left--;
      if (left < 0) this.leave();
      else for (const [button, textId] of buttons) button.label = timed(textId, left);
    };
    step();
    this.every(1000, step);
  }
}

function timed(textId: number, seconds: number): string {
  const text = tr(textId, seconds);
  return text === tr(textId) ? `${text}（${seconds}）` : text;
}
