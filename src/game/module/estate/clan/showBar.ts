import type { ProgressBar } from '@/common/frame/ProgressBar';
import { say, type Wording } from '@/common/growth/wording';

/** Fills a bar and says what it reads. */
export function showBar(bar: ProgressBar, value: number, maximum: number, text: Wording): void {
  bar.maximum = maximum;
  bar.value = value;
  say(bar.labelDisplay, text);
}
