import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { GuildScreen } from '../GuildScreen';

/** Who has a guild now goes from the screen where he sought one into its hall. */
export function enterHall(screen: GuildScreen): void {
  if (!screen.model.getHasLegion()) return;
  screen.closeSelf();
  if (!App.ViewManager.isOpen(ViewConst.LegionHall)) App.ViewManager.open(ViewConst.LegionHall);
}
