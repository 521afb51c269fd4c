import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { attributeRows } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { EquipmentConfig } from './EquipmentConfig';

/** A piece as the server tells of it. */
export interface EquipmentRecord {
  uuid: Numeric;
  tid: number;
  /** Set while it is worn. */
  iw?: unknown;
  /** The skill that it carries. */
  sid?: number;
  avos?: { ats?: readonly ItemPair[] };
}

export interface PieceAttribute {
  id: number;
  name: string;
  value: number;
  /** 0: the value is a percentage. */
  show: number;
  /** The most that it can have on this item. */
  topValue: number;
}

/** A piece of equipment, worn, in the bag or in the warehouse. */
export class EquipmentVo {
  readonly uuid: Numeric;
  readonly tid: number;
  readonly iw: boolean;
  readonly sid: number;
  /** By rising id. */
  readonly avos: readonly PieceAttribute[];

  constructor({ uuid, tid, iw, sid, avos }: EquipmentRecord) {
    this.uuid = uuid;
    this.tid = tid;
    this.iw = Boolean(iw);
    this.sid = toNumber(sid);
    this.avos = attributeRows(avos?.ats)
      .sort((a, b) => a.k - b.k)
      .map(({ k, v }) => {
        const { name = '', show = 1 } = AvatarConfig.getAttrInfoById(k) ?? {};
        return { id: k, name, value: v, show, topValue: EquipmentConfig.getAttrInfoById(tid, k) };
      });
  }

  get position(): number {
    return toNumber(ItemConfig.getItemData(this.tid)?.kind);
  }
}
