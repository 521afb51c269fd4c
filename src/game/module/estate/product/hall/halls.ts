/*
 * Puts together the alchemy and forging halls by listing their pages for ProductHall. Each row
 * joins a view id, the class that draws it and a caption, and may carry a text that shuts the
 * page. Research carries none, so a player without any skill still has a page to open in both
 * halls.
 */
import type { PageRow } from '@/common/growth/TabHost';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import type { Craft } from '../craft/Craft';
import { DanShuView, QiShuView } from '../craft/researchViews';
import { ProductHall } from '../ProductHall';
import { ConcentrateView } from '../pills/ConcentrateView';
import { AlchemyView, RefinerView } from './RunPage';

/** Why a page is shut while the player knows nothing of its craft. */
const untilSkilled = ({ level, kind }: Craft) => level < 1 && trRich(kind.texts.tabLocked, 1);

/** The alchemy hall: research, runs and concentration. */
export class DanFangView extends ProductHall {
  protected override pages(): PageRow[] {
    // At level 0 this is the text that names level 1; from level 1 on it is false and the pages
    // are open. Runs and concentration share it, so they open together.
    const blocked = untilSkilled(this.model.alchemy);
    return [
      { id: ViewConst.DanShu, view: DanShuView, caption: 9005 },
      { id: ViewConst.Alchemy, view: AlchemyView, caption: 9006, blocked },
      { id: ViewConst.Concentrate, view: ConcentrateView, caption: 9077, blocked },
    ];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setUp(9004, 'release_danf');
  }
}

/** The forging hall: research and runs. */
export class EquipView extends ProductHall {
  protected override pages(): PageRow[] {
    // Only the runs wait for the skill here, and they go by the forging level, whatever the
    // alchemy level is.
    return [
      { id: ViewConst.QiShu, view: QiShuView, caption: 9014 },
      { id: ViewConst.Refiner, view: RefinerView, caption: 9015, blocked: untilSkilled(this.model.forging) },
    ];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setUp(9013);
  }
}
