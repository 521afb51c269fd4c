import { type Rich, rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type GameTables, Table } from '@/framework/config/Table';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { ClanBuildEnum } from './ClanConst';
import type {
  AuraRow,
  ClanBuildRow,
  ClanEffectRow,
  ClanLvRow,
  ClanPositionRow,
  ClanQualityRow,
  ClanShopRow,
  ClanTaskRow,
  ClanTravelRow,
  ClanTypeRow,
  HealthyRow,
  PupilLvRow,
  PupilRow,
  PupilSkillRow,
  WakeupRow,
} from './clanRows';

const MINUTE = 60_000;
const ATTRIBUTE_NAMES = [1281, 1282, 1283];

/** The rules of the clan and of its disciples. */
export class ClanConfig extends BaseConfig {
  static readonly init = new Settings('clan_init');
  static readonly clanLv = new Table<ClanLvRow>('clan_clanlv');
  static readonly quality = new Table<ClanQualityRow>('clan_quality');
  static readonly type = new Table<ClanTypeRow>('clan_type');
  static readonly pupil = new Table<PupilRow>('clan_pupil');
  static readonly build = new Table<ClanBuildRow>('clan_build');
  static readonly position = new Table<ClanPositionRow>('clan_position');
  static readonly pupilLv = new Table<PupilLvRow>('clan_pupillv');
  static readonly task = new Table<ClanTaskRow>('clan_task');
  static readonly taskCondition = new Table<{ desc: string }>('clan_task_condition');
  static readonly shop = new Table<ClanShopRow>('clan_shop');
  static readonly baseStore = new Table<{ type: number; pupil: number }>('clan_basestore');
  static readonly effect = new Table<ClanEffectRow>('clan_effect');
  static readonly opening = new Table<{ type: number; desid: number; desc: string }>('clan_opening');
  static readonly healthy = new Table<HealthyRow>('clan_healthy');
  static readonly aura = new Table<AuraRow>('clan_aura');
  static readonly wakeup = new Table<WakeupRow>('clan_wakeup');
  static readonly skillBase = new Table<PupilSkillRow>('clan_skill_base');
  static readonly skillTrigger = new Table<{ desc: string }>('clan_skill_trigger');
  static readonly travel = new Table<ClanTravelRow>('clan_travel');
  static readonly note = new Table<{ type: number; desc: string }>('clan_note');
  static readonly PVP_init = new Settings('clanarena_init');

  static forceId = 0;
  static trickId = 0;
  static charmId = 0;
  /** Force, trick and charm. */
  static attrList: readonly number[] = [];
  /** Which attribute of the role each of them feeds, and by what ratio. */
  static transList: readonly { source: number; target: number; ratio: number }[] = [];
  /** Milliseconds between two notes of a travel. */
  static rewardTime = 0;
  /** The potential at which a disciple can be trained. */
  static potentialNum = 0;
  /** With fewer door tasks than these, new ones come by themselves. */
  static autoTask = 0;
  static powerItem = 0;
  /** The highest level of each grade. */
  static lvMaxMap: Record<number, PupilLvRow> = {};
  static ClanMaxTransNum = 0;
  static ClanDiscipleMaxAwakeOrder = 0;
  /** By level of the building: the protection rooms that it adds, and its worth in the drill. */
  static protectMap: Record<number, number> = {};
  static drillMap: Record<number, number> = {};

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    this.forceId = this.getInitNumber('forceId');
    this.trickId = this.getInitNumber('trickId');
    this.charmId = this.getInitNumber('charmId');
    this.attrList = [this.forceId, this.trickId, this.charmId];
    this.transList = this.getInitList('attributeChange', ';').map((entry) => {
      const [source = 0, target = 0, ratio = 0] = entry.split(/[-:]/).map(Number);
      return { source, target, ratio };
    });
    this.rewardTime = this.getInitNumber('rewardTime') * MINUTE;
    this.potentialNum = this.getInitNumber('proficiency');
    this.autoTask = this.getInitNumber('autoTask');
    this.powerItem = this.getInitNumber('powerItem');
    this.lvMaxMap = Object.fromEntries(this.pupilLv.rows.map((row) => [row.grade, row]));
    this.ClanMaxTransNum = Math.max(0, ...this.pupilLv.rows.map(({ grade }) => grade));
    this.ClanDiscipleMaxAwakeOrder = Math.max(0, ...this.wakeup.rows.map(({ lv }) => lv));
    this.protectMap = this.#byLevel(ClanBuildEnum.protect, 'num');
    this.drillMap = this.#byLevel(ClanBuildEnum.drill, 'effect');
  }

  /** A setting that is an item and a count. */
  static getInitCost(key: string): ItemPair {
    return toPair(this.getInitValue(key));
  }

  static getPVPInitValue(key: string): string | undefined {
    return this.PVP_init.value(key);
  }

  static getLvName(clanLv: number): string {
    return this.clanLv.get(clanLv)?.name ?? '';
  }

  static getClanNameSize(): [min: number, max: number] {
    const [min = 0, max = 0] = this.getInitList('clanName').map(Number);
    return [min, max];
  }

  static getClanCreateCost(style: number): ItemPair | undefined {
    const entries = this.getInitList('foundCost', ';').map((entry) => entry.split(','));
    const cost = entries.find(([of]) => Number(of) === style)?.[1];
    return cost === undefined ? undefined : toPair(cost);
  }

  static getDiscpleAttrName(attrId: number): Rich {
    const textId = ATTRIBUTE_NAMES[this.attrList.indexOf(attrId)];
    return textId ? trRich(textId) : rich('');
  }

  /** The row of a building's level; nothing beyond the last. */
  static getBuildCfg(type: number, level: number): ClanBuildRow | undefined {
    return this.build.find({ type, level });
  }

  /** Force, trick and charm of these rows of awakening together. */
  static getAwakeAttr(rows: readonly WakeupRow[]): AttributeMap {
    const sum = Object.fromEntries(this.attrList.map((id) => [id, 0]));
    return rows.reduce((all, { attr }) => addAttr(all, attr), sum);
  }

  /** The effects of a talent or an office, whose ids stand with ";" between them. */
  static getEffects(ids: Numeric | undefined): ClanEffectRow[] {
    if (ids === undefined || String(ids) === '-1') return [];
    return String(ids)
      .split(';')
      .flatMap((id) => this.effect.get(id) ?? []);
  }

  /** A kind of gathering: its cost, and the least and the most aura that it gives. */
  static getGatherKind(kind: number): { cost: ItemPair; range: string[] } {
    const [cost, range = ''] = this.getInitList(`auraItem${kind}`, ';');
    return { cost: toPair(cost), range: range.split('-') };
  }

  static #byLevel(type: number, column: 'num' | 'effect'): Record<number, number> {
    const rows = this.build.where('type', type).filter((row) => toNumber(row[column]));
    return Object.fromEntries(rows.map((row) => [row.level, toNumber(row[column])]));
  }
}
