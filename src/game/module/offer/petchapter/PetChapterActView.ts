/*
 * Shows the path of chapters and the details of the chosen one, and sends the request to fight it.
 * `#chosenId` carries the choice from a tap through `refresh` to `#fight`. While it is undefined,
 * `refresh` lets `#turnToCurrent` choose and scroll there. The chapters have to be in ascending
 * order of id, which the activity sees to by sorting them.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { NpcConfig } from '@/common/config/NpcConfig';
import { GameUtils } from '@/common/GameUtils';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { timedBanner } from '@/game/module/offer/shared/boardPage';
import type { ChapterCell } from './PetChapterActItem';
import type { Chapter, PetChapter } from './petChapter';

/** From one chapter to the next on the path. */
const STEP = 140;

/** The path of chapters, and of the chosen one its guard, its rewards and the way into the fight. */
export class PetChapterActView extends skinned(ActivityPage<PetChapter>, 'PetChapterActSkin') {
  /**
   * Undefined until the first refresh and again after a reply to a challenge. A choice made by tap
   * outlasts other updates.
   */
  #chosenId: number | undefined;

  override updateByModel(model: BaseModel, ...args: unknown[]): void {
    // The choice is dropped before the base class handles the reply, so that the next refresh
    // moves on to the chapter that is now current.
    if (args[0] === ProtoType.ACT_PETCHATPER_RES) this.#chosenId = undefined;
    super.updateByModel(model, ...args);
  }

  override refresh(): void {
    const { cfs, cpId } = this.event.state;
    const chosenId = this.#chosenId ?? this.#turnToCurrent();
    this.banner.updateTime(timedBanner(this.event, 'lcsl_img_banner_png'));
    this.pathList.items = cfs.map(
      (vo, index): ChapterCell => ({
        vo,
        isPass: vo.id <= cpId,
        isSelect: vo.id === chosenId,
        hasNext: index < cfs.length - 1,
      }),
    );
    const chosen = cfs.find(({ id }) => id === chosenId);
    // With no chapters the chosen id is 0, which matches none, and the details are hidden.
    this.detailGp.visible = chosen !== undefined;
    if (chosen) this.#showChapter(chosen, cpId);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.pathList, 'itemtap', ({ item }: ItemTap) => {
      this.#chosenId = (item as ChapterCell).vo.id;
      this.refresh();
    });
    this.tap(this.fightBtn, () => this.#fight());
  }

  /** Chooses the chapter after the last cleared one, or the last of all. */
  #turnToCurrent(): number {
    const { cfs, cpId } = this.event.state;
    // With chapters 1 to 10 and 4 cleared this gives 5; with all 10 cleared it stays at 10. An
    // empty list gives 0.
    const currentId = Math.min(cpId + 1, cfs.at(-1)?.id ?? 0);
    const before = cfs.filter(({ id }) => id < currentId).length;
    this.#chosenId = currentId;
    // The scroll is put off because `refresh` fills the path after this method has returned.
    this.after(0, () => {
      this.pathScr.validateNow();
      // Two chapters stay to the left of the current one. Of ten, chapter 5 has 4 before it and
      // scrolls by 2 steps, 280; chapter 10 is held to 10 - 5 = 5 steps, 700.
      this.pathScr.scrollX = Math.max(0, Math.min(before - 2, cfs.length - 5)) * STEP;
    });
    return currentId;
  }

  #showChapter({ id, r, gid }: Chapter, clearedId: number): void {
    const guard = gid === undefined ? undefined : NpcConfig.getBoss(gid);
    // A chapter without a known guard clears the figure, or that of the chapter chosen before
    // would remain.
    if (guard) this.figure.show(guard.model);
    else this.figure.clear();
    this.nameLb.textFlow = joinRich([trRich(1683, id), rich(guard?.name)], ' ');
    this.rewardRow.show(strToCommIconRenderData(r));
    // With 4 cleared, chapter 4 reads as cleared, 5 as open to challenge and 6 as locked, and just
    // 5 makes the button usable.
    this.fightBtn.label = id <= clearedId ? '已通关' : id === clearedId + 1 ? '挑战' : '未解锁';
    this.fightBtn.setUsable(id === clearedId + 1);
  }

  #fight(): void {
    // Looked up anew by id, since `cfs` may have been replaced since the tap that chose the
    // chapter.
    const chapter = this.event.state.cfs.find(({ id }) => id === this.#chosenId);
    if (!chapter || GameUtils.isFullBag(chapter.r)) return;
    void this.applyFunc(ProtoType.ACT_PETCHATPER_REQ, chapter.id);
  }
}
