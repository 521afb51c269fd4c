/*
 * Adds three snow clips to the season calendar and starts them whenever the panel enters the
 * stage.
 */
import { Group } from '@/engine/ui/Group';
import { SeasonSignInPanel } from '@/game/module/festival/shared/season/SeasonSignInPanel';

const DRIFTS = [0, 224, 448];

/** The calendar in falling snow. */
export class SnowSignInPanel extends SeasonSignInPanel {
  /**
   * Outside the layout and without pointer events, the snow neither moves the calendar nor blocks
   * its taps.
   */
  readonly #drifts = DRIFTS.map((x) =>
    this.addChild(Object.assign(new Group(), { x, y: 120, includeInLayout: false, eventMode: 'none' })),
  );

  protected override enterStage(): void {
    super.enterStage();
    for (const drift of this.#drifts) this.clip(drift, 'wnyd_mc_xue');
  }
}
