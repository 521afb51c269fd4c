/*
 * Puts four ready-made texts into their labels; the wording is settled by whoever sets the data.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

interface Detail {
  title: string;
  time: Rich;
  score: Rich;
  box: Rich;
}

/** What holding a building brings. */
export class WarfareBuildDetail extends skinned(BaseCell<Detail>, 'WarfareBuildDetailSkin') {
  protected override dataChanged(): void {
    const { title, time, score, box } = this.data;
    this.titleLb.text = title;
    // The three `Rich` values go to `textFlow`, while the plain title goes to `text`.
    this.timeLb.textFlow = time;
    this.scoreLb.textFlow = score;
    this.boxLb.textFlow = box;
  }
}
