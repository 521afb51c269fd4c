import { takeAttention } from '@/common/attention';
import { confirm } from '@/common/confirm';
import { deliver } from '@/common/deliver';
import { guardGame } from '@/common/leaveGame';
import { registerComponents } from '@/engine/ui/registry';
import { type Area, strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { Scope } from '@/framework/view/Scope';
import { CountIn } from './CountIn';
import { GameLobby } from './GameLobby';
import type { GameEnd, GamePhase, GameSteps } from './GameSteps';
import { LossPopups } from './LossPopups';
import { ScoreLabel } from './ScoreLabel';

registerComponents('festival', { CountIn, GameLobby, LossPopups, ScoreLabel });

const LEAVE = '这一局仍在进行。现在离开，便按目前的成绩结算，确定离开吗？';

/**
 * Runs a game that the client plays and the server settles: start request, count-in, clock, the score so far, and
 * exactly one settlement, whether the time is up, a limit is reached or the screen closes. Who would leave it by another tab
 * or the menu is asked first.
 */
export class GameShell<Score> {
  /** What runs in a game. It is undone the moment the game ends, and takes no work between games. */
  readonly scope = new Scope();
  #phase: GamePhase = 'idle';
  #ticks = 0;

  constructor(
    private readonly screen: Area & { readonly scope: Scope },
    private readonly steps: GameSteps<Score>,
  ) {
    this.scope.end();
  }

  get phase(): GamePhase {
    return this.#phase;
  }

  /** From the start reply to the end, the count-in included. */
  get isUnderWay(): boolean {
    return this.#phase === 'counting' || this.#phase === 'playing';
  }

  get isPlaying(): boolean {
    return this.#phase === 'playing';
  }

  /** Ticks of the clock since the play began. */
  get ticks(): number {
    return this.#ticks;
  }

  /** The tap on the start button. A refused or lost request leaves everything as it was. */
  async start(): Promise<void> {
    const { steps, screen } = this;
    if (steps.mayStart?.() === false || this.#phase !== 'idle' || screen.scope.isEnded) return;
    this.#phase = 'asking';
    this.#ticks = 0;
    let isOpen = true;
    screen.scope.own(() => {
      isOpen = false;
      this.#close();
    });
    const answer = await steps.start();
    if (!isOpen) return;
    if (answer?.ok && !answer.repeated) this.#countIn(answer);
    else this.#phase = 'idle';
  }

  /** Ends the game that is under way; does nothing at any other time. */
  end(why: GameEnd = 'limit'): void {
    if (this.isUnderWay) void this.#settle(why);
  }

  /** The server has taken the settlement after all, when the game no longer waited for its answer. */
  settledLate(): void {
    if (this.#phase !== 'unsettled') return;
    this.#phase = 'idle';
    this.steps.settled?.(unsent);
  }

  #countIn(answer: Answer): void {
    const { prepare, countIn } = this.steps;
    this.#phase = 'counting';
    this.scope.begin();
    // What the game has to tell would lie over what the player must hit.
    takeAttention(this.scope);
    this.scope.own(guardGame(() => this.#mayLeave()));
    prepare?.(answer);
    if (countIn) countIn(this.scope, () => this.#play());
    else this.#play();
  }

  /** The question goes with the game; what else the player may be asked or told by then stays. */
  #mayLeave(): Promise<boolean> {
    const answer = confirm({ contStr: LEAVE });
    const question = App.ViewManager.getOpenView(ViewConst.CommonTipView);
    this.scope.own(() => question?.closeSelf());
    return answer;
  }

  #play(): void {
    if (this.#phase !== 'counting') return;
    this.#phase = 'playing';
    this.steps.begin?.();
    const clock = this.steps.clock?.();
    if (!clock) return;
    this.scope.every(clock.tick, () => {
      const ticks = ++this.#ticks;
      this.steps.tick?.(ticks);
      if (clock.length !== undefined && ticks >= clock.length) this.end('time');
      if (this.isPlaying && clock.savesEvery && ticks % clock.savesEvery === 0)
        this.steps.save?.(this.steps.score());
    });
  }

  async #settle(why: GameEnd): Promise<void> {
    const { score, settle, ended, settled, waitsForSettlement } = this.steps;
    // The next game waits for the answer: what this one has brought would cover it.
    this.#phase = why === 'closed' ? 'idle' : 'settling';
    const final = score(why);
    let sent = 0;
    const request = deliver(() => {
      sent++;
      return settle(final, why);
    });
    // The start button may lie where the player is still tapping.
    if (why !== 'closed') strayTaps.guardGone(this.screen);
    this.scope.end();
    ended?.(why);
    const answer = await request;
    if (why === 'closed' || this.#phase !== 'settling') return;
    // What is refused after a lost connection was settled before it.
    const isSettled = !waitsForSettlement || answer.ok || (sent > 1 && !answer.lost);
    this.#phase = isSettled ? 'idle' : 'unsettled';
    if (isSettled) settled?.(answer);
  }

  #close(): void {
    const { settlesUnanswered, settlesAgain } = this.steps;
    const isOwed =
      this.isUnderWay ||
      (this.#phase === 'asking' && settlesUnanswered) ||
      (this.#phase === 'unsettled' && settlesAgain);
    if (isOwed) void this.#settle('closed');
    this.#phase = 'idle';
  }
}
