import { Ease } from '@/engine/motion/Ease';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { itemNames, type Reward } from '@/framework/helpers/rewards';
import type { ReplyBody } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';
import { setShown } from '../display/setShown';
import { screenOf } from '../frame/screenOf';
import { say } from '../growth/wording';
import type { CommIconData } from '../item/CommIconRender';
import { Draw, type DrawRules } from './Draw';
import type { DrawLink } from './DrawLinkItem';

const SKIP = 9237;

/** The height of the hero, which stands out from its group. */
const HERO = 420;

/** The hero gathers itself, shakes, and bursts. */
const BURST = [
  [
    'heroImg',
    {},
    [250, { scale: 0.9 }, Ease.quadOut],
    600,
    [150, { scale: 1.25 }, Ease.quadOut],
    [200, { scale: 1 }],
  ],
  [
    'heroImg',
    {},
    250,
    [100, { angle: -7 }],
    [100, { angle: 7 }],
    [100, { angle: -9 }],
    [100, { angle: 9 }],
    [100, { angle: -5 }],
    [100, { angle: 0 }],
  ],
  [
    'flashImg',
    { alpha: 0, scale: 0.4 },
    [850, { alpha: 0.6, scale: 1 }],
    [100, { alpha: 1 }],
    [250, { alpha: 0, scale: 2.6 }],
  ],
] as const satisfies KeyframeRow[];

export interface DrawContent {
  rules: DrawRules;
  /** The picture of what is drawn from. */
  hero: string;
  /** The best prizes, in a row above the hero. The first of them is the largest. */
  showcase?: Reward;
  /** The draws that are left, where there is a cap. */
  left?: number;
  /** A line above the hero, such as the draws until a prize is certain, and one below it. */
  headline?: Words;
  line?: Words;
  /** Round buttons beside the hero: odds, records, running totals, the chosen prize. */
  links?: readonly DrawLink[];
  /** What the tick box reads; it shows where the rules have a `skipId`. */
  skipText?: Words;
  /** A line below the buttons. */
  note?: Words;
}

/** The usual page of a draw: a hero picture that bursts, and two buttons with their costs. */
export class DrawPanel extends skinned(BasePart, 'DrawPanelSkin') {
  #rules!: DrawRules;
  readonly draw = new Draw(this, {
    rules: () => this.#rules,
    effect: (body, scope) => this.playEffect(scope, body),
    buttons: [this.oneBtn.btn, this.tenBtn.btn],
  });

  constructor() {
    super();
    this.tap(this.skipBtn, () => this.toggleSkip());
    // Where little room is left it covers no words.
    this.heroGp.origin.set(this.heroGp.width / 2, this.heroGp.height / 2);
    this.stageGp.on('resize', () => this.heroGp.scale.set(Math.min(1, this.stageGp.height / HERO)));
  }

  show(content: DrawContent): void {
    const { rules, left, links = [] } = content;
    this.#rules = rules;
    this.heroImg.source = content.hero;
    this.#showPrizes(strToCommIconRenderData(content.showcase));
    setShown(this.leftGp, left !== undefined);
    this.leftLb.text = String(left ?? '');
    say(this.nameLb, content.headline);
    say(this.numLb, content.line);
    say(this.endLb, content.note);
    this.leftList.items = links.filter((_link, place) => place % 2 === 0);
    this.rightList.items = links.filter((_link, place) => place % 2 === 1);
    this.skipBtn.visible = rules.skipId !== undefined;
    this.skipBtn.data = { isShow: this.draw.isSkipped, text: content.skipText ?? trRich(SKIP) };
    this.oneBtn.data = this.draw.button(1);
    this.tenBtn.data = this.draw.button(10);
  }

  /** Lets its screen show it anew. */
  refreshSoon(): void {
    screenOf(this)?.refreshSoon();
  }

  #showPrizes([best, ...others]: readonly CommIconData[]): void {
    setShown(this.prizesGp, best !== undefined);
    if (best) this.bestCell.data = best;
    this.bestLb.text = best?.item ? itemNames.lookup(best.item.i) : '';
    this.showcase.show(others);
  }

  protected toggleSkip(): void {
    this.draw.toggleSkip();
  }

  /** What moves while nobody draws. */
  protected idle(): void {
    this.tween(this.floatGp, { loop: true })
      .to({ y: -8 }, 1400, Ease.sineInOut)
      .to({ y: 0 }, 1400, Ease.sineInOut);
    this.tween(this.raysImg, { loop: true }).set({ angle: 0 }).to({ angle: 360 }, 24_000);
  }

  /** The effect of a draw. It may be cut short: what it starts belongs to the scope. */
  protected playEffect(scope: Scope, _body: ReplyBody): Promise<unknown> {
    const burst = playKeyframes(this, BURST);
    scope.own(() => {
      burst.stop();
      this.heroImg.angle = 0;
      this.heroImg.scale.set(1);
      this.flashImg.alpha = 0;
    });
    return burst.finished;
  }

  protected override enterStage(): void {
    super.enterStage();
    this.idle();
  }
}
