import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** Somebody who can become a companion. */
export interface LoverRow {
  /** The order among those that the player doesn't know. */
  id: number;
  npc: Numeric;
  des: string;
  /** Rows of the effects. */
  nature?: Numeric;
  born?: Numeric;
}

/** The tables of the companions. */
export class LoversConfig extends BaseConfig {
  static readonly init = new Settings('lovers_init');
  static readonly lovers = new Table<LoverRow>('lovers_lovers');
  static readonly lovereff = new Table<{ desc: string }>('lovers_lovereff');
  /** What a companion is good at, by `fed` of the record. */
  static readonly subskill = new Table<{ name: string; desc: string }>('lovers_subskill');
  static readonly lovetype = new Table<{ chat: string; chat2: string }>('lovers_lovetype');

  static getLoversBase(npcId: Numeric | undefined): LoverRow | undefined {
    return this.lovers.get(npcId);
  }

  /** The two lines of a dual cultivation. */
  static getLoversChat(gender: Numeric | undefined, sex: Numeric | undefined): [string, string] {
    const alike = Number(gender) === 1 ? 2 : 3;
    const row = this.lovetype.get(Number(gender) === Number(sex) ? alike : 1);
    return [row?.chat ?? '', row?.chat2 ?? ''];
  }

  static getLoverEffectStr(npcId: Numeric): string {
    const { nature, born } = this.getLoversBase(npcId) ?? {};
    const desc = (id: Numeric) => this.lovereff.get(id)?.desc ?? '';
    return (nature ? desc(nature) : '') + (born ? `\n${desc(born)}` : '');
  }

  static getIsFriendShipMax(friendship: number): boolean {
    return this.getInitNumber('friendShip') <= friendship;
  }
}
