import { Ease } from '@/engine/motion/Ease';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { type Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { itemNames, type Reward } from '@/framework/helpers/rewards';
import type { ReplyBody } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';
import type { RewardBox } from '../boxes/ArenaBoxView';
import { setShown } from '../display/setShown';
import type { CommIconData } from '../item/CommIconRender';
import type { BannerData } from '../label/CommBanTimeRender';
import { Draw, type DrawRules } from './Draw';
import { type DrawLink, DrawLinks } from './DrawLinkItem';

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
  /** What the two buttons draw; 1 and 10 unless told otherwise. */
  counts?: readonly [number, number];
  /** For pages in a hub; the main screen of an event has the banner itself. */
  banner?: BannerData;
  /** The best prizes, in a row above the hero. The first of them is the largest. */
  showcase?: Reward;
  /** The draws that are left, where there is a cap. */
  left?: number;
  /** A line above the hero, such as the draws until a prize is certain, and one below it. */
  headline?: string | Rich;
  line?: string | Rich;
  /** Round buttons beside the hero: odds, records, running totals, the chosen prize. */
  links?: readonly DrawLink[];
  /** Rewards along a count. */
  stages?: { boxes: readonly RewardBox[]; reached: number };
  /** What the tick box reads; it shows where the rules have a `skipId`. */
  skipText?: string | Rich;
  /** The tick box lies on a plate of paper, for dark words. */
  isSkipOnPaper?: boolean;
  /** A line below the buttons. */
  note?: string | Rich;
}

/** The usual page of a draw: a hero picture that bursts, and two buttons with their costs. */
export class DrawPanel extends skinned(BasePart, 'DrawPanelSkin') {
  #content!: DrawContent;
  /** What the player knows of it: not yet what the draw under way has brought. */
  #known!: DrawContent;
  readonly draw = new Draw(this, {
    rules: () => this.#content.rules,
    effect: (body, scope) => this.playEffect(scope, body),
    buttons: [this.oneBtn, this.tenBtn],
    lock: (isLocked) => {
      if (!isLocked && !this.scope.isEnded) this.show(this.#content);
    },
  });

  constructor() {
    super();
    this.tap(this.skipBtn, () => this.toggleSkip());
    this.tap(this.heroGp, () => this.draw.hurry());
    // Where little room is left it covers no words.
    this.heroGp.origin.set(this.heroGp.width / 2, this.heroGp.height / 2);
    this.stageGp.on('resize', () => this.heroGp.scale.set(Math.min(1, this.stageGp.height / HERO)));
  }

  show(content: DrawContent): void {
    const { rules, hero, counts = [1, 10], banner, showcase, note } = content;
    this.#content = content;
    this.heroImg.source = hero;
    setShown(this.banner, banner !== undefined);
    if (banner) this.banner.updateTime(banner);
    this.#showPrizes(strToCommIconRenderData(showcase));
    showText(this.endLb, note);
    this.#tell(this.draw.isBusy ? withClaims(this.#known, content) : content);
    this.skipBtn.visible = rules.skipId !== undefined;
    this.skipPlate.visible = Boolean(content.isSkipOnPaper);
    this.skipBtn.data = { isShow: this.draw.isSkipped, text: content.skipText ?? trRich(SKIP) };
    this.oneBtn.data = this.draw.button(counts[0]);
    this.tenBtn.data = this.draw.button(counts[1]);
  }

  #tell(content: DrawContent): void {
    this.#known = content;
    this.showOutcome(content);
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

  /** Shows what each draw changes. It waits for the end of the effect, or it would tell of a win before that does. */
  protected showOutcome({ headline, left, line, links = [], stages }: DrawContent): void {
    showText(this.nameLb, headline);
    showText(this.numLb, line);
    setShown(this.leftGp, left !== undefined);
    this.leftLb.text = String(Math.max(0, left ?? 0));
    const ways = links.map((link) => this.#afterDraw(link));
    this.leftList.items = ways.filter((_link, place) => place % 2 === 0);
    this.rightList.items = ways.filter((_link, place) => place % 2 === 1);
    setShown(this.stageBar, stages !== undefined);
    if (stages) this.stageBar.show(stages.boxes, stages.reached);
  }

  /** The records, too, mustn't tell of a win before the effect does. */
  #afterDraw(link: DrawLink): DrawLink {
    if (link.icon !== DrawLinks.records) return link;
    return { ...link, open: () => void (this.draw.isBusy || link.open()) };
  }
}

/** The rewards that are claimed during an effect count as claimed at once. */
function withClaims(known: DrawContent, news: DrawContent): DrawContent {
  const { links, stages } = known;
  return {
    ...known,
    ...(links && {
      links: links.map((link, place) => ({
        ...link,
        isLit: Boolean(link.isLit && news.links?.[place]?.isLit),
      })),
    }),
    ...(stages && { stages: { ...stages, boxes: news.stages?.boxes ?? stages.boxes } }),
  };
}

function showText(label: Label, text: string | Rich | undefined): void {
  label.textFlow = rich(text);
  setShown(label, Boolean(text));
}
