import type { Container } from 'pixi.js';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { keepLoaded } from '@/common/display/keepLoaded';
import { BURST } from '@/common/display/motions';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { clock } from '@/engine/clock';
import { Ease } from '@/engine/motion/Ease';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { growFromMiddle } from '@/framework/DisplayUtils';
import type { EffectOptions } from '@/framework/effects/EffectOptions';
import { MCUtils } from '@/framework/effects/MCUtils';
import { formatByType } from '@/framework/helpers/durationText';
import { gainsToPairs } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { Scope } from '@/framework/view/Scope';
import { Catch } from './catching';
import { FishingConfig } from './FishingConfig';
import { FishingConst } from './FishingConst';
import type { FishingModel } from './FishingModel';

const TIME = 9103;
const OVER = 9108;
const BAG_FULL = 3141;

const MISSED = '失手一次，再失手鱼儿便逃了';
const ESCAPED = '鱼儿挣脱了';
const TOO_SOON = '鱼儿还没咬钩';
const BITTEN = '咬钩了！';

const TIME_COLOUR = '0x7de788';
/** Seconds after which the end answers itself. */
const PATIENCE = 10;

const RINGS = [
  ['ring1', { alpha: 0, scale: 0.6 }, [850, { alpha: 1, scale: 0.83 }], [1700, { alpha: 0, scale: 1.1 }]],
  ['ring2', { alpha: 1, scale: 0.83 }, [850, { alpha: 0, scale: 1.1 }], 1700],
  ['ring3', { alpha: 0, scale: 0.6 }, 850, [1700, { alpha: 1, scale: 0.83 }]],
] as const satisfies KeyframeRow[];

/** The clips in which the rod is drawn. One that came late would leave the fisher without it. */
const RODS = ['paogan', 'fishing', 'shougan'];

/** Where the clips of the boat and the rod stand. */
const BOAT = { y: 240 };

/** Where the line ends, in the water and above the boat, and how long its way there takes. */
const [IN_WATER, ABOVE] = [
  { x: 516, y: 564 },
  { x: 364, y: 440 },
];
const REEL = 430;

/** What shows during a step of the game. */
interface Look {
  rod?: 'rodImg' | 'rodImg2';
  button?: 'throwBtn' | 'storingBtn';
}

/** A game with the fish of a place: cast, wait for a bite, and strike while the fish is in still water. */
export class FishingGameView extends skinned(BaseView<FishingModel>, 'FishingGameSkin') {
  /** What runs until the next step. */
  readonly #step = new Scope();
  /** The seconds that are left. They wait while somebody calls or the phone sleeps. */
  #seconds = 0;
  /** The fish that has bitten, and when it did. */
  #catch: Catch | undefined;
  #bittenAt = 0;
  /** The fish that hangs above the water. */
  #pulled: Catch | undefined;
  /** The connection was lost during the game, which the server may have forgotten. */
  #isDoubtful = false;
  #stopClock: (() => void) | undefined;

  override open(spot: number): void {
    super.open(spot);
    this.#step.begin();
    this.own(() => this.#step.end());
    this.dlg.bgImgStr = `dy_bg_dt${spot}_jpg`;
    this.dlg.addHomeHeadIds([ItemIds.stone]);
    this.dlg.addHomeBottomIds(ViewConst.FishingGameView);
    this.clip(this.boatGp, 'bg', BOAT);
    for (const clip of RODS) keepLoaded(this, clip);
    const rings = playKeyframes(this, RINGS, { loop: true });
    this.own(() => rings.stop());
    this.#rest();

    this.#seconds = FishingConfig.getGameSeconds();
    this.#showTime();
    // A game without a length lasts until the player leaves.
    if (!this.#seconds) return;
    this.#stopClock = this.every(1000, () => {
      this.#seconds--;
      this.#showTime();
      if (this.#seconds <= 0) this.#end();
    });
  }

  override refresh(): void {
    this.throwBtn.setRefusal(() => (this.model.fishingData.isFishLimit() ? BAG_FULL : undefined));
  }

  /** Going to the place again could cost a cast, so the next fish shows whether the game still counts. */
  override comeBack(): void {
    this.#isDoubtful = true;
  }

  override close(): void {
    super.close();
    void this.applyFunc(FishingConst.FISHING_ESC_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.throwBtn, () => this.#cast());
    growFromMiddle(this.missLb);
    // The fish turns round where it is.
    this.fishImg.origin.set(this.fishImg.width / 2, 0);
    // What is caught hangs below the line.
    this.catchImg.pivot.set(this.catchImg.width / 2, 0);
    // The touch itself counts, not its end, and none comes too soon after another.
    this.listen(this.storingBtn, 'pointerdown', () => this.#strike());
  }

  #showTime(): void {
    const left = formatByType(this.#seconds * 1000, 5);
    this.timeLb.textFlow = trRich(TIME, TIME_COLOUR, left);
  }

  /** Begins a step: what the one before had running ends. */
  #begin({ rod, button }: Look): void {
    this.#step.begin();
    this.#catch = undefined;
    this.btmGp2.visible = false;
    this.descLb2.visible = button === 'throwBtn';
    for (const name of ['rodImg', 'rodImg2'] as const) this[name].visible = name === rod;
    for (const name of ['throwBtn', 'storingBtn'] as const) this[name].visible = name === button;
  }

  #rest(): void {
    this.#begin({ rod: 'rodImg', button: 'throwBtn' });
  }

  #cast(): void {
    this.#begin({});
    this.missLb.text = '';
    this.#takeDown();
    this.#play(this.effGp, 'paogan', { ...BOAT, playNum: 1, callBack: () => this.#wait() });
  }

  #wait(): void {
    this.#begin({ rod: 'rodImg2', button: 'storingBtn' });
    this.#play(this.waterGp, 'paoganShuihua', { playNum: 1 });
    this.#play(this.waterGp, 'shuibo');
    this.#step.every(FishingConfig.getRandom() * 1000, () => this.#bite(), 1);
  }

  #bite(): void {
    this.#begin({ button: 'storingBtn' });
    this.#play(this.effGp, 'fishing', BOAT);
    this.btmGp2.visible = true;
    this.missLb.text = BITTEN;
    this.tween(this.missLb).set({ scale: 1.6 }).to({ scale: 1 }, 260, Ease.backOut);
    const fish = new Catch(FishingConfig.getFight());
    this.#catch = fish;
    this.#bittenAt = clock.now();
    this.#showCatch(fish);
    this.#step.every(1, () => this.#swim(fish));
  }

  /** Whoever strikes before a fish has bitten pulls in an empty line. */
  #strike(): void {
    const fish = this.#catch;
    if (!fish) {
      this.missLb.text = TOO_SOON;
      this.#reelIn();
      return;
    }
    const { x, y, width, height } = this.fishImg;
    const middle = { x: x + width / 2, y: y + height / 2 };
    const isHit = fish.strike(clock.now() - this.#bittenAt);
    this.#play(this.markGp, isHit ? 'fishScc' : 'fishFail', {
      playNum: 1,
      x: middle.x - (isHit ? 85 : 55),
      y: middle.y - (isHit ? 85 : 55),
    });
    this.#showCatch(fish);
    this.missLb.text = fish.misses ? MISSED : '';
    if (fish.isOver) void this.#pull(fish);
  }

  /** The server says which fish it was. */
  async #pull(fish: Catch): Promise<void> {
    this.#reelIn();
    this.#pulled = fish;
    this.missLb.text = fish.isCaught ? '' : ESCAPED;
    if (fish.isCaught) {
      this.catchImg.source = '';
      this.tween(this.catchImg)
        .set({ visible: true, ...IN_WATER })
        .to(ABOVE, REEL);
    }
    const answer = await this.applyFunc(FishingConst.FISHING_LAGOU_REQ, Number(fish.isCaught));
    if (answer?.ok) services.showItems(answer.body.ob);
    // After a slow answer the next one may hang there, or none.
    if (fish === this.#pulled) {
      const [caught] = answer?.ok ? gainsToPairs(answer.body.ob) : [];
      if (caught) this.#showOff(caught.k);
      else this.catchImg.visible = false;
    }
    const isForgotten = this.#isDoubtful && answer && !answer.ok && !answer.lost;
    if (isForgotten && this.isShow() && this.#seconds > 0) this.#end();
  }

  /** Somebody who has caught a fish holds it into the light. */
  #showOff(fish: number): void {
    this.catchImg.source = ItemConfig.getItemIcon(fish);
    const middle = { x: ABOVE.x, y: ABOVE.y + this.catchImg.height / 2 };
    this.skeleton(this.effGp, BURST, { ...middle, playNum: 1 });
  }

  #takeDown(): void {
    this.#pulled = undefined;
    this.catchImg.visible = false;
  }

  #reelIn(): void {
    this.#begin({});
    this.#play(this.waterGp, 'shouganShuihua', { playNum: 1 });
    this.#play(this.effGp, 'shougan', { ...BOAT, playNum: 1, callBack: () => this.#rest() });
  }

  #swim(fish: Catch): void {
    const { trackGp, fishImg } = this;
    const place = fish.fishAt(clock.now() - this.#bittenAt);
    const isBack = place < fishImg.x / (trackGp.width - fishImg.width);
    fishImg.x = place * (trackGp.width - fishImg.width);
    fishImg.scaleX = isBack ? -1 : 1;
  }

  #showCatch({ still: [from, to], hits }: Catch): void {
    const { trackGp, stillGp, fishImg, bar } = this;
    const way = trackGp.width - fishImg.width;
    stillGp.x = from * way + fishImg.width / 2;
    stillGp.width = (to - from) * way;
    bar.maximum = FishingConfig.getFight().value;
    bar.value = hits;
  }

  #end(): void {
    this.#stopClock?.();
    this.#begin({});
    this.#takeDown();
    this.effGp.visible = false;
    const { ViewManager } = App;
    ViewManager.close(ViewConst.CommonTipView);
    const end = ViewManager.open(ViewConst.CommonTipView, {
      contStr: trRich(OVER),
      isLeftBtnShow: false,
      rightCallBack: () => this.closeSelf(),
    }) as CommonTipView;
    end.setCommDlg({ closeBtnVis: false, BgCanTouch: false });
    end.createTimerHandler(PATIENCE);
  }

  /** Plays a clip that lasts no longer than the step. */
  #play(container: Container, effect: string, options: EffectOptions = {}): void {
    const clips = MCUtils.getInstance();
    const clip = clips.addUIEffectS(container, effect, options);
    if (clip) this.#step.own(() => clips.removeMc(clip));
  }
}
