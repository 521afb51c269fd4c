/*
 * Ties the home scene together. Loading it registers the scene's parts; constructing the
 * controller then assigns the screens to their layers, enters menu buttons in a shared map and
 * names the places a tutorial finger can point to. The menu reads that map by id whenever it draws
 * or opens something, so the entries have to be there before it first shows.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { MainiconIds } from '@/common/config/MainiconIds';
import { guide } from '@/common/guidedScreens';
import { menuButtons } from '@/common/hubs/menuButtons';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { CrossEntries } from './CrossEntries';
import { DouYinBtnItem } from './DouYinBtnItem';
import { HeadSlot } from './HeadSlot';
import { HomeBottomView } from './HomeBottomView';
import { HomeExtendBtnView } from './HomeExtendBtnView';
import { HomeFigure } from './HomeFigure';
import { HomeHeadView } from './HomeHeadView';
import { HomeIconList } from './HomeIconList';
import { HomeLand } from './HomeLand';
import { HomeView } from './HomeView';
import { LadderEntry } from './LadderEntry';
import { RealmPanel } from './RealmPanel';
import { fileSideButtons } from './sideButtons';

registerComponents('home', {
  CrossEntries,
  DouYinBtnItem,
  HeadSlot,
  HomeFigure,
  HomeIconList,
  HomeLand,
  LadderEntry,
  RealmPanel,
});

/** The screens of the home scene: what the player sees first, and the bars that stay over every full screen. */
export class HomeController extends BaseController {
  constructor() {
    super(ControllerConst.Home);
    this.views(LayerManager.GAME, { HomeBase: HomeView });
    this.views(LayerManager.FIXED_UI, { HomeHead: HomeHeadView, HomeBottom: HomeBottomView });
    this.views(LayerManager.UI_Popup, { HomeExtendBtnView });
    // The picture is the middle of a file name that BottomButton puts together: 'bb' becomes
    // zjm_menu_bb_png, or zjm_menu_bb1_png while lit. Without an entry the name would contain
    // "undefined".
    menuButtons
      .set(BottomBtnIds.XIULIAN, { picture: 'xl', view: ViewConst.HomeBase })
      .set(BottomBtnIds.PACK, { picture: 'bb' })
      .set(BottomBtnIds.MENPAI, { picture: 'mp' })
      .set(BottomBtnIds.CULTIVATE, { picture: 'yc' });
    fileSideButtons();
    guide<HomeView>(ViewConst.HomeBase, {
      id: 10000,
      fingers: {
        [GuideFingerIds.xiulian_btn]: ({ realm }) => realm.xiuliangBtn,
        [GuideFingerIds.jiqi_btn]: ({ realm }) => realm.jqBtnGp,
        [GuideFingerIds.activity_btn]: ({ rightList }) => rightList.getBtnById(MainiconIds.hd),
      },
    });
    // These are functions because the menu destroys its buttons and makes new ones each time it
    // opens; a button kept from here would be stale. An id that the menu doesn't hold gives
    // undefined.
    guide<HomeBottomView>(ViewConst.HomeBottom, {
      fingers: {
        [GuideFingerIds.home_btn]: (menu) => menu.getBtnById(BottomBtnIds.XIULIAN),
        [GuideFingerIds.pack_btn]: (menu) => menu.getBtnById(BottomBtnIds.PACK),
        [GuideFingerIds.cave_btn]: (menu) => menu.getBtnById(BottomBtnIds.DONGFU),
        [GuideFingerIds.sect_btn]: (menu) => menu.getBtnById(BottomBtnIds.MENPAI),
        [GuideFingerIds.adventure_btn]: (menu) => menu.getBtnById(BottomBtnIds.LILIAN),
        [GuideFingerIds.guild_btn]: (menu) => menu.getBtnById(BottomBtnIds.LEGION),
        [GuideFingerIds.growth_btn]: (menu) => menu.getBtnById(BottomBtnIds.CULTIVATE),
      },
    });
    // The popup holds just the buttons it was last opened with, so this one is found only if its
    // id was among them.
    guide<HomeExtendBtnView>(ViewConst.HomeExtendBtnView, {
      fingers: { [GuideFingerIds.bag_btn]: (popup) => popup.getBtn(BottomBtnIds.QianKunDai) },
    });
  }
}
