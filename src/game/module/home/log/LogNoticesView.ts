import { setShown } from '@/common/display/setShown';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { LogModel, Notice } from './LogModel';

/** The notices: a list, and one of them in full. */
export class LogNoticesView extends skinned(BaseView<LogModel>, 'LogNoticesViewSkin') {
  static override readonly hears = [ControllerConst.Log];

  override open(): void {
    super.open();
    this.#showAll(true);
  }

  override refresh(): void {
    this.mainList.items = this.model.sortedNotices;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    addArrows(this, this.mainScr, this.mainList);
    addArrows(this, this.allItem.mainScr, this.allItem.contentLb);
    this.listen(this.mainList, 'itemtap', ({ item }: ItemTap) => this.#read(item as Notice));
    this.tap(this.allItem.changeLb, () => this.#showAll(true));
  }

  #read(notice: Notice): void {
    this.allItem.data = notice;
    this.#showAll(false);
    if (!notice.isRead) void this.applyFunc(ProtoType.DEL_NOTICE_RED_DOT_REQ, notice.id);
  }

  #showAll(isList: boolean): void {
    setShown(this.mainScr, isList);
    setShown(this.allItem, !isList);
  }
}
