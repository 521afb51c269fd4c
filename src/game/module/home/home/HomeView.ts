/*
 * Draws the home screen and keeps it current: the own figure, level and experience, buttons, side
 * icons, chat and smaller pieces. The drawing is split into refreshes, run when the view opens,
 * when a module changes, on a timer, and when a child leaves the main UI layer. One flag holds the
 * world on show, another whether the player has ascended; an ascent noticed while home is out of
 * view stays pending until updateWorld finds home in view. A flight hides the controls, crosses
 * the two backgrounds, and tells the parts of the new world once the figure is back.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ChannelType } from '@/common/config/ChannelType';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { MainiconIds } from '@/common/config/MainiconIds';
import { setShown } from '@/common/display/setShown';
import { figureSources } from '@/common/figure/figureSources';
import { ownLook } from '@/common/figure/look';
import { wearAnniversary } from '@/common/frame/anniversary';
import { type HomePiece, homeGreetings, homePieces } from '@/common/frame/homePieces';
import { enter } from '@/common/gates';
import { isEntranceRed } from '@/common/hubs/Entrance';
import { homeButtons } from '@/common/hubs/homeButtons';
import { sideIcons } from '@/common/hubs/sideIcons';
import { playerSources } from '@/common/playerSources';
import { guard } from '@/engine/guard';
import { Ease } from '@/engine/motion/Ease';
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { DBUtils } from '@/framework/effects/DBUtils';
import { toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { type Refresh, Refreshes } from '@/framework/view/Refreshes';
import { SystemadvConfig } from '@/game/module/home/systemadv/SystemadvConfig';
import { FunctionID } from '@/platform/FunctionID';
import { type Flight, flights } from './effects';
import { GmField } from './GmField';
import { isHomeInView } from './inView';
import { MainiconConfig } from './MainiconConfig';

const NAME = 6134;
const OPENS_AT = 11561;

/** How often the clock alone may bring a contest into sight or something to do behind an icon, in milliseconds. */
const LOOKOUT = 20_000;
/**
 * The same effect serves each flight; the flight's own animation name picks what is played from
 * it.
 */
const FLIGHT = 'fsxj_db_gq_001';

/**
 * These refreshes have names because they also run apart from the full list: world and realm after
 * a child has left the main UI layer, contests, bonds and lights on the timer.
 */
const realm: Refresh<HomeView> = (home) => home.realm.update();
const world: Refresh<HomeView> = (home) => home.updateWorld();
const contests: Refresh<HomeView> = (home) => home.cross.update();
const bonds: Refresh<HomeView> = (home) => home.updatePiece('wedding');
/**
 * One refresh per icon id. The ids are fixed when the module loads, but the entry is looked up at
 * each run.
 */
const lights = Object.values(MainiconIds).map(
  (iconId): Refresh<HomeView> =>
    (home) =>
      home.setIconListEff(iconId, isEntranceRed(sideIcons.get(iconId))),
);

const REFRESHES: readonly Refresh<HomeView>[] = [
  (home) => home.updateByAvatarModel(),
  (home) => home.updateLook(),
  realm,
  (home) => home.updateButtons(),
  world,
  contests,
  ...lights,
  (home) => home.updatePiece('mainTask'),
  (home) => home.updatePiece('story'),
  bonds,
  (home) => home.updateChat(),
];

/** What the player sees first: the own figure in its world, and the ways to everywhere. */
export class HomeView extends skinned(BaseView, 'HomeViewSkin') {
  readonly #refreshes = new Refreshes<HomeView>(this, REFRESHES);
  /**
   * A piece may be undefined, so its users check first. A new one also needs its name in the union
   * of updatePiece, a refresh, and a group to sit in from childrenCreated.
   */
  readonly #pieces = {
    mainTask: homePieces.mainTask(),
    story: homePieces.story(),
    wedding: homePieces.wedding(),
  } satisfies Record<string, HomePiece | undefined>;
  readonly #chat = homePieces.chat();
  /** Whether the world of the immortals is shown, and whether the player belongs there. */
  #isXianjie = false;
  /**
   * Follows playerSources, whereas #isXianjie flips with each flight: a player who has ascended
   * can look at the lower world while this stays true.
   */
  #hasAscended = false;
  /** The player has ascended on another screen, and hasn't seen this one since. */
  #isToAscend = false;
  #level = 0;
  /**
   * Starts empty, which no JSON text of an array equals, so the first updateLook draws.
   */
  #look = '';

  override open(): void {
    super.open();
    // Must come before the refreshes run: updateWorld would otherwise take a player who ascended
    // long ago for one who has just done so, and play the first flight.
    this.#hasAscended = playerSources.hasAscended();
    this.#isXianjie = this.#hasAscended;
    for (const part of [this.land, this.figure, this.realm]) part.open(this.#isXianjie);
    // 1 and 2 are the sides as MainiconRow.type numbers them.
    this.rightList.open(1, true, this.#isXianjie);
    this.leftList.open(2, true, this.#isXianjie);
    // The counterpart of the opens above: a part that is added there belongs in this list too.
    this.own(() => {
      for (const part of [this.land, this.figure, this.realm, this.rightList, this.leftList]) part.close();
    });
    this.own(
      wearAnniversary([
        [this.avaIconGp.bgImg, 'zjm_img_txd_png', 'znqd_img_txd_png'],
        [this.realm.middleImg, 'zjm_imgbeijingdizz_png', 'znqd_img_xlxxd_png'],
        [this.helpBtn, 'com_btn_orlithyujian_png', 'znqd_btn_yujian_png'],
        [this.oppoBtn, 'com_btn_tjzm_png', 'znqd_btn_tjzm_png'],
      ]),
    );
    this.every(LOOKOUT, () => this.#refreshes.run(contests, bonds, ...lights));
    this.#refreshes.run();
    for (const greet of homeGreetings.values()) guard(greet);
  }

  override hears(controllerId: number): boolean {
    return this.#refreshes.hears(controllerId);
  }

  /**
   * Passes on the id alone; the refreshes take no model and read the current state themselves.
   */
  override updateByModel({ controllerId }: BaseModel): void {
    this.#refreshes.changed(controllerId);
  }

  updateByAvatarModel(): void {
    const { l = 0, exp } = AvatarUtil.getMyInfo();
    const { reqexp = 0 } = CultivationConfig.getBoundaryByLv(l) ?? {};
    this.commName.setMy();
    this.commName.textFlow = trRich(NAME, AvatarUtil.getName());
    this.levelLb.text = CultivationConfig.getBoundaryName(l);
    // A level without a row, or one that requires 0, gives a maximum of 1, so the bar has no empty
    // range.
    this.expBar.maximum = toNumber(reqexp) || 1;
    this.expBar.value = toNumber(exp);
    const held = `${ItemConfig.getItemName(ItemIds.exp)} ${toNumber(exp)}`;
    // The row count stands for the top level, which holds while levels count up from 1 without
    // gaps. With 120 of 300 experience the label ends in 120/300; at the top it ends in 120.
    const isTop = l >= CultivationConfig.boundary.size;
    this.expLb.text = isTop ? held : `${held}/${toNumber(reqexp)}`;
    this.figure.updateRealm(l);
    this.#showNextSystem(l);
  }

  /** Draws figure and portrait anew when the look has changed: the rest of the role changes all the time. */
  updateLook(): void {
    const { ge, ics, cw, mw, vw, tw, hi, job } = ownLook(AvatarUtil.getMyInfo());
    // From the level on that opens the paths the portrait wears a badge, also before one is chosen.
    const look = JSON.stringify([ge, ics, cw, mw, vw, tw, hi, job, figureSources.hasPaths()]);
    if (look === this.#look) return;
    this.#look = look;
    this.figure.updateBody();
    this.avaIconGp.update();
  }

  /** Shows the buttons that this player has on this channel. */
  updateButtons(): void {
    for (const [name, { isShown, glow }] of homeButtons) {
      // A button without a condition of its own is shown. This comes before the glow, which reads
      // the visibility just set.
      setShown(this[name], isShown?.() ?? true);
      if (glow) App.MCUtils.setBtnEffect(this[name], glow, this[name].visible);
    }
    setShown(this.dyItem, services.hasFeature(FunctionID.TT_VEDIO));
    const isShort = services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
    for (const list of [this.leftList, this.rightList]) setShown(list, !isShort);
  }

  /** The icons grow with the level. Who ascends is taken up. */
  updateWorld(): void {
    for (const list of [this.leftList, this.rightList]) list.updateView();
    const hasAscended = playerSources.hasAscended();
    const level = AvatarUtil.getLv();
    if (level !== this.#level || hasAscended !== this.#hasAscended) this.homeActView.update();
    // Compares with the old value, so it has to precede the assignment below. From false to true
    // it marks the flight as due; at the next run both are true and nothing new is marked.
    if (hasAscended && !this.#hasAscended) this.#isToAscend = true;
    this.#hasAscended = hasAscended;
    this.#level = level;
    // Out of view the mark is kept, and a later run flies. It is cleared before the flight, so one
    // ascent is flown once.
    if (!this.#isToAscend || !isHomeInView()) return;
    this.#isToAscend = false;
    this.#fly(flights.first);
  }

  updateChat(): void {
    const chat = this.#chat;
    if (!chat) return;
    // Without a row or a level for the world channel the requirement is 0.
    const isOld = AvatarUtil.getIsLvEnough(MainiconConfig.channels.get(ChannelType.world)?.needlevel ?? 0);
    setShown(chat, isOld && !services.hasFeature(FunctionID.IOS_EXAMINE_VERIFY_SERVER));
    if (chat.visible) chat.update();
  }

  updatePiece(name: 'mainTask' | 'story' | 'wedding'): void {
    this.#pieces[name]?.update();
  }

  /** Lights an icon at one of the sides. */
  setIconListEff(iconId: number, isOn: boolean): void {
    for (const list of [this.leftList, this.rightList]) list.setIconEff(iconId, isOn);
  }

  /** The player has seen what the store has new. */
  removeShopBtnEffect(): void {
    this.setIconListEff(MainiconIds.fs, false);
  }

  /** Goes over to the other world. */
  changeBtnClicked(): void {
    this.#fly(this.#isXianjie ? flights.down : flights.up);
  }

  /**
   * Reads private fields, which exist only after the base constructor has returned; called from
   * inside that constructor it would throw.
   */
  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const [name, { tap }] of homeButtons) this.tap(this[name], tap);
    for (const list of [this.leftList, this.rightList])
      this.listen(list, 'fly', () => this.changeBtnClicked());
    // The ascent, and the ladders that have opened, may have waited for the player to see this screen again.
    this.listen(LayerManager.UI_Main, 'childRemoved', () => this.#refreshes.runSoon(world, realm));
    this.tap(this.avaIconGp, () => enter(ViewConst.Setting));
    this.tap(this.systemadvGrp, () => enter(ViewConst.SystemadvMainView));
    // The panel emits this only after the server has accepted the upgrade and the answer isn't a
    // repeated one.
    this.listen(this.realm, 'breakthrough', () => this.figure.celebrate());
    const { mainTask, story, wedding } = this.#pieces;
    if (mainTask) this.realm.questGp.addChild(mainTask);
    if (story) this.storyGp.addChild(story);
    if (wedding) this.weddingGp.addChild(wedding);
    if (this.#chat) this.chatGp.addChild(this.#chat);
    // Vite puts a constant in place of import.meta.env.DEV, so a production build has no such
    // field, whatever the platform says.
    if (import.meta.env.DEV && services.gameCfg.platform === 'debug') this.gmGp.addChild(new GmField());
  }

  #showNextSystem(level: number): void {
    const isReview = services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
    // Under this feature no system is announced, just as when the config has none left: the group
    // is hidden and its old contents stay.
    const next = isReview ? undefined : SystemadvConfig.getNextFunc(level);
    this.systemadvGrp.visible = next !== undefined;
    if (!next) return;
    this.advImg.source = next.icon;
    // A scale that is missing or 0 counts as 1, or the picture would vanish.
    this.advImg.scale.set(toNumber(next.scale) || 1);
    this.advNameLb.text = next.name;
    this.advLb.textFlow = trRich(OPENS_AT, CultivationConfig.getBoundaryName(next.lv));
  }

  /** One world sinks away, the figure vanishes, and both come together again in the other one. */
  #fly({ animation, leaveTo, comeFrom, comeAt, comeIn, away }: Flight): void {
    const { bg1Gp, bg2Gp } = this.land;
    // bg1Gp is the lower world, bg2Gp that of the immortals. The pair is chosen before the flag
    // flips below; the other way round, the flight would run backwards.
    const [left, reached] = this.#isXianjie ? [bg2Gp, bg1Gp] : [bg1Gp, bg2Gp];
    this.#isXianjie = !this.#isXianjie;
    this.#showControls(false);
    bg1Gp.visible = bg2Gp.visible = true;
    // The old world is gone after 670 + 600 = 1270 ms. Then it returns to the centre unseen, ready
    // for a later flight.
    this.tween<Group>(left)
      .set({ alpha: 1 })
      .wait(670)
      .to({ alpha: 0, verticalCenter: leaveTo }, 600, Ease.quadIn)
      .set({ verticalCenter: 0 });
    this.tween<Group>(reached)
      .set({ alpha: 0, verticalCenter: comeFrom })
      .wait(comeAt)
      .to({ alpha: 1, verticalCenter: 0 }, comeIn, Ease.quadOut);
    DBUtils.getInstance().addUIEffect(this.flyEffGp, FLIGHT, { playNum: 1, aniName: animation });
    // The figure's tween closes the flight: the controls come back after 800 + away + 530 ms, for
    // example 1830 ms if away is 500. A new world that takes longer, comeAt + comeIn, would still
    // be moving then.
    this.tween(this.figure)
      .to({ alpha: 0 }, 800)
      .wait(away)
      .to({ alpha: 1 }, 530)
      .call(() => {
        // The flag was flipped at the start, so this already names the world reached.
        this.land.show(this.#isXianjie);
        for (const list of [this.leftList, this.rightList]) list.updateFlyUp(this.#isXianjie);
        this.#showControls(true);
      });
  }

  /** Nothing can be tapped on the way. */
  #showControls(isShown: boolean): void {
    this.mainGp.visible = isShown;
    this.mark.visible = !isShown;
    // Head and bottom are views of their own, which mainGp doesn't cover; one that isn't open is
    // passed over.
    for (const viewId of [ViewConst.HomeHead, ViewConst.HomeBottom]) {
      App.ViewManager.getOpenView(viewId)?.setVisible(isShown);
    }
  }
}
