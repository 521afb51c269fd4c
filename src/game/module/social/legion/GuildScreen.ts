import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import type { LegionModel } from './LegionModel';

/** A screen that follows the guild's state. */
export class GuildScreen extends BaseView<LegionModel> {
  static override readonly hears: readonly number[] = [ControllerConst.Legion];
}
