import { AvaGender } from '@/common/config/FaceType';
import { SkinConfig } from '@/common/config/SkinConfig';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Action, MovieName } from '@/framework/effects/clipNames';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { LegionDuelConfig } from '../LegionDuelConfig';
import { FigureNames } from './figureNames';
import type { Pose, Staged } from './staging';

const WAITING = 14324;
const STREAK = 14347;

/** Where a figure's feet are in its clips, unless the table of skins says otherwise. */
const FEET = 384;
/** Who is knocked out flies so far aside and up, for so many milliseconds. */
const FLIGHT = { aside: 400, up: 150, time: 1000 };

/** The clip and its part for each pose. */
const POSES: Readonly<Record<Pose, readonly [ending: string, action: string]>> = {
  stand: [MovieName.Stand, Action.Stand],
  move: [MovieName.MOVE, Action.Move],
  die: [MovieName.ATTACK, Action.Die],
  fly: [MovieName.Stand, Action.Stand],
};

/** One side of a place on the arena. Its own point is where the fighter's feet are. */
export class LegionDuelFigure extends skinned(BasePart, 'LegionDuelFigureSkin', { isRight: false }) {
  #staged: Staged | undefined;

  /** Shows somebody, or nobody. */
  show(staged?: Staged): void {
    this.beginScope();
    this.#staged = staged;
    this.visible = staged !== undefined;
    this.figureMc.stop();
    Object.assign(this.bodyGp, { x: 0, y: 0, angle: 0 });
    if (!staged) return;
    const { fighter, isFoe, hp, waiting, streak } = staged;
    this.nameLb.text = fighter.vo?.n;
    this.nameLb.color = isFoe ? Palette.shortOnInk : Palette.enoughOnInk;
    this.hpBar.fullImg = isFoe ? 'xm_bar_blood_png' : 'com_bar_jade_png';
    this.hpBar.maximum = fighter.thp ?? 0;
    this.hpBar.value = hp;
    this.readyLb.textFlow = waiting === undefined ? '' : trRich(WAITING, waiting);
    this.evenLb.visible = streak > 0;
    this.evenLb.textFlow = trRich(STREAK, streak);
    this.facingGp.scaleX = this.isRight ? -1 : 1;
    Object.assign(this.buffGp, LegionDuelConfig.buffSize);
    if (staged.hasBuff) this.clip(this.buffGp, LegionDuelConfig.buffName);
    if (staged.triumphs) this.clip(this.effectGp, FigureNames.triumph, { playNum: 3 });
  }

  /** Plays his pose. `onFlown` is called when one who is knocked out has gone. */
  act(onFlown?: () => void): void {
    const pose = this.#staged?.pose;
    if (pose) this.#play(...POSES[pose]);
    if (pose === 'fly') this.#flyOff(onFlown);
  }

  /** Who fights strikes once. */
  attack(): void {
    if (this.#staged?.pose === 'move') this.#play(MovieName.ATTACK, Action.Attack1, 1);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.figureMc, 'end', () => {
      if (this.#staged) this.#play(...POSES[this.#staged.pose]);
    });
  }

  #play(ending: string, action: string, times?: number): void {
    const figure = this.#staged?.fighter.vo?.ge === AvaGender.MALE ? FigureNames.man : FigureNames.woman;
    const { anchorx = FEET, anchory = FEET } = SkinConfig.skin.find({ picture: figure }) ?? {};
    Object.assign(this.figureMc, { source: figure + ending, x: -anchorx, y: -anchory });
    this.figureMc.play(action, times);
  }

  #flyOff(onFlown?: () => void): void {
    const way = this.isRight ? 1 : -1;
    this.clip(this.effectGp, FigureNames.knockOut, { playNum: 1 });
    this.tween(this.bodyGp)
      .to({ x: way * FLIGHT.aside, y: -FLIGHT.up, angle: way * 360 }, FLIGHT.time)
      .call(() => onFlown?.());
  }
}
