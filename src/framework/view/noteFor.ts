import type { Container } from 'pixi.js';

interface Screen {
  noting(step: () => void): void;
}

/** Runs a step of a part or cell. Of what it asks the modules, its screen hears from now on. */
export function noteFor(part: Container, step: () => void): void {
  for (let at: Container | null = part; at; at = at.parent) {
    if ('noting' in at) {
      (at as unknown as Screen).noting(step);
      return;
    }
  }
  step();
}
