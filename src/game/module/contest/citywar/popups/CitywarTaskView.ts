import { GameUtils } from '@/common/GameUtils';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { setList } from '@/common/list/setList';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarConfig } from '../CitywarConfig';
import type { CitywarModel } from '../CitywarModel';
import type { Mission } from '../citywarRecords';

const CLAIM = 1029;
const GO = 6066;

/** The tasks of the war. */
export class CitywarTaskView extends skinned(BaseView<CitywarModel>, 'CitywarTaskViewSkin') {
  static override readonly hears = [ControllerConst.Citywar];

  override open(): void {
    super.open();
    addArrows(this, this.itemScr, this.itemList);
  }

  override refresh(): void {
    setList(
      this.itemList,
      this.model.sortTaskList().flatMap((mission) => this.#rowOf(mission) ?? []),
    );
  }

  #rowOf({ id, p, f, g }: Mission): CommTaskItemData | undefined {
    const row = CitywarConfig.task.get(id);
    if (!row) return undefined;
    return {
      event: formatTextFlow(row.txt, row.count),
      btnLb: tr(f === 1 ? CLAIM : GO),
      cur: p,
      needMax: toNumber(row.count),
      iconList: strToCommIconRenderData(row.reward),
      isReceive: g === 1,
      itemW: 624,
      callback: () => (f === 1 ? this.#claim(id, row.reward) : this.#goToBuilding()),
    };
  }

  #claim(id: number, reward: string): void {
    if (!GameUtils.isFullBag(reward)) this.applyFunc(ProtoType.CITYWAR_CLAIM_MISSION_REQ, id);
  }

  #goToBuilding(): void {
    const dot = this.model.getMyDotVo();
    if (dot) this.applyFunc(ProtoType.CITYWAR_VIEW_REQ, dot.mid);
  }
}
