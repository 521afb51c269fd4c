import { ItemConfig } from '@/common/config/ItemConfig';
import type { ItemTapped, ItemView } from '@/common/item/ItemView';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { pieceName, pieceSlot } from './pieceLooks';

const BREAK_LEVEL = 10826;
const PLAIN_FRAME = 'com_img_wpk1_png';

/** What the icon of a piece shows. */
export interface PieceIcon {
  /** Without a piece the place is empty, and shows its `silhouette`. */
  i?: number | undefined;
  silhouette?: string;
  /** Its break level and its stars, which show above 0, and its power. */
  lv?: number;
  star?: number;
  pw?: number;
  showName?: boolean;
  isGou?: boolean;
  /** Something can be done with it. */
  isRed?: boolean;
  /** What a tap does in place of opening the details. */
  callBack?(): void;
}

/** A piece of pet equipment, in its own screens and in every item cell. */
export class PetEquipIconView extends skinned(BaseCell<PieceIcon>, 'PetEquipIconSkin') implements ItemView {
  #callBack: ItemTapped | null | undefined;

  update(item: ItemVo | undefined): void {
    this.data = { i: item?.i };
  }

  setCallBack(callBack: ItemTapped | null | undefined): void {
    this.#callBack = callBack;
  }

  clearCallBack(): void {
    this.#callBack = undefined;
  }

  /** Points out that it has just been put on. */
  playStarEffect(): void {
    this.clip(this.effectGp, 'fban_mc_ss1', {
      x: this.effectGp.width / 2,
      y: this.effectGp.height / 2 - 8,
      centred: true,
      playNum: 1,
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.slot, () => this.#tapped());
  }

  protected override dataChanged(): void {
    const { i, silhouette, lv, star, showName, isGou, isRed } = this.data;
    if (i === undefined) this.slot.data = { frame: PLAIN_FRAME, empty: silhouette };
    else if (ItemConfig.getItemData(i)) {
      const corner = lv ? trRich(BREAK_LEVEL, lv) : undefined;
      this.slot.data = {
        ...pieceSlot(i),
        corner,
        stars: star,
        name: showName ? pieceName(i) : undefined,
        isTicked: isGou,
      };
    }
    if (isRed) this.clip(this.effectGp, 'fatxan_mc_txtx', { x: -24, y: -24 });
  }

  protected override isSameRecord(shown: PieceIcon, next: PieceIcon): boolean {
    return shown.i === next.i;
  }

  #tapped(): void {
    const { i, star, lv, pw, callBack } = this.data;
    if (i === undefined) return;
    if (this.#callBack) this.#callBack(this, { i, c: 1 });
    else if (callBack) callBack();
    else App.ViewManager.open(ViewConst.PetEquipDetail, { tid: i, star, brLv: lv, pw }, false, 1, false);
  }
}
