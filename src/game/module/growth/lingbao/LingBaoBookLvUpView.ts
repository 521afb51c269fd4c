/*
 * Shows a treasure's present and next level in the book and lets the player move it on. A `bookLv`
 * below 0 means that it isn't entered yet, and the first level is 0. `refresh` draws both columns
 * and the condition. A tap either sends the request through `#raise` or, if the model sees nothing
 * to raise, leads to the screen where the treasure can be obtained or improved.
 */
import { setShown } from '@/common/display/setShown';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoBookResult } from './LingBaoConst';
import { LingBaoPage } from './LingBaoPage';
import type { LingBaoVo } from './LingBaoVo';
import { gainLines, getVoName, lockedLines, NOT_ACTIVATED, showReady } from './lingBaoLooks';

const LOCKED_LINE = 11443;
const BUTTON = { activate: 705, raise: 14 };
const OWNING = { missing: 11505, met: 11506 };
const STARS = { missing: 11507, met: 11508 };
const TOP = 700;
const STAR_TOO_LOW = 11445;

/** Enters a treasure into the book, or raises its entry. */
export class LingBaoBookLvUpView extends skinned(LingBaoPage, 'LingBaoBookLvUpSkin') {
  override refresh(): void {
    const { vo } = this;
    const { tid, bookLv } = vo;
    const levels = LingBaoConfig.getBookattrById(tid);
    // With five levels the last is 4, and 4 + 1 >= 5 makes it the top. The test for 0 keeps a
    // treasure that isn't entered from counting as finished when its list of levels is empty.
    const isTop = bookLv >= 0 && bookLv + 1 >= levels.length;
    const column = (level: number) => {
      // Below 0 there is nothing gained to show, so the column presents the first level's
      // attributes as locked.
      if (level < 0) return lockedLines(LOCKED_LINE, levels[0]);
      return level < levels.length ? gainLines(levels[level], level) : [];
    };
    this.commDlg.title = getVoName(vo);
    this.iconItem.playMc(vo);
    this.columns.show({ now: column(bookLv), next: isTop ? undefined : column(bookLv + 1) });
    this.lvUpLab.textFlow = isTop ? trRich(TOP) : this.#condition(vo);
    this.lvBtn.textId = bookLv < 0 ? BUTTON.activate : BUTTON.raise;
    setShown(this.lvBtn, !isTop);
    showReady(this.lvBtn, this.model.getBookRedPoint(tid));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.lvBtn, () => {
      const { tid, star } = this.vo;
      if (this.model.getBookRedPoint(tid)) return void this.#raise();
      if (star < 0) App.ViewManager.open(ViewConst.LingBaoNotActiveView, tid);
      else App.ViewManager.open(ViewConst.LingBaoActiveView, tid);
      toast(star < 0 ? NOT_ACTIVATED : STAR_TOO_LOW);
    });
  }

  /**
   * An entry needs only ownership, which a `star` of 0 or more stands for. A raise needs the star
   * listed for the next level: from `bookLv` 0 that is the second number of `bookstar`.
   */
  #condition({ tid, star, bookLv }: LingBaoVo): Rich {
    const name = LingBaoConfig.base.get(tid)?.name;
    if (bookLv < 0) return trRich(star < 0 ? OWNING.missing : OWNING.met, name);
    const need = LingBaoConfig.getBookStar(tid, bookLv + 1);
    return trRich(star < need ? STARS.missing : STARS.met, name, need);
  }

  async #raise(): Promise<void> {
    // The copy and the old goal have to be taken before the request, as they are what the result
    // is compared with and shown against.
    const [before, goal] = [{ ...this.vo }, this.model.currentGoal];
    const isDone = await this.answerTo(this.applyFunc(ProtoType.SOULTREASURE_BOOK_REQ, this.chosen));
    if (!isDone || this.vo.bookLv <= before.bookLv) return;
    const screens = App.ViewManager;
    await screens.prompt(ViewConst.LingBaoTuJianUpView, {
      type: LingBaoBookResult.level,
      before,
      after: this.vo,
    });
    // The page may have been closed while the prompt was awaited. If the current goal went from 2
    // to 3, the screen tells of goal 2, the one just reached.
    if (this.isShow() && this.model.currentGoal > goal)
      screens.open(ViewConst.LingBaoTuJianUpView, { type: LingBaoBookResult.goal, goal });
  }
}
