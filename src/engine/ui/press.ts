/** What looks pressed while a finger is on it. */
interface Pressed {
  release(): void;
}

const pressed = new Set<Pressed>();

export function addPressed(target: Pressed): void {
  pressed.add(target);
}

export function removePressed(target: Pressed): void {
  pressed.delete(target);
}

/** A drag took the finger over: everything pressed springs back. */
export function releasePressed(): void {
  for (const target of [...pressed]) target.release();
  pressed.clear();
}
