/*
 * Builds a fixed list of three entries, each with its picture, hint, target view and a flag for
 * whether something there wants attention. The flags are computed at every refresh, so they are as
 * current as the last redraw.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ClanListView } from '../ClanListView';
import type { ClanModel } from '../ClanModel';
import { escortModel } from '../clanScreens';
import type { DoorEntry } from './ClanDoorItem';

/** The three ways in which disciples leave the clan: tasks, travels and the escort. */
export class ClanDoorView extends skinned(ClanListView<ClanModel>, 'ClanDoorViewSkin') {
  protected override readonly help = [12541, 12540] as const;

  override refresh(): void {
    const { model } = this;
    // The order here is the order in the list. The escort's flag comes from a model of its own,
    // the other two from the clan's.
    const entries: DoorEntry[] = [
      {
        bgSource: 'zm_img_xjxx_png',
        tipsI18n: 12588,
        viewId: ViewConst.ClanDoorTaskView,
        isEffect: model.getTaskRP(),
      },
      {
        bgSource: 'zm_img_yysj_png',
        tipsI18n: 12589,
        viewId: ViewConst.ClanDoorTravelView,
        isEffect: model.getTravelRP(),
      },
      {
        bgSource: 'zm_img_zmhs_png',
        tipsI18n: 12790,
        viewId: ViewConst.ClanDoorEscortView,
        isEffect: escortModel().getEscortRP(),
      },
    ];
    setList(this.list, entries);
  }
}
