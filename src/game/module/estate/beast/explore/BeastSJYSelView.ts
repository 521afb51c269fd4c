/*
 * Lists the teams for one point and sends the tapped one there. Opening settles the request, the
 * area and the point; a tap then adds only the team.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import type { BeastActModel } from '../BeastActModel';
import { teamCells } from './BeastTeamItem';

const CANNOT_GO = 7141;

/** Chooses the team that occupies a free point, or snatches one that is held. */
export class BeastSJYSelView extends skinned(BaseView<BeastActModel>, 'BeastSJYSelViewSkin') {
  #send: (teamId: number) => void = () => {};

  override open(area: number, point: number, snatches = false): void {
    super.open(area, point, snatches);
    const request = snatches
      ? ProtoType.MACHINEPLAY_EXPLORE_SNATCH_REQ
      : ProtoType.MACHINEPLAY_EXPLORE_DISPATCH_REQ;
    this.#send = (teamId) => void this.applyFunc(request, teamId, area, point);
  }

  override refresh(): void {
    this.list.items = teamCells(false, ({ teamVo }) => {
      // A team that isn't free or has no beasts brings a toast, and the view stays open for
      // another choice.
      if (!teamVo?.isCanExplore()) {
        toast(CANNOT_GO);
        return;
      }
      this.#send(teamVo.t);
      this.closeSelf();
    });
  }
}
