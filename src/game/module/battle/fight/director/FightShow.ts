import type { PointData } from 'pixi.js';
import type { SkillEffectRow, SkillRow } from '@/common/config/SkillConfig';
import {
  bloodLook,
  FightFonts,
  FightPopup,
  type PopupLook,
  type PopupMotion,
  popupMotions,
} from '@/common/fight/FightPopup';
import { FightCompBullet } from '../component/FightCompBullet';
import { FightCompClip } from '../component/FightCompClip';
import { FightCompManager } from '../component/FightCompManager';
import type { FightGameObject } from '../component/FightGameObject';
import { FightD } from '../FightD';
import { FightUtils } from '../FightUtils';
import type { FightScreen } from './FightScreen';

const LASTING = 1;
const SKILL_NAME_ANCHOR = { x: 104.5, y: 23.5 };
/** A skill's name lies over the legs of its unit, where no bars are: so far above the feet. */
const SKILL_NAME_LIFT = 26;
/**
 * A text that would cover another one, or the bar and name of somebody else, moves aside or takes the next line; so far
 * apart, and so many at most. Names of skills go up from the feet of their unit, and all others down from its bar.
 */
const LINE = { height: 38, most: 4 };
const ASIDE = [0, 30, -30, 60, -60];
const PLATE_WIDTH = 112;
/** Texts keep so far from the edges of the field. */
const MARGIN = 8;
/** How wide a digit is, also of the heaviest blows, and the word before a number. */
const [DIGIT, HEAVY_DIGIT, WORD] = [23, 29, 90];
/** Two of them share a line where both have room. Short numbers of neighbours do. */
const widthOf = ({ picture, anchor, font, text = '' }: PopupLook) => {
  if (anchor) return 2 * anchor.x;
  const number = text.length * (font === FightFonts.heavy ? HEAVY_DIGIT : DIGIT);
  return picture ? Math.max(160, WORD + number) : Math.max(112, number);
};
const UP = -LINE.height;
const DOWN = LINE.height;

/** All that is shown for a moment and goes by itself: texts, bullets, clips. */
export class FightShow {
  /** Where the texts stand that haven't gone yet, and how far they rise as they go. */
  readonly #texts = new Map<FightPopup, PointData & { width: number; rise: number }>();
  readonly #skillNames = new WeakMap<FightGameObject, FightPopup>();

  constructor(
    private readonly screen: FightScreen,
    private readonly units: () => readonly FightGameObject[],
  ) {}

  /** A floating text of a kind of `FlyFontIds`, with the blood lost where the kind has a number. */
  showBloodFly(unit: FightGameObject, font: number, blood?: number): void {
    this.#popUp(unit, unit.figure.getBloodFlyPoint(), DOWN, bloodLook(font, blood));
    unit.lendNamePlace();
  }

  /** A unit has one name over it: that of its next blow takes the place of the last one's. */
  showSkillName(unit: FightGameObject | undefined, skill: SkillRow | undefined): void {
    if (!unit || !skill?.skillflow) return;
    const { x, y } = unit;
    const at = { x, y: unit.isTreasure ? y + SKILL_NAME_ANCHOR.y : y - SKILL_NAME_LIFT };
    this.#skillNames.get(unit)?.stop();
    const look = { picture: skill.skillflow, anchor: SKILL_NAME_ANCHOR };
    this.#skillNames.set(unit, this.#popUp(unit, at, UP, look));
  }

  /** The sign of an effect, with a number if there is one. */
  showEffectFly(unit: FightGameObject, row: SkillEffectRow, number?: Pick<PopupLook, 'font' | 'text'>): void {
    if (!row.iconname && !number) return;
    const { x, y } = FightUtils.getEffectShowPos(unit.figure.body, row.fontposition);
    const look = { picture: row.iconname, ...number };
    this.#popUp(unit, { x: unit.x + x, y: unit.y + y }, DOWN, look, popupMotions.effect);
  }

  /** The clips of an effect, one after the other. The last stays on the unit if the effect lasts. */
  playEffectClips(unit: FightGameObject, id: number, row: SkillEffectRow, suffix = ''): void {
    const [first, second] = row.effectname?.split('|') ?? [];
    if (!first) return;
    const lasts = row.duringtype === LASTING;
    const look = { scale: row.scale, anchor: { x: row.anchorx, y: row.anchory } };
    const play = (name: string, onEnd?: () => void) =>
      unit.addEffect(
        row.effectposition,
        { ...look, name, onEnd, lasts: lasts && !onEnd },
        lasts ? id : undefined,
      );
    play(first + suffix, second ? () => play(second) : undefined);
  }

  playHit(unit: FightGameObject, skill: SkillRow | undefined, isTurned = false): void {
    if (!skill?.hiteffect) return;
    new FightCompClip(this.screen.getSkillLayer(), {
      name: skill.hiteffect,
      at: unit.figure.getHitPoint(),
      anchor: { x: skill.hitanchorx, y: skill.hitanchory },
      scale: skill.scale,
      isMirrored: FightUtils.ofHalf([isTurned, !isTurned], unit.side),
    });
  }

  playOneSkill({ attackeffect: name, atkanchorx: x, atkanchory: y, scale }: SkillRow, at: PointData): void {
    if (name) new FightCompClip(this.screen.getSkillLayer(), { name, at, anchor: { x, y }, scale });
  }

  playBullet(skill: SkillRow, from: FightGameObject, to: FightGameObject, onArrival?: () => void): void {
    const [start, end] = [from.figure.getHitPoint(), to.figure.getHitPoint()];
    new FightCompBullet(this.screen.getSkillLayer(), skill, start, end, onArrival);
  }

  shockGround(): void {
    this.screen.shockGround();
  }

  #popUp(
    unit: FightGameObject,
    at: PointData,
    step: number,
    look: PopupLook,
    motion: PopupMotion = popupMotions.number,
  ): FightPopup {
    const width = widthOf(look);
    const place = this.#freePlace(unit, at, step, width);
    const popup = new FightPopup(this.screen.getToastLayer(), place, look, motion);
    this.#texts.set(popup, { ...place, width, rise: motion.rise });
    FightCompManager.addComponent(popup);
    popup.onStop = () => {
      this.#texts.delete(popup);
      FightCompManager.removeComponent(popup);
    };
    return popup;
  }

  #freePlace(owner: FightGameObject, { x, y }: PointData, step: number, width: number): PointData {
    // A number takes the place of its unit's name, which rises; the name of a skill keeps off that too.
    const plated = this.units().filter((unit) => unit.isAlive && (unit !== owner || step === UP));
    const taken = [
      ...this.#texts.values(),
      ...plated.map(({ plate }) => ({ x: plate.x, y: plate.y, width: PLATE_WIDTH, rise: 0 })),
    ];
    const reach = width / 2 + MARGIN;
    const places = Array.from({ length: LINE.most }, (_, line) =>
      ASIDE.map((way) => ({
        x: Math.max(reach, Math.min(FightD.WIDTH - reach, x + way)),
        y: y + line * step,
      })),
    ).flat();
    const isFree = (at: PointData) =>
      !taken.some(
        (text) =>
          Math.abs(text.x - at.x) < (text.width + width) / 2 &&
          text.y - text.rise - LINE.height < at.y &&
          at.y < text.y + LINE.height,
      );
    return places.find(isFree) ?? { x, y };
  }
}
