import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { AvaGender } from '../config/FaceType';

/** What the four kinds of fashion have in common. */
export interface FashionRow {
  id: number;
  name: string;
  icon?: string;
  /** Attributes that owning it gives. */
  attr?: string;
  describe?: string;
  /** The item and count that it is exchanged for. */
  sell?: string;
  /** How it is obtained, with what goes into that text and the jump to the place. */
  get?: string;
  target?: number | string;
  go?: number | string;
  /** Whether it can be upgraded, with the cost and attributes of a level and the highest one. */
  islevel?: number;
  lvcost?: string;
  lvattr?: string;
  lvlimit?: number;
}

export interface ClothingRow extends FashionRow {
  /** One of `AvaGender`. */
  sex: number;
  /** The whole set as one picture, and the skeleton that shows it moving. */
  cloth: string;
  animation?: string;
  /** Hair before and behind the head that goes with the set. */
  hair?: string;
  hair2?: string;
}

interface MaskRow extends FashionRow {
  mask?: string;
}

interface VisionRow extends FashionRow {
  /** The movie clip of the aura. */
  vision?: string;
}

interface TitleRow extends FashionRow {
  title?: string;
}

/** What roles wear. */
export class FashionConfig extends BaseConfig {
  static readonly init = new Settings('fashion_init');
  static readonly clothing = new Table<ClothingRow>('fashion_clothing');
  static readonly mask = new Table<MaskRow>('fashion_mask');
  static readonly vision = new Table<VisionRow>('fashion_vision');
  static readonly title = new Table<TitleRow>('fashion_title');

  /** The row of a piece of any kind. */
  static getFashionConf(id: number | string): FashionRow | undefined {
    return this.clothing.get(id) ?? this.mask.get(id) ?? this.vision.get(id) ?? this.title.get(id);
  }

  /** What somebody of this gender wears who has chosen nothing. */
  static defaultClothes(gender: number | undefined): number {
    return Number.parseInt(this.getInitValue(gender === AvaGender.MALE ? 'boy' : 'girl') ?? '', 10) || 0;
  }

  static getIsDefaultFashion(id: number | string): boolean {
    return [AvaGender.MALE, AvaGender.FEMALE].some((gender) => this.defaultClothes(gender) === Number(id));
  }
}
