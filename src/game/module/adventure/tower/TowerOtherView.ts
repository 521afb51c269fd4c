/*
 * Builds the list of ways into the towers, the first one in front and the further ones after it in
 * the order of the config.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TeavenlyTowerConfig } from './TeavenlyTowerConfig';
import { Tower } from './TeavenlyTowerConst';
import type { TowerEntry } from './TowerOtherItem';

const ALWAYS_OPEN = 10586;
const OPEN_ON = 10587;

/** All towers with their opening days. Whether a further one is open today, the server says. */
export class TowerOtherView extends skinned(BaseView, 'TowerOtherSkin') {
  override refresh(): void {
    const rewards = TeavenlyTowerConfig.getFurtherLists('show');
    // Days and rewards are two lists matched by position. They begin with the second tower, so
    // index 0 becomes type 2. Days 1, 3 and 5 are joined as '一、三、五'.
    const further = TeavenlyTowerConfig.getFurtherLists('OpenDay').map(
      (days, index): TowerEntry => ({
        type: index + 2,
        txt: trRich(OPEN_ON, days.map((day) => NumberToChinese(day, true)).join('、')),
        reward: rewards[index] ?? [],
      }),
    );
    // Has no opening days to look up and shows no rewards.
    const first = { type: Tower.TDTower, txt: trRich(ALWAYS_OPEN), reward: [] };
    setList(this.list, [first, ...further]);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_towerOther');
  }
}
