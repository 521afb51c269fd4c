import { platform } from '@/platform/platforms';
import { videoUnit } from '@/platform/setting';
import { whenOnline } from './whenOnline';

/**
 * Shows the advert for a place in the game. A host that shows none never calls back. What the player gets for it may be
 * asked for at once: if the connection was lost meanwhile, the call comes after the return.
 */
export function watchAdvert(scene: number, done: (watched: boolean) => void): void {
  const ended = (watched: boolean) => whenOnline(() => done(watched));
  platform.qqCreateVideoAd(ended, undefined, videoUnit(scene) ?? '', scene);
}
