/*
 * Compares the bonus that the tempered parts of a sword give together now with the one of the next
 * mastery level. The weakest part decides the present row, and the next row is found by counting
 * one mastery level on from it.
 */
import { attrLines } from '@/common/growth/attrLines';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { type Attributes, attrToZero } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { SwordConfig } from './SwordConfig';
import { SwordPage } from './SwordPage';

const TITLES = [13132, 13133] as const;
const LINE = 13134;
const MASTERY = 13130;
const NEXT = 13131;
const LAST = 13136;

/** What the four parts give together, and what they will once all have risen. */
export class SwordMasterCuilianView extends skinned(SwordPage, 'SwordMasterCuilianViewSkin') {
  override refresh(): void {
    // Parts at 5, 7, 6 and 5 count as 5, so raising the 7 changes nothing here.
    const now = SwordConfig.getMasterCuilianFromLv(this.chosen, this.model.getPartsMinLv(this.chosen));
    const mastery = toNumber(now?.masterlv);
    // Before the first mastery `now` is missing and `mastery` is 0, so this finds level 1, and the
    // left column shows its attributes as zeros. After the last there is no row, and the right
    // column stays without lines.
    const next = SwordConfig.getMasterCuilianFromMasterLv(this.chosen, mastery + 1);
    const lines = (attributes: Attributes) => joinRich(attrLines(LINE, attributes));
    this.columns.show({
      titles: TITLES,
      now: lines(now?.attraward ?? attrToZero(next?.attraward)),
      next: next && lines(next.attraward),
    });
    this.infoLb.textFlow = joinRich([trRich(MASTERY, mastery), next ? trRich(NEXT, next.lv) : trRich(LAST)]);
  }
}
