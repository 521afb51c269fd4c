import type { PageConfiguration } from '@/framework/services';
import { PlatformAdapter } from '@/platform/PlatformAdapter';

/** Channels that show the pictures of another one. */
const SHARED: Record<string, readonly string[]> = {
  15: ['38', '48', '58'],
  17: ['18'],
  4: ['16', '22', '29', '50', '52'],
  30: ['31'],
  34: ['35', '55'],
  59: ['61'],
  6: ['66'],
};

/** The names of a channel's logo and of the picture at the foot of its login screen. */
export function channelPictures({ channel, channelName, platform }: PageConfiguration): {
  logo: string;
  footer: string;
} {
  const id = String(channel);
  const owner = Object.keys(SHARED).find((key) => SHARED[key]!.includes(id));
  const key = channelName === 'lianyun' ? channelName : (owner ?? id);
  const prefix = platform === PlatformAdapter.fantiH5 ? 'Ft' : '';
  return { logo: `${prefix}logo_${key}_png`, footer: `${prefix}dl_fonts_bbh_${key}_png` };
}
