import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import type { Label } from '@/engine/ui/Label';
import { DBUtils } from '@/framework/effects/DBUtils';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { TabFace } from './TabItemData';

/**
 * The light with a dot is made for icons. On a tab so wide its middle lies so far from the corner that the dot comes into
 * that.
 */
export const dotPlace = (width: number) => ({ x: width - 41, y: 38, scale: 0.75 });

/**
 * The button of one tab. Its skin needs `bgImg` and `nameLb`, and may have a lock `imgLock` and a discount tag `zklgp`
 * with the label `lbZkl`.
 */
export class TabListBtn extends skinned(BaseCell<TabFace>, 'TabListBtnSkin') {
  #lit: Partial<TabFace> = {};

  protected override dataChanged(): void {
    const { data } = this;
    if (data.skinName) this.skinName = data.skinName;
    this.showName();
    this.updateState();
    const { itemW, itemH, bgW, bgH } = data;
    if (itemW) this.width = itemW;
    if (itemH) this.height = itemH;
    if (bgW) this.bgImg.width = bgW;
    if (bgH) this.bgImg.height = bgH;
    setGray(this, data.isGray ?? false);
    this.#show('imgLock', data.isLock);
    this.#show('zklgp', data.isZk);
    const discount = data.isZk && this.part<Label>('lbZkl');
    if (discount) discount.textFlow = trRich(10357);
    this.#showEffects(data.isEff);
  }

  /** Shows what the tab is called. */
  protected showName(): void {
    const { name, labelSize, lbX, lbY } = this.data;
    const { nameLb } = this;
    nameLb.text = name;
    if (labelSize) nameLb.size = labelSize;
    if (lbX !== undefined) Object.assign(nameLb, { left: NaN, right: NaN, horizontalCenter: NaN, x: lbX });
    if (lbY !== undefined) Object.assign(nameLb, { top: NaN, bottom: NaN, verticalCenter: NaN, y: lbY });
  }

  /** Only the screen marks a tab: neither a finger nor the list changes its look. */
  protected override updateState(): void {
    if (!this.data) return;
    const { isSelected, hasDir } = this.data;
    const state = isSelected ? 'selected' : 'normal';
    const end = `${state}_${this.itemIndex ? 'right' : 'left'}`;
    this.currentState = hasDir && this.hasState(end) ? end : state;
  }

  protected override enterStage(): void {
    super.enterStage();
    this.#showEffects(this.data?.isEff);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#showEffects(false);
  }

  #show(part: string, isShown = false): void {
    const found = this.part(part);
    if (found) found.visible = isShown;
  }

  #showEffects(isOn = false): void {
    const { effName, mcUiData, irregularDB, faBaoTab: star }: Partial<TabFace> = isOn ? this.data : {};
    const clips = MCUtils.getInstance();
    const skeletons = DBUtils.getInstance();
    // What was lit before may be another tab's: lists use their cells again.
    const lit = this.#lit;
    if (lit.mcUiData && lit.mcUiData !== mcUiData) clips.removeBtnEffect(this, lit.mcUiData);
    if (lit.effName && lit.effName !== effName) clips.removeEffect(this, lit.effName);
    if (lit.irregularDB && lit.irregularDB !== irregularDB) skeletons.removeEffect(this, lit.irregularDB);
    if (lit.faBaoTab && lit.faBaoTab.dbName !== star?.dbName)
      skeletons.removeEffect(this, lit.faBaoTab.dbName);
    this.#lit = { effName, mcUiData, irregularDB, faBaoTab: star };

    const place = mcUiData === jyan_mc_tx ? dotPlace(this.width) : {};
    if (mcUiData) clips.setBtnEffect(this, mcUiData, true, place);
    if (effName) clips.addUIEffect(this, effName, { x: -30, y: -25 });
    if (irregularDB) skeletons.addUIEffect(this, irregularDB, { x: 45, y: 77 });
    if (!star) return;
    const middle = star.x === undefined ? { x: 73, y: 20 } : { x: star.x, y: star.y ?? 0 };
    skeletons.addUIEffect(this, star.dbName, { ...middle, aniName: star.subName ?? '', scale: 1.25 });
  }
}
