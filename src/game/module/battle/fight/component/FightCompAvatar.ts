import { type Container, type PointData, Sprite } from 'pixi.js';
import { keepLoaded } from '@/common/display/keepLoaded';
import { FightBodyType } from '@/common/fight/FightReport';
import { Skeleton } from '@/engine/motion/Skeleton';
import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Action, MovieName } from '@/framework/effects/clipNames';
import { FightD } from '../FightD';
import { FightUtils } from '../FightUtils';
import type { Step } from '../script';
import { FightClip } from './FightClip';
import { FightComp } from './FightComp';
import { FightCompSword } from './FightCompSword';
import type { FightGameObject } from './FightGameObject';
import { groundRing } from './groundRing';

const WIDTH = 80;
const RANGED = 1;
/** Numbers rise from so far below the top of the box. */
const BLOOD_FLY = 18;
const HALO = { width: 180, height: 180, blendMode: 'add', alpha: 0, includeInLayout: false } as const;
const PULSE = 700;
/** How long a blow lights up the struck, and the points through which it jolts him. */
const FLASH = 180;
const JOLTS = [9, -7, 5, -3, 0];
const JOLT = 34;
/** What a fallen figure is darkened with. */
const FALLEN = 0x8894a0;

/** The file and the part of it that show an action. */
type Pose = readonly [source: string, part: string];

/** Draws a unit: follows its place and facing, plays its action, and tells it when one is over. */
export class FightCompAvatar extends FightComp {
  /** The unit's box, which stands on its feet and holds all that belongs to it. */
  readonly body = this.owned(new Group());
  readonly mc: FightClip;
  readonly #sword: FightCompSword | undefined;
  readonly #ring: Container | undefined;
  /** Who else lies over it, from the nearest on, while it has come forward. */
  #above: readonly Container[] | undefined;
  readonly #clips = new Map<string, ReturnType<typeof keepLoaded>>();
  /** Those whose pictures the graphics unit hasn't got yet. */
  readonly #unsent: ReturnType<typeof keepLoaded>[];
  readonly #isTreasure: boolean;
  /** The unit's cue that is being played. */
  #cue = -1;
  #speed = FightD.getSpeed();

  /** One who `callsSword` waits on the ground for `playSwordEffect`; others stand on theirs from the start. */
  constructor(
    private readonly entity: FightGameObject,
    layer: Container,
    callsSword: boolean,
  ) {
    super();
    const { body } = this;
    const { look, body: skin, fighter } = entity;
    this.#isTreasure = fighter.kind === FightBodyType.faBao;
    body.includeInLayout = false;
    body.setSize(WIDTH * look.scale, (skin?.height ?? 0) * look.scale);
    body.pivot.set(body.width / 2, body.height);
    layer.addChildAt(body, fighter.kind === FightBodyType.pet ? 0 : layer.children.length);

    if (!this.#isTreasure) {
      this.#ring = body.addChild(groundRing(entity.side));
      this.#ring.scale.set(Math.max(1, look.scale));
      this.#ring.position.copyFrom(body.pivot);
    }
    this.#sword = fighter.sword ? new FightCompSword(entity, body, callsSword) : undefined;
    this.scope.own(() => this.#sword?.stop());
    this.mc = body.addChild(new FightClip({ x: skin?.anchorx, y: skin?.anchory }));
    this.mc.position.copyFrom(body.pivot);
    this.mc.on('end', () => this.#complateAction());
    for (const action of skin ? [Action.Stand, Action.Move, Action.Attacked] : []) {
      const [source] = this.#poseOf(action);
      if (!this.#clips.has(source)) this.#clips.set(source, keepLoaded(this.scope, source));
    }
    this.#unsent = [...this.#clips.values()];
    if (this.#sword?.isAwaited) this.setVisible(false);
    else this.#showPossession();
    this.#follow();
  }

  /** Whether its pictures have come, or can't be had. */
  get isLoaded(): boolean {
    return [...this.#clips.values()].every(({ settled }) => settled);
  }

  /** Where blows land, and where bullets start and end. */
  getHitPoint(): PointData {
    const { hitpointx = 0, hitpointy = 0, anchorx = 0, anchory = 0 } = this.entity.body ?? {};
    return { x: this.entity.x + hitpointx - anchorx, y: this.entity.y + hitpointy - anchory };
  }

  getBloodFlyPoint(): PointData {
    return { x: this.getHitPoint().x, y: this.entity.y - this.body.height + BLOOD_FLY };
  }

  /** Comes before all others. */
  setToTop(): void {
    const { parent } = this.body;
    this.#above ??= parent?.children.slice(parent.getChildIndex(this.body) + 1);
    parent?.addChild(this.body);
  }

  /** Goes back behind those who stand nearer. */
  setBack(): void {
    // Some may have left the field meanwhile.
    const next = this.#above?.find(({ parent }) => parent);
    this.#above = undefined;
    if (next?.parent) next.parent.addChildAt(this.body, next.parent.getChildIndex(next));
  }

  /** A blow lights the figure up and shakes it. Its name and bar stand still. */
  flinch(): void {
    const { mc, body, scope } = this;
    const light = new Sprite({ blendMode: 'add', pivot: mc.pivot });
    body.addChildAt(light, body.getChildIndex(mc) + 1);
    // Right before the drawing, when the figure has moved on.
    light.onRender = () => {
      light.texture = mc.texture;
      light.position.copyFrom(mc.position);
      light.scale.copyFrom(mc.scale);
    };
    scope
      .tween(light)
      .to({ alpha: 0 }, FightD.getTime(FLASH))
      .call(() => light.destroy());

    removeTweens(mc);
    const shake = scope.tween(mc);
    for (const way of JOLTS) shake.to({ x: body.pivot.x + way }, FightD.getTime(JOLT));
  }

  /** Who lies on the ground is dim, and no side's any more. */
  setFallen(isFallen: boolean): void {
    this.body.tint = isFallen ? FALLEN : Palette.white;
    if (this.#ring) this.#ring.visible = !isFallen;
  }

  /** Only the figure itself; name, blood and effects stay. */
  setVisible(isVisible: boolean): void {
    this.mc.visible = isVisible;
  }

  /** Calls the sword and jumps onto it, if the figure waits for that. */
  playSwordEffect(): Step {
    return (goOn) => {
      if (!this.#sword?.isAwaited) return goOn();
      this.#sword.summon(() => {
        this.setVisible(true);
        this.#showPossession();
        goOn();
      });
    };
  }

  override update(): void {
    this.#sendPictures();
    if (this.#speed !== FightD.getSpeed()) {
      this.#speed = FightD.getSpeed();
      this.mc.followSpeed();
    }
    if (this.#cue !== this.entity.cue) this.#updateAction();
    if (this.isRuning) this.#follow();
  }

  /** Large pictures take the time of many frames to send: better before the first blow than in the midst of it. */
  #sendPictures(): void {
    if (!this.#unsent.at(-1)?.settled) return;
    const sheet = this.#unsent.pop()?.data;
    if (sheet) stage.renderer?.texture.initSource(sheet.textureSource);
  }

  #follow(): void {
    const { x, y, shift, side, turnBack, action, look } = this.entity;
    // Figures are drawn looking right. Treasures look the other way, save while they attack.
    const isTurned = this.#isTreasure ? action !== Action.Attack : turnBack;
    const facing = FightUtils.outward(side) * (isTurned ? look.scale : -look.scale);
    this.body.position.set(x + shift.x, y + shift.y);
    this.mc.scale.set(facing, look.scale);
    this.#sword?.face(facing, look.scale);
  }

  /** What plays goes on until the clip of the next action is there. An action whose clip can't be had is over at once. */
  #updateAction(): void {
    const { action, cue } = this.entity;
    const [source, part] = this.#poseOf(action);
    const clip = this.#clips.get(source);
    if (clip && !clip.settled) return;
    this.#cue = cue;
    const repeats = part === Action.Stand || action === Action.Move;
    if (clip?.data) {
      this.mc.source = source;
      this.mc.play(part, repeats ? undefined : 1);
    } else if (!repeats) this.#complateAction();
    this.#sword?.play(part === Action.SWORDMOVE);
  }

  #poseOf(action: string): Pose {
    const { picture = '', attacktype } = this.entity.body ?? {};
    if (this.#isTreasure) return [picture, action === Action.Attack ? action : Action.Stand];
    if (action === Action.Stand || (action === Action.Move && attacktype === RANGED)) {
      return [picture + MovieName.Stand, Action.Stand];
    }
    if (action !== Action.Move) return [picture + MovieName.ATTACK, action];
    return this.#sword
      ? [picture + MovieName.SWORDMOVE, Action.SWORDMOVE]
      : [picture + MovieName.MOVE, action];
  }

  #complateAction(): void {
    if (this.#cue === this.entity.cue) this.entity.finishAction();
  }

  #showPossession(): void {
    const { bg, eff } = this.entity.look.hot ?? {};
    if (bg) {
      const halo = this.body.addChildAt(Object.assign(new Image(), HALO, { source: bg }), 0);
      halo.pivot.x = this.body.width / 2;
      halo.scale.set(0.75);
      this.scope.tween(halo, { loop: true }).to({ alpha: 0.4 }, PULSE).to({ alpha: 0 }, PULSE);
    }
    if (!eff) return;
    const flames = this.body.addChildAt(new Skeleton(eff), 0);
    flames.includeInLayout = false;
    flames.position.copyFrom(this.body.pivot);
  }
}
