/*
 * Fills the first page once, when its children are created, from two settings. The 'functionImg'
 * entries become tiles that carry the id of the page they lead to, and a tap hands that id to the
 * jump. The pet button reads 'showPet' at the tap and opens the pet's view for show.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';
import type { TileData } from './NewyearTile';

const TILE_PAGES = [
  ViewConst.NewyearSignInView,
  ViewConst.NewyearTaskView,
  ViewConst.NewyearBuyView,
  ViewConst.NewyearCopyView,
  ViewConst.NewyearExchangeView,
  ViewConst.NewyearRedBagView,
];

/** The first page: a tile for each of the others, and a look at the event's pet. */
export class NewyearView extends skinned(ActivityPage<NewyearEvent>, 'NewyearSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    const entries = NewyearConfig.getInitList('functionImg', ';');
    // Entries are matched to TILE_PAGES by place, so both must keep the same order. An empty or
    // absent entry yields no tile and does not shift the others.
    this.tileList.items = TILE_PAGES.flatMap((i, place): TileData[] =>
      entries[place] ? [{ i, conf: entries[place].split(':') }] : [],
    );
    this.listen(this.tileList, 'itemtap', ({ item }: ItemTap) =>
      ViewMapUtils.jumpToDlg(ViewMapingIndex.Newyear2021, (item as TileData).i),
    );
    this.tap(this.petBtn, () => {
      const petVo = { tid: NewyearConfig.getInitNumber('showPet') };
      App.ViewManager.open(ViewConst.PetActivate, { petVo, justShow: true });
    });
  }
}
