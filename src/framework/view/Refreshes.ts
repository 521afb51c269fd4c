import { clock } from '@/engine/clock';
import { guard } from '@/engine/guard';
import { Reading } from '../module/hearing';

/** Draws a part of a screen anew. */
export type Refresh<Screen> = (screen: Screen) => void;

/**
 * Keeps a screen that reads many modules up to date part by part: a change marks the parts that read the module, and each
 * of them is drawn once before the next frame, however many changes there were.
 */
export class Refreshes<Screen extends { isShow(): boolean }> {
  readonly #due = new Set<Refresh<Screen>>();
  readonly #readings: ReadonlyMap<Refresh<Screen>, Reading>;

  constructor(
    private readonly screen: Screen,
    refreshes: readonly Refresh<Screen>[],
  ) {
    this.#readings = new Map(refreshes.map((refresh) => [refresh, new Reading()]));
  }

  /** Whether any part reads the module. */
  hears(controllerId: number): boolean {
    return [...this.#readings.values()].some((reading) => reading.has(controllerId));
  }

  changed(controllerId: number): void {
    this.runSoon(
      ...[...this.#readings].flatMap(([refresh, reading]) => (reading.has(controllerId) ? refresh : [])),
    );
  }

  /** Draws these parts before the next frame, for what no module tells of. */
  runSoon(...refreshes: readonly Refresh<Screen>[]): void {
    if (!refreshes.length) return;
    if (!this.#due.size) clock.beforeRender(() => this.#runDue());
    for (const refresh of refreshes) this.#due.add(refresh);
  }

  /** Draws all parts now, or these. One that fails must not cost the player the others. */
  run(...refreshes: readonly Refresh<Screen>[]): void {
    for (const refresh of refreshes.length ? refreshes : this.#readings.keys()) {
      this.#due.delete(refresh);
      guard(() => this.#readings.get(refresh)?.note(() => refresh(this.screen)));
    }
  }

  #runDue(): void {
    const due = [...this.#due];
    // What changes while these are drawn follows in the next frame.
    this.#due.clear();
    if (due.length && this.screen.isShow()) this.run(...due);
  }
}
