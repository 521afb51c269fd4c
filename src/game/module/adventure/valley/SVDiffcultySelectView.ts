/*
 * Lists the configured difficulties, rebuilding the cells on each refresh so that their locks
 * follow the model, and opens the chapter strip from a cell's callback.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { DifficultyData } from './SVDiffcultySelectItem';
import { SwordValleyConfig } from './SwordValleyConfig';
import type { SwordValleyModel } from './SwordValleyModel';

/**
 * A difficulty without an entry here, such as 1, gets the fallback picture in `refresh`.
 */
const PICTURES: Readonly<Record<number, string>> = {
  2: 'cjg_img_ndpt_png',
  3: 'cjg_img_ndkn_png',
  4: 'cjg_img_ndem_png',
  5: 'cjg_img_nddy_png',
};

/** The difficulties, each leading to the chapter that comes next in it. */
export class SVDiffcultySelectView extends skinned(BaseView<SwordValleyModel>, 'SVDiffcultySelectSkin') {
  override refresh(): void {
    const cells = SwordValleyConfig.getAllDifficulty().map(
      (type): DifficultyData => ({
        type,
        bgstr: PICTURES[type] ?? 'cjg_img_ndjd_png',
        lock: !this.model.judgeDifficultyOpen(type),
        // The start chapter is looked up on the tap, not when the list is built, so progress made
        // in between counts.
        enter: () => App.ViewManager.open(ViewConst.SVDragonView, this.model.getStartChapter(type)),
      }),
    );
    setList(this.list, cells);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_swordvalley');
  }
}
