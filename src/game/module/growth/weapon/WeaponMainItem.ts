/*
 * Draws one weapon of the main list: its picture and grade, grey while it isn't active, and a
 * pulsing marker when something can be done. The kind of marker is a number that picks a plate and
 * a word from two lists.
 */
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseCell } from '@/framework/view/BaseCell';
import { Scope } from '@/framework/view/Scope';
import { WeaponConfig, type WeaponRow } from './WeaponConfig';
import { WeaponRedImgFirstList, WeaponRedImgZeroList } from './WeaponConst';

export interface WeaponMainData {
  cfg: WeaponRow;
  isActive: boolean;
  grade: number;
  /**
   * 0 hides the marker; other values are indexes into the two picture lists.
   */
  redType: number;
  /** It can be activated. */
  isCan: boolean;
  power: number;
}

/** The first weapon of each row brings the shelf. */
const IN_A_ROW = 3;

/**
 * Both steps of each row last 500, so the three pictures loop in time with each other.
 */
const PULSE = [
  ['glowImg', { alpha: 0, scale: 1 }, [500, { alpha: 0.5, scale: 1.1 }], [500, { alpha: 0, scale: 1.2 }]],
  ['wordImg', { scale: 1.05 }, [500, { scale: 0.95 }], [500, { scale: 1.05 }]],
  [
    'echoImg',
    { alpha: 0, scale: 1.05 },
    [500, { alpha: 0.3, scale: 0.95 }],
    [500, { alpha: 0, scale: 1.05 }],
  ],
] as const satisfies KeyframeRow[];

/** A weapon on its shelf, with a marker that says what can be done. */
export class WeaponMainItem extends skinned(BaseCell<WeaponMainData>, 'WeaponMainItemSkin') {
  /** The marker pulses on from one record to the next. */
  readonly #pulse = new Scope();

  protected override dataChanged(): void {
    const { cfg, isActive, grade, redType } = this.data;
    this.bgImg.visible = this.itemIndex % IN_A_ROW === 0;
    this.iconImg.source = WeaponConfig.iconOf(cfg.id);
    this.nameLb.text = cfg.name;
    this.gradeImg.source = WeaponConfig.gradePicture(grade);
    for (const image of [this.iconImg, this.gradeImg]) setGray(image, !isActive);
    this.redGp.visible = redType > 0;
    this.glowImg.source = this.plateImg.source = WeaponRedImgZeroList[redType] ?? '';
    this.wordImg.source = this.echoImg.source = WeaponRedImgFirstList[redType] ?? '';
    // A pulse that runs already is left alone, as starting it again would make it jump back to its
    // first frame.
    if (!redType) this.#pulse.begin();
    else if (!this.#pulse.size) this.#pulse.play(playKeyframes(this, PULSE, { loop: true }));
  }

  protected override leaveStage(): void {
    super.leaveStage();
    // The animation loops and has no end of its own, so it is dropped when the cell leaves the
    // stage.
    this.#pulse.begin();
  }
}
