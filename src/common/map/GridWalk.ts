import type { DragonMapPath } from './DragonMapPath';
import type { GridPos } from './GridPos';
import type { Arrival, Halt, WalkOn, WalkRules } from './WalkRules';

/**
 * - `idle`, `aiming`: the marker rests; a finger is down and moves the way
 * - `walking`, `stopping`: it is between two cells; a tap has asked it to stop on the next one
 * - `asking`, `waiting`: the player has a question before him; the mode deals with a stop
 * - `resuming`: it walks the rest of its way after that, where the mode lets no tap stop it then
 */
type WalkState = 'idle' | 'aiming' | 'walking' | 'stopping' | 'asking' | 'waiting' | 'resuming';

/** What a walk needs of its map. */
export interface WalkGround {
  readonly path: DragonMapPath;
  /** Lets the marker glide to a cell, then calls back. */
  glide(cell: GridPos, onEnd: () => void): void;
  /** Puts it on a cell at once, also out of a glide. */
  place(cell: GridPos): void;
  /** The marker has come to a cell: shows what is seen from there. */
  liftFog(cell: GridPos): void;
  /** Draws the map anew from what the server knows, and resets the walk. */
  rebuild(): void;
}

const HALTS: Readonly<Record<Exclude<Arrival, Halt | 'go'>, Halt>> = {
  stop: { waits: false },
  wait: { waits: true },
};

/** Walks a marker along its way, one cell at a time, and tells the server of the cells at each stop. */
export class GridWalk {
  #state: WalkState = 'idle';
  #cell: GridPos = { x: 0, y: 0 };
  /** The cells that the server hasn't been told of. */
  #moves: GridPos[] = [];
  /** Counts the resets. What was asked or sent before one has no say after it. */
  #round = 0;
  /** How many things the walk waits for, and whether one of them wants it to stay. */
  #holds = 0;
  #stays = false;
  /** How many tasks haven't ended, also such as the walk doesn't wait for. */
  #tasks = 0;

  constructor(
    private readonly ground: WalkGround,
    private readonly rules: WalkRules,
  ) {}

  get state(): WalkState {
    return this.#state;
  }

  /** The cell that the marker has reached last. */
  get cell(): GridPos {
    return this.#cell;
  }

  /** How many cells it has walked that the server hasn't been told of. */
  get untold(): number {
    return this.#moves.length;
  }

  /**
   * Whether something that it has sent is still to be answered or shown. A reply that comes while nothing is comes too
   * late, or to a map that has closed and was opened again.
   */
  get hasTasks(): boolean {
    return this.#tasks > 0;
  }

  /** Forgets the walk at hand with all that it waits for, and rests on a cell. */
  reset(cell: GridPos = this.#cell): void {
    this.#round++;
    this.#holds = 0;
    this.#moves = [];
    this.#rest();
    this.#put(cell);
  }

  /** A finger comes down on a cell. */
  aim(target: GridPos): void {
    if (this.#state === 'idle') {
      if (this.rules.canAim?.(target) === false) this.ground.path.pushAllLights();
      else this.#state = 'aiming';
    }
    this.drag(target);
  }

  /** It moves over another one. */
  drag(target: GridPos): void {
    if (this.#state === 'aiming') this.ground.path.createLights(target, this.#cell);
  }

  /** It lifts: a resting marker sets off, a walking one stops on the next cell. */
  release(): void {
    if (this.#state === 'walking') this.#state = 'stopping';
    else if (this.#state === 'idle' || this.#state === 'aiming') this.#step('walking');
  }

  /** It has gone without tapping: the way that it drew goes too. */
  abandon(): void {
    if (this.#state !== 'aiming') return;
    this.ground.path.pushAllLights();
    this.#state = 'idle';
  }

  /** Ends the walk on the cell reached last, and tells the server of it. One whose question is still open doesn't count. */
  stop(): void {
    if (this.#state === 'asking') this.#moves.pop();
    this.ground.place(this.#cell);
    this.#halt(HALTS.stop);
  }

  /**
   * Keeps touches out until something that no arrival has caused is done, such as a question that was left open. A
   * marker that is on its way stands on its last cell meanwhile.
   */
  hold(task: Promise<WalkOn>): void {
    if (this.#state === 'aiming') this.ground.path.pushAllLights();
    this.ground.place(this.#cell);
    this.#waitFor([task]);
  }

  #step(state: 'walking' | 'resuming'): void {
    const next = this.ground.path.getCurrPos();
    if (!next || this.rules.cost?.canPay() === false) {
      this.#halt(HALTS.stop);
      return;
    }
    this.#state = state;
    this.ground.glide(next, () => this.#arrive(next, state));
  }

  #arrive(cell: GridPos, state: 'walking' | 'resuming'): void {
    const before = this.#cell;
    const isStopping = this.#state === 'stopping';
    const round = this.#round;
    this.#cell = cell;
    this.#moves.push(cell);
    this.ground.path.recordCurrPos();
    this.rules.cost?.pay();
    this.ground.liftFog(cell);
    const arrival = this.rules.arrive(cell, isStopping);
    if (round !== this.#round) return;
    if (arrival === 'go') {
      if (isStopping) this.#halt(HALTS.stop);
      else this.#step(state);
      return;
    }
    const halt = typeof arrival === 'string' ? HALTS[arrival] : arrival;
    if (halt.ask) void this.#ask(halt.ask(), halt, before);
    else this.#halt(isStopping ? { ...halt, waits: false } : halt);
  }

  async #ask(answer: Promise<boolean>, halt: Halt, before: GridPos): Promise<void> {
    const round = this.#round;
    this.#state = 'asking';
    const agrees = await answer;
    if (round !== this.#round) return;
    if (agrees) {
      this.#halt(halt);
      return;
    }
    this.#moves.pop();
    this.rules.cost?.refund();
    this.#put(before);
    this.#halt(HALTS.stop);
  }

  #halt({ waits, sent }: Halt): void {
    const round = this.#round;
    const moves = this.#moves.map(({ x, y }) => `${x}:${y}`).join(this.rules.separator ?? ';');
    this.#moves = [];
    if (!waits) this.#rest();
    const tasks = [moves ? this.rules.send(moves) : undefined, sent?.()].filter((task) => task !== undefined);
    // Sending may have closed the map, as on an exit.
    if (round !== this.#round) return;
    if (waits) this.#waitFor(tasks);
    else for (const task of tasks) void this.#follow(task, round);
  }

  #waitFor(tasks: readonly Promise<WalkOn>[]): void {
    const round = this.#round;
    if (!this.#holds) this.#stays = false;
    this.#holds += tasks.length;
    this.#state = 'waiting';
    for (const task of tasks) {
      void this.#follow(task, round).then((next) => {
        if (round !== this.#round) return;
        this.#stays ||= next === 'stay';
        if (--this.#holds > 0) return;
        if (this.#stays) this.#state = 'idle';
        else this.#step(this.rules.resumesToEnd ? 'resuming' : 'walking');
      });
    }
  }

  /** Sees a task to its end. One that fails takes the marker back to where the server knows it. */
  async #follow(task: Promise<WalkOn>, round: number): Promise<WalkOn> {
    this.#tasks++;
    const next = await task.catch((error): WalkOn => {
      console.error(error);
      return 'back';
    });
    this.#tasks--;
    if (next === 'back' && round === this.#round) this.ground.rebuild();
    return next;
  }

  #rest(): void {
    this.#state = 'idle';
    this.ground.path.pushAllLights();
  }

  #put(cell: GridPos): void {
    this.#cell = cell;
    this.ground.place(cell);
  }
}
