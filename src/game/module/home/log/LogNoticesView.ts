/*
 * A popup that shows either the list of notices or one notice in full. Opening it starts at the
 * list; a tap on a row fills the full notice, fits its height to the text and swaps it in, and the
 * line below the text leads back.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { LogModel, Notice } from './LogModel';

/** A notice in full is as high as its text, up to what the popup holds. */
const TEXT_WIDTH = 564;
const AROUND_TEXT = 104;
const MOST = 748;

/** The notices: a list, and one of them in full. */
export class LogNoticesView extends skinned(BaseView<LogModel>, 'LogNoticesViewSkin') {
  override open(): void {
    super.open();
    this.#showAll(true);
  }

  override refresh(): void {
    this.mainList.items = this.model.sortedNotices;
    // Which of the two is on show is kept nowhere but in allItem.visible, so new data leaves a
    // reader in his notice.
    this.#showAll(!this.allItem.visible);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.mainList, 'itemtap', ({ item }: ItemTap) => this.#read(item as Notice));
    this.tap(this.allItem.changeLb, () => this.#showAll(true));
  }

  #read(notice: Notice): void {
    this.allItem.data = notice;
    // A text 400 high gives 504; from 644 on the height stays at 748. The notice is set first,
    // since its text is what is measured.
    this.allItem.height = Math.min(MOST, this.allItem.contentLb.preferred(TEXT_WIDTH).height + AROUND_TEXT);
    this.#showAll(false);
    if (!notice.isRead) void this.applyFunc(ProtoType.DEL_NOTICE_RED_DOT_REQ, notice.id);
  }

  #showAll(isList: boolean): void {
    setShown(this.mainScr, isList);
    setShown(this.allItem, !isList);
  }
}
