/*
 * Offers the buffs of a chapter, from which the player selects one and confirms it, or pays to
 * have others drawn. The selection lives only in this view until it is sent; the offer and the
 * confirmed choice come from the chapter's record. Each refresh brings the two together.
 */
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { setScrollerBest } from '@/common/list/setScrollerBest';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import type { BuffCell } from './MiracleBuffItem';
import { MiracleChapterView } from './MiracleChapterView';
import { MiracleConfig } from './MiracleConfig';

const SHORT = 14849;
const ENOUGH = 14850;

/** The buffs that a chapter offers: one is chosen, or others are drawn for a cost. */
export class MiracleBuffView extends skinned(MiracleChapterView, 'MiracleBuffViewSkin') {
  /**
   * A place in bs, from 0; undefined until the first refresh after opening.
   */
  #selected: number | undefined;
  /**
   * The offer last drawn, kept as text so that two lists can be compared by their contents.
   */
  #offer: string | undefined;

  override open(chapterId: number): void {
    super.open(chapterId);
    this.#selected = this.#offer = undefined;
  }

  override refresh(): void {
    const { bs, slb = -1 } = this.record;
    if (!bs?.length) {
      this.closeSelf();
      return;
    }
    // Who taps as others are drawn hasn't seen what he would choose or give away.
    if (this.#offer !== undefined && this.#offer !== String(bs)) strayTaps.guard(this.choiceGp);
    this.#offer = String(bs);
    // A confirmed choice is taken over only while nothing is selected. A place beyond the offer
    // falls back to the first: 3 in a list of three becomes 0.
    if (slb > -1) this.#selected ??= slb;
    if (this.#selected === undefined || this.#selected >= bs.length) this.#selected = 0;
    this.buffList.items = bs.map((id, index): BuffCell => {
      const { icon = '', text = '' } = MiracleConfig.buff.get(id) ?? {};
      return { icon, name: text, isSelect: index === this.#selected, isTag: index === slb };
    });
    setScrollerBest(this.buffScr, bs, 4, 150, 0);
    setShown(this.choiceGp, slb < 0);
    for (const button of [this.sureBtn, this.rerollBtn]) button.setUsable(this.isPassed);
    const { k, v } = MiracleConfig.buffCost;
    const held = ItemUtils.getItemCount(k);
    this.costText.initItem(k, trRich(held < v ? SHORT : ENOUGH, getResourcesStr(held, 0.01), v));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.buffList, 'itemtap', ({ index }: ItemTap<BuffCell>) => {
      // Once a choice is confirmed, the selection can't be moved any more.
      if ((this.record.slb ?? -1) > -1) return;
      this.#selected = index;
      this.refresh();
    });
    this.tap(this.sureBtn, () =>
      this.applyFunc(ProtoType.MIRACLE_SEL_BUFF_REQ, this.chapterId, this.#selected),
    );
    this.tap(this.rerollBtn, () => this.pay(MiracleConfig.buffCost, ProtoType.MIRACLE_REFRESH_BUFF_REQ));
  }
}
