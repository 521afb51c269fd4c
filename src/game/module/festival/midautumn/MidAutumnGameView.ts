/*
 * Plays the basket game: `GameShell` leads a game through its phases and calls back here to lay
 * out the moons, start the swing, show the time, save and settle. A press drops the rope, whose
 * steps test for a catch; the basket then comes up, and either swings again or ends the game.
 * `#haul`, the moons in the field and `rope.isPut` are the state that these steps share.
 */
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { Field } from '@/game/module/festival/shared/game/Field';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { mayPlay } from '@/game/module/festival/shared/game/mayPlay';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { isShopRed, openShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { caughtMoon, Haul, placeMoons } from './basketRules';
import { MidAutumnConfig, type MoonRow } from './MidAutumnConfig';
import { Rope } from './Rope';

registerComponents('midautumn', { Rope });

const LOBBY = { texts: { title: 14493, rules: 14494, start: 14497 }, playsTexts: [14496, 14495] } as const;
const TEXTS = { points: 14504, time: 14505, noPlays: 14508, caught: 14510, missed: 14511 };

/** A basket swings over a field of moons; dropped at the right moment, it brings one up. */
export class MidAutumnGameView extends skinned(GamePage<HolidayEvent>, 'MidAutumnGameViewSkin') {
  readonly moons = new Field<MoonRow>(this.moonGp);
  override readonly game = new GameShell(this, {
    mayStart: () => mayPlay(this.event, playsLeft(this.event), TEXTS.noPlays),
    start: () => this.applyFunc(ProtoType.ZHONGQIU_START_REQ),
    started: ProtoType.ZHONGQIU_START_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(3000),
    begin: () => this.rope.swing(),
    clock: () => ({ tick: 1000, length: MidAutumnConfig.gameTime, savesEvery: 5 }),
    tick: (seconds) => this.#showTime(seconds),
    score: () => this.#haul,
    // Only the number sent is rounded down: 12.5 goes out as 12, while the haul keeps the half.
    save: ({ points }) => this.applyFunc(ProtoType.ZHONGQIU_SAVETEMPDATA_REQ, Math.floor(points)),
    settle: ({ points, moonMap }) =>
      this.applyFunc(ProtoType.ZHONGQIU_SETTLE_REQ, Math.floor(points), moonMap),
    ended: () => this.#clear(),
    isOwed: (phase) => phase !== 'idle',
  });
  /**
   * A cap of 0 would count as full at once; `#clear` replaces this haul in `open` with one that
   * has the real cap.
   */
  #haul = new Haul(0);

  override open(...args: unknown[]): void {
    super.open(...args);
    this.tap(this.lobby.startBtn, () => void this.game.start());
    this.tap(this.lobby.shopBtn, () => openShop(this.event));
    // Listens for the press itself, so the basket falls from the angle it has at that moment.
    this.listen(this.putBtn, 'pointerdown', () => this.#drop());
    this.clip(this.monkeyGp, 'lc_linghou_stand2', { offsetX: 250, offsetY: 350, scale: 0.7 });
    this.#clear();
  }

  override refresh(): void {
    const left = playsLeft(this.event);
    this.lobby.show({ ...LOBBY, left, isStartLit: left > 0, isShopLit: isShopRed(this.event) });
  }

  #prepare(): void {
    for (const { data, ...place } of placeMoons(MidAutumnConfig.game.entries)) {
      // Shifts the clip by half its size less its anchor: a width of 200 with an anchor at 80
      // gives 20.
      const x = Number(data.width) / 2 - Number(data.anchorx);
      const y = Number(data.height) / 2 - Number(data.anchory);
      this.moons.add(data, place).clip(data.effectname, { x, y });
    }
    this.currentState = 'playing';
  }

  /**
   * Runs on opening and after each game. The new haul must come before `#showPoints`, or the old
   * score would stay on screen.
   */
  #clear(): void {
    this.currentState = '';
    this.#haul = new Haul(MidAutumnConfig.highestIntegral);
    this.#showPoints();
    this.#showTime(0);
    this.rope.reset();
    this.moons.clear();
  }

  /**
   * `isPut` holds until the basket is up again, so a second press on the way is ignored.
   */
  #drop(): void {
    if (!this.game.isPlaying || this.rope.isPut) return;
    this.rope.drop(
      () => this.#testCatch(),
      () => this.#pullUp(),
    );
  }

  /**
   * Runs at each change of the drop. The moon leaves the field before the pull, so `moons.size` no
   * longer counts it when `#pullUp` asks whether any are left. A point outside the layer brings
   * the basket up empty.
   */
  #testCatch(): void {
    const point = this.rope.catchPoint(this.moonGp);
    const moon = caughtMoon(this.moons.things, point, MidAutumnConfig.baseketRadius);
    if (moon) this.moons.remove(moon);
    if (moon || !this.moonGp.containsPoint(point)) this.#pullUp(moon?.data);
  }

  /**
   * Speed is in points a second: from a length of 570 to the rest at 70, a speed of 250 takes 2000
   * ms. The moon scores only once it is up.
   */
  #pullUp(kind?: MoonRow): void {
    const speed = kind ? Number(kind.recoveryspeed2) : MidAutumnConfig.recoverySpeed1;
    this.rope.pullUp(speed, kind?.picturename ?? '', () => {
      if (kind) toast(TEXTS.caught, kind.name, this.#haul.add(kind));
      else toast(TEXTS.missed);
      this.#showPoints();
      if (this.#haul.isFull || !this.moons.size) this.game.end();
      else this.rope.swing();
    });
  }

  #showPoints(): void {
    this.pointLb.textFlow = trRich(TEXTS.points, this.#haul.points);
  }

  #showTime(seconds: number): void {
    this.timeLb.textFlow = trRich(TEXTS.time, MidAutumnConfig.gameTime - seconds);
  }
}
