import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { format } from '@/framework/helpers/format';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { figureSources } from '../figure/figureSources';
import { AttrId } from './AttrId';
import { AvatarConfig } from './AvatarConfig';
import { CultivationConfig } from './CultivationConfig';

/** Somebody who is no player: a person, a monster or a boss. */
export interface NpcRow {
  name: string;
  /** The figure, as an id of the skin table. */
  model: Numeric;
  /** The portrait. */
  image?: string;
  /** Filled with the realm's name and `time`. */
  desc?: string;
  /** The realm level. */
  level?: number;
  time?: Numeric;
  /** What the blood is worked out from. */
  hptransform?: Numeric;
  /** The place in the sect, its title, and that of the job. */
  sectpos?: Numeric;
  sectnmae?: string;
  position?: string;
  /** One of `AvaGender`. */
  sex?: number;
  /** From 1 to 6: human, spirit, demon, beast, dragon, immortal. */
  racetye?: number;
}

/** The places of a group in which its members are named, the boss first. */
const PLACES = ['pos3', 'pos2', 'pos4', 'pos1', 'pos5', 'pos6', 'pos7', 'pos8'] as const;

type GroupRow = Partial<Record<(typeof PLACES)[number], Numeric>>;

const RACES = ['ren', 'yao', 'mo', 'shou', 'long', 'xian'];

/** Everybody who is no player, alone and in the groups that fight together. */
export class NpcConfig extends BaseConfig {
  static readonly init = new Settings('npc_init');
  static readonly base = new Table<NpcRow>('npc_base');
  static readonly monster = new Table<NpcRow>('npc_monster');
  static readonly group = new Table<GroupRow>('npc_group');

  static getBaseData(id: Numeric | undefined): NpcRow | undefined {
    return this.base.get(id) ?? this.monster.get(id);
  }

  static getNpcDesc(id: Numeric | undefined): string {
    const { desc, level, time } = this.getBaseData(id) ?? {};
    return format(desc, [CultivationConfig.getBoundaryName(level), time]);
  }

  static getBoss(groupId: Numeric): NpcRow | undefined {
    return this.getBaseData(this.group.get(groupId)?.[this.getBossPosKey()]);
  }

  static getBossPosKey(): 'pos3' {
    return PLACES[0];
  }

  /** Who stands in the eight places of a group, the boss first; an empty place has none or 0. */
  static getGroupIds(groupId: Numeric): (Numeric | undefined)[] {
    const group = this.group.get(groupId);
    return PLACES.map((place) => group?.[place]);
  }

  static getBloodById(id: Numeric | undefined): number {
    const base = Math.trunc(toNumber(this.getBaseData(id)?.hptransform));
    return accMul(base, AvatarConfig.getAttrRatio(AttrId.QIXUE));
  }

  /** The blood of all in a group together. */
  static getBloodByGroupId(groupId: Numeric): number {
    return this.getGroupIds(groupId).reduce<number>((sum, id) => accAdd(sum, this.getBloodById(id)), 0);
  }

  /** The picture that names a race. */
  static getNPCRaceImg(race: number): string {
    const name = RACES[race - 1];
    return name ? `fb_fonts_${name}_png` : '';
  }
}

figureSources.bossModel = (group) => NpcConfig.getBoss(group)?.model;
