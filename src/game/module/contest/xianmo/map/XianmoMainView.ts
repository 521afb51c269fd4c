import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { removeTweens } from '@/engine/motion/tween';
import { Rich, type Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { showResultGains } from '../results/XianmoResultView';
import { XianmoConfig } from '../XianmoConfig';
import { XianmoConst, XianmoFightKind, XianmoPhase } from '../XianmoConst';
import type { XianmoModel } from '../XianmoModel';
import { XianmoUtils } from '../XianmoUtils';
import type { Attack, FightResult, XianmoBody } from '../xianmoRecords';
import { getBossData, getPvPData } from './fightOutcome';
import { XianmoHandlePush } from './XianmoHandlePush';
import { XianmoMapLayer } from './XianmoMapLayer';
import { world } from './XianmoWorld';

const RULES = 12844;
const TABS = [12849, 12842];
const CAMPS_TAB = 0;
const STANDINGS = 3;
const BUFF_SIZE = 56;
/** Milliseconds for which a notice stays at least. */
const NOTICE_TIME = 4000;

/** The battle map, with the time, the standings, the small map and the bar of the strongholds over it. */
export class XianmoMainView extends skinned(BaseView<XianmoModel>, 'XianmoMainViewSkin') {
  readonly mapLayer = new XianmoMapLayer();
  readonly handlePush = new XianmoHandlePush(this);
  #tab = CAMPS_TAB;
  /** What the standings were drawn from; most pushes leave them as they are. */
  #standings: unknown;
  #endNotice: (() => void) | undefined;

  readonly #changes: Readonly<Record<number, (body: XianmoBody) => void>> = {
    [ProtoType.FAIRYWAR_MOVE_PUSH]: (body) => this.handlePush.pushMove(body),
    [ProtoType.FAIRYWAR_FOLLOW_PUSH]: () => this.handlePush.followPush(),
    [ProtoType.FAIRYWAR_COLLECTION_PUSH]: (body) => {
      this.handlePush.collStartPush();
      this.handlePush.collSuccessPush(body);
    },
    [ProtoType.FAIRYWAR_ATK_PUSH]: (body) => this.handlePush.atkPush(body),
    [ProtoType.FAIRYWAR_ENTERORQUIT_PUSH]: (body) => this.handlePush.enterOrquitPush(body),
    [ProtoType.FAIRYWAR_POINT_REFRESH_PUSH]: () => {
      this.stronghold.pointRefreshPush();
      this.#showHolders();
    },
    [ProtoType.FAIRYWAR_COLLECTION_REFRESH_PUSH]: () => this.mapLayer.collRefresh(),
    [ProtoType.FAIRYWAR_RST_PUSH]: ({ def }) => {
      if (def) this.showDef(def);
      this.handlePush.bossPush();
      this.updateBuff();
    },
    [ProtoType.FAIRYWAR_CREATEBOSS_PUSH]: () => this.handlePush.bossPush(),
    [XianmoConst.HIDE_ATK_PANEL]: () => this.handlePush.hideAtkPanel(),
    [XianmoConst.GAME_OVER]: () => this.closeSelf(),
    [XianmoConst.ADD_INTEGRAL]: () => this.playAddIntegral(),
    [XianmoConst.TAB_BACKGAME]: () => void this.onBackClick(),
  };

  /** Who enters while the camps gather reads the story of his own. */
  override open(hasJustEntered = false): void {
    super.open(hasJustEntered);
    this.fullDlg.addHomeHeadIds([ItemIds.Power, ItemIds.stone, ItemIds.exp]);
    this.fullDlg.addHomeBottomIds(ViewConst.XianmoMainView);
    this.tap(this.fullDlg.helpBtn, () => App.ViewManager.open(ViewConst.HelpDetailView, RULES));
    this.tap(this.listGp, () => App.ViewManager.open(ViewConst.XianmoRankView));
    this.tap(this.quitBtn, () => void this.onBackClick());
    this.countdown(this.timeLb, () => this.model.data.currTime, { format: 3 });
    this.model.intoViewClear();
    this.own(world().addUpdateInterface(this));
    this.mapLayer.initMap();
    this.stronghold.initPoint();
    this.smallmap.init(this.mapLayer);
    this.handlePush.bossPush();
    this.#showHolders();
    this.#initTabList();
    this.updateBuff();
    world().startUpdate();
    const { me, data } = this.model;
    if (hasJustEntered && me && data.s === XianmoPhase.preparing)
      App.ViewManager.open(ViewConst.XianmoPlotView, me.country);
  }

  /** The battle has gone on without him, and he is on its map again. */
  override async comeBack(): Promise<void> {
    const answer = await this.applyFunc(ProtoType.FAIRYWAR_ENTER_REQ);
    // With another lost connection there is another return.
    if (!answer || answer.lost || !this.isShow()) return;
    this.closeSelf();
    if (answer.ok) XianmoUtils.openXianmoMainView();
  }

  /** While the battle goes on the player stays in it, and can come back. */
  override close(): void {
    super.close();
    world().endUpdate();
    world().remove();
    if (!this.model.data.isOpen) this.model.updateInGame(false);
  }

  /** The phase, the player's points and the standings. */
  override refresh(): void {
    const { s, jf, r, cvo, rvo } = this.model.data;
    this.prepareLb.visible = s === XianmoPhase.preparing;
    this.fightLb.visible = !this.prepareLb.visible;
    this.integralLb.text = jf;
    this.placeLb.text = r || '—';
    const standings = this.#tab === CAMPS_TAB ? cvo : rvo;
    if (standings === this.#standings) return;
    this.#standings = standings;
    this.listView.items.replaceAll(standings === cvo ? XianmoUtils.placeCamps(cvo) : rvo.slice(0, STANDINGS));
  }

  override updateByModel(model: BaseModel, id = 0, body: XianmoBody = {}): void {
    if (model !== this.model) return;
    this.refreshSoon();
    this.#changes[id]?.(body);
  }

  update(): void {
    const { myRole, bossItem } = this.mapLayer;
    if (myRole) this.stronghold.setSignVisible(myRole.cell);
    // An attack panel stays clear of the bars and buttons.
    const foes = [...this.model.openAtkPanels].map((aid) => world().getRoleEntity(aid));
    for (const foe of [...foes, bossItem]) foe?.atkGp.keepWithin(this.clearGp);
  }

  /** The replay of one of the player's fights is over. */
  doAfterFightRst({ bt }: Attack, result: FightResult): void {
    if (this.model.data.s === XianmoPhase.closed) XianmoUtils.showEnd();
    else if (bt === XianmoFightKind.player)
      App.ViewManager.open(ViewConst.XianmoResultView, getPvPData(result));
    else if (bt === XianmoFightKind.boss)
      App.ViewManager.open(ViewConst.XianmoResultView, getBossData(result));
  }

  /** An attack on the player doesn't take him off the map: a notice tells how it went. */
  showDef(result: FightResult): void {
    const outcome = getPvPData(result);
    if (outcome.txt) this.#notice(outcome.txt);
    showResultGains(outcome);
  }

  playAddIntegral(): void {
    const { addedIntegral } = this.model;
    if (addedIntegral <= 0) return;
    this.addLb.text = `+${addedIntegral}`;
    removeTweens(this.addLb);
    this.tween(this.addLb).set({ alpha: 1, y: 0 }).to({ y: -60 }, 600).to({ alpha: 0 }, 300);
  }

  /** A tap on a buff tells what it does. */
  updateBuff(): void {
    for (const old of this.buffGp.removeChildren()) old.destroy();
    for (const id of this.model.data.buffs) {
      const row = XianmoConfig.buff.get(id);
      if (!row) continue;
      const icon = this.buffGp.addChild(new Image(row.icon));
      icon.setSize(BUFF_SIZE, BUFF_SIZE);
      this.tap(icon, () => services.toast(new Rich(`${row.name}：${row.des}`)));
    }
  }

  async onBackClick(): Promise<void> {
    if (!(await confirm({ contStr: this.quitWords.text }))) return;
    if (this.model.data.isOpen) this.applyFunc(ProtoType.FAIRYWAR_QUIT_REQ);
    else this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.mapLayer.layInto(this.fullDlg);
  }

  #showHolders(): void {
    this.mapLayer.updatePointRefresh();
    this.smallmap.pointRefreshPush();
  }

  #initTabList(): void {
    const choose = (tab: number) => {
      this.#tab = tab;
      this.tabList.openSeclect(tab);
      this.refresh();
    };
    const names = TABS.map((id) => tr(id));
    const param = getTabListParam(names, [...TABS.keys()], choose, TabBtnType.TAB_BTN1);
    this.tabList.initData({ ...param, itemW: 128, itemH: 48, gap: 4, labelSize: 22 });
    this.own(() => this.tabList.release());
    choose(CAMPS_TAB);
  }

  /** A replay of the player's own fight would cover it. Who has fallen reads to whom until he is back. */
  #notice(text: Words): void {
    services.tellAfterFight(() => {
      this.noticeLb.textFlow = text;
      this.noticeGp.visible = true;
      this.#endNotice?.();
      const shownFor = Math.max(NOTICE_TIME, this.model.me?.lcd.left() ?? 0);
      this.#endNotice = this.after(shownFor, () => (this.noticeGp.visible = false));
    });
  }
}
