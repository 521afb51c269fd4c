import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { BasePart } from '@/framework/view/BasePart';
import { richOf, type Wording } from './wording';

/** What a figure says now and then. */
interface Talk {
  /** Milliseconds from one line to the next, and for which each stays. */
  every: number;
  stays: number;
  /** The next line; nothing keeps silent this time. `scriptDeck` makes one of scripts. */
  line(): Wording | undefined;
}

/** A bubble over a figure. It is hidden until something is said, and falls silent when it leaves the stage. */
export class TalkBubble extends skinned(BasePart, 'TalkBubbleSkin') {
  #stopTalk: (() => void) | undefined;
  #stopLine: (() => void) | undefined;

  /** Says a line after each period, the first one period from now. */
  talk({ every, stays, line }: Talk): void {
    this.#stopTalk?.();
    this.#stopTalk = this.every(every, () => {
      const next = line();
      if (next !== undefined) this.say(next, stays);
    });
  }

  /** Falls silent, also in the middle of a line. */
  hush(): void {
    this.#stopTalk?.();
    this.#stopLine?.();
  }

  say(line: Wording, stays: number): void {
    const { bubbleGp, talkLb } = this;
    this.#stopLine?.();
    talkLb.textFlow = richOf(line);
    bubbleGp.origin.set(this.width / 2, this.height);
    bubbleGp.scale.set(0.13);
    Object.assign(bubbleGp, { visible: true, alpha: 0 });
    this.tween(bubbleGp).to({ scale: 1, alpha: 1 }, 330);
    const stopTimer = this.after(stays, () => this.#stopLine?.());
    this.#stopLine = this.own(() => {
      stopTimer();
      removeTweens(bubbleGp);
      bubbleGp.visible = false;
    });
  }
}

/** Deals scripts in random order, each line by line, and shuffles anew when all were told. */
export function scriptDeck<Line>(scripts: () => readonly (readonly Line[])[]): () => Line | undefined {
  let lines: Line[] = [];
  return () => {
    if (!lines.length) lines = App.MathUtils.disorderOrderArray(scripts()).flatMap((script) => [...script]);
    return lines.shift();
  };
}
