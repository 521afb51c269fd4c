import type { FashionRow } from '@/common/figure/FashionConfig';
import { type AttributeMap, addAttr, attrStrToMap } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import type { FashionType } from './FashionConst';

/** A piece of fashion, and how it stands with the player. */
export interface FashionVo extends FashionRow {
  type: FashionType;
  has: boolean;
  lv: number;
  /** False for clothes of the other sex. */
  sameSex: boolean;
  wearing: boolean;
  isUp: boolean;
  isSelect?: boolean;
}

/** What a piece gives at a level. */
export function fashionAttributes({ attr, lvattr, isUp }: FashionVo, level: number): AttributeMap {
  return addAttr(attrStrToMap(attr), isUp && level > 0 ? lvattr : undefined, level);
}

export function isAtTop({ lv, lvlimit }: FashionVo): boolean {
  return lv >= toNumber(lvlimit);
}
