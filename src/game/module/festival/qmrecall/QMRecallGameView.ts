/*
 * Runs a game of throwing knives at a target that comes and goes. `GameShell` drives the course
 * through the callbacks given to it, from the start request to the settled score. Within a game a
 * press goes through `#takeAim`, `#follow` and `#throw` to `#fly`, and from there to `#endThrow`,
 * by way of `#hit` if a ring was struck. Visibility serves as state: a shown `aimGp` means that
 * the player is aiming, a hidden `knifeImg` that a knife is under way.
 */
import type { FederatedPointerEvent } from 'pixi.js';
import { ItemConfig } from '@/common/config/ItemConfig';
import { tellResult } from '@/common/fight/playThenResult';
import { skinned } from '@/engine/ui/Component';
import type { Point } from '@/framework/helpers/MathUtils';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { inPassing } from '@/framework/module/Phase';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { Scope } from '@/framework/view/Scope';
import { below } from '@/game/module/festival/shared/game/chance';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { mayPlay } from '@/game/module/festival/shared/game/mayPlay';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { isShopRed, openShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { flightTime, landingAt, MISS } from './knifeRules';
import { QMRecallConfig } from './QMRecallConfig';

const LOBBY = { texts: { title: 14066, rules: 14067, start: 14070 }, playsTexts: [14069, 14068] } as const;
const TEXTS = { noPlays: 14080, result: 14082, tooLate: 14089 };
/** What is said of a throw, by its ring. */
const TIPS = [14085, 14086, 14087, 14088];

/** Seconds that the event must last beyond a game. */
const MARGIN = 5;

/** A target shows here and there; the player presses to aim, and lets go to throw a knife at it. */
export class QMRecallGameView extends skinned(GamePage<HolidayEvent>, 'QMRecallGameViewSkin') {
  override readonly game = new GameShell(this, {
    mayStart: () => this.#mayStart(),
    start: () => this.applyFunc(ProtoType.QINGM_START_REQ),
    started: ProtoType.QINGM_START_RES,
    prepare: () => this.#prepare(),
    clock: () => ({ tick: 1000, length: QMRecallConfig.matchTime }),
    tick: (seconds) => this.#tick(seconds),
    score: () => this.#score,
    settle: (score) => this.applyFunc(ProtoType.QINGM_SETTLE_REQ, score),
    // Only the aim is dropped at the end. A knife already thrown has its points in `#score`, so it
    // may go on flying until the result shows.
    ended: () => this.#aim.begin(),
    // The state is 'playing' from `#prepare` until `#showResult`, so a score is owed for just that
    // long.
    isOwed: () => this.currentState === 'playing',
  });
  /** What runs while the player aims, and while a knife is on its way. Each is cleared by beginning anew. */
  readonly #aim = new Scope();
  readonly #flight = new Scope();
  #score = 0;

  override open(...args: unknown[]): void {
    super.open(...args);
    const { touchGp } = this;
    const { hDeviation, vDeviation } = QMRecallConfig.gameParams;
    this.tap(this.lobby.startBtn, () => void this.game.start());
    this.tap(this.lobby.shopBtn, () => openShop(this.event));
    this.listen(touchGp, 'pointerdown', (touch: FederatedPointerEvent) => this.#takeAim(touch));
    this.listen(touchGp, 'pointermove', (touch: FederatedPointerEvent) => this.#follow(touch));
    for (const end of ['pointerup', 'pointercancel', 'pointerupoutside']) {
      this.listen(touchGp, end, (touch: FederatedPointerEvent) => this.#follow(touch) && this.#throw());
    }
    this.iconImg.source = ItemConfig.getItemIcon(QMRecallConfig.getInitNumber('getItem'));
    // The pivot lies under the finger, so the origin of `aimGp`, which is where the knife goes, is
    // set off from it. With deviations of 0 and 80 and no scaling, it is 80 above the finger and
    // stays in sight.
    this.aimGp.pivot.set(hDeviation, vDeviation);
    this.own(() => this.#flight.begin());
    this.currentState = '';
  }

  override refresh(): void {
    const left = playsLeft(this.event);
    this.lobby.show({ ...LOBBY, left, isStartLit: left > 0, isShopLit: isShopRed(this.event) });
  }

  /**
   * `currentState` is empty outside a game, so a settlement that arrives then shows no result.
   */
  override updateByModel(model: BaseModel, changeId?: unknown): void {
    if (changeId === ProtoType.QINGM_SETTLE_RES && this.currentState) this.#showResult();
    super.updateByModel(model, changeId);
  }

  get #isInFlight(): boolean {
    return !this.knifeImg.visible;
  }

  #mayStart(): boolean {
    const { event } = this;
    // With a `matchTime` of 30, a game needs at least 35 seconds of the event. An event that has
    // ended skips this check, so `actData` isn't read for it, and `mayPlay` decides.
    const isTooLate =
      !event.isEnd() && event.actData!.getActivityLeftCD() < QMRecallConfig.matchTime + MARGIN;
    if (isTooLate) toast(TEXTS.tooLate);
    return !isTooLate && mayPlay(event, playsLeft(event), TEXTS.noPlays);
  }

  #prepare(): void {
    this.#score = 0;
    this.haveLb.text = '0';
    this.timeBL.text = String(QMRecallConfig.matchTime);
    // The map has no entry for a second at which nothing changes, so the comparison turns a
    // missing second 0 into a hidden target.
    this.targetGp.visible = QMRecallConfig.aimMap[0] === true;
    this.currentState = 'playing';
  }

  #tick(seconds: number): void {
    const { targetGp, placeGp } = this;
    const shows = QMRecallConfig.aimMap[seconds];
    this.timeBL.text = String(QMRecallConfig.matchTime - seconds);
    if (shows) targetGp.position.set(below(placeGp.width), below(placeGp.height));
    // Seconds without an entry leave the target as it is. A hide that falls due while a knife
    // flies is passed over, so that the target doesn't vanish before the hit; `#endThrow` hides it
    // then.
    if (shows || (shows === false && !this.#isInFlight)) targetGp.visible = shows;
  }

  #takeAim(touch: FederatedPointerEvent): void {
    if (!this.game.isPlaying || this.#isInFlight || !this.targetGp.visible) return;
    const { gameParams, scaleTime, keepTime } = QMRecallConfig;
    const { aimGp, aimImg0, aimImg1 } = this;
    const aim = this.#aim;
    aim.begin();
    aim.own(() => {
      aimGp.visible = false;
    });
    // This has to come before `#follow`, which moves the marker only while it is visible.
    aimGp.visible = true;
    aimImg1.visible = false;
    this.#follow(touch);
    // The ring shrinks for `scaleTime`, then the second image takes its place and the player has
    // `keepTime` left. With settings of 1 and 2 seconds, a finger that never lets go throws after
    // 3000 ms.
    aim
      .tween(aimImg0)
      .set({ scale: 1, visible: true })
      .to({ scale: gameParams.minScale }, scaleTime)
      .call(() => {
        aimImg0.visible = false;
        aimImg1.visible = true;
        aim.every(keepTime, () => this.#throw(), 1);
      });
  }

  /** Puts the marker under the finger; false while the player doesn't aim. */
  #follow(touch: FederatedPointerEvent): boolean {
    if (this.aimGp.visible) this.aimGp.position.copyFrom(this.touchGp.toLocal(touch.global));
    return this.aimGp.visible;
  }

  /**
   * Reached by letting go and by the timer of `#takeAim`. The points are added and reported here,
   * before the knife lands, while the label waits for the hit.
   */
  #throw(): void {
    const { aimGp, placeGp, targetGp } = this;
    const aimed = placeGp.toLocal({ x: 0, y: 0 }, aimGp);
    const { ring, points } = targetGp.visible
      ? landingAt(QMRecallConfig.distanceMap, distanceBetween(aimed, targetGp))
      : MISS;
    // The score stops at `maxGet`: at 95 of 100, a ring worth 10 adds 5. At the limit this is 0
    // and no request is sent, though the hit still plays.
    const added = Math.min(this.#score + points, QMRecallConfig.maxGet) - this.#score;
    // Stops the timer and hides the marker, so that letting go after the knife has flown by itself
    // doesn't throw another.
    this.#aim.begin();
    this.#score += added;
    if (added) void this.applyFunc(ProtoType.QINGM_SAVETEMPDATA_REQ, this.#score);
    this.#fly(aimed, () => {
      if (ring) return this.#hit(ring, added);
      toast(TIPS[0]!);
      this.#endThrow();
    });
  }

  #fly({ x, y }: Point, landed: () => void): void {
    const { knifeImg, effectGp0, effectGp1 } = this;
    const flight = this.#flight;
    // With a `moveTime` of 500 and a height of 1000, a distance of 100 takes 200 ms, and one of
    // 400 is cut from 800 to 500.
    const time = flightTime(
      QMRecallConfig.gameParams.moveTime,
      this.placeGp.height,
      distanceBetween(knifeImg, { x, y }),
    );
    // Run when `#flight` begins anew. The alpha must come back because `#hit` fades the clip to 0,
    // and the next hit would be unseen.
    flight.own(() => {
      knifeImg.visible = true;
      effectGp1.alpha = 1;
    });
    knifeImg.visible = false;
    effectGp1.position.set(x, y);
    showClip(flight, effectGp0, 'qmzy_mc_fdxz', { playNum: 1, unRemove: true });
    flight.tween(effectGp0).set({ x: knifeImg.x, y: knifeImg.y }).to({ x, y }, time).wait(100).call(landed);
  }

  #hit(ring: number, added: number): void {
    const callBack = () => {
      this.haveLb.text = String(this.#score);
      // The ring is at least 1 here, and rings beyond the last text share it: ring 5 takes the
      // text at index 3.
      toast(TIPS[Math.min(ring, TIPS.length - 1)]!, added);
      this.#flight
        .tween(this.effectGp1)
        .to({ alpha: 0 }, 200)
        .call(() => this.#endThrow());
    };
    showClip(this.#flight, this.effectGp1, 'qmzy_mc_ydfdyw', { playNum: 1, unRemove: true, callBack });
  }

  /**
   * Hit or miss, a throw uses up the target, and bringing back the knife lets the player aim
   * again.
   */
  #endThrow(): void {
    this.targetGp.visible = false;
    this.#flight.begin();
  }

  #showResult(): void {
    // Drops a knife that is still in the air together with its landing, so no tip or fade comes up
    // behind the result.
    this.#flight.begin();
    this.currentState = '';
    tellResult({
      descText: trRich(TEXTS.result),
      descTextY: 350,
      descColor: 0xfbf0ca,
      // Without a popup the reply's own gains have the score too.
      rewardList: inPassing.holds
        ? undefined
        : [{ k: QMRecallConfig.getInitNumber('getItem'), v: this.#score }],
      itemY: 400,
    });
  }
}
