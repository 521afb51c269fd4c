import { CommScroller } from '@/common/list/CommScroller';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { BasePart } from '@/framework/view/BasePart';
import type { TrialBossData } from './TrialBossIcon';
import { TrialConfig, type TrialStage } from './TrialConfig';

/** The bosses of a chapter in a row, of which one is chosen. */
export class TrialStageStrip extends skinned(BasePart, 'TrialStageStripSkin', { noSet: false }) {
  chosen: TrialStage | undefined;
  /** Hears of a tap on another stage than the chosen one. */
  onTap: (stage: TrialStage) => void = () => {};

  #chapterId = 0;
  #arrows: CommScroller | undefined;

  /** Shows a chapter, scrolled to the stage at this point, or else to its last. */
  show(chapterId: number, point: number | undefined): void {
    this.#chapterId = chapterId;
    const stages = TrialConfig.getCardList(chapterId);
    const stage = TrialConfig.getTrialConf(chapterId, point) ?? stages.at(-1);
    const icons = this.choose(stage);
    this.#arrows ??= this.#addArrows();
    this.#arrows.toItem(
      icons.find(({ isSelect }) => isSelect),
      this.list.items,
    );
  }

  choose(stage: TrialStage | undefined): TrialBossData[] {
    this.chosen = stage;
    const icons = TrialConfig.getCardList(this.#chapterId).map((conf) => ({
      conf,
      isSelect: conf === stage,
      noSet: this.noSet,
    }));
    setList(this.list, icons);
    return icons;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<TrialBossData>) => {
      if (item.conf !== this.chosen) this.onTap(item.conf);
    });
  }

  #addArrows(): CommScroller {
    const arrows = new CommScroller(this.scroller, this.list);
    arrows.setArrowSource('fb_btn_fyan_png');
    arrows.setArrowStr(0);
    arrows.setArrowDes(-45);
    this.own(() => {
      arrows.destroy();
      this.#arrows = undefined;
    });
    return arrows;
  }
}
