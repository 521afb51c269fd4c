import { MovieClip } from '@/engine/motion/MovieClip';
import { Group } from '@/engine/ui/Group';
import { Action } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import { MovieClipData } from '@/framework/effects/MovieClipData';

/** The clip of each action, by resource name. */
export type ActionClips = Readonly<Record<string, string>>;

/** Actions that go on until another one is wanted. */
const LASTING: readonly string[] = [Action.Move, Action.SWORDMOVE, Action.Stand];

/** A figure with a clip for each action, which goes back to its resting action after all others. */
export class CommMC extends Group {
  /** Free for whoever places the figure. */
  data: unknown;
  #clips: ActionClips = {};
  #resting = '';
  #wanted = '';
  #times: number | undefined;
  #callBack: (() => void) | undefined;
  #clip: MovieClip | undefined;
  #current = '';
  /** Keeps the clips of all actions at hand. */
  #data: MovieClipData[] = [];

  constructor() {
    super();
    this.setSize(72, 72);
  }

  /** Shows the figure in its resting action. `time` is how often every action plays, this one too. */
  open(clips: ActionClips, anchorX = 36, anchorY = 36, resting: string = Action.Move, time?: number): void {
    this.close();
    this.#clips = clips;
    this.#resting = this.#wanted = resting;
    this.#times = time;
    this.#data = [...new Set(Object.values(clips))].map((name) => new MovieClipData(name));
    this.#clip = this.addChild(new MovieClip());
    this.#clip.position.set(36, 36);
    this.#clip.pivot.set(anchorX, anchorY);
    this.#clip.on('end', () => this.#ended());
    this.#switch();
  }

  /** Does something else; the callback runs when that has been played to its end. */
  changeStateFC(action: string, callBack?: () => void): void {
    this.#wanted = action;
    this.#callBack = callBack;
    this.#switch();
  }

  close(): void {
    MCUtils.getInstance().removeMc(this.#clip);
    this.#clip = undefined;
    this.#callBack = undefined;
    this.#current = '';
    for (const data of this.#data) data.release();
    this.#data = [];
  }

  #switch(): void {
    const clip = this.#clip;
    const action = this.#wanted;
    if (!clip || action === this.#current) return;
    const source = this.#clips[action];
    if (!source) {
      // Nobody shall wait for an action that the figure doesn't know.
      if (action !== this.#resting) this.#ended();
      return;
    }
    this.#current = action;
    // Until the clip is there, the former action goes on.
    clip.source = source;
    clip.play(action, this.#times || (LASTING.includes(action) ? undefined : 1));
  }

  #ended(): void {
    const callBack = this.#callBack;
    this.#callBack = undefined;
    // So that the callback can ask for the same action again.
    if (this.#current !== this.#resting) this.#current = '';
    this.#wanted = this.#resting;
    callBack?.();
    this.#switch();
  }
}
