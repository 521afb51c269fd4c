import { ItemIds } from '@/common/config/ItemIds';
import { FashionConfig } from '@/common/figure/FashionConfig';
import { ownLook } from '@/common/figure/look';
import { ownRole } from '@/common/gates';
import type { PageTabData } from '@/common/growth/PageTab';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { FASHION_KINDS, FashionType } from './FashionConst';
import type { FashionModel } from './FashionModel';
import type { FashionVo } from './FashionVo';

const TYPES = Object.values(FashionType);

/** Under which key of a look each kind is worn. */
const LOOK_KEYS = {
  [FashionType.CLOTHING]: 'cw',
  [FashionType.MASK]: 'mw',
  [FashionType.VISION]: 'vw',
  [FashionType.TITLE]: 'tw',
} as const;

/** The wardrobe: the pieces of each kind, and the role trying on the chosen one. */
export class FashionView extends skinned(BaseView<FashionModel>, 'FashionViewSkin') {
  #type: FashionType = FashionType.CLOTHING;
  /** What is tried on, as it stood when it was chosen. */
  #chosen: FashionVo | undefined;

  onSelect(piece: FashionVo): void {
    this.#chosen = piece;
    this.refresh();
  }

  override refresh(): void {
    const role = ownRole();
    const pieces = this.model.getFashionListByType(this.#type, role.ge);
    const chosen = pieces.find(({ id }) => id === this.#chosen?.id);
    // Put on or taken off since, it shows as it is worn.
    if (chosen?.wearing !== this.#chosen?.wearing) this.#chosen = undefined;
    this.tabList.items = TYPES.map(
      (type): PageTabData => ({
        caption: FASHION_KINDS[type].caption,
        isSelected: type === this.#type,
        isLocked: false,
      }),
    );
    this.list.items = pieces.map((piece) => ({ ...piece, isSelect: piece.id === this.#chosen?.id }));
    const look = {
      ...ownLook(role),
      ...(this.#chosen && { [LOOK_KEYS[this.#type]]: this.#chosen.id }),
    };
    this.avatarBody.updatePeople(look);
    // Plain clothes leave the hair as it is.
    this.hairBtn.visible = Boolean(look.cw && !FashionConfig.getIsDefaultFashion(look.cw));
    this.hairBtn.label = this.model.hideHairDec === 1 ? '显示发饰' : '隐藏发饰';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.gold]);
    this.listen(this.tabList, 'itemtap', ({ index }: ItemTap) => this.#turnTo(TYPES[index] ?? this.#type));
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<FashionVo>) => this.onSelect(item));
    this.tap(this.hairBtn, () => this.applyFunc(ProtoType.FASHION_CLOSEHEAD_REQ));
  }

  #turnTo(type: FashionType): void {
    if (type === this.#type) return;
    this.#type = type;
    this.#chosen = undefined;
    this.scroller.scrollY = 0;
    this.refresh();
  }
}
