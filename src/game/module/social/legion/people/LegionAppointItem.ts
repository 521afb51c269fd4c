/*
 * Shows one row of the job list: it hands the job's text and chosen mark to its button, and a tap
 * anywhere on it runs the row's own `choose` callback.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface JobData {
  text: Rich;
  isChosen: boolean;
  choose(): void;
}

/** A job to choose. */
export class LegionAppointItem extends skinned(BaseCell<JobData>, 'LegionAppointItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => this.data.choose());
  }

  protected override dataChanged(): void {
    this.jobBtn.data = { text: this.data.text, isShow: this.data.isChosen };
  }
}
