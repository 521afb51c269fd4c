import { deliver } from '@/common/deliver';
import type { Area } from '@/engine/ui/areaOf';
import { registerComponents } from '@/engine/ui/registry';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { Undo } from '@/framework/view/Lifetime';
import { Scope } from '@/framework/view/Scope';
import { CountIn } from './CountIn';
import { GameLobby } from './GameLobby';
import type { GamePhase, GameSteps } from './GameSteps';
import { LossPopups } from './LossPopups';

registerComponents('festival', { CountIn, GameLobby, LossPopups });

/**
 * Runs a game that the client plays and the server settles: start request, count-in, clock, the score so far, and
 * exactly one settlement, whether the time is up, a limit is reached or the screen closes. Its screen is a `GamePage`.
 */
export class GameShell<Score> {
  /** What runs in a game. It is undone the moment the game ends, and takes no work between games. */
  readonly scope = new Scope();
  #phase: GamePhase = 'idle';
  #ticks = 0;
  #closing: Undo | undefined;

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

  /** The tap on the start button. While it waits for its answer, another tap uses up no other game. */
  async start(): Promise<void> {
    const { steps } = this;
    if (this.#phase === 'asking' || this.isUnderWay || steps.mayStart?.() === false) return;
    this.#phase = 'asking';
    this.#ownClosing();
    const answer = await steps.start();
    if (this.#phase !== 'asking') return;
    if (answer?.ok) this.#countIn();
    else this.#phase = answer?.lost ? 'overdue' : 'idle';
  }

  /**
   * The screen has heard of a change. A reply that is late still begins the game. Who left before the server agreed, and is
   * back, gets his game too, unless his leaving has settled it.
   */
  hear(changeId: unknown): void {
    const isOwn = this.#phase === 'overdue' || (this.#phase === 'idle' && !this.steps.isOwed?.('asking'));
    if (changeId === this.steps.started && isOwn) this.#countIn();
  }

  /** Ends the game that is under way; does nothing at any other time. */
  end(): void {
    if (!this.isUnderWay) return;
    // The start button may lie where the player is still tapping.
    strayTaps.guard(this.screen);
    this.#settle();
  }

  #countIn(): void {
    const { prepare, countIn } = this.steps;
    this.#phase = 'counting';
    this.#ownClosing();
    this.scope.begin();
    prepare?.();
    if (countIn) countIn(this.scope, () => this.#play());
    else this.#play();
  }

  #play(): void {
    const { begin, clock, tick, score, save } = this.steps;
    this.#phase = 'playing';
    this.#ticks = 0;
    begin?.();
    const time = clock?.();
    if (!time) return;
    this.scope.every(time.tick, () => {
      const ticks = ++this.#ticks;
      tick?.(ticks);
      if (ticks === time.length) this.end();
      if (this.isPlaying && time.savesEvery && ticks % time.savesEvery === 0) save?.(score());
    });
  }

  #settle(): void {
    const { score, settle, ended } = this.steps;
    const final = score();
    this.#phase = 'idle';
    void deliver(() => settle(final));
    this.scope.end();
    ended?.();
  }

  #ownClosing(): void {
    this.#closing ??= this.screen.scope.own(() => this.#close());
  }

  #close(): void {
    const isOwed = this.steps.isOwed?.(this.#phase) ?? this.isUnderWay;
    this.#closing = undefined;
    if (isOwed) this.#settle();
    this.#phase = 'idle';
  }
}
