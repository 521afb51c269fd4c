import { ItemConfig } from '@/common/config/ItemConfig';
import { usefulCount } from '@/common/growth/usefulCount';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { LingBaoPage } from './LingBaoPage';
import { showExperience, TOO_FEW } from './lingBaoLooks';

const AT_TOP = 11439;

/** The experience that one of an item brings. */
const meltOf = (item: number | undefined) => toNumber(ItemConfig.getItemData(item)?.meltexp);

/** Sacrifices things of the bag and the ring for experience. */
export class LingBaoJiLianView extends skinned(LingBaoPage, 'LingBaoJiLianSkin') {
  override refresh(): void {
    const { vo } = this;
    this.lvLab.text = `Lv.${vo.lv}`;
    showExperience(this.expBar, vo);
    const lack = this.model.expToTop(vo);
    const before = this.picker.chosen?.i;
    this.picker.show(this.model.getJianLianItem(), ({ i, c }) => usefulCount(c, lack, meltOf(i)));
    // Who taps on after the last of a thing doesn't mean the one that has taken its place.
    if (before !== undefined && this.picker.chosen?.i !== before) strayTaps.guard(this.okBtn);
    this.okBtn.setRefusal(() => {
      if (!this.picker.chosen) return TOO_FEW;
      return this.model.isTopLevel(this.vo) ? AT_TOP : undefined;
    });
    this.#showGain();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.picker, 'change', () => this.#showGain());
    this.tap(this.okBtn, () => void this.#sacrifice());
  }

  #showGain(): void {
    const { i, c = 0 } = this.picker.chosen ?? {};
    this.gainLab.text = `+${meltOf(i) * c}`;
  }

  async #sacrifice(): Promise<void> {
    const { chosen } = this.picker;
    if (!chosen) return;
    const request = this.applyFunc(ProtoType.SOULTREASURE_SACRIFICE_REQ, this.chosen, chosen.i, chosen.c);
    const isDone = await this.answerTo(request);
    // Who gives one at a time taps for each.
    if (isDone && chosen.c > 1) strayTaps.guard(this.okBtn);
    // The breakthrough is done on the screen below.
    if (this.model.breachCost(this.vo)) this.closeSelf();
  }
}
