/*
 * Builds the star rewards of one mode by crossing the chapters of its star table with the three
 * thresholds. Stars and claim states are read from the model whenever the boxes are built, and a
 * claim goes out as a request for one box or for the whole mode.
 */
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { type StarBox, StarRewardsView } from '@/game/module/adventure/shared/StarRewardsView';
import { ExorcismConfig } from './ExorcismConfig';
import { ExorcismBoxStar2, ExorcismPlayType } from './ExorcismConst';

/** What the stars of each chapter of a mode bring. */
export class ExorcismPJView extends StarRewardsView {
  playType: number = ExorcismPlayType.Normal;
  protected readonly texts = { title: 13273, line: 13275 };

  override open(playType: number): void {
    super.open(playType);
    this.playType = playType;
  }

  protected starBoxes(): StarBox[] {
    const { playType } = this;
    const model = App.ControllerManager.getControllerModel(ControllerConst.Exorcism);
    // Two chapters give six boxes in the order 1/6, 1/12, 1/18, 2/6, 2/12, 2/18, as
    // chapter/threshold.
    return ExorcismConfig.getstarList(playType).flatMap((row) => {
      const chapter = Number(row.chapter);
      return ExorcismBoxStar2.map(({ column, needed }) => ({
        chapter,
        needed,
        stars: model.getChapterStar(chapter, playType),
        state: model.getChapterBoxRed(chapter, playType, needed),
        iconList: strToCommIconRenderData(row[column]),
        // Mode and chapter are fixed when the box is built.
        claim: () => void this.applyFunc(ProtoType.EXORCISM_STAR_REQ, playType, chapter, needed),
      }));
    });
  }

  protected claimAll(): void {
    void this.applyFunc(ProtoType.EXORCISM_STARREWARD_REQ, this.playType);
  }
}
