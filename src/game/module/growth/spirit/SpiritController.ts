/*
 * Ties the spirit tools to the rest of the game: it makes their model, names their views and
 * describes their requests. It also enters them in shared registries, through which the gate of
 * the main view, the star pictures and the menu button with its red dot are looked up. The entries
 * are functions over the live model and tables, so their answers follow later changes.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { gates } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { sources } from '@/common/label/sources';
import { playerSources } from '@/common/playerSources';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { gateOf } from '@/game/module/growth/shared/gateOf';
import { SpiritConfig } from './SpiritConfig';
import { SpiritDetailsView } from './SpiritDetailsView';
import { SpiritItem } from './SpiritItem';
import { SpiritModel } from './SpiritModel';
import { SpiritView } from './SpiritView';
import { SpiritZhenView } from './SpiritZhenView';

registerComponents('spirit', { SpiritItem });

/** Spirit tools: unlocked by an item each, then raised in stars, class and skill. */
export class SpiritController extends BaseController<SpiritModel> {
  constructor() {
    super(ControllerConst.Spirit, new SpiritModel());
    this.views(LayerManager.UI_Main, { SpiritView, SpiritZhenView, SpiritDetailsView });
    // For stars, class and skill, notify hands on the arguments of the request, that is the kind,
    // which SpiritView compares with the chosen tool. Only the star request is marked as
    // repeating: SpiritStView sends it every 200 ms without waiting for the reply before.
    this.requests({
      STOOLS_LOAD_REQ: { load: '加载灵器数据完成' },
      STOOLS_ACTIVE_REQ: {
        body: (itemId: number, num: number, cid: number | undefined) => ({ itemId, num, cid }),
      },
      STOOLS_STARS_REQ: { body: (kind: number) => ({ kind }), notify: (_body, args) => args, repeats: true },
      STOOLS_CLASS_REQ: { body: (kind: number) => ({ kind }), notify: (_body, args) => args },
      STOOLS_SKILL_REQ: { body: (kind: number) => ({ kind }), notify: (_body, args) => args },
    });
    gates.set(ViewConst.SpiritView, gateOf(SpiritConfig.init));
    sources.spiritStars = (level, isSmall) => SpiritConfig.getData(level, isSmall);
    menuButtons.set(BottomBtnIds.LINGQI, {
      picture: 'lq',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.SpiritView,
      isAlwaysOpen: true,
      isShown: () => playerSources.hasAscended(),
      isRed: () => this.model.isAddBtnEff(),
    });
  }
}
