/*
 * Runs the mole game on top of `GameShell`, which calls back for each stage. `#mayStart` guards
 * the start, `#prepare` resets what a game changes, and `#tick` asks the schedule for a creature
 * and puts it into a free hole. A tap brings the hammer down, and the hole reports the hit through
 * `scored` to `#count`, which changes the score. The shell reads score and hits through `score`
 * and hands them to `save` and `settle`.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { IconText } from '@/common/label/IconText';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { MCUtils } from '@/framework/effects/MCUtils';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { takeAny } from '@/game/module/festival/shared/game/chance';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { MoleSchedule } from './MoleSchedule';
import { ThreeYearConfig, TICKS_A_SECOND } from './ThreeYearConfig';
import { ThreeYearDrawHoleNum, type ThreeYearGameType } from './ThreeYearConst';
import { freeGames, isGameRed, type ThreeYearEvent } from './ThreeYearEvent';
import { MOLE_CLIPS, ThreeYearGamePanel } from './ThreeYearGamePanel';

registerComponents('threeyear', { ThreeYearGamePanel });

const TEXTS = {
  rules: 14989,
  free: 14991,
  won: 15000,
  lost: 15001,
  loading: 15006,
  enough: 15008,
  short: 15009,
};
const LEAVE = { title: 15002, question: 15003, stay: 15004, leave: 15005 };
const COST_LOOK = { lbColor: 0xd9e6cc, lbSize: 22 };

/** A tap counts when at least 250 milliseconds have passed since the last one that did. */
const TAP_GAP = 249;

/** The mole game: a mole that is hit wins items, a firecracker loses some. */
export class ThreeYearGameView extends skinned(GamePage<ThreeYearEvent>, 'ThreeYearGameViewSkin') {
  /**
   * Looks up `holeTYGP1` to `holeTYGP9`; one that isn't found is left out of the list.
   */
  readonly holes = Array.from({ length: ThreeYearDrawHoleNum }).flatMap(
    (_, place) => this.part<ThreeYearGamePanel>(`holeTYGP${place + 1}`) ?? [],
  );
  override readonly game = new GameShell(this, {
    mayStart: () => this.#mayStart(),
    start: () => this.applyFunc(ProtoType.ANNIVERSARYRD_MOUSESTART_REQ),
    started: ProtoType.ANNIVERSARYRD_MOUSESTART_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(3000),
    // A tick of 100 milliseconds must agree with `TICKS_A_SECOND`, by which the config converts
    // its seconds: 30 seconds are 300 ticks.
    clock: () => ({ tick: 100, length: ThreeYearConfig.gameTime, savesEvery: 50 }),
    tick: (ticks) => this.#tick(ticks),
    score: () => ({ score: this.#score, ...this.#hits }),
    save: ({ score }) => this.applyFunc(ProtoType.ANNIVERSARYRD_MOUSESAVE_REQ, score),
    settle: ({ score, hamster, maroon }) =>
      this.applyFunc(ProtoType.ANNIVERSARYRD_MOUSEREWARD_REQ, score, hamster, maroon),
    // Freeing a hole clears its kind, so a hammer still on its way down scores nothing.
    ended: () => {
      this.currentState = '';
      for (const hole of this.holes) hole.stopAni();
    },
  });
  #schedule: MoleSchedule | undefined;
  #score = 0;
  /**
   * The keys are the kinds of creature, so `#count` can use a kind as the index.
   */
  #hits = { hamster: 0, maroon: 0 };
  #guard = new TapGuard();
  /**
   * A set of names, so a clip that is reported twice counts once.
   */
  readonly #loaded = new Set<string>();

  override open(): void {
    super.open();
    this.#loadClips();
    this.contentLb.textFlow = trRich(TEXTS.rules);
    this.getImg.source = ItemConfig.getItemIcon(ThreeYearConfig.gameAdd.k);
  }

  override refresh(): void {
    const free = freeGames(this.event);
    this.frame.show(this.event);
    this.countLb.visible = free > 0;
    this.countLb.textFlow = trRich(TEXTS.free, free);
    this.costGp.visible = free === 0;
    // Labels from an earlier refresh are used again by place; otherwise each refresh would add
    // another row of costs.
    for (const [place, { k, v }] of ThreeYearConfig.gameCost.entries()) {
      const shown = this.costGp.children[place];
      const cost = shown instanceof IconText ? shown : this.costGp.addChild(new IconText());
      Object.assign(cost, COST_LOOK).setCommCost(k, v, TEXTS.enough, TEXTS.short);
    }
    MCUtils.getInstance().setLight(this.startBtn, isGameRed(this.event));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    strayTaps.allow(this.boardGp);
    this.frame.leave = () => this.#leave();
    this.tap(this.startBtn, () => void this.game.start());
    for (const hole of this.holes) {
      hole.scored = (kind) => this.#count(kind);
      // All holes share one guard, so a quick second tap is dropped on another hole too. The game
      // is asked first, so taps outside a game don't reach the guard.
      this.tap(hole, () => this.game.isUnderWay && this.#guard.isGreaterThan(TAP_GAP) && hole.showHit());
    }
  }

  /** The clips stay in memory while the screen is open. */
  #loadClips(): void {
    const names = Object.values(MOLE_CLIPS);
    this.#loaded.clear();
    for (const name of names) {
      MCUtils.getInstance().loadEffect(name, (factory) => {
        const data = factory.generateMovieClipData();
        this.own(() => data.release());
        if (!this.scope.isEnded && this.#loaded.add(name).size === names.length)
          console.log('动画全部加载完成');
      });
    }
  }

  #mayStart(): boolean {
    if (this.event.isEnd(true)) return false;
    if (this.#loaded.size < Object.keys(MOLE_CLIPS).length) {
      toast(TEXTS.loading);
      return false;
    }
    // A free game starts without a look at the cost.
    if (freeGames(this.event) > 0) return true;
    return canPay(ThreeYearConfig.gameCost, helps());
  }

  #prepare(): void {
    // Each game needs a new schedule, as the time of the next creature only grows. The constructor
    // already draws the first one from the slot that covers tick 0.
    this.#schedule = new MoleSchedule(ThreeYearConfig.moleSlots);
    this.#guard = new TapGuard();
    this.#hits = { hamster: 0, maroon: 0 };
    this.#setScore(0);
    this.#showTime(0);
    this.currentState = 'playing';
  }

  #tick(ticks: number): void {
    this.#showTime(ticks);
    const creature = ticks < ThreeYearConfig.gameTime && this.#schedule?.due(ticks);
    if (!creature) return;
    // With all holes occupied nothing is planned, so the same creature stays due and tries again
    // at the next tick.
    const hole = takeAny(this.holes.filter(({ kind }) => !kind));
    if (!hole) {
      console.log('没有可使用的地鼠', ticks / TICKS_A_SECOND);
      return;
    }
    hole.showAdd(creature);
    // The gap is added to the time at which the creature was due, not to the current tick. One due
    // at 20 that finds a hole at 23 is followed, with a gap of 5, by one at 25.
    this.#schedule?.plan(ticks);
  }

  #count(kind: ThreeYearGameType): void {
    const isMole = kind === 'hamster';
    const { k, v } = isMole ? ThreeYearConfig.gameAdd : ThreeYearConfig.gameSub;
    // A firecracker takes no more than there is: with a score of 3 and a loss of 5 it takes 3, and
    // the score stops at 0.
    const amount = isMole ? v : Math.min(v, this.#score);
    this.#hits[kind] += 1;
    this.#setScore(this.#score + (isMole ? amount : -amount));
    // A firecracker hit at a score of 0 is still counted above, but there is no loss to announce.
    if (!isMole && !amount) return;
    toast(isMole ? TEXTS.won : TEXTS.lost, ItemConfig.getItemName(k, true), amount);
  }

  #setScore(score: number): void {
    this.#score = score;
    this.scoreLb.text = String(score);
  }

  #showTime(ticks: number): void {
    // Rounded up, so a started second shows in full: 299 ticks left show 30, a single one shows 1,
    // and 0 appears only when the time is up.
    this.secondsLb.text = String(Math.ceil(Math.max(0, ThreeYearConfig.gameTime - ticks) / TICKS_A_SECOND));
  }

  /** The game goes on while the player is asked. */
  async #leave(): Promise<void> {
    if (!this.game.isUnderWay) {
      this.closeSelf();
      return;
    }
    const leaves = await confirm({
      title: tr(LEAVE.title),
      contStr: trRich(LEAVE.question),
      leftBtnStr: tr(LEAVE.stay),
      rightBtnStr: tr(LEAVE.leave),
    });
    // The state isn't asked again, so a yes closes the screen even if the game has ended in the
    // meantime.
    if (leaves) App.ViewManager.close(ViewConst.ThreeYearGameView);
  }
}
