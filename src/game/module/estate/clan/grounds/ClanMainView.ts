/*
 * Runs the clan's home screen: buildings with upgrade timers, red points with pointers at the
 * edges, and the founding panel for a player without a clan. open() decides by the clan's level
 * whether to open the gate or add the panel. Model messages then lead to refreshes, and the first
 * one that finds a clan while the panel stands removes it and tells the opening story. A set
 * createView doubles as the sign that founding is still going on, and #building remembers whose
 * buttons are open.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { setShown } from '@/common/display/setShown';
import { enter } from '@/common/gates';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import type { Group } from '@/engine/ui/Group';
import type { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from '@/game/module/adventure/immortal/ImmortalConfig';
import { ClanConfig } from '../ClanConfig';
import { ClanBuildEnum, ClanTagEnum } from '../ClanConst';
import type { ClanModel } from '../ClanModel';
import { levelBadge, showBars } from '../clanScreens';
import { ClanCreateView } from './ClanCreateView';
import { driftClouds, openGate } from './scenery';

const BUILDINGS = [ClanBuildEnum.protect, ClanBuildEnum.drill, ClanBuildEnum.treasure];
/**
 * Leaves out max, which bounds the tags and has no group of its own here.
 */
const TAGS = Object.values(ClanTagEnum).filter((tag) => tag < ClanTagEnum.max);
const LEVEL = 12414;
const UPGRADING = 12636;
const NO_WORKSHOP = 1668;
const LEAD_RESTS = 632;
const LEAD_LOCKED = 633;
const DAY = 86_400;
const YEARS_A_DAY = 100;
/** Marks a line of the story that is filled with the year and the player's name. */
const FILLED = 1;
const EDGE = 8;

/** The grounds of the clan, from where all of it is reached; who has no clan founds one here. */
export class ClanMainView extends skinned(BaseView<ClanModel>, 'ClanMainViewSkin') {
  /** The founding panel, while there is no clan. */
  createView: ClanCreateView | undefined;
  /** The building whose buttons show. */
  #building: number | undefined;

  override open(): void {
    super.open();
    showBars(this.fullDlg, ViewConst.ClanMainView, [ItemIds.stone, ItemIds.ClanPrestige, ItemIds.FAIRYJADE]);
    this.clip(this.fallGp, 'zmcj_mc_pb');
    this.clip(this.caveGp, 'zmcj_mc_sd');
    driftClouds(this);
    // #showRedPoints() acts on differences alone, so starting hidden makes every point that is red
    // appear with its animation.
    for (const tag of TAGS) this.#group(`tagGp${tag}`).visible = false;
    // The cleanup clears createView too, because refresh() and updateByModel() read a set field as
    // a clan still to be founded.
    this.own(() => this.#removePanel());
    if (this.model.clan.lv) openGate(this, this.openGp);
    else this.createView = this.addChild(new ClanCreateView());
  }

  override refresh(): void {
    // Set before the return below, so the grounds and the entries are hidden even while the level
    // is 0.
    this.scroller.visible = this.entryGp.visible = !this.createView;
    const { name, lv } = this.model.clan;
    if (!lv) return;
    this.infoGp.visible = true;
    this.lvImg.source = levelBadge(lv);
    this.nameLb.text = name;
    this.lvLb.textFlow = trRich(LEVEL, lv);
    for (const type of BUILDINGS) this.#showUpgrade(type);
    this.#showRedPoints();
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    // A new name touches a single label, so it needs no full refresh.
    if (messageId === ProtoType.CLAN_RENAME_RES) this.nameLb.text = this.model.clan.name;
    else this.refreshSoon();
    // Held in a local because #removePanel() clears the field, while the chosen style is still
    // needed for the story afterwards.
    const panel = this.createView;
    if (!panel || !this.model.isHaveClan()) return;
    this.#removePanel();
    this.#tellOpening(panel.currSel);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_clan');
    setGray(this.workshopBtn, true);
    this.tap(this.workshopBtn, () => toast(NO_WORKSHOP));
    this.tap(this.leadBtn, inviteGuide);
    for (const type of BUILDINGS) {
      this.tap(this.#group(`buildBtn${type}`), () => this.#choose(type));
      this.tap(this.#group(`upBtn${type}`), () => {
        // A build time other than 0 means an upgrade is running, which is answered with a toast.
        // Otherwise the type goes along to ClanBuildUpView, whose open() takes it.
        if (this.model.clan.getBuildTime(type)) toast(UPGRADING);
        else enter(ViewConst.ClanBuildUpView, type);
      });
    }
    this.listen(this.scroller, 'scroll', () => this.#showPointers());
    this.listen(this.scroller, 'resize', () => this.#fit());
  }

  #group(name: string): Group {
    // The assertion checks nothing at run time, so the skin must hold a part for every name that
    // is put together from a building or a tag.
    return this.part<Group>(name)!;
  }

  #showUpgrade(type: number): void {
    const show = (isRising: boolean) => {
      setShown(this.#group(`timeGp${type}`), isRising);
      setGray(this.#group(`upBtn${type}`), isRising);
    };
    // The rising state is set first and onEnd takes it back. In the other order, an onEnd that ran
    // within countdown() would be overwritten. A building without a timer gets a fresh Countdown,
    // so idle and busy buildings take the same path.
    show(true);
    this.countdown(this.part<Label>(`timeLb${type}`)!, this.model.clan.tis[type] ?? new Countdown(), {
      format: 1,
      onEnd: () => show(false),
    });
  }

  /** Shows the buttons of a building in place of its time. A second tap puts them away. */
  #choose(type: number): void {
    this.#building = this.#building === type ? undefined : type;
    for (const each of BUILDINGS) {
      const isChosen = each === this.#building;
      setShown(this.#group(`btnGp${each}`), isChosen);
      // A building that loses the choice gets its time back if it is still being upgraded. Tapping
      // the second building while the first is open hides the first one's buttons and, with 40
      // left on its timer, shows its time again.
      setShown(this.#group(`timeGp${each}`), !isChosen && this.model.clan.getBuildTime(each) > 0);
    }
  }

  #showRedPoints(): void {
    for (const tag of TAGS) {
      const point = this.#group(`tagGp${tag}`);
      const isRed = this.model.getRPById(tag);
      // A point that stays as it was keeps its pulse; without this, each refresh would start the
      // animation anew.
      if (isRed === point.visible) continue;
      point.visible = isRed;
      // Ends the endless pulse of a point that goes out, and clears the way for the entry
      // animation of one that appears.
      removeTweens(point);
      if (isRed)
        this.tween(point)
          .set({ scale: 0 })
          .to({ scale: 1 }, 600)
          .call(() => this.#pulse(point));
    }
    this.#showPointers();
  }

  #pulse(point: Group): void {
    this.tween(point, { loop: true }).to({ scale: 0.98 }, 260).to({ scale: 1.05 }, 270).to({ scale: 1 }, 270);
  }

  /** A red point that is out of view has a pointer at the edge behind which it lies. */
  #showPointers(): void {
    const { scrollX, width } = this.scroller;
    for (const tag of TAGS) {
      const point = this.#group(`tagGp${tag}`);
      const pointer = this.#group(`tipGp${tag}`);
      // The point's place within the window. With the grounds at 0, a point at 900 and a scroll of
      // 1000, x is -100; a pointer 60 wide then counts as left and sits at 8. With x at 800 in a
      // window 720 wide, it sits at 720 - 60 - 8 = 652.
      const x = this.groundsGp.x + point.x - scrollX;
      const isLeft = x + pointer.width < 0;
      pointer.visible = point.visible && (isLeft || x > width);
      pointer.x = isLeft ? EDGE : width - pointer.width - EDGE;
    }
  }

  #fit(): void {
    const { scroller, groundsGp } = this;
    // Grounds narrower than the window are centred: 1000 in 1200 start at 100. Wider ones start at
    // 0.
    groundsGp.x = Math.max(0, scroller.width - groundsGp.width) / 2;
    // A wider window moves the end of the scroll range. Grounds of 1500 in a window of 1200 can
    // scroll by 300, so a position of 500 is drawn back to 300.
    scroller.scrollX = Math.min(scroller.scrollX, Math.max(0, groundsGp.width - scroller.width));
    // Both the offset and the scroll position enter into the pointers, so they are placed last.
    this.#showPointers();
  }

  #removePanel(): void {
    this.createView?.removeFromParent();
    this.createView = undefined;
  }

  /** The story of the founding, then the gate; after a story, the celebration where one runs. */
  #tellOpening(style: number): void {
    const confList = ClanConfig.opening.where('type', style);
    // Without a story for this style the gate opens at once, and the celebration is not looked at.
    if (!confList.length) {
      openGate(this, this.openGp);
      return;
    }
    const year = App.ControllerManager.getControllerModel(ControllerConst.Cultivation).getCurXLYear();
    // Runs parallel to confList: one array for each line, empty where nothing is filled in.
    const descParam = confList.map(({ desid }) =>
      Number(desid) === FILLED ? [String(year), AvatarUtil.getName()] : [],
    );
    const closeCB = () => {
      // The story has a screen of its own, and this view may be gone by the time it closes. Then
      // neither the gate nor the celebration is started.
      if (!this.isShow()) return;
      openGate(this, this.openGp);
      const celebration = App.ControllerManager.getControllerModel(ControllerConst.ClanAct);
      if (celebration.actData && celebration.openState) App.ViewManager.open(ViewConst.ClanactivityMainView);
    };
    App.ViewManager.open(ViewConst.ImmortalOp, { nameStr: '', confList, descParam, closeCB });
  }
}

/**
 * Checks the rest time before the level, so a resting guide is reported even to a player whose
 * level is too low. The wait is rounded up to whole days and told as 100 years each: 90,000
 * seconds make 2 days, shown as 200 years.
 */
function inviteGuide(): void {
  const seconds = App.ControllerManager.getControllerModel(ControllerConst.Immortal).getLeadCd();
  const level = ImmortalConfig.getInitNumber('guideLv');
  if (seconds > 0) toast(LEAD_RESTS, YEARS_A_DAY * Math.ceil(seconds / DAY));
  else if (AvatarUtil.getLv() >= level) App.ViewManager.open(ViewConst.ImmortalLeadView);
  else toast(LEAD_LOCKED, CultivationConfig.getBoundaryName(level));
}
