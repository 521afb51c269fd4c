/*
 * Turns piece ids and attribute lists into what the equipment screens display: an icon with its
 * frame, a coloured name, and cells of name and value. It keeps no state, and the text ids that
 * several screens share are exported from here.
 */
import type { ShenhunTextData } from '@/common/cell/ShenhunTextItem';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { Quas } from '@/common/config/Quas';
import type { SlotData } from '@/common/growth/SlotIcon';
import { qualityName } from '@/common/item/qualityName';
import type { Rich } from '@/engine/text/Rich';
import type { Attributes } from '@/framework/helpers/attributes';
import { attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';

/**
 * Frames by quality. A quality without an entry gets an empty frame name in pieceSlot.
 */
const FRAMES: Readonly<Record<number, string>> = {
  [Quas.PUP]: 'com_img_wpkzi_png',
  [Quas.ORG]: 'com_img_wpkchneg_png',
  [Quas.RED]: 'com_img_wpkhong_png',
};
const NAME = 712;
const VALUE = 711;

export const POWER = 10825;
export const FULL = 10859;
export const AT_TOP = 700;

/** A piece in the frame of its quality. */
export function pieceSlot(tid: number): SlotData {
  // An id without item data falls back to an empty icon and quality 0 instead of failing.
  const { icon = '', quality = 0 } = ItemConfig.getItemData(tid) ?? {};
  return { icon, frame: FRAMES[quality] ?? '' };
}

export function pieceName(tid: number): Rich {
  return qualityName(ItemConfig.getItemQua(tid), ItemConfig.getItemName(tid));
}

/** The cells of a list of attributes. */
export function attrCells(
  attributes: Attributes | undefined,
  round = (value: number) => value,
): ShenhunTextData[] {
  // Rounding comes before formatting, so Math.ceil turns 12.3 into 13 before getValueStr sees it.
  // By default the value passes through unchanged.
  return attributeRows(attributes).map(({ k, v }) => ({
    name: trRich(NAME, AvatarConfig.getAttrNameById(k)),
    value: trRich(VALUE, AvatarConfig.getValueStr(k, round(v))),
  }));
}
