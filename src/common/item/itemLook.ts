import { type EffectDescriptor, wdsg_hsswpk, wdsg_huswpk } from '@/framework/effects/descriptors';
import { AvatarConfig } from '../config/AvatarConfig';
import { ItemConfig } from '../config/ItemConfig';

const PLAIN_FRAME = 'com_img_wpk1_png';

/** The frame of an item's quality. */
export function getQualityFrame(id: number | string | undefined): string {
  return AvatarConfig.getQualityInfoByQua(ItemConfig.getItemData(id)?.quality)?.quaimage || PLAIN_FRAME;
}

/** The light around an item of high quality. */
export function getMcData(id: number | string): EffectDescriptor | undefined {
  const quality = ItemConfig.getItemQua(id);
  if (quality < 10 || quality > 18) return undefined;
  return quality < 13 ? wdsg_huswpk : wdsg_hsswpk;
}
