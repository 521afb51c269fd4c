/*
 * Shows one piece of news from the book and closes itself. `open` picks one of two groups by the
 * type of the news: two cards with their attributes before and after for a level, or the name and
 * bonuses of a goal. The timer and the triumph both get the same `close`, so the view ends with
 * whichever calls it first.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { attributeRows, attrStrToMap } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoBookResult, LingBaoCardType } from './LingBaoConst';
import type { LingBaoVo } from './LingBaoVo';
import { bonusText, NOT_ACTIVATED, uiNameOf } from './lingBaoLooks';

export type BookNews =
  | { type: typeof LingBaoBookResult.level; before: LingBaoVo; after: LingBaoVo }
  | { type: typeof LingBaoBookResult.goal; goal: number };

const STAYS = 10_000;
const LINE = 11435;
const LOCKED_LINE = 11513;
const GAP = ' '.repeat(6);

function entryLines({ tid, bookLv }: LingBaoVo): Rich {
  // Level -1 has no row of its own, so it borrows row 0 for the names and shows the text for not
  // activated instead of values.
  const lines = attributeRows(LingBaoConfig.getBookattrById(tid)[Math.max(0, bookLv)]).map(({ k, v }) => {
    const name = AvatarConfig.getAttrNameById(k);
    return bookLv < 0
      ? trRich(LOCKED_LINE, name, trRich(NOT_ACTIVATED))
      : trRich(LINE, name + GAP, Math.floor(v));
  });
  return joinRich(lines);
}

/** Celebrates a new level in the book, or a goal that is reached. */
export class LingBaoTuJianUpView extends skinned(BaseView, 'LingBaoTuJianUpSkin') {
  override open(news: BookNews): void {
    super.open(news);
    // This alias still narrows `news` in the branch below, as long as it is a `const` and `news`
    // is never reassigned.
    const isLevel = news.type === LingBaoBookResult.level;
    const close = () => this.closeSelf();
    this.after(STAYS, close);
    this.lvUpGrp.visible = isLevel;
    this.jiHuoGrp.visible = !isLevel;
    if (isLevel) {
      this.LingBaoVo1.data = { type: LingBaoCardType.book, vo: news.before, enable: true };
      this.LingBaoVo2.data = { type: LingBaoCardType.book, vo: news.after, enable: true };
      this.voLab1.textFlow = entryLines(news.before);
      this.voLab2.textFlow = entryLines(news.after);
      this.triumph.play('com_fonts_sjcg_png', this.lvUpGrp, close);
      return;
    }
    const { name = '', attr } = LingBaoConfig.bookgoal.get(news.goal) ?? {};
    this.nameLab.text = name;
    this.jiHuoLab.textFlow = joinRich(
      attributeRows(attrStrToMap(attr)).map(({ k, v }) => trRich(LINE, uiNameOf(k) + GAP, bonusText(v))),
    );
    this.triumph.play('com_fonts_jhcj_png', this.jiHuoGrp, close);
  }
}
