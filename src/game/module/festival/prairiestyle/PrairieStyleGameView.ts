/*
 * Runs a game in which the ground and hurdles slide left past a runner who only jumps. GameShell
 * drives it through callbacks: prepare lays out the course, begin sets things moving, each tick
 * adds mileage and lets due hurdles in, and ended clears up. Mileage is counted in miles on the
 * tick, while movement is in points, so mileageRatio links the two. The current stretch sets the
 * speed of both, and the game ends at the full distance or when the hit points run out.
 */
import { CommTap } from '@/common/button/CommTap';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { accAdd, accDiv, accMul } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { Field } from '@/game/module/festival/shared/game/Field';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { touches } from '@/game/module/festival/shared/game/hits';
import { mayPlay } from '@/game/module/festival/shared/game/mayPlay';
import { mileageText } from '@/game/module/festival/shared/game/mileageText';
import { slideForEver } from '@/game/module/festival/shared/game/slideForEver';
import type { Thing } from '@/game/module/festival/shared/game/Thing';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { isShopRed, openShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { type HurdleGroup, layOutCourse, stretchAt } from './course';
import { PrairieStyleConfig, type Stretch } from './PrairieStyleConfig';
import { Runner } from './Runner';

registerComponents('prairiestyle', { Runner });

const LOBBY = { texts: { title: 14406, rules: 14407, start: 14410 }, playsTexts: [14409, 14408] } as const;
const TEXTS = { noPlays: 14421, mileage: 14422 };

/** A hurdle's box, which lies above and right of its place. */
const HURDLE = { width: 44, height: 64 };
const BREAK = 'cyfq_mc_zltx';

/**
 * All hurdles that enter together hold the same group object, and #stumble finds them by that
 * identity.
 */
interface Hurdle {
  group: HurdleGroup;
  /** Its picture, for as long as it can be hit. */
  image?: Image | undefined;
}

/** The runner stays in place while ground and hurdles come ever faster; the player jumps. */
export class PrairieStyleGameView extends skinned(GamePage<HolidayEvent>, 'PrairieStyleGameViewSkin') {
  readonly hurdles = new Field<Hurdle>(this.railGp);
  override readonly game = new GameShell(this, {
    mayStart: () => mayPlay(this.event, playsLeft(this.event), TEXTS.noPlays),
    start: () => this.applyFunc(ProtoType.SLOSTICE_START_REQ),
    started: ProtoType.SLOSTICE_START_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(3000),
    // Until this runs the speed is 0, so hurdles placed by #prepare stand still and jumps are
    // ignored.
    begin: () => {
      this.#followStretch();
      this.runner.pose('run');
    },
    // Ten ticks a second; #tick divides the speed by 10 to match, so the two must change together.
    clock: () => ({ tick: 100, savesEvery: 50 }),
    tick: () => this.#tick(),
    // Whole miles only: 12.9 counts as 12.
    score: () => Math.floor(this.#mileage),
    save: (mileage) => this.applyFunc(ProtoType.SLOSTICE_SAVETEMPDATA_REQ, mileage),
    settle: (mileage) => this.applyFunc(ProtoType.SLOSTICE_SETTLE_REQ, mileage),
    ended: () => this.#clear(),
    isOwed: (phase) => phase !== 'idle',
  });
  #hp = 0;
  #mileage = 0;
  #stretches: readonly Stretch[] = [];
  #stretch: Stretch | undefined;
  /** Points a millisecond. */
  #speed = 0;
  /**
   * Groups still to enter, nearest first; #tick looks only at the head.
   */
  #pending: HurdleGroup[] = [];

  override open(...args: unknown[]): void {
    super.open(...args);
    const press = new CommTap(this.jumpBtn);
    this.own(() => press.clear());
    this.tap(this.lobby.startBtn, () => void this.game.start());
    this.tap(this.lobby.shopBtn, () => openShop(this.event));
    this.tap(this.lobby.rewardBtn, () => App.ViewManager.open(ViewConst.PrairieStyleRewardView));
    this.listen(this.jumpBtn, 'pointerdown', () => this.#jump());
    // Played out of sight, these are loaded by the time that they are needed.
    for (const effect of ['cyfq_mc_ltty', BREAK]) this.clip(this.tempGp, effect);
    this.sceneGp.mask = this.maskRect;
    this.mileageCPB.maximum = PrairieStyleConfig.maxDistance;
    this.hpCPB.maximum = PrairieStyleConfig.defaultHp;
    this.#clear();
  }

  override refresh(): void {
    const left = playsLeft(this.event);
    this.lobby.show({ ...LOBBY, left, isStartLit: left > 0, isShopLit: isShopRed(this.event) });
  }

  #prepare(): void {
    const { railGp, runner } = this;
    const { mileageRatio } = PrairieStyleConfig;
    // The miles between the runner's front and the right edge of the rail, where hurdles enter. A
    // gap of 480 points at 40 points a mile is a lead of 12.
    const lead = accDiv(railGp.width + railGp.x - runner.x - runner.width, mileageRatio);
    const groups = layOutCourse(PrairieStyleConfig, lead);
    this.#stretches = PrairieStyleConfig.mapList;
    this.#pending = groups.filter(({ position }) => position >= 0);
    // A negative position means that the group should have entered before mile 0, so it is placed
    // that far inside the edge: -2.3 at 40 points a mile is 92 points to the left.
    for (const group of groups) if (group.position < 0) this.#enter(group, group.position * mileageRatio);
    this.currentState = 'playing';
  }

  /**
   * Also called from open(), so the first game starts from the same state as later ones: full hit
   * points, mile 0 and speed 0.
   */
  #clear(): void {
    this.currentState = '';
    this.mapGp.x = 0;
    this.#stretch = undefined;
    this.#speed = 0;
    this.#pending = [];
    this.#setHp(PrairieStyleConfig.defaultHp);
    this.#setMileage(0);
    this.runner.pose('stand');
    this.buckleGp.clear();
    this.hurdles.clear();
  }

  #tick(): void {
    const { maxDistance } = PrairieStyleConfig;
    const [, , speed = 0] = this.#followStretch() ?? [];
    // A speed of 5 miles a second adds 0.5 a tick. The cap stops the mileage exactly at the full
    // distance, which the end check below relies on.
    this.#setMileage(Math.min(accAdd(this.#mileage, accDiv(speed, 10)), maxDistance));
    const [next] = this.#pending;
    // At most one group enters a tick, and none on the tick that ends the game.
    if (this.#mileage >= maxDistance) this.game.end();
    else if (next && next.position <= this.#mileage) {
      this.#pending.shift();
      this.#enter(next);
    }
  }

  /** Takes up the speed of the stretch that the runner is on. */
  #followStretch(): Stretch | undefined {
    const stretch = stretchAt(this.#stretches, this.#mileage);
    // Within the same stretch nothing is restarted; only a new one changes the speed and the
    // slides.
    if (!stretch || stretch === this.#stretch) return stretch;
    this.#stretch = stretch;
    // Miles a second become points a millisecond: 5 miles at 40 points each is 200 a second, or
    // 0.2.
    this.#speed = accDiv(accMul(stretch[2], PrairieStyleConfig.mileageRatio), 1000);
    slideForEver(this.game.scope, this.mapGp, 'x', [0, -this.mapGp.width], this.#speed);
    // Hurdles already on the track must take the new speed too, or they would drift against the
    // ground.
    for (const hurdle of this.hurdles.things) this.#move(hurdle);
    return stretch;
  }

  #enter(group: HurdleGroup, shift = 0): void {
    const { hurdleDistance, mileageRatio } = PrairieStyleConfig;
    for (let index = 0; index < group.count; index++) {
      const x = this.railGp.width + index * hurdleDistance * mileageRatio + shift;
      const hurdle = this.hurdles.add({ group }, { x, y: this.railGp.height }, true);
      hurdle.data.image = hurdle.picture('cyfq_img_wl_png');
      hurdle.data.image.position.set(HURDLE.width / 2, -HURDLE.height / 2);
      // At speed 0 the duration would be a division by zero; #followStretch moves these hurdles
      // once the run begins.
      if (this.#speed) this.#move(hurdle);
    }
  }

  #move(hurdle: Thing<Hurdle>): void {
    // Time is the remaining distance over the speed, so the pace is even wherever the hurdle
    // starts: 400 points at 0.2 take 2000 milliseconds.
    this.hurdles.move(hurdle, { x: 0 }, hurdle.x / this.#speed, () => {
      // Adding the rail's offset puts the box in the coordinates of runner.body; the height comes
      // off because the hurdle's place is its bottom edge.
      const box = { ...HURDLE, x: this.railGp.x + hurdle.x, y: this.railGp.y + hurdle.y - HURDLE.height };
      if (hurdle.data.image && touches(box, this.runner.body)) this.#stumble(hurdle.data.group);
    });
  }

  /** A group that is touched breaks as a whole, and costs once. */
  #stumble(group: HurdleGroup): void {
    for (const hurdle of this.hurdles.things) {
      const { image } = hurdle.data;
      if (!image || hurdle.data.group !== group) continue;
      // Cleared for the whole group at once, so its other hurdles can no longer hit while their
      // break clips play out.
      hurdle.data.image = undefined;
      image.visible = false;
      hurdle.clip(BREAK, { x: image.x, y: image.y, playNum: 1, callBack: () => this.hurdles.remove(hurdle) });
    }
    // Never takes more than is left: with 5 points and a cost of 20, 5 are lost and the game ends
    // at 0.
    const lost = Math.min(this.#hp, PrairieStyleConfig.reduceHp);
    if (lost > 0) this.buckleGp.show(lost);
    this.#setHp(this.#hp - lost);
    if (this.#hp <= 0) this.game.end();
  }

  #jump(): void {
    const { jumpHeight, jumpDistance } = PrairieStyleConfig;
    // The jump covers the same ground at any speed, so it gets shorter in time as the run
    // quickens: 80 points take 400 milliseconds at 0.2 and 200 at 0.4.
    if (this.#speed && !this.runner.isJump) this.runner.jump(jumpHeight, jumpDistance / this.#speed);
  }

  #setHp(hp: number): void {
    this.#hp = hp;
    this.hpCPB.value = hp;
  }

  #setMileage(mileage: number): void {
    this.#mileage = mileage;
    this.mileageCPB.value = mileage;
    this.tagGp.x = (this.mileageGp.width * mileage) / PrairieStyleConfig.maxDistance;
    this.mileageLb.textFlow = trRich(TEXTS.mileage, mileageText(mileage));
  }
}
