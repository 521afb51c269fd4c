import { playOnce } from '@/common/display/playOnce';
import { type DrawContent, DrawPanel } from '@/common/lottery/DrawPanel';
import { Group } from '@/engine/ui/Group';
import { TapGuard } from '@/framework/helpers/TapGuard';
import type { Scope } from '@/framework/view/Scope';
import { showShortCosts } from '@/game/module/festival/shared/holiday/luckyPrizes';

const ENOUGH = 14723;
const SHORT = 14722;
const SKIP_STROKE = { stroke: 2, strokeColor: 0x345a51 };

/** The milliseconds after a draw or a tap on the skip box in which neither is taken. */
const GUARD = 300;

/** The picture of a spray, which stands on its middle. */
const SPRAY = { offsetX: 500, offsetY: 900 };

/** The sprays of a draw. A scale below 0 mirrors one. */
const SPRAYS: readonly (readonly [delay: number, x: number, y: number, scale: number])[] = [
  [0, 323, 551, 1],
  [80, 261, 593, 0.9],
  [160, 192, 549, 0.7],
  [80, 96, 563, -1],
  [0, 174, 588, -0.8],
  [80, 104, 629, -0.7],
  [160, 188, 640, -0.9],
  [240, 62, 689, -1],
  [0, 43, 592, -1.1],
  [80, 21, 647, 1.1],
  [160, 460, 593, 0.9],
  [240, 422, 638, 0.7],
  [320, 526, 602, 0.6],
  [0, 501, 641, -0.7],
  [80, 408, 688, -0.6],
  [160, 345, 753, -1],
  [240, 574, 707, -0.6],
  [360, 592, 602, 0.7],
  [0, 600, 652, 0.8],
  [80, 638, 720, 0.9],
  [160, 610, 796, 1],
  [240, 539, 741, -0.8],
  [360, 460, 740, -0.7],
  [0, 460, 664, 1],
  [80, 554, 654, 0.8],
];

/** The place of the spray with whose end the result comes. */
const LAST = 22;

/** The draw of the spring tide: sprays rise all over it. */
export class SpringtideDrawPanel extends DrawPanel {
  /** Lies over all while they do; a tap on it brings the result. */
  readonly showGp = this.addChild(new Group());
  readonly #guard = new TapGuard();

  constructor() {
    super();
    Object.assign(this.showGp, { includeInLayout: false, visible: false });
    this.tap(this.showGp, () => this.draw.hurry());
  }

  override show(content: DrawContent): void {
    const { rules, headline } = content;
    super.show({
      ...content,
      rules: {
        ...rules,
        send: (payment) => (this.#guard.isGreaterThan(GUARD) ? rules.send(payment) : null),
      },
      // A win starts the count anew, which the sprays are to tell of.
      headline: this.draw.isBusy ? this.nameLb.textFlow : headline,
    });
    this.skipBtn.data = { ...this.skipBtn.data, ...SKIP_STROKE };
    showShortCosts([this.oneBtn, this.tenBtn], ENOUGH, SHORT);
  }

  protected override toggleSkip(): void {
    if (this.#guard.isGreaterThan(GUARD)) super.toggleSkip();
  }

  protected override playEffect(scope: Scope): Promise<unknown> {
    const { showGp, width, height } = this;
    Object.assign(showGp, { width, height, visible: true });
    scope.own(() => {
      showGp.visible = false;
      showGp.removeChildren();
    });
    const sprays = SPRAYS.map(async ([delay, x, y, scale]) => {
      const group = showGp.addChild(new Group());
      group.position.set(x, y);
      group.scale.set(scale, Math.abs(scale));
      if (delay) await new Promise<void>((start) => scope.every(delay, start, 1));
      await playOnce(scope, group, 'syhc_mc_paoyang', SPRAY);
    });
    return Promise.resolve(sprays[LAST]);
  }
}
