/*
 * Fills a page that explains a race and shows the player's realm, whether he has joined, and his
 * place. Opening it also opens the card's board; refresh only redraws from the event and from what
 * is held at that moment.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { RankIds } from '@/common/rank/RankIds';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { openBoard, placeLine } from '@/game/module/offer/shared/boards';
import type { JdCard } from './jdCard';

/** What the race for the card is about, and where the player stands in it. */
export class JdCardView extends skinned(ActivityPage<JdCard>, 'JdCardSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    openBoard(RankIds.JDCard);
  }

  override refresh(): void {
    const { actData, state, texts } = this.event;
    this.dlg.title = actData?.name ?? '';
    // Labels and text ids are paired by position. With two ids the third label, outroLb, is
    // emptied, so no old text stays in it.
    for (const [index, label] of [this.introLb, this.cardLb, this.outroLb].entries()) {
      const textId = texts.desc[index];
      label.textFlow = textId ? trRich(textId) : '';
    }
    this.realmLb.textFlow = trRich(6180, CultivationConfig.getBoundaryName(AvatarUtil.getLv()));
    this.joinedLb.textFlow = trRich(6179, trRich(state.op ? 6185 : 6186));
    this.placeLb.textFlow = placeLine(6181, RankIds.JDCard, 9181);
    this.showTime(this.timeLb, { textId: 10989, endText: 3377 });
  }
}
