/*
 * Finds out how a fighter is drawn: which skin, how large, with which signs of a soul treasure and
 * with its name at which height. `getLook` chooses the table by the fighter's kind, and for some
 * kinds the scene, the side or a boss figure given with the battle decides as well. Ids are looked
 * up in the table of their own kind. A missing row leaves the skin undefined instead of failing.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import {
  type BossSkin,
  FightBodyType,
  FightObjSide,
  FightScene,
  type Side,
} from '@/common/fight/FightReport';
import { App } from '@/framework/App';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { Fighter, Formation } from './Battle';
import { FightConfig } from './FightConfig';

/** How a unit is drawn. */
export interface FightLook {
  /** The row of the skin table. */
  skinId?: Numeric;
  scale: number;
  /** The soul treasure that possesses it: a picture and a skeleton. */
  hot?: { bg?: string; eff?: string };
  /** How much lower than usual its name and blood stand. */
  extraHeight?: number;
}

/** What the figures of a battle depend on beside their units. */
export interface FightSetting {
  scene?: number;
  boss?: BossSkin;
}

type FigureRow = { model?: Numeric; scale?: Numeric };

const POSSESSION = 'zd_db_yhfhuo_001';
/** By quality, from 1. */
const AWAKENED = [
  'zd_db_fsyh_002',
  'zd_db_fsyhzs_003',
  'zd_db_fsyhjs_004',
  'zd_db_fsyhhs_005',
  'zd_db_fsyhshs_006',
];
const NO_FORMATION = 0;
/**
 * `extraHeight` counts downwards, so the negative value puts name and blood 70 higher.
 */
const CAMP_BOSS_HEIGHT = -70;

/**
 * Missing, zero and unreadable values all become 1, so a gap in a table can't make a figure
 * vanish: "1.5" gives 1.5, while undefined and 0 give 1.
 */
const scaleOf = (value: Numeric | undefined) => Number(value) || 1;
const bossSize = (settings: Settings) => scaleOf(settings.value('bossSize'));

/** The few columns of other modules' tables that say how their fighters look. */
export class FightLookConfig extends BaseConfig {
  static readonly pet = new Table<FigureRow>('pet_base');
  static readonly child = new Table<FigureRow>('child_base');
  static readonly god = new Table<FigureRow>('god_base');
  static readonly pupil = new Table<FigureRow>('clan_pupil');
  static readonly ladder = new Table<FigureRow>('arena_base');
  static readonly faBao = new Table<{ skin?: Numeric }>('fabao_base');
  static readonly lingBao = new Table<{ image?: string; quality?: Numeric }>('soultreasure_base');
  static readonly circle = new Table<{ type: Numeric; lv: Numeric; show?: string }>('circle_base');
  static readonly circleInit = new Settings('circle_init');
  static readonly crusadeInit = new Settings('crusade_init');
  static readonly worldBossInit = new Settings('worldboss_init');
  static readonly campBattleInit = new Settings('battle_init');
  static readonly tombHuntInit = new Settings('dungeon_init');

  static getLook(fighter: Fighter, side: Side, { scene, boss }: FightSetting): FightLook {
    const { id } = fighter;
    switch (fighter.kind) {
      case FightBodyType.avatar: {
        // A player's figure has no table row: its skin comes from the battle settings, one for
        // each sex.
        const skinId = FightConfig.getInitNumber(fighter.isMale ? 'maleModel' : 'femaleModel');
        return { skinId, scale: 1, hot: this.#possession(fighter) };
      }
      case FightBodyType.npc:
        return this.#npc(id, side, scene);
      case FightBodyType.boss:
        // A figure named by the caller goes before the one that would be worked out from the id.
        return boss ? { skinId: Number(boss.skinId), scale: scaleOf(boss.scale) } : this.#demonGod(id);
      case FightBodyType.pet:
        return { skinId: this.pet.get(id)?.model, scale: scaleOf(this.pet.get(id)?.scale) };
      case FightBodyType.child:
        return { skinId: this.child.get(id)?.model, scale: 1 };
      case FightBodyType.disciple:
        return { skinId: this.pupil.get(id)?.model, scale: 1 };
      case FightBodyType.god:
        return { skinId: this.god.get(id)?.model, scale: 1 };
      case FightBodyType.faBao:
        return { skinId: this.faBao.get(id)?.skin, scale: 1 };
      default:
        return { scale: 1 };
    }
  }

  static getLingBaoIcon(id: number): string {
    return this.lingBao.get(id)?.image ?? '';
  }

  /** The clip of a formation; one that the table lacks looks like that of a beginner. */
  static getCircleClip({ type, level }: Formation): string | undefined {
    // Looks for the exact pair of type and level first. The second search takes type 0 with the
    // level from the settings, and if that row is missing too there is no clip.
    const row =
      this.circle.find({ type, lv: level }) ??
      this.circle.find({ type: NO_FORMATION, lv: this.circleInit.value('initialCondensed') });
    return row?.show;
  }

  /**
   * Undefined without a soul treasure, or when its id isn't in the table.
   */
  static #possession({ soulTreasure, isAwakened }: Fighter): FightLook['hot'] {
    const row = soulTreasure ? this.lingBao.get(soulTreasure) : undefined;
    // Quality counts from 1 and the list from 0: an awakened treasure of quality 3 takes index 2,
    // `zd_db_fsyhjs_004`. A quality outside 1 to 5 gives no skeleton, but the picture stays.
    return row && { bg: row.image, eff: isAwakened ? AWAKENED[Number(row.quality) - 1] : POSSESSION };
  }

  static #npc(id: number, side: Side, scene: number | undefined): FightLook {
    // In the ladder scene the ids belong to `arena_base`, so looking them up among the usual NPCs
    // could bring up another figure or none.
    const skinId = (scene === FightScene.ladder ? this.ladder.get(id) : NpcConfig.getBaseData(id))?.model;
    switch (scene) {
      case FightScene.worldBoss:
        // Only the defending side is enlarged here; an NPC on the other side keeps its normal
        // size.
        return { skinId, scale: side === FightObjSide.DEF ? bossSize(this.worldBossInit) : 1 };
      case FightScene.campBattle:
        return { skinId, scale: bossSize(this.campBattleInit), extraHeight: CAMP_BOSS_HEIGHT };
      case FightScene.tombHunt:
        return { skinId, scale: bossSize(this.tombHuntInit) };
      default:
        return { skinId, scale: 1 };
    }
  }

  /** A boss for whom nobody has named a figure is the demon god of the day; where there is none, himself. */
  static #demonGod(id: number): FightLook {
    // Without the model or its `bs` no group is looked up, and the row of the boss's own id
    // serves. The size comes from the crusade settings either way.
    const group = App.ControllerManager.getControllerModel(ControllerConst.Crusade)?.bs;
    const row = (group ? NpcConfig.getBoss(group) : undefined) ?? NpcConfig.getBaseData(id);
    return { skinId: row?.model, scale: bossSize(this.crusadeInit) };
  }
}
