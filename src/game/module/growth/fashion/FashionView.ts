import { ownLook } from '@/common/figure/look';
import { ownRole } from '@/common/gates';
import type { PageTabData } from '@/common/growth/PageTab';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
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
  // The record of the role says what it wears too.

  #type: FashionType = FashionType.CLOTHING;
  #chosen: number | undefined;

  onSelect({ id }: FashionVo): void {
    this.#chosen = id;
    this.refresh();
  }

  override updateByModel(_model: BaseModel, change?: number): void {
    // What was put on or taken off shows in place of what was tried.
    if (change === -FASHION_KINDS[this.#type].wear) this.#chosen = undefined;
    this.refreshSoon();
  }

  override refresh(): void {
    const role = ownRole();
    const pieces = this.model.getFashionListByType(this.#type, role.ge);
    this.tabList.items = TYPES.map(
      (type): PageTabData => ({
        caption: FASHION_KINDS[type].caption,
        isSelected: type === this.#type,
        isLocked: false,
        isRed: false,
      }),
    );
    this.list.items = pieces.map((piece) => ({ ...piece, isSelect: piece.id === this.#chosen }));
    this.emptyLb.visible = !pieces.length;
    this.avatarBody.updatePeople({
      ...ownLook(role),
      ...(this.#chosen && { [LOOK_KEYS[this.#type]]: this.#chosen }),
    });
    this.hairBtn.label = this.model.hideHairDec === 1 ? '显示发饰' : '隐藏发饰';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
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
