/*
 * Shows the four parts with their levels and the attributes of the selected one at this level and
 * the next. A tap on a part changes `#part` and redraws; the button sends the request for that
 * part. When the reply has raised the level, the matching cell flashes.
 */
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { SwordConfig } from './SwordConfig';
import { SWORD_PARTS } from './SwordConst';
import { SwordPage } from './SwordPage';
import { type SwordPart, SwordPartsItem } from './SwordPartsItem';
import { LEVEL } from './swordLooks';

/** Tempers the four parts of a sword, one at a time. */
export class SwordCuilianView extends skinned(SwordPage, 'SwordCuilianViewSkin') {
  /**
   * Counted from 1 like `SWORD_PARTS`, and used as the key into `cuis` and the column number of
   * the tempering table.
   */
  #part = 1;

  override refresh(): void {
    const { tid, cuis } = this.sword;
    const lv = toNumber(cuis[this.#part]);
    // Yields undefined when the sword has no row for that level, as for the level after the last.
    const attributes = (level: number) => SwordConfig.getCuilianPartsLv(tid, level, this.#part)?.attr;
    this.partList.items = SWORD_PARTS.map(
      (part): SwordPart => ({ tid, part, lv: toNumber(cuis[part]), isSelected: part === this.#part }),
    );
    this.panel.show({
      step: this.model.partStep(tid, this.#part),
      titles: [trRich(LEVEL, lv), trRich(LEVEL, lv + 1)],
      now: attributes(lv),
      next: attributes(lv + 1),
      zeros: 'fill',
      button: { label: '淬炼', run: () => void this.#temper(this.#part, lv) },
      top: { text: '已满级' },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.masterBtn, () => App.ViewManager.open(ViewConst.SwordMasterCuilianView, this.chosen));
    this.listen(this.partList, 'itemtap', ({ item }: ItemTap<SwordPart>) => {
      this.#part = item.part;
      this.refresh();
    });
  }

  async #temper(part: number, lv: number): Promise<void> {
    const isDone = await this.answerTo(this.applyFunc(ProtoType.SWORD_CUILIAN_REQ, this.chosen, part));
    // A successful answer alone is not enough: sent at level 4, the cell flashes if the part now
    // has 5, but not if it still has 4.
    if (!isDone || toNumber(this.sword.cuis[part]) <= lv) return;
    // Parts count from 1 and cells from 0, so part 3 is cell 2.
    const cell = this.partList.cellAt(part - 1);
    if (cell instanceof SwordPartsItem) cell.flash();
  }
}
