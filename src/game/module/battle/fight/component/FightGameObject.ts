import type { Container, PointData, RenderLayer } from 'pixi.js';
import { SkinConfig, type SkinRow } from '@/common/config/SkinConfig';
import { popupMotions } from '@/common/fight/FightPopup';
import { FightBodyType, FlyFontIds, type Side } from '@/common/fight/FightReport';
import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { Rect } from '@/engine/ui/Rect';
import { Action } from '@/framework/effects/clipNames';
import { Scope } from '@/framework/view/Scope';
import type { Fighter } from '../Battle';
import { FightD } from '../FightD';
import type { FightLook } from '../FightLookConfig';
import { FightT } from '../FightT';
import { FightUtils } from '../FightUtils';
import { FightCompAvatar } from './FightCompAvatar';
import { FightCompBlood } from './FightCompBlood';
import { type ClipOptions, FightCompClip } from './FightCompClip';
import { nameOf } from './nameOf';

/** The bar stands so far above the box. */
const BAR_TOP = -15;
/** From the top of the box to the middle of bar and name. */
const PLATE_MIDDLE = 4;
/** Under the name of a treasure, which has no bar: what lies behind it may be as light. */
const PLATE = {
  width: 112,
  height: 27,
  horizontalCenter: 0,
  radius: 9,
  fillColor: Palette.night,
  fillAlpha: 0.6,
};
/** How far a name rises over its bar, and the time that takes. */
const NAME_RISE = 41;
const RISING = 120;
const KNOCK_BACK = 36;
/** How far a figure reaches to each side. */
const GIRTH = 80;

export interface UnitOptions {
  look: FightLook;
  layer: Container;
  /** Where its name and bar are drawn. */
  labelLayer: RenderLayer;
  /** Stands on the ground until its sword has been called. */
  callsSword: boolean;
  /** Its death has been played, and nothing revives it. */
  onFallen: () => void;
}

/** A unit on the field: where it is, what it does, how much blood it has. Its figure follows. */
export class FightGameObject {
  /** What moves it or waits for it. */
  readonly scope = new Scope();
  readonly look: FightLook;
  readonly body: SkinRow | undefined;
  readonly home: Readonly<PointData>;
  readonly figure: FightCompAvatar;
  /** A treasure has none. */
  readonly bar: FightCompBlood | undefined;
  x: number;
  y: number;
  /** How far a blow has pushed it. Kept apart from its place, so that it may walk meanwhile. */
  readonly shift = { x: 0, y: 0 };
  hp: number;
  /** The shield. */
  sd = 0;
  action: string = Action.Stand;
  /** Counts the actions, so that the same one can be played again. */
  cue = 0;
  /** Faces away from the enemy. */
  turnBack = false;
  /** Walks into its slot or off the field; the battle waits for it where it needs it. */
  batMoving = false;
  /** Has its blood back, but still lies on the ground. */
  isReviving = false;
  readonly #name: ReturnType<typeof nameOf>;
  readonly #effects = new Map<number, FightCompClip>();
  readonly #onFallen: () => void;

  constructor(
    readonly fighter: Fighter,
    readonly side: Side,
    { look, layer, labelLayer, callsSword, onFallen }: UnitOptions,
  ) {
    this.look = look;
    this.body = SkinConfig.getSkin(look.skinId);
    if (!this.body) console.warn(`battle: no figure for unit ${fighter.id} of kind ${fighter.kind}`);
    this.home = FightUtils.getBatFItemPos(side, fighter.slot, fighter.sword);
    const start = callsSword ? FightUtils.getBatFItemPos(side, fighter.slot) : this.home;
    [this.x, this.y] = [start.x, start.y];
    this.hp = fighter.blood;
    this.#onFallen = onFallen;
    this.figure = new FightCompAvatar(this, layer, callsSword);
    this.scope.own(() => this.figure.stop());

    const top = look.extraHeight ?? 0;
    if (this.isTreasure) {
      labelLayer.attach(this.figure.body.addChild(Object.assign(new Rect(), PLATE, { top })));
    } else {
      this.bar = labelLayer.attach(this.figure.body.addChild(new FightCompBlood()));
      Object.assign(this.bar, { horizontalCenter: 0, top: BAR_TOP + top, maximum: fighter.maxBlood });
      this.bar.thumb.source = FightUtils.ofHalf(['zd_bar_npcah_png', 'zd_bar_npcal_png'], side);
    }
    this.#name = labelLayer.attach(this.figure.body.addChild(Object.assign(nameOf(fighter), { top })));
    this.#showBlood();
    if (!this.isAlive) this.fall();
  }

  get isAlive(): boolean {
    return this.hp > 0;
  }

  get isTreasure(): boolean {
    return this.fighter.kind === FightBodyType.faBao;
  }

  get isBusy(): boolean {
    return !this.scope.isEnded && (this.batMoving || this.isReviving);
  }

  get reach(): number {
    return this.body?.size ?? 0;
  }

  /** Plays an action from its start. Who lies on the ground does nothing. */
  act(action: string): void {
    if (this.action !== Action.Die) this.#play(action);
  }

  /** The figure has played its action to the end. */
  finishAction(): void {
    if (this.action !== Action.Die) this.#play(Action.Stand);
    else if (!this.isReviving) {
      for (const effect of [...this.#effects.values()]) effect.stop();
      this.#onFallen();
    }
  }

  /** Flinches under a blow, which may push it back for a moment, though not over the edge of the field. */
  stepBackward(isPushed: boolean): void {
    this.act(Action.Attacked);
    this.figure.flinch();
    if (!isPushed) return;
    const time = FightD.getTime(FightT.hurtBackword);
    const room = FightUtils.ofHalf([this.x, FightD.WIDTH - this.x], this.side) - GIRTH;
    const x = Math.max(0, Math.min(KNOCK_BACK, room)) * FightUtils.outward(this.side);
    removeTweens(this.shift);
    this.scope.tween(this.shift).to({ x }, time).to({ x: 0 }, time);
  }

  /** The middle of what its bar and name lie on. */
  get plate(): PointData {
    const { figure, look } = this;
    return { x: this.x, y: this.y - figure.body.height + (look.extraHeight ?? 0) + PLATE_MIDDLE };
  }

  /** The name makes room for a number, over the bar, until that is almost gone. */
  lendNamePlace(): void {
    const { grow, settle, hold, fade } = popupMotions.number;
    const top = this.look.extraHeight ?? 0;
    removeTweens(this.#name);
    this.scope
      .tween(this.#name)
      .to({ top: top - NAME_RISE }, RISING)
      .wait(grow + settle + hold + fade / 2 - RISING)
      .to({ top }, RISING);
  }

  setShield(shield: number): void {
    this.sd = Math.max(0, shield);
    this.#showBlood();
    if (!this.sd) this.removeEffect(FlyFontIds.shield);
  }

  /** The shield takes what it can first. */
  lossBlood(amount: number): void {
    if (!this.bar || !this.isAlive) return;
    const absorbed = Math.min(this.sd, amount);
    this.hp = Math.max(0, this.hp - (amount - absorbed));
    this.setShield(this.sd - absorbed);
    if (!this.isAlive) this.fall();
  }

  addBlood(amount: number): void {
    if (!this.bar || !this.isAlive) return;
    this.hp = Math.max(this.hp, Math.min(this.fighter.maxBlood, this.hp + amount));
    this.#showBlood();
  }

  fall(): void {
    this.hp = 0;
    this.isReviving = false;
    this.#showBar(false);
    this.#play(Action.Die);
  }

  /** Gives a fallen unit blood, which counts from now on; it stands up a little later. */
  revive(blood: number, onRise: () => void): void {
    if (this.isAlive) return;
    const { cue } = this;
    this.hp = Math.max(1, blood);
    this.isReviving = true;
    const rise = () => {
      // It has been struck down again.
      if (cue !== this.cue) return;
      this.isReviving = false;
      this.#showBlood();
      this.#showBar(true);
      this.#play(Action.Stand);
      onRise();
    };
    this.scope.every(FightD.getTime(FightT.reviveDelay), rise, 1);
  }

  /** Plays a clip in its box, at a position of the effect table. With an id it can be taken off, and replaces its like. */
  addEffect(position: number | undefined, options: Omit<ClipOptions, 'at'>, id?: number): void {
    const { body } = this.figure;
    const { x, y } = FightUtils.getEffectShowPos(body, position);
    if (id !== undefined) this.removeEffect(id);
    const clip = new FightCompClip(body, { ...options, at: { x: body.width / 2 + x, y: -y } });
    clip.onStop(this.scope.own(() => clip.stop()));
    if (id === undefined) return;
    this.#effects.set(id, clip);
    clip.onStop(() => this.#effects.delete(id));
  }

  hasEffect(id: number): boolean {
    return this.#effects.has(id);
  }

  removeEffect(id: number): void {
    this.#effects.get(id)?.stop();
  }

  destory(): void {
    this.scope.end();
  }

  #play(action: string): void {
    this.action = action;
    this.cue++;
  }

  #showBlood(): void {
    this.bar?.setBlood(this.hp);
    this.bar?.setShieldBlood(this.sd);
  }

  #showBar(isShown: boolean): void {
    if (this.bar) this.bar.visible = isShown;
    this.figure.setFallen(!isShown);
  }
}
