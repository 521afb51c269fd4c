import type { Rich } from '@/engine/text/Rich';
import { trRich } from '@/framework/tr';
import { AvatarConfig } from '../config/AvatarConfig';

const COLOURED = 6088;
const PLAIN = 3003;

/** A name in the colour of a quality, for labels on paper; with `colour2`, for those on ink. */
export function qualityName(
  quality: number | string | undefined,
  name: string,
  colour: 'colour1' | 'colour2' = 'colour1',
): Rich {
  const look = AvatarConfig.getQualityInfoByQua(quality);
  return look ? trRich(COLOURED, `0x${look[colour]}`, name) : trRich(PLAIN, name);
}
