import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type Gate, passes } from '@/common/gates';
import { Rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { addAttr, attributeRows, attrStrToMap } from '@/framework/helpers/attributes';
import { accDiv, accMul } from '@/framework/helpers/decimals';
import type { Numeric } from '@/framework/helpers/rewards';
import { EquipTab } from './EquipmentConst';

interface PartRow {
  name: string;
  /** What each level of strengthening gives the position, and each of advancing. */
  strattr: string;
  advattr: string;
}

interface AdvanceRow {
  /** The name of the stage. */
  des2: string;
  cost: string;
  /** The level of strengthening that it takes, and the share that it adds to what strengthening gives. */
  strlv: number;
  ratio: number;
}

export interface EngraveRow {
  id: number;
  pos: number;
  /** The attribute that it raises. */
  protype: number;
}

export interface SoulRow {
  id: number;
  pos: number;
  /** The property that levels raise and the one that stars raise, and what each is called. */
  protype: number;
  starprotype: number;
  des1: string;
  des2: string;
  /** "10,2": the levels of strengthening and advancing that unlock it. */
  openneed: string;
}

interface SoulLevelRow {
  starlv: number;
  soullv: number;
  cost?: string;
  /** What a level that brings a star costs besides. */
  upstarneed?: string;
  /** "property:per cent;..." */
  values: string;
}

export interface RuneRow {
  id: number;
  name: string;
  attribute: string;
  /** Its class, which is also the slot that takes it; its grade; the rune that merging makes of it. */
  type: number;
  lv: number;
  next?: number;
}

/** The setting that holds the realm level from which each improvement is open. */
const OPEN_LEVELS: Record<EquipTab, string> = {
  [EquipTab.STR]: 'strengthenOpenLv',
  [EquipTab.ADV]: 'advanceOpenLv',
  [EquipTab.SEALCUT]: 'engraveOpenLv',
  [EquipTab.ATTACHSOUL]: 'soulOpenLv',
  [EquipTab.Rune]: 'runeOpenLv',
};

const REALM_TOO_LOW = 10302;

/** Equipment and what improves its positions. A level's row holds the cost of reaching it. */
export class EquipmentConfig extends BaseConfig {
  static readonly init = new Settings('equip_init');
  static readonly part = new Table<PartRow>('equip_part');
  /** The most that each attribute can have on an item. */
  static readonly attr = new Table<{ top: string }>('equip_attr');
  static readonly skill = new Table<{ name: string; desc: string }>('equip_skill');
  static readonly strpro = new Table<{ cost: string }>('equip_strpro');
  static readonly advpro = new Table<AdvanceRow>('equip_advpro');
  static readonly engravekind = new Table<EngraveRow>('equip_engravekind');
  static readonly engravepro = new Table<{ upgradeexp: number; cost: string }>('equip_engravepro');
  static readonly soulpro = new Table<SoulRow>('equip_soulpro');
  static readonly soulupgrade = new Table<SoulLevelRow>('equip_soulupgrade');
  /** The attribute that each property of souls raises. */
  static readonly soultype = new Table<{ attr?: number }>('equip_soultype');
  static readonly rune = new Table<RuneRow>('equip_rune');
  /** The classes of runes, with the realm level that unlocks the slot of each. */
  static readonly runetype = new Table<{ type: number; name: string; openlv: number }>('equip_runetype');

  static gateOf(tab: EquipTab): Gate {
    const level = this.getInitValue(OPEN_LEVELS[tab]);
    return { day: this.getInitValue('forgeSeverDate'), level, texts: { level: REALM_TOO_LOW } };
  }

  /** Whether an improvement is open for the player; on request a toast says why not. */
  static isOpenSealcut(tab: EquipTab, tells = false): boolean {
    return passes(this.gateOf(tab), tells);
  }

  static getAttrInfoById(itemId: number, attributeId: number): number {
    return attrStrToMap(this.attr.get(itemId)?.top)[attributeId] ?? 0;
  }

  static getEquipSkillData(skillId: Numeric | undefined) {
    return this.skill.get(skillId);
  }

  /** What a level of strengthening or of advancing gives a position. */
  static getStrproValue(level: number, position: number, tab: typeof EquipTab.STR | typeof EquipTab.ADV) {
    const each = this.part.get(position)?.[tab === EquipTab.STR ? 'strattr' : 'advattr'];
    return attributeRows(addAttr({}, each, level)).map(({ k, v }) => ({
      id: k,
      name: AvatarConfig.getAttrNameById(k),
      value: v,
      valueStr: AvatarConfig.getValueStr(k, v),
    }));
  }

  /** What an advance level adds to a value that strengthening gives. */
  static getStrproValueAdvAdd(value: number, advanceLevel: number): number {
    return accMul(value, this.advpro.get(advanceLevel)?.ratio ?? 0);
  }

  static getAdvproData(level: number): AdvanceRow | undefined {
    return this.advpro.get(level);
  }

  /** The stage with its level; before the first advance it is named like the first. */
  static stageText(level: number): Rich {
    return new Rich(`${this.getAdvproData(level || 1)?.des2 ?? ''}+${level}`);
  }

  static getEngravekindproList(position: number): EngraveRow[] {
    return this.engravekind.where('pos', position).slice(0, 4);
  }

  static getEngraveproData(level: number) {
    return this.engravepro.get(level);
  }

  static getEngraveproValue(level: number, attributeId: number): number {
    return accMul(level, attrStrToMap(this.getInitValue('engraveAttr'))[attributeId] ?? 0);
  }

  /** By how much the value that is shown of an engraving has risen since it had a lower level. */
  static getSingleAdd(level: number, attributeId: number, before: number): number {
    const shownAt = (lv: number) => Math.floor(this.getEngraveproValue(lv, attributeId));
    return shownAt(level) - shownAt(before);
  }

  static getSoulProList(position: number): SoulRow[] {
    return this.soulpro.where('pos', position).slice(0, 3);
  }

  static getSoulproData(level: number): SoulLevelRow | undefined {
    return this.soulupgrade.get(level);
  }

  /** By how many per cent a level raises a property. */
  static getSoulproValue(level: number, type: number): number {
    return attrStrToMap(this.getSoulproData(level)?.values)[type] ?? 0;
  }

  /** The same as a factor. */
  static getSoulproValue2(level: number, type: number): number {
    return accDiv(this.getSoulproValue(level, type), 100);
  }

  static getIdByType(type: number): number | undefined {
    return this.soultype.get(type)?.attr;
  }

  /** The runes of a class, the lowest grade first. */
  static runesOf(type: number): RuneRow[] {
    return [...this.rune.where('type', type)].sort((a, b) => a.lv - b.lv);
  }

  /** The name and the value of the attribute that a rune adds. */
  static runeAttribute(runeId: number): [name: string, value: number] {
    const { k = 0, v = 0 } = attributeRows(this.rune.get(runeId)?.attribute)[0] ?? {};
    return [AvatarConfig.getAttrNameById(k), v];
  }
}
