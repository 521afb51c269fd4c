/*
 * Draws the run from the model and turns taps into requests or further views. Replies come back
 * through `updateByModel`, which returns to the chapter strip when the run is closed and otherwise
 * redraws guards, fog, icons and middle boss in `#updateView`. Two pieces of state keep redraws
 * from repeating work: `icons` holds the icon already made for a cell id, and a flag lets the
 * opening of the middle boss play once. `open` must note the chapter id first, because the
 * configuration of chapter and bosses is looked up by it.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { confirm } from '@/common/confirm';
import { keepPictures } from '@/common/display/keepPictures';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { BaseView } from '@/framework/view/BaseView';
import { SITE, SVCellIcon } from './SVCellIcon';
import { SwordValleyConfig, type ValleyBoss } from './SwordValleyConfig';
import { CellKind, CellState, MIDDLE_BOSS, WEATHER_UPDATE } from './SwordValleyConst';
import type { SwordValleyModel, ValleyCell } from './SwordValleyModel';

const HELP = 12530;
const SITES = 28;
/** Where a run begins, no fog lies. */
const CLEAR_SITE = 12;

/** The replies of cells, after which the middle boss opens in style. */
const JUDGED: readonly unknown[] = [
  ProtoType.SWORDVALLEY_ITEM_RES,
  ProtoType.SWORDVALLEY_BOX_RES,
  ProtoType.SWORDVALLEY_KEY_RES,
  ProtoType.SWORDVALLEY_GUESS_RES,
  ProtoType.SWORDVALLEY_BUFF_RES,
  ProtoType.SWORDVALLEY_SHOP_RES,
  ProtoType.SWORDVALLEY_OPTIONS_RES,
  ProtoType.SWORDVALLEY_FOUND_RES,
];

/** The cells that a tap opens without a question. */
const REQUESTS: Readonly<Record<number, RequestTaking<[cellId: number]>>> = {
  [CellKind.pickup]: ProtoType.SWORDVALLEY_ITEM_REQ,
  [CellKind.key]: ProtoType.SWORDVALLEY_KEY_REQ,
  [CellKind.buff]: ProtoType.SWORDVALLEY_BUFF_REQ,
  [CellKind.shop]: ProtoType.SWORDVALLEY_SHOP_REQ,
};

const OPENING = { glow: 'cjg_mc_slh', rays: 'cjg_mc_slq', burst: 'cjg_mc_bzgx' };
const DISPERSAL = 'miwusankai';

/** The run in progress: cells on sites under fog, four guards, and the boss in the middle. */
export class SVMonsterView extends skinned(BaseView<SwordValleyModel>, 'SVMonsterSkin') {
  readonly icons = new Map<number, SVCellIcon>();
  readonly #guards = [this.pos1, this.pos2, this.pos3, this.pos4];
  readonly #fog = Array.from({ length: SITES }, (_, index) => this.part(`mw${index + 1}`) ?? []).flat();
  #chapterId = 0;
  #hasPlayedOpening = false;

  override open(): void {
    super.open();
    // Kept apart from the model, so that the way back to the strip doesn't depend on what `lid`
    // holds once the run is closed.
    this.#chapterId = this.model.lid;
    this.#hasPlayedOpening = this.finalGp.visible = false;
    // The icons of an earlier opening leave the stage with its scope, so their entries must go
    // too, or `#updateView` would take those cells as drawn.
    this.icons.clear();
    this.#preloadRes();
    this.#updateWeather();
    this.tween(this.finalImg, { loop: true }).set({ y: 0 }).to({ y: -10 }, 800).to({ y: 0 }, 700);
  }

  override refresh(): void {
    // A plain redraw shows a middle boss that is open at once, without the opening.
    this.#updateView(false);
  }

  override updateByModel(_model: BaseModel, changeId?: unknown, id: Numeric = 0, outcome?: number): void {
    if (changeId === ProtoType.SWORDVALLEY_CLOSE_RES) {
      this.closeSelf();
      App.ViewManager.open(ViewConst.SVDragonView, this.#chapterId);
      return;
    }
    if (changeId === WEATHER_UPDATE) this.#updateWeather();
    // The call goes on after this: the item's reply is also among `JUDGED`, so the redraw below
    // may play the opening while the icon flies.
    if (changeId === ProtoType.SWORDVALLEY_ITEM_RES) this.#doItemFly(Number(id));
    if (changeId === ProtoType.SWORDVALLEY_BOSS_RES) this.#showFought(id, outcome === 1);
    else this.#updateView(JUDGED.includes(changeId));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_swordvalley');
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.shopbtn, () => this.applyFunc(ProtoType.SWORDVALLEY_CD_REQ));
    this.tap(this.giveUpBtn, () => this.#giveUp());
    this.tap(this.finalImg, () => this.#fight(this.#bossAt(MIDDLE_BOSS)));
    // `bossInfo` is read on the tap, as the place may have passed to another guard or to none
    // since.
    for (const guard of this.#guards) this.tap(guard, () => this.#meet(guard.bossInfo));
  }

  get #chapter() {
    return SwordValleyConfig.chapter.get(this.#chapterId);
  }

  #preloadRes(): void {
    if (!this.#chapter) return;
    const { swordicon1, swordicon2, flyframe } = this.#chapter;
    const clips = [...Object.values(OPENING), flyframe, DISPERSAL].flatMap((name) => [
      `${name}_png`,
      `${name}_json`,
    ]);
    // Most of it shows long after the opening.
    keepPictures(this, ['cjg_mc_d_png', swordicon1, swordicon2, ...clips]);
  }

  #updateWeather(): void {
    this.weathergp.show(Number(this.model.w), this.#fog);
  }

  /** `playsOpening` says how the middle boss appears if it is open by now. */
  #updateView(playsOpening: boolean): void {
    const { model } = this;
    this.tyimg.source = `cjg_fonts_nd${this.#chapter?.difficulty ?? 1}_png`;
    for (const [index, guard] of this.#guards.entries()) guard.show(this.#bossAt(index + 1));
    this.n5.text = NpcConfig.getBaseData(this.#bossAt(MIDDLE_BOSS)?.showid)?.name ?? '';
    this.midimg.source = this.#chapter?.swordicon ?? '';
    this.finalImg.source = this.#chapter?.swordicon2 ?? '';

    const isOpen = model.judgeOpenMidBoss();
    this.midimg.visible = !isOpen;
    if (isOpen && playsOpening) this.#showMiddleBossAni();
    else this.finalGp.visible = isOpen;

    // Fog lifts from the starting site and from the sites guarded by the bosses in `kb`. Sites
    // count from 1 and the array from 0, so index 11 stands for site 12.
    const cleared = [CLEAR_SITE, ...model.kb.flatMap((id) => SwordValleyConfig.getGuardedSites(id))];
    for (const [index, tile] of this.#fog.entries()) tile.visible = !cleared.includes(index + 1);
    // Icons are made only for cells that have none yet; the next line then shows or hides them all
    // by the present state of their cells.
    for (const cell of model.cells) if (!this.icons.has(cell.id)) this.#addIcon(cell);
    for (const [id, icon] of this.icons) icon.visible = model.m?.[id]?.s === CellState.available;
  }

  #addIcon(cell: ValleyCell): void {
    const site = this.part(`gz${cell.id}`);
    if (!site) return;
    const icon = this.showgp.addChild(new SVCellIcon(cell, this.#chapterId, site, this.scope));
    this.icons.set(cell.id, icon);
    // The cell is looked up again on the tap, so that a newer state in the model counts; the one
    // from the icon's making is the fallback.
    this.tap(icon, () => this.#clickGzEvent(this.model.m?.[cell.id] ?? cell, icon));
  }

  #bossAt(place: number): ValleyBoss | undefined {
    // If two bosses share place 2, the later one in the list stands there first, and the earlier
    // one takes over when the later one's id is in `kb`.
    return SwordValleyConfig.getBossListByChid(this.#chapterId).findLast(
      ({ id, setpoint }) => Number(setpoint) === place && !this.model.kb.includes(Number(id)),
    );
  }

  #showFought(bossId: Numeric, isWon: boolean): void {
    // Beating a guard may be what opens the middle boss, so it allows the opening. A defeat, or a
    // win over the middle boss, does not.
    this.#updateView(isWon && Number(SwordValleyConfig.boss.get(bossId)?.setpoint) !== MIDDLE_BOSS);
    if (!isWon) return;
    for (const number of SwordValleyConfig.getGuardedSites(bossId)) {
      const site = this.part(`gz${number}`);
      if (site)
        this.clip(this.effectgp, DISPERSAL, {
          x: site.x - SITE.width / 2,
          y: site.y - SITE.height / 2,
          playNum: 1,
        });
    }
  }

  #showMiddleBossAni(): void {
    if (this.#hasPlayedOpening) return;
    // Set at the start and not at the end, so that replies arriving while it plays don't start it
    // again.
    this.#hasPlayedOpening = true;
    const { swordicon1 = '', flyframe = '' } = this.#chapter ?? {};
    const play = (name: string) => this.clip(this.openingGp, name, { x: 155, y: 30, playNum: 1 });
    // The shade holds for 1330 ms and is gone at 1530. The boss appears beneath it at 1000, after
    // the flying clip has started at 800, and comes into the light as it fades.
    this.tween(this.shadeImg)
      .set({ visible: true, alpha: 1 })
      .wait(1330)
      .to({ alpha: 0 }, 200)
      .set({ visible: false });
    this.tween(this.swordImg).set({ source: swordicon1, visible: true }).wait(800).set({ visible: false });
    // Should the view go halfway, the tweens can no longer hide these two, and they would still be
    // there at the next opening.
    this.own(() => {
      this.shadeImg.visible = this.swordImg.visible = false;
    });
    play(OPENING.glow);
    play(OPENING.rays);
    this.after(160, () => play(OPENING.burst));
    this.after(800, () => play(flyframe));
    this.after(1000, () => {
      this.finalGp.visible = true;
    });
  }

  #doItemFly(cellId: number): void {
    const icon = this.icons.get(cellId);
    if (!icon) return;
    // Once out of the map, the icon is passed over by the loop in `#updateView` that would hide it
    // in mid-flight.
    this.icons.delete(cellId);
    // `flyTo` works in the coordinates of the icon's parent. The start is converted before the
    // icon changes parents, so it doesn't jump.
    const start = this.buttonGp.toLocal(icon.position, this.showgp);
    this.buttonGp.addChild(icon).position.copyFrom(start);
    icon.flyTo({ x: this.cwdbtn.x + 20, y: this.cwdbtn.y + 40 });
  }

  #clickGzEvent({ id, t, oId }: ValleyCell, icon: SVCellIcon): void {
    const request = REQUESTS[t];
    const event = SwordValleyConfig.event.get(oId);
    // Only a pickup goes through the tap filter: after a tap at 0 ms, one at 150 is dropped and
    // one at 250 sends a request again.
    if (request && (t !== CellKind.pickup || icon.takesTap())) void this.applyFunc(request, id);
    if (t === CellKind.box) App.ViewManager.open(ViewConst.SVBoxView, id);
    if (t === CellKind.guess) App.ViewManager.open(ViewConst.SVMoraView, id);
    // An event cell whose `oId` has no entry in the configuration opens nothing.
    if (t === CellKind.event && event) App.ViewManager.open(ViewConst.SVEventView, event, id);
    if (t === CellKind.casting) App.ViewManager.open(ViewConst.SVCastingView, id);
  }

  #meet(guard: ValleyBoss | undefined): void {
    if (!guard) return;
    App.ViewManager.open(ViewConst.DragonMonster, {
      groupId: Number(guard.groupid),
      submitCB: () => this.#fight(guard),
    });
    // The monster's view is closed along with this one, as its submit callback belongs to this
    // run.
    this.own(() => App.ViewManager.close(ViewConst.DragonMonster));
  }

  #fight(boss: ValleyBoss | undefined): void {
    if (boss) void this.applyFunc(ProtoType.SWORDVALLEY_BOSS_REQ, Number(boss.id));
  }

  /**
   * Consent only sends the request; the view itself closes in `updateByModel` when the reply
   * arrives.
   */
  async #giveUp(): Promise<void> {
    if (await confirm({ contStr: '放弃后本次探索的进度不会保留，确定放弃吗？' }))
      void this.applyFunc(ProtoType.SWORDVALLEY_CLOSE_REQ);
  }
}
