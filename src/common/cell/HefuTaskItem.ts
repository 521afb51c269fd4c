import { tr } from '@/framework/tr';
import { CommTaskItem } from '../label/CommTaskItem';

const CLAIM = 1029;
const GO = 6066;

/** A goal of an event: its button claims the reward, or leads to where the goal is reached. */
export class HefuTaskItem extends CommTaskItem {
  protected override dataChanged(): void {
    const { data } = this;
    data.cur ??= 0;
    data.glows ??= false;
    data.btnLb = tr(data.cur >= (data.needMax ?? 0) && !data.isReceive ? CLAIM : GO);
    super.dataChanged();
  }
}
