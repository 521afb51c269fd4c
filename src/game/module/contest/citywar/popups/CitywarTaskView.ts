/*
 * Feeds the shared task list with the war's tasks. Rows come from the config, progress and flags
 * from the model, and both claiming and going end in a request to the server.
 */
import { GameUtils } from '@/common/GameUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { type WarTask, WarTaskView } from '@/game/module/contest/shared/WarTaskView';
import { CitywarConfig } from '../CitywarConfig';
import { citywarModel } from '../citywarAccess';

/** The tasks of the war. */
export class CitywarTaskView extends WarTaskView {
  protected override tasks(): WarTask[] {
    return citywarModel()
      .sortTaskList()
      .flatMap(({ id, p = 0, f, g }) => {
        const row = CitywarConfig.task.get(id);
        // A task without a config row gives an empty array, which flatMap drops from the list.
        return row ? { ...row, id, progress: p, isClaimable: f === 1, isClaimed: g === 1 } : [];
      });
  }

  protected override claim({ id, reward }: WarTask): void {
    if (!GameUtils.isFullBag(reward)) this.applyFunc(ProtoType.CITYWAR_CLAIM_MISSION_REQ, id);
  }

  protected override go(): void {
    const dot = citywarModel().getMyDotVo();
    if (dot) this.applyFunc(ProtoType.CITYWAR_VIEW_REQ, dot.mid);
  }
}
