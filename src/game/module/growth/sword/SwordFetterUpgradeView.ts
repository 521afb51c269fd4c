/*
 * Draws the raise page of the chosen fetter and sends the request that raises it. A refresh looks
 * the fetter up anew by its group id, because the model builds its fetters afresh on every read.
 * Its members go to the list with their stars against the need, and its present and next
 * attributes go to the panel, whose button sends the request.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { costText } from '@/common/growth/costText';
import { GrowthPage } from '@/common/growth/GrowthPage';
import type { SlotData } from '@/common/growth/SlotIcon';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { SwordConfig } from './SwordConfig';
import type { SwordModel } from './SwordModel';
import { HELD_TEXTS, swordSlot } from './swordLooks';

const TITLE = 12291;
const COLUMN = 12308;
const STARS = 12305;
const STARS_TOO_LOW = 12309;
const RAISE = 754;

/** Raises a fetter once all its members have the star that the next level asks for. */
export class SwordFetterUpgradeView extends skinned(GrowthPage<SwordModel>, 'FetterRaiseSkin') {
  override refresh(): void {
    const fetter = this.model.fetters.find(({ gid }) => gid === this.chosen);
    // With no group of the chosen id, the page keeps whatever it showed before.
    if (!fetter) return;
    const { row, next } = fetter;
    this.commDlg.textId = TITLE;
    // At the last level there is no next row, so the members are measured against the star of the
    // present one.
    this.memberList.show(fetter.members.map((tid) => this.#member(tid, toNumber((next ?? row).suitstar))));
    this.panel.show({
      step: fetter.step(STARS_TOO_LOW),
      titles: [trRich(COLUMN, row.name, row.suitlv), trRich(COLUMN, next?.name, next?.suitlv)],
      now: row.attribute,
      next: next?.attribute,
      button: {
        label: RAISE,
        glows: fetter.canRaise,
        run: () => celebrateStep(this, this.applyFunc(ProtoType.SWORD_FETTER_REQ, this.chosen)),
      },
      top: { image: 'yj_fonts_ymj_png' },
    });
  }

  /**
   * A member with 2 stars where 3 are needed goes to `costText` as held 2 and v 3, as if stars
   * were a price.
   */
  #member(tid: number, need: number): SlotData {
    const stars = costText({ k: tid, held: this.model.sword(tid).star, v: need }, HELD_TEXTS);
    return {
      ...swordSlot(tid),
      name: SwordConfig.base.get(tid)?.name,
      note: joinRich([trRich(STARS), rich(stars)], ''),
    };
  }
}
