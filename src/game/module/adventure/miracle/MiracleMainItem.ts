/*
 * Draws one chapter of the chain and opens the views that belong to it. The owner sets `data` once
 * for the fixed row and then calls `updateView` with the player's progress and the chapter's
 * record whenever these change. That call keeps the progress in `#pid`, which the tap handlers
 * compare with the chapter's id to choose between a view and a message.
 */
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import { type MiracleChapterRow, MiracleConfig } from './MiracleConfig';
import { type MiracleChapterRecord, MiracleItemType } from './MiracleConst';

const PASSED = 14838;
const NOT_PASSED = 14839;
const TOO_FAR = 14840;

/** A chapter in the chain, with its box, its buffs and its merchant. */
export class MiracleMainItem extends skinned(BaseCell<MiracleChapterRow>, 'MiracleMainItemSkin') {
  #pid = 0;

  /**
   * `slb` is an index into `bs`, so 0 is a real choice and -1 has to stand for none.
   */
  updateView(pid: number, { br, bs, slb = -1, g, bg }: MiracleChapterRecord): void {
    const id = Number(this.data.id);
    const isPassed = pid >= id;
    // With `pid` 3, chapters 1 to 3 are passed, 4 is reachable and 5 is grey.
    const isReachable = pid >= id - 1;
    this.#pid = pid;
    this.lineImg.source = isReachable ? 'img_sgsj_ljxl_png' : 'img_sgsj_ljxan_png';
    setGray(this.mainGp, !isReachable);
    // A cell is red while the chapter is passed and its matter is still open. An absent `br` or
    // `bg` falls back to the default and counts as open.
    const cell = (kind: number, iconStr: string | undefined, mark: string, isDone = false): CommIconData => ({
      bgStr: 'com_img_wpk1_png',
      iconStr,
      jiaoBiaoSource: mark,
      isShowJiaoBiao: isDone,
      isRed: isPassed && !isDone,
      callBack: () => this.onItem(kind),
    });
    const cells = [cell(MiracleItemType.box, br ? 'bx_dk_png' : 'bx_png', 'img_sgsj_yl_png', br)];
    // The chosen index leads to a buff id first: `bs` [4, 1, 2] with `slb` 0 shows the icon of
    // buff 4.
    const buffIcon = slb > -1 ? MiracleConfig.buff.get(bs?.[slb])?.icon : 'buff_ty_png';
    if (bs) cells.push(cell(MiracleItemType.buff, buffIcon, 'img_sgsj_yx_png', slb > -1));
    if (g) cells.push(cell(MiracleItemType.merchant, 'tx_f_021_png', 'img_sgsj_yg_png', bg));
    this.cellRow.show(cells);
    this.challengeBtn.visible = pid === id - 1;
    this.passImg.visible = isPassed;
  }

  onChallenge(): void {
    const id = Number(this.data.id);
    if (this.#pid >= id) toast(PASSED);
    else if (this.#pid < id - 1) toast(TOO_FAR);
    else App.ViewManager.open(ViewConst.MiracleDetailView, id);
  }

  onItem(kind: number): void {
    const id = Number(this.data.id);
    // The box opens even before the chapter is passed, so this test must come ahead of the one on
    // progress.
    if (kind === MiracleItemType.box) App.ViewManager.open(ViewConst.MiracleBoxView, id);
    else if (this.#pid < id) toast(NOT_PASSED);
    else if (kind === MiracleItemType.buff) App.ViewManager.open(ViewConst.MiracleBuffView, id);
    else App.ViewManager.open(ViewConst.MiracleMerchantView, id);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.challengeBtn, () => this.onChallenge());
  }

  protected override dataChanged(): void {
    const { id, name } = this.data;
    this.nameLb.text = name;
    this.landImg.source = `sgsj_img_row${id}_jpg`;
  }
}
