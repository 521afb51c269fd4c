/*
 * Flattens the chapter table into one list of star boxes for the shared view, each with its state
 * and its own claim, and adds a claim for all of them together.
 */
import { AwardState } from '@/common/activity/AwardState';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { type StarBox, StarRewardsView } from '@/game/module/adventure/shared/StarRewardsView';
import { crawl } from './crawl';
import { EmpyreanConfig } from './EmpyreanConfig';

const NOTHING_TO_CLAIM = 14006;

/** The star boxes of all chapters. */
export class EmpyreanStarRewView extends StarRewardsView {
  protected readonly texts = { title: 1765, line: 14005 };
  protected override readonly titleWidth = 370;

  protected starBoxes(): StarBox[] {
    return EmpyreanConfig.chapter.rows.flatMap((row) => {
      const id = Number(row.id);
      return EmpyreanConfig.getChapterBoxRewardByChapterId(id).map(({ value, items }) => ({
        chapter: row.name,
        needed: value,
        stars: crawl().getStars(id),
        state: crawl().getChapterBoxRed(id, value),
        iconList: strToCommIconRenderData(items),
        // Each box sends its own chapter's id, so boxes of chapters other than the one being
        // crawled can be claimed.
        claim: () => void this.applyFunc(ProtoType.EMPYREAN_REWARD_REQ, value, id),
      }));
    });
  }

  protected claimAll(): void {
    // The list is built anew to read current states. One claimable box is enough for the request,
    // which names no box; without one, nothing is sent.
    if (this.starBoxes().some(({ state }) => state === AwardState.CAN_GET))
      void this.applyFunc(ProtoType.EMPYREAN_REWARDS_REQ);
    else toast(NOTHING_TO_CLAIM);
  }
}
