import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TeavenlyTowerConfig } from './TeavenlyTowerConfig';
import { Tower } from './TeavenlyTowerConst';
import type { TowerEntry } from './TowerOtherItem';

const NOT_OPEN = 1668;
const ALWAYS_OPEN = 10586;
const OPEN_ON = 10587;

/** All towers with their opening days. Whether a further one is open today, the server says. */
export class TowerOtherView extends skinned(BaseView, 'TowerOtherSkin') {
  override refresh(): void {
    const rewards = TeavenlyTowerConfig.getFurtherLists('show');
    const further = TeavenlyTowerConfig.getFurtherLists('OpenDay').map(
      (days, index): TowerEntry => ({
        type: index + 2,
        txt: trRich(OPEN_ON, days.map((day) => NumberToChinese(day, true)).join('、')),
        reward: rewards[index] ?? [],
      }),
    );
    const first = { type: Tower.TDTower, txt: trRich(ALWAYS_OPEN), reward: [] };
    setList(this.list, [first, ...further]);
  }

  override updateByModel(_model: BaseModel, changeId?: number, isOpen?: boolean, type?: number): void {
    // By now the player may have turned to the tower that needs no question.
    const isHere = !App.ViewManager.isOpen(ViewConst.TeavenlyTowerView);
    if (changeId !== ProtoType.TOWER_QUERY_RES || !type || !isHere) return;
    if (isOpen) App.ViewManager.open(ViewConst.TeavenlyTowerView, type);
    else services.toast(formatTextFlow('{0}{1}', TeavenlyTowerConfig.getName(type), trRich(NOT_OPEN)));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_towerOther');
  }
}
