import { ProtoType } from '@/framework/ids/ProtoType';
import { type WarTask, WarTaskView } from '@/game/module/contest/shared/WarTaskView';
import { warModel } from './warModel';

/** The tasks of the mine war, which all measure one count. */
export class NewCityWarTaskView extends WarTaskView {
  protected override tasks(): WarTask[] {
    return warModel().tasks;
  }

  protected override claim({ id }: WarTask): void {
    void this.applyFunc(ProtoType.MINE_MISSION_REWARD_REQ, Number(id));
  }

  protected override go(): void {
    this.closeSelf();
  }
}
