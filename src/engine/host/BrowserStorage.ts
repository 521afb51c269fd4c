import type { HostStorage } from './host';

/** The page's local storage; where it is forbidden or full, values last as long as the page. */
export class BrowserStorage implements HostStorage {
  #unsaved = new Map<string, string>();

  get(key: string): string | undefined {
    return this.#unsaved.get(key) ?? attempt(() => localStorage.getItem(key)) ?? undefined;
  }

  set(key: string, value: string): void {
    const saved = attempt(() => {
      localStorage.setItem(key, value);
      return true;
    });
    if (saved) this.#unsaved.delete(key);
    else this.#unsaved.set(key, value);
  }

  remove(key: string): void {
    this.#unsaved.delete(key);
    attempt(() => localStorage.removeItem(key));
  }
}

function attempt<Result>(action: () => Result): Result | undefined {
  try {
    return action();
  } catch {
    return undefined;
  }
}
