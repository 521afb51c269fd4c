import type { RequestTaking } from '@/framework/module/functionTypes';
import { BaseView } from '@/framework/view/BaseView';
import type { LegionModel } from './LegionModel';

/** A screen that follows the guild's state. */
export class GuildScreen extends BaseView<LegionModel> {
  /** Brings the list that it shows: sent at the opening, and anew after a lost connection. */
  protected readonly listRequest: RequestTaking<[]> | undefined = undefined;

  override open(...args: unknown[]): void {
    super.open(...args);
    this.eachConnection(() => this.askForList());
  }

  protected askForList(): void {
    if (this.listRequest !== undefined) void this.applyFunc(this.listRequest);
  }
}
