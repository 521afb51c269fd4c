import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { videoUnit } from '@/platform/setting';

/** Whether rewards can be claimed by watching an advert, which the mini-game hosts offer. */
export function hasAdverts(): boolean {
  return !platform.enableFunc(FunctionID.QQ_PROGRAM_ENTER);
}

/** Shows the advert for a place in the game. A host that shows none never calls back. */
export function watchAdvert(scene: number, done: (watched: boolean) => void): void {
  platform.qqCreateVideoAd(done, undefined, videoUnit(scene) ?? '', scene);
}
