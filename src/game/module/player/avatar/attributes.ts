import { AttrId } from '@/common/config/AttrId';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { AttributeMap, AttributeRow } from '@/framework/helpers/attributes';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { cutOffNum } from '@/framework/helpers/numberText';

/** The attributes that follow from a primary one, by a ratio that the role's path may change. */
const OF_PATH: readonly number[] = [AttrId.GONGJI, AttrId.FANGYU, AttrId.QIXUE, AttrId.SHANBI];
const DERIVED: readonly number[] = [
  ...OF_PATH,
  AttrId.XIULIAN_SPEED,
  AttrId.LINGLI_GET,
  AttrId.BAOJI,
  AttrId.SPEED,
];

const PRECISION = 0.0001;

/**
 * What screens show of the list that the server sends: a negative id is a share by which its attribute grows, and
 * some attributes gain by the primary one that they follow from, the speed by the realm level.
 */
export function roleAttributes(list: readonly AttributeRow[], level: number): AttributeMap {
  const values: AttributeMap = {};
  for (const { k, v } of list) if (k > 0) values[k] = rounded(k, v);
  for (const { k, v } of list) {
    const held = values[-k];
    if (k < 0 && held !== undefined) values[-k] = rounded(-k, accMul(held, accAdd(1, v)));
  }
  // Shares of these themselves count for nothing.
  for (const id of DERIVED) {
    const own = list.findLast(({ k }) => k === id)?.v ?? 0;
    const primary = id === AttrId.SPEED ? level : (values[AvatarConfig.turnId(id) ?? 0] ?? 0);
    const ratio = AvatarConfig.getAttrRatio(id, OF_PATH.includes(id));
    values[id] = Math.floor(accAdd(own, accMul(ratio, primary)));
  }
  return values;
}

/** The basic values by attribute. */
export function basicAttributes(list: readonly AttributeRow[]): AttributeMap {
  return Object.fromEntries(
    list.filter(({ k }) => k > 0).map(({ k, v }) => [k, isWhole(k) ? v : cutOffNum(v, PRECISION)]),
  );
}

function rounded(id: number, value: number): number {
  return isWhole(id) ? Math.floor(value) : cutOffNum(value, PRECISION);
}

function isWhole(id: number): boolean {
  return AvatarConfig.getAttrInfoById(id)?.show === 1;
}
