import { PlainButton } from '@/engine/ui/PlainButton';
import type { Target } from './Finger';

interface Sight {
  /** The number of taps before it came, and the last of them. */
  taps: number;
  after: string | undefined;
  isButton: boolean;
}

/** Remembers what there was to tap during a visit, what of it was tapped, and which tap had brought the rest. */
export class Sights {
  readonly #seen = new Map<string, Sight>();
  readonly #tapped = new Set<string>();
  /** What was tapped and asked something first. */
  readonly #asking = new Set<string>();
  #taps = 0;
  #last: string | undefined;

  /** What was there and hasn't been tapped. */
  get waiting(): string[] {
    return [...this.#seen.keys()].filter((act) => !this.#tapped.has(act));
  }

  /** The buttons among that of which no twin was tapped, such as the same one of another row. */
  get missedButtons(): string[] {
    const tapped = new Set([...this.#tapped].map(titleOf));
    const missed = this.waiting.filter((act) => this.#seen.get(act)!.isButton).map(titleOf);
    return [...new Set(missed)].filter((title) => !tapped.has(title));
  }

  see(targets: readonly Target[]): void {
    for (const { act, object } of targets) {
      if (this.#seen.has(act)) continue;
      this.#seen.set(act, { taps: this.#taps, after: this.#last, isButton: object instanceof PlainButton });
    }
  }

  hasNew(targets: readonly Target[]): boolean {
    return targets.some(({ act }) => !this.#tapped.has(act));
  }

  /** The first that hasn't been tapped: of those that came last if there are any, or of those that came latest. */
  next(targets: readonly Target[], takesLatest: boolean): Target | undefined {
    const fresh = targets.filter(({ act }) => !this.#tapped.has(act));
    const cameAfter = ({ act }: Target) => this.#seen.get(act)!.taps;
    const latest = takesLatest ? Math.max(...fresh.map(cameAfter)) : this.#taps;
    return fresh.find((target) => cameAfter(target) === latest) ?? fresh[0];
  }

  tap({ act }: Target): void {
    this.#tapped.add(act);
    this.#last = act;
    this.#taps++;
  }

  noteQuestion(): void {
    if (this.#last) this.#asking.add(this.#last);
  }

  /** Of all that was there so far, only what has asked something is to be tapped again; tells whether anything has. */
  repeatQuestions(): boolean {
    for (const act of this.#seen.keys()) this.#tapped.add(act);
    for (const act of this.#asking) this.#tapped.delete(act);
    return this.#asking.size > 0;
  }

  /** The taps that had brought each thing that is missing, from the first on; things that came together share them. */
  waysBack(): string[][] {
    const ways = new Map<string, string[]>();
    for (const act of this.waiting) {
      const way: string[] = [];
      for (let at = this.#seen.get(act)!.after; at; at = this.#seen.get(at)?.after) way.unshift(at);
      if (way.length) ways.set(way.at(-1)!, way);
    }
    return [...ways.values()];
  }
}

/** What a button and its holder are called, and what it says; the rows of a list are called alike. */
function titleOf(act: string): string {
  const [holder = '', button = ''] = act.split('/').slice(-2);
  return `${holder.replace(/\d+$/, '')} ${button}`.trim();
}
