import type { Scope } from '@/framework/view/Scope';

/** Something that takes time, and says when it is over. */
export type Step = (goOn: () => void) => void;

/** Steps in their order. Unlike awaited promises they follow within the same frame, and can be dropped at any point. */
export type Script = Generator<Step, void, void>;

/**
 * Plays a script until it or the scope ends. Each step lets it go on once, however often it calls. A script that
 * throws is logged and counts as ended, so that nobody waits for it in vain.
 */
export function run(scope: Scope, script: Script, onEnd: () => void): void {
  let turn = 0;
  const advance = (from: number): void => {
    if (scope.isEnded || from !== turn) return;
    const next = ++turn;
    try {
      const { done, value: step } = script.next();
      if (!done) {
        step(() => advance(next));
        return;
      }
    } catch (error) {
      console.error(error);
    }
    turn = Number.NaN;
    onEnd();
  };
  advance(0);
}

/** Waits so many milliseconds, whatever the speed. */
export function pause(scope: Scope, milliseconds: number): Step {
  return (goOn) => void scope.every(milliseconds, goOn, 1);
}

/** Waits for the first frame in which the condition holds. */
export function* until(scope: Scope, holds: () => boolean): Script {
  while (!holds()) yield pause(scope, 1);
}

/** Starts several steps at once and waits for the last. */
export function together(steps: readonly Step[]): Step {
  return (goOn) => {
    const open = new Set(steps);
    if (!open.size) goOn();
    for (const step of steps) step(() => open.delete(step) && !open.size && goOn());
  };
}
