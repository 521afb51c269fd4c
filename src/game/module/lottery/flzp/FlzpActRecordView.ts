/*
 * Writes two lists of draws as rich text, one line for each record: those of all players with
 * names, and the player's own with times. Both are rebuilt in full from the state at each refresh.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { trRich } from '@/framework/tr';
import type { FlzpEvent } from './FlzpEvent';

const TEXTS = { anybody: 11523, own: 11525 };

/** The draws of all players, and below them the player's own. */
export class FlzpActRecordView extends skinned(ActivityPage<FlzpEvent>, 'FlzpActRecordSkin') {
  override refresh(): void {
    const { ars, mrs } = this.event.state;
    this.contentLb.textFlow = joinRich(
      ars.map(({ name, times, xians }) => trRich(TEXTS.anybody, name, times, xians)),
    );
    this.recordLab.textFlow = joinRich(
      mrs.map(({ ms, times, xians }) => trRich(TEXTS.own, DateUtils.getFormatBySecond2(ms), times, xians)),
    );
    // Only the player's own draws count here, so the label can show while the upper list is
    // filled.
    this.emptyLb.visible = mrs.length === 0;
  }
}
