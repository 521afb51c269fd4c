/*
 * Passes each model change on to the game's shell once the page has updated itself, so that the
 * reply to a start can begin the count-in.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityPage } from '@/common/activity/ActivityPage';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { GameShell } from './GameShell';

/** The screen of a game. */
export class GamePage<Event extends ActivityBaseModel = ActivityBaseModel> extends ActivityPage<Event> {
  declare readonly game: Pick<GameShell<unknown>, 'hear'>;

  override updateByModel(model: BaseModel, changeId?: unknown): void {
    super.updateByModel(model, changeId);
    this.game.hear(changeId);
  }
}
