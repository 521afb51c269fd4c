/*
 * Passes redraws and model changes of a page on to its `figures`.
 */
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import type { DiscipleFigureView } from './DiscipleFigureView';

/** A page that lists disciples as cards. */
export class DiscipleListPage extends BaseView<ClanModel> {
  /**
   * Only declared here: the concrete page has to supply it.
   */
  declare readonly figures: DiscipleFigureView;

  override refresh(): void {
    this.figures.setList();
  }

  override updateByModel(model: BaseModel, messageId: unknown): void {
    // Comes before the base class handles the change, so the list is back at its top first.
    this.figures.hear(messageId);
    super.updateByModel(model);
  }
}
