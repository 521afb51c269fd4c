/*
 * Runs the hunt's screen: it asks the server to let the player in, lays out the map when the reply
 * comes, and turns taps on ground, monsters and boxes into walks and requests. Whatever he does by
 * hand ends auto mode first. Monsters and boxes share one path that acts at once within reach or
 * else after a walk, and checks on arrival whether the target is still there. A timer of one
 * second shows the time left, closes the screen at the end and gives auto mode its chance to
 * attack.
 */
import type { PointData } from 'pixi.js';
import type { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { enter } from '@/common/gates';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { showTopList } from '@/game/module/adventure/shared/topList';
import { mayUseAuto } from './autoRight';
import type { GrandHuntBossData } from './GrandHuntBossData';
import { GrandHuntBossPanel } from './GrandHuntBossPanel';
import type { GrandHuntBoxData } from './GrandHuntBoxData';
import { GrandHuntConfig, readPoint } from './GrandHuntConfig';
import { GrandHuntConst } from './GrandHuntConst';
import { GrandHuntMapLayer } from './GrandHuntMapLayer';
import type { GrandHuntBody, GrandHuntModel } from './GrandHuntModel';

const TIME_LEFT = 13231;
const RANKING = 13232;
const AUTO = 13233;
const OWN_ONLY = 13234;
const POINTS = 13236;
const PLACE = 13237;
const UNRANKED = 13238;
const OVER = 13239;
const NEEDS_CARD = 13244;
const NOT_NOW = 13245;
const TO_CARDS = 13246;
const MONSTER_DEAD = 13253;
const BOX_TAKEN = 13257;
const BOXES_LEFT = 13263;

const ROW_HEIGHT = 31;

/** The hunt on its map: the player walks, attacks and opens boxes, or lets auto mode attack for him. */
export class GrandHuntMainView extends skinned(BaseView<GrandHuntModel>, 'GrandHuntMainViewSkin') {
  readonly map: GrandHuntMapLayer = new GrandHuntMapLayer(this);
  isAuto = false;
  /**
   * The last target of auto mode, handed back to the model at the next choice.
   */
  #autoBossId: Numeric | undefined;
  /**
   * False until the server's reply to entering has arrived. Walking, auto mode and the switch for
   * the other players wait for it.
   */
  #hasEntered = false;
  #isAttacking = false;
  /** Whether the player had the right to auto mode at the last look. */
  #hadRight = false;

  /** Auto mode waits for a walk to its target and for the attack's reply, however they end. */
  get isAutoMove(): boolean {
    return this.#isAttacking || Boolean(this.map.ownPanel?.hasErrand);
  }

  override open(): void {
    super.open();
    this.model.isInGame = true;
    this.#hasEntered = false;
    this.fullDlg.setCloseHandler(() => this.onExit());
    this.fullDlg.addHomeBottomIds(ViewConst.GrandHuntMainView);
    this.fullDlg.addHomeHeadIds(GrandHuntConfig.getInitList('topMoney').map(Number));
    this.map.isOwn = Boolean(services.hasSetting('GrandHuntOwn'));
    this.isAuto = Boolean(services.hasSetting('GrandHuntAuto'));
    this.#showTime();
    this.every(1000, () => this.#countDown());
    this.maskGp.update();
    void this.#enter();
  }

  /** Without a connection the server has taken the player off the map. */
  override comeBack(): void {
    this.#hasEntered = false;
    void this.#enter();
  }

  override close(): void {
    this.model.breakBox();
    super.close();
    this.map.ultimatePanel();
  }

  override refresh(): void {
    const { t, me, r, boxesLeft } = this.model;
    // Once me is known its place counts, even a 0, which reads as unranked; r serves just until
    // then.
    const place = me ? me.r : r;
    this.valueLb.textFlow = trRich(POINTS, t);
    this.rankLb.textFlow = trRich(PLACE, place > 0 ? place : trRich(UNRANKED));
    this.boxLb.textFlow = trRich(BOXES_LEFT, boxesLeft);
    const best = this.model.getRankList();
    showTopList(this.rankDB, best, String, { count: best.length, rowHeight: ROW_HEIGHT });
    this.rankDB.setWBDBSkinHeight(GrandHuntConfig.getInitNumber('rankLimit'), ROW_HEIGHT);
    this.#showSwitches();
  }

  override updateByModel(_model: BaseModel, changeId?: number, body: GrandHuntBody = {}): void {
    if (!this.model.isOpen) {
      this.closeSelf();
      return;
    }
    if (changeId === ProtoType.DUNGEON_ENTER_RES) this.#arrive();
    else if (changeId === ProtoType.DUNGEON_PUSH_REFRESH) this.#follow(body);
    else if (changeId === GrandHuntConst.STOP_AUTO) this.#endAuto();
    else if (changeId === GrandHuntConst.STOP_MOVE) this.map.ownPanel?.stopMove();
    this.maskGp.update();
    this.refreshSoon();
  }

  /** Leaves the hunt. Who closes the screen in another way is led back to it. */
  onExit(): void {
    // Must be false before the screen closes, or the hub would take the player for one who is
    // awaited back.
    this.model.isInGame = false;
    this.closeSelf();
    void this.applyFunc(ProtoType.DUNGEON_QUIT_REQ);
  }

  onMove(point: PointData): void {
    if (!this.#hasEntered || this.model.checkReborn()) return;
    // Ending auto mode stops the figure, so it has to come before the new walk, which it would
    // otherwise halt at once.
    this.#endAuto();
    GrandHuntBossPanel.selectPanel?.onCancel();
    this.model.breakBox();
    if (this.map.ownPanel?.tapMoveTo(point)) this.#tellMove(point);
  }

  onBoss(boss: GrandHuntBossData, byAuto = false): void {
    if (!byAuto) this.#endAuto();
    this.#approach(boss.getPos(), () => {
      // The monster may have died during the walk, so it is looked up among the living on arrival
      // and not taken from the record that was tapped.
      if (this.model.panelDataMap.living.some(({ id }) => id === boss.id)) void this.#attack(boss.id);
      else toast(MONSTER_DEAD);
    });
  }

  onBox({ p }: GrandHuntBoxData): void {
    this.#endAuto();
    this.#approach(readPoint(p), (hasWalked) => {
      const box = this.model.panelDataMap.box.get(p);
      // Within reach the request goes out straight away. After a walk the box must still lie there
      // with nobody at it; if it is gone or someone else has it, the player is told, and if it is
      // already his own nothing happens.
      if (!hasWalked || (box && !box.aid)) void this.applyFunc(ProtoType.DUNGEON_BOXBEGIN_REQ, p);
      else if (!box?.isMy) toast(BOX_TAKEN);
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.map.layInto(this.fullDlg);
    this.rankDB.setName(trRich(RANKING));
    this.tap(this.autoSB, () => this.maskGp.visible || this.#onAuto());
    this.tap(this.ownSB, () => this.maskGp.visible || this.#onOwn());
  }

  /** On a map that he isn't let into the player could do nothing. */
  async #enter(): Promise<void> {
    const answer = await this.applyFunc(ProtoType.DUNGEON_ENTER_REQ);
    // A failed answer closes the screen only if the map hasn't been entered by then and the screen
    // still shows. After a lost connection comeBack has reset the flag, so a refusal closes it
    // there too.
    if (answer?.ok || this.#hasEntered || !this.isShow()) return;
    this.model.isInGame = false;
    this.closeSelf();
  }

  #arrive(): void {
    this.model.breakBox();
    this.#hasEntered = true;
    this.map.initPanel();
  }

  #follow(body: GrandHuntBody): void {
    this.map.follow(body);
    if (body.bs) this.clip(this.effectGp, 'dltb_mc_fonts', { centred: true, playNum: 1 });
    void this.applyFunc(GrandHuntConst.ASK_OWN_PLACE);
  }

  #countDown(): void {
    this.#showTime();
    if (this.model.getLeftTime() <= 0) {
      // The controller shows the podium just to players whose map is still open, so the end is
      // told before closing.
      this.applyFunc(GrandHuntConst.END_HUNT);
      this.closeSelf();
      return;
    }
    // It ends with the card that it rests on. Who comes without one finds it as he left it.
    const hasRight = mayUseAuto();
    if (this.#hadRight && !hasRight) this.#endAuto();
    this.#hadRight = hasRight;
    if (this.isAuto) this.#checkAuto();
  }

  #showTime(): void {
    const left = this.model.getLeftTime();
    this.timeLb.textFlow = left > 0 ? trRich(TIME_LEFT, formatByType(left, 1)) : trRich(OVER);
  }

  #checkAuto(): void {
    // Every condition that fails simply leaves the attack to the next second: no entry yet, a walk
    // or attack under way, monsters not complete, or no fight possible now.
    if (!this.#hasEntered || this.isAutoMove || !this.map.bosses.isComplete || !services.canFight()) return;
    if (this.model.checkReborn(false)) return;
    const target = this.model.chooseTarget(this.#autoBossId);
    // With no target the memory is emptied as well, so the next choice starts afresh.
    this.#autoBossId = target?.id;
    if (target) this.onBoss(target, true);
  }

  /** Acts on the spot if the point is within reach, else after walking there. */
  #approach(point: PointData, act: (hasWalked: boolean) => void): void {
    const own = this.map.ownPanel;
    if (!own) return;
    this.model.breakBox();
    // A distance equal to attackRange still counts as within reach. Beyond it the server hears of
    // the move only if the walk really begins.
    if (distanceBetween(own, point) <= GrandHuntConfig.getInitNumber('attackRange')) act(false);
    else if (own.walkTo(point, () => act(true))) this.#tellMove(point);
  }

  #tellMove({ x, y }: PointData): void {
    void this.applyFunc(ProtoType.DUNGEON_MOVE_REQ, x, y);
  }

  async #attack(id: Numeric): Promise<void> {
    // In auto mode the result of the last fight may still be open when the next attack starts.
    App.ViewManager.close(ViewConst.CommResultView);
    // Raised before the wait, so that the ticks of the timer don't send a second attack while the
    // first is unanswered.
    this.#isAttacking = true;
    await this.applyFunc(ProtoType.DUNGEON_ATKMONSTER_REQ, id);
    this.#isAttacking = false;
  }

  async #onAuto(): Promise<void> {
    // Switching off is free to everyone; the right is asked for just when switching on.
    if (this.isAuto || mayUseAuto()) {
      this.#flipAuto();
      return;
    }
    this.map.ownPanel?.stopMove();
    const goes = await confirm({
      contStr: trRich(NEEDS_CARD),
      leftBtnStr: tr(NOT_NOW),
      rightBtnStr: tr(TO_CARDS),
      strHeight: 80,
    });
    if (goes) enter(ViewConst.OfficialAct);
  }

  #endAuto(): void {
    // Flipping without this test would turn auto mode on for a player who merely walks.
    if (this.isAuto) this.#flipAuto();
  }

  #flipAuto(): void {
    this.isAuto = !this.isAuto;
    // A walk begun under the old mode doesn't go on under the new one, in either direction.
    this.map.ownPanel?.stopMove();
    this.#store('GrandHuntAuto');
  }

  #onOwn(): void {
    if (!this.#hasEntered) return;
    this.map.isOwn = !this.map.isOwn;
    this.map.redrawOthers();
    this.#store('GrandHuntOwn');
  }

  #store(option: keyof typeof SettingIds): void {
    // The request names the option but not its new value, so it belongs to exactly one flip. The
    // flip comes first, since the switches are redrawn from the fields right after.
    void this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, option);
    this.#showSwitches();
  }

  #showSwitches(): void {
    this.autoSB.data = { isShow: this.isAuto, text: trRich(AUTO) };
    this.ownSB.data = { isShow: this.map.isOwn, text: trRich(OWN_ONLY) };
  }
}
