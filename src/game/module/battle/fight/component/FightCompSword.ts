import { SkinConfig } from '@/common/config/SkinConfig';
import { keepLoaded } from '@/common/display/keepLoaded';
import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import { MovieName, SwordAction } from '@/framework/effects/clipNames';
import { FightD } from '../FightD';
import { FightT } from '../FightT';
import { run, type Script, until } from '../script';
import { FightClip } from './FightClip';
import { FightComp } from './FightComp';
import type { FightGameObject } from './FightGameObject';
import { PATIENCE, playOnce } from './playOnce';

/** The light that calls a sword; and what follows a figure's picture in the clips in which it waits and jumps. */
const SwordSummonName = 'sword_summon';
const SwordSummonStand = '_swordstand';
const SwordSummonJump = '_swordjump';

/** The flying sword under a figure, and the show in which it is called. */
export class FightCompSword extends FightComp {
  /** Whether the figure still stands on the ground and waits for it. */
  isAwaited: boolean;
  readonly #swordGp: Group;
  readonly #summonGp: Group;
  readonly #figureGp: Group;
  readonly #sword = new FightClip(FightD.CLIP_CENTRE);
  #isMoving = false;

  constructor(
    private readonly entity: FightGameObject,
    body: Group,
    isCalled: boolean,
  ) {
    super();
    const addGroup = (lift = { x: 0, y: 0 }) => {
      const group = body.addChild(this.owned(new Group()));
      group.includeInLayout = false;
      // Bottom middle of the box, less the lift: a box of 100 by 160 with a lift of 10 and 20
      // gives (40, 140). The size is read only here, so a later change of the box doesn't move the
      // groups.
      group.position.set(body.width / 2 - lift.x, body.height - lift.y);
      return group;
    };
    this.#swordGp = addGroup();
    this.#summonGp = addGroup();
    this.#figureGp = addGroup(FightD.SWORD_SUMMON_ADD_POS);

    const source = clipOf(entity.fighter.sword);
    // Without a picture for the sword there is nothing to wait for, even if a call was asked for.
    this.isAwaited = isCalled && Boolean(source);
    this.#swordGp.visible = !this.isAwaited;
    this.#swordGp.addChild(this.#sword).play(SwordAction.Stand).source = source;
    if (this.isAwaited) this.#addClip(this.#figureGp).source = this.#picture + SwordSummonStand;
  }

  face(scaleX: number, scaleY: number): void {
    // The groups are turned, not the sword, because the show tweens the sword's own scale; its
    // sideways offsets are mirrored along with it.
    for (const group of [this.#swordGp, this.#summonGp, this.#figureGp]) group.scale.set(scaleX, scaleY);
  }

  play(isMoving: boolean): void {
    this.#sword.followSpeed();
    // The speed is followed on each call, but the clip is started anew only on a change.
    if (isMoving === this.#isMoving) return;
    this.#isMoving = isMoving;
    this.#sword.play(isMoving ? SwordAction.Move : SwordAction.Stand);
  }

  summon(onEnd: () => void): void {
    run(this.scope, this.#show(), () => {
      this.isAwaited = false;
      this.#swordGp.visible = true;
      this.#clear(this.#figureGp);
      onEnd();
    });
  }

  get #picture(): string {
    return this.entity.body?.picture ?? '';
  }

  *#show(): Script {
    const { scope, entity } = this;
    const jump = this.#picture + SwordSummonJump;
    const clips = [this.#sword.source, this.#picture + SwordSummonStand, jump].map((source) =>
      keepLoaded(scope, source),
    );
    const latest = clock.now() + PATIENCE;
    // Else the sword would come to nobody.
    yield* until(scope, () => clips.every(({ settled }) => settled) || clock.now() >= latest);
    yield (onEnd) => playOnce(scope, this.#addClip(this.#summonGp), SwordSummonName, { onEnd });
    this.#clear(this.#summonGp);

    const { x, y } = FightD.SWORD_ADD_POS;
    this.#swordGp.visible = true;
    // The flight takes 610 ms after a wait of 100, and the script goes on from its last step.
    yield (goOn) =>
      scope
        .tween(this.#sword)
        .set({ angle: -90, x: x - 11, y: y - 240, scale: 0.72 })
        .wait(100)
        .to({ angle: 8, x: x - 78, y: y - 95 }, 200)
        .to({ angle: 50, x: x - 106, y: y - 5 }, 100)
        .to({ angle: 1, x, y: y + 19 }, 200)
        .to({ angle: 0, x, y, scale: 1 }, 10)
        .call(goOn);

    const time = FightD.getTime(FightT.swordSummonJump);
    // Runs from `onStart`, so that the unit doesn't set off before the jump clip does.
    const onStart = () => void scope.tween(entity).to({ ...entity.home }, time);
    this.#clear(this.#figureGp);
    scope.tween(this.#sword).to({ x: 0, y: 0 }, time);
    yield (onEnd) => playOnce(scope, this.#addClip(this.#figureGp), jump, { onStart, onEnd });
  }

  #addClip(group: Group): FightClip {
    return group.addChild(new FightClip(FightD.CLIP_CENTRE));
  }

  #clear(group: Group): void {
    for (const clip of group.removeChildren()) clip.destroy();
  }
}

/** Empty for a sword that the skin table lacks. */
function clipOf(sword: number | undefined): string {
  const skin = SkinConfig.getSkin(sword);
  if (skin?.picture) return skin.picture + MovieName.fight;
  // Also reached by a row without a picture; the message tells the two cases apart.
  console.error(`${skin ? '御剑skin资源配置没找到：' : '御剑skin配置没找到：'}${sword}`);
  return '';
}
