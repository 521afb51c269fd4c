import type { Rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type GameTables, Table } from '@/framework/config/Table';
import { type Attributes, mapToPower } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { toHtmlStr } from '@/framework/helpers/format';
import { cutOffNum } from '@/framework/helpers/numberText';
import { texts } from '@/framework/tr';

/** An attribute of the role. */
interface AttributeRow {
  name: string;
  /** The short name for panels. */
  uiname: string;
  /** 0: the value is a fraction and shown as a percentage. */
  show: number;
  /** The attribute that this one follows from, and how much it gains by one point of that. */
  turn?: number;
  value?: number;
  /** 1: the role's path changes the ratio. */
  path?: number;
  /** What one point is worth in combat power. */
  power?: number;
  /** Explains the attribute to the player. */
  tips?: string;
}

/** The look of a quality, from 1. Colours are six hexadecimal digits. */
interface QualityRow {
  quaname: string;
  /** For text on paper. */
  colour1: string;
  /** For text on ink. */
  colour2: string;
  /** The frame of item cells. */
  quaimage?: string;
  /** What pills of this quality are called. */
  danname?: string;
}

interface DanExpandRow {
  /** The quality of the pills. */
  lv: number;
  /** How many of each can be taken at first, and how many more after each expansion. */
  limit: number;
  addnum: number;
  /** How many expansions there are, and what the first one costs. */
  maxnum: number;
  cost: number;
}

interface SpecialDanRow {
  /** The item. */
  id: number;
  show: number;
  limit: number;
}

export interface FaceRow {
  id: number;
  /** One of `AvaGender`. */
  gender: number;
  /** One of `FaceType`. */
  type: number;
  icon: string;
  /** The picture on the face, and for hair the one behind the head. */
  makeup?: string;
  hair?: string;
  /** How often chance picks it, compared with the others. */
  weight: number;
}

/** A whole face: ids of face parts by what they are. */
export interface FacePresetRow {
  gender: number;
  hair: number;
  face: number;
  eyebrow: number;
  eyes: number;
  nose: number;
  mouth: number;
  ornament: number;
  beard?: number;
}

export interface BirthRow {
  id: number;
  /** The pictures of the selected and the normal choice, joined by a comma. */
  icon: string;
  name: string;
  des: string;
  birthimg?: string;
  initattr1: number;
  initattr2: number;
  initattr3: number;
  initattr4: number;
  initattr5: number;
  initattr6: number;
  initattr7: number;
}

/** A family name with a given name for men and one for women. */
interface NameRow {
  first: string;
  man: string;
  woman: string;
}

interface RefineRow {
  colour: string;
  image: string;
}

/** The role's tables, and those that every screen reads: texts, attributes and qualities. */
export class AvatarConfig extends BaseConfig {
  static readonly init = new Settings('avatar_init');
  static readonly localStrings = new Settings('avatar_localstrings');
  static readonly attribute = new Table<AttributeRow>('avatar_attribute');
  static readonly quality = new Table<QualityRow>('avatar_quality');
  /** Looks of learned skills by level; 0 is an empty place. */
  static readonly refine = new Table<RefineRow>('avatar_refine');
  static readonly danexpand = new Table<DanExpandRow>('avatar_danexpand');
  static readonly special = new Table<SpecialDanRow>('avatar_special');
  /** Ids of the message templates that a channel's players subscribe to. */
  static readonly channel = new Settings('avatar_channel');
  static readonly face = new Table<FaceRow>('avatar_face');
  static readonly facepreset = new Table<FacePresetRow>('avatar_facepreset');
  static readonly birth = new Table<BirthRow>('avatar_birth');
  static readonly avaName = new Table<NameRow>('avatar_name');
  /** The story that a new player reads, by paragraph. */
  static readonly opening = new Table<{ des: string }>('avatar_opening');

  /** What the role's path makes of the ratio of an attribute; the path module fills it in. @filledBy Turnjob */
  static pathRatio: (attributeId: number) => number | undefined = () => undefined;

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    texts.lookup = (id) => this.localStrings.value(String(id));
  }

  /** An attribute by id. A negative id is the percentage by which the attribute grows. */
  static getAttrInfoById(id: number | string): AttributeRow | undefined {
    const row = this.attribute.get(id);
    if (row || !(Number(id) < 0)) return row;
    const grown = this.attribute.get(-id);
    return grown && { ...grown, show: 0 };
  }

  static getAttrNameById(id: number | string): string {
    return this.getAttrInfoById(id)?.name ?? '';
  }

  /** A value as the attribute shows it, such as "120" or "5%". */
  static getValueStr(id: number | string, value: number | string): string {
    const amount = Number(value) || 0;
    const isShare = this.getAttrInfoById(id)?.show === 0;
    return isShare ? `${cutOffNum(accMul(amount, 100), 0.01)}%` : String(cutOffNum(amount, 0.01));
  }

  /**
   * What a point of its primary attribute adds to an attribute. With the flag it is the ratio of the role's path,
   * and 0 for attributes that no path changes.
   */
  static getAttrRatio(id: number | string, ofPath = false): number {
    const { value = 0, path } = this.attribute.get(id) ?? {};
    if (!ofPath) return value;
    return path ? (this.pathRatio(Number(id)) ?? value) : 0;
  }

  /** The primary attribute that an attribute follows from. */
  static turnId(id: number | string): number | undefined {
    return this.attribute.get(id)?.turn;
  }

  static getPowerRatio(id: number | string): number {
    return this.attribute.get(id)?.power ?? 0;
  }

  /** The combat power of attributes in any form. */
  static getPowerByAttrs(attributes: Attributes | undefined): number {
    return Math.floor(mapToPower(attributes, (id) => this.getPowerRatio(id)));
  }

  static getQualityInfoByQua(quality: number | string | undefined): QualityRow | undefined {
    return this.quality.get(quality);
  }

  /** The name of a learned skill in the colour of its level. */
  static getRefineColor(level: number, name: string): Rich {
    const colour = this.refine.get(level)?.colour;
    return toHtmlStr(name, { color: colour && `0x${colour}` });
  }

  /** The frames of learned skills by level; that of 0 is for an empty place. */
  static get skillRBorderImgs(): Readonly<Record<string, string>> {
    return Object.fromEntries(this.refine.entries.map(([level, { image }]) => [level, image]));
  }

  /** How many pills of a quality can be taken. */
  static getDanExpand(quality: number | string): DanExpandRow | undefined {
    return this.danexpand.get(quality);
  }

  static getChannelId(key: number | string): string | undefined {
    return this.channel.value(String(key));
  }

  /** Whether the reward for a verified name is not offered on this channel. */
  static getIsBlockId(channel: number | string): boolean {
    return this.getInitList('blockChannels').includes(String(channel));
  }

  static getFaceDataById(id: number | string): FaceRow | undefined {
    return this.face.get(id);
  }

  /** The face parts to choose from, by `FaceType`. */
  static getFaceDataByGender(gender: number): Record<number, FaceRow[]> {
    const parts: Record<number, FaceRow[]> = {};
    for (const row of this.face.where('gender', gender)) (parts[row.type] ??= []).push(row);
    return parts;
  }

  static getFacepresetByGender(gender: number): readonly FacePresetRow[] {
    return this.facepreset.where('gender', gender);
  }

  static getBirthDataById(id: number | string): BirthRow | undefined {
    return this.birth.get(id);
  }
}
