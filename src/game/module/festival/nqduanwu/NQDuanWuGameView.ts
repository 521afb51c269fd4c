/*
 * Runs the race on screen: GameShell drives the phases through the hooks given to it, Race keeps
 * the rules and the numbers, and River moves what floats by. On each tick the race advances first,
 * then the view takes over its mileage, speed and arrivals. In the other direction, touches steer
 * the boat and use props, and the river reports what the boat meets. `race` is made in #prepare,
 * so whatever reads it has to run after that.
 */
import type { FederatedPointerEvent } from 'pixi.js';
import { CommTap } from '@/common/button/CommTap';
import { ItemConfig } from '@/common/config/ItemConfig';
import { setGrayFilterE } from '@/common/display/colours';
import { removeTweens } from '@/engine/motion/tween';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { accDiv, accMul } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { below } from '@/game/module/festival/shared/game/chance';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { Field } from '@/game/module/festival/shared/game/Field';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { boxAround } from '@/game/module/festival/shared/game/hits';
import { mayPlay } from '@/game/module/festival/shared/game/mayPlay';
import { mileageText } from '@/game/module/festival/shared/game/mileageText';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { isShopRed, openShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { NQDuanWuConfig } from './NQDuanWuConfig';
import { NQDuanWuBuffType, NQDuanWuObstacleType, Race } from './Race';
import { LANES, River } from './River';

registerComponents('nqduanwu', { River });

const LOBBY = {
  texts: { title: 14247, rules: 14242, start: 14250 },
  playsTexts: [14248, 14249],
  shopGlowScale: 0.9,
} as const;
const TEXTS = { mileage: 14244, noRaces: 14421 };

/**
 * Only the props that last have an entry; #use gives the others an effect that plays once.
 */
const AURAS: Readonly<Record<number, string>> = {
  [NQDuanWuBuffType.invincible]: 'lzzb_mc_wd_buff',
  [NQDuanWuBuffType.cheer]: 'lzzb_mc_zf_buff',
};

/** The race: the player steers the boat across the river, after zongzi and around what floats there, with four props. */
export class NQDuanWuGameView extends skinned(GamePage<HolidayEvent>, 'NQDuanWuGameViewSkin') {
  override readonly game = new GameShell(this, {
    mayStart: () => mayPlay(this.event, playsLeft(this.event), TEXTS.noRaces),
    start: () => this.applyFunc(ProtoType.DRAGONBOAT_DRAGONBOATSTART_REQ),
    started: ProtoType.DRAGONBOAT_DRAGONBOATSTART_RES,
    prepare: () => this.#prepare(),
    countIn: (scope, done) => this.#countIn(scope, done),
    begin: () => {
      this.currentState = 'racing';
      this.#flow();
    },
    // Ten ticks make a second. The factors of 10 in NQDuanWuConfig and the division in
    // #showCooldown depend on this, so they have to change together.
    clock: () => ({ tick: 100, savesEvery: 50 }),
    tick: (ticks) => this.#tick(ticks),
    // The race itself is the score, and `save` and `settle` pick their fields from it. The mileage
    // is sent in whole units: 1.7 goes out as 1.
    score: () => this.race,
    save: ({ collected, mileage }) =>
      this.applyFunc(ProtoType.DRAGONBOAT_DRAGONBOATSAVE_REQ, collected, Math.floor(mileage)),
    settle: ({ collected, mileage, extra }) =>
      this.applyFunc(ProtoType.DRAGONBOAT_DRAGONBOATREWARD_REQ, collected, Math.floor(mileage), extra),
    ended: () => this.#clear(),
  });
  /** The race that runs, or that ran last. */
  race!: Race;
  /** The auras on the boat, each with its prop. */
  readonly #auras = new Field<number>(this.buffGp);
  /**
   * The index is the number of the prop for #use, for `usesLeft` and for the labels `numLb0` to
   * `numLb3`, so the order must match NQDuanWuBuffType.
   */
  readonly #buttons = [this.invincibleGp, this.bombGp, this.cheerGp, this.replyGp];
  /** The finger that drags the boat, and how far the boat is from it. The others tap props. */
  #grip: { pointerId: number; distance: number } | undefined;

  override open(...args: unknown[]): void {
    super.open(...args);
    const { touchGp, shipGp, lobby } = this;
    this.tap(lobby.startBtn, () => void this.game.start());
    this.tap(lobby.shopBtn, () => openShop(this.event));
    this.tap(lobby.rewardBtn, () => App.ViewManager.open(ViewConst.NQDuanWuRankView));
    this.#buttons.forEach((button, prop) => {
      const press = new CommTap(button);
      this.own(() => press.clear());
      this.tap(button, () => this.#use(prop));
    });
    this.listen(touchGp, 'pointerdown', ({ pointerId, global }: FederatedPointerEvent) => {
      // Keeping the distance stops the boat from jumping to the finger: with the boat at 300 and
      // the finger at 250 it is 50, and a move to 270 puts the boat at 320. A later finger on this
      // area takes the grip over.
      this.#grip = { pointerId, distance: shipGp.x - touchGp.toLocal(global).x };
    });
    // The global move event also comes when the finger has left the area, so the drag goes on
    // there. It comes for other fingers too, hence the check of the id.
    this.listen(touchGp, 'globalpointermove', ({ pointerId, global }: FederatedPointerEvent) => {
      const grip = this.#grip;
      if (grip && grip.pointerId === pointerId) this.#steer(grip, touchGp.toLocal(global).x);
    });
    // A finger may be lifted outside the area or be taken away by the system; without all three
    // events the boat would stay gripped.
    for (const end of ['pointerup', 'pointercancel', 'pointerupoutside']) {
      this.listen(touchGp, end, ({ pointerId }: FederatedPointerEvent) => {
        if (this.#grip?.pointerId === pointerId) this.#grip = undefined;
      });
    }
    this.river.mask = this.maskRect;
    // The box is a function because the boat moves: the river gets its place at the moment of
    // asking.
    this.river.boat = {
      box: () => boxAround(shipGp, shipGp.width, shipGp.height),
      meet: (kind) => this.#meet(kind),
    };
    this.hpBar.maximum = NQDuanWuConfig.raceRules.boatLife;
    this.getImg.source = ItemConfig.getItemIcon(NQDuanWuConfig.gameItem);
    showClip(this.scope, this.effectGp, 'lzzb_mc_lzdh');
    this.#clear();
  }

  override refresh(): void {
    const { event } = this;
    const left = playsLeft(event);
    this.lobby.show({ ...LOBBY, left, isStartLit: left > 0 && !event.isEnd(), isShopLit: isShopRed(event) });
  }

  #prepare(): void {
    // A new race for every start, made before #showBoat and #showProps, which read the hit points
    // and the uses left from it.
    this.race = new Race(NQDuanWuConfig.raceRules, LANES.length);
    this.currentState = 'counting';
    this.mileageLb.textFlow = trRich(TEXTS.mileage, 0);
    this.#showBoat();
    this.#showProps();
  }

  /**
   * Puts the view back to the lobby, both on opening and after a race. `race` is left as it is, so
   * the last score can still be read.
   */
  #clear(): void {
    this.currentState = '';
    this.#grip = undefined;
    this.shipGp.x = this.openGp.width / 2;
    this.talkGp.visible = false;
    this.cdGp.visible = false;
    this.river.reset();
    this.#auras.clear();
    this.buckleGp.clear();
  }

  #countIn(scope: Scope, done: () => void): void {
    let digit = 3;
    const count = () => {
      this.timeLb.text = String(--digit);
      if (!digit) done();
    };
    this.timeLb.text = String(digit);
    // `digit` is still 3 here, so there are three calls: the text goes 3, 2, 1, and the last call
    // sets 0 and reports done.
    scope.every(1000, count, digit);
  }

  #tick(ticks: number): void {
    const { race } = this;
    const arrivals = race.tick();
    this.mileageLb.textFlow = trRich(TEXTS.mileage, mileageText(race.mileage));
    // Checked after the text is set, so the final mileage is shown, but before the launch, so
    // nothing new floats in once the race is over.
    if (race.isFinished) {
      this.game.end();
      return;
    }
    this.#flow();
    for (const arrival of arrivals) this.river.launch(arrival);
    // An interval of 50 brings a shout at ticks 50, 100 and so on. With 0 the remainder is NaN and
    // the crew stays silent.
    if (ticks % NQDuanWuConfig.talk.talkInterval === 0) this.#talk();
    if (this.cdGp.visible) this.#showCooldown();
    for (const aura of this.#auras.things) if (!race.isBuff(aura.data)) this.#auras.remove(aura);
  }

  #flow(): void {
    // The speed is in mileage per second and the river wants points per millisecond: 20 points a
    // unit at speed 5 give 0.1, or 10 points in a tick.
    this.river.flow(this.game.scope, accDiv(accMul(NQDuanWuConfig.movePixel, this.race.speed), 1000));
  }

  #steer(grip: { distance: number }, fingerX: number): void {
    const [min, max] = this.river.boundsFor(this.shipGp.width);
    this.shipGp.x = Math.min(max, Math.max(min, fingerX + grip.distance));
    // A finger that has gone on beyond the bank takes the boat along as soon as it turns.
    grip.distance = this.shipGp.x - fingerX;
  }

  #meet(kind: number): void {
    const { race } = this;
    // At the cap `collect` gives 0, and then no item is shown. `race.meet` is asked for every kind
    // and decides alone what it costs.
    const gain = kind === NQDuanWuObstacleType.zongzi ? race.collect() : 0;
    if (gain > 0) services.showItems([{ k: NQDuanWuConfig.gameItem, v: gain }]);
    const lost = race.meet(kind);
    if (lost > 0) this.buckleGp.show(lost);
    this.#showBoat();
    if (race.hp <= 0) this.game.end();
  }

  #use(prop: number): void {
    // `race.use` spends the prop and refuses when it may not be used, so it comes last, after the
    // check that a race is being played.
    if (!this.game.isPlaying || !this.race.use(prop)) return;
    const aura = AURAS[prop];
    services.toast(new Rich(NQDuanWuConfig.skillTalk[prop]));
    if (aura) this.#auras.add(prop, { x: 0, y: 0 }).clip(aura);
    else if (prop === NQDuanWuBuffType.bomb) this.river.bomb();
    else showClip(this.game.scope, this.buffGp, 'lzzb_mc_jx_buff', { playNum: 1, blendMode: 'add' });
    this.#showBoat();
    this.#showProps();
    // This makes `cdGp` visible, which #tick requires before it counts the display down.
    this.#showCooldown();
  }

  #talk(): void {
    const { talkText, talkTime } = NQDuanWuConfig.talk;
    // An earlier shout may still be running, and its last step would hide the new one too early.
    removeTweens(this.talkGp);
    this.talkLb.text = talkText[below(talkText.length)] ?? '';
    this.game.scope
      .tween(this.talkGp)
      .set({ scale: 0, alpha: 0, y: -25, visible: true })
      .to({ scale: 1, alpha: 1 }, 250)
      .wait(talkTime)
      .to({ y: -65, alpha: 0 }, 250)
      .set({ visible: false });
  }

  #showBoat(): void {
    this.hpBar.value = this.race.hp;
    this.getLb.text = String(this.race.collected);
  }

  #showProps(): void {
    this.#buttons.forEach((button, prop) => {
      const left = this.race.usesLeft[prop] ?? 0;
      this.part<Label>(`numLb${prop}`)!.text = String(left);
      setGrayFilterE(button, left <= 0);
    });
  }

  #showCooldown(): void {
    const { cooldown } = this.race;
    this.cdGp.visible = cooldown > 0;
    // The cooldown is in ticks, so 15 reads as "1.5"; at 0 the group is hidden.
    this.cdLb.text = (cooldown / 10).toFixed(1);
  }
}
