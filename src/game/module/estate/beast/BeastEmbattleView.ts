/*
 * Shows the beasts that can be chosen beside those already placed, and turns taps into new
 * line-ups or a choice of what to repair. The mode decides which beasts are offered, whether blood
 * bars show and which request is sent. The models hold the line-up, and the view derives its cells
 * from them at every refresh. A tap doesn't alter the cells itself: it queues a change, which is
 * worked out from the line-up of the moment when its turn comes. Repair mode sends nothing until
 * the button is tapped.
 */
import { setShown } from '@/common/display/setShown';
import { shortOf } from '@/common/shortage';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BeastActConfig } from './BeastActConfig';
import type { BeastActModel } from './BeastActModel';
import { EmbattleMode } from './BeastConst';
import type { BeastVo } from './BeastVo';
import { workshop } from './beastModels';
import { lineUpText, POSITIONS } from './lineUp';
import type { BeastCell } from './parts/BeastIcon';

/**
 * These are text ids; the text of COUNT is filled with the amount of the price.
 */
const HEALING = 7098;
const REVIVE = 7101;
const REPAIR = 7102;
const FULL = 7103;
const LINE_UP = 7104;
const KEEP_ONE = 7151;
const COUNT = 102;

/** What changes the line-up of each mode. */
const TITLES: Readonly<Record<number, number>> = { [EmbattleMode.trial]: 7099, [EmbattleMode.duel]: 7100 };

/** Who stands on each position. */
type Standing = readonly (BeastVo | undefined)[];

/** Edits any line-up, and repairs beasts that were hurt exploring. Each change goes to the server at once. */
export class BeastEmbattleView extends skinned(BaseView<BeastActModel>, 'BeastEmbattleViewSkin') {
  /** Ends when the server has answered the last change of a line-up, also one that was made before this opening. */
  static #arranged: Promise<unknown> = Promise.resolve();

  /**
   * Trial and duel keep the mode they were opened with, while the tabs switch between explore and
   * repair.
   */
  #mode: number = EmbattleMode.trial;
  /**
   * Read for the exploration's line-up alone; trial and duel have one line-up each.
   */
  #teamId = 0;
  /** The beast to repair. Once it is whole, the first of the others is. */
  #selected: BeastVo | undefined;

  /** The modes of the exploration take the number of a team. */
  override open(mode: number, teamId = 0): void {
    super.open(mode, teamId);
    this.#mode = mode;
    this.#teamId = teamId;
    this.#selected = undefined;
    // Trial and duel have a title and no tabs. Explore and repair have no entry in TITLES, so the
    // title is hidden and the tabs take its place.
    const title = TITLES[mode];
    this.commDlg.title = title ? tr(title) : '';
    this.commDlg.titleV = this.commDlg.HWShow = Boolean(title);
    setShown(this.tabList, !title);
    if (title) return;
    const turnTo = (tab: number) => {
      this.#mode = tab;
      // The other tab offers a different list, so an old scroll position would mean nothing there.
      this.itemScr.scrollY = 0;
      this.refresh();
    };
    const tabs: number[] = [EmbattleMode.explore, EmbattleMode.repair];
    this.tabList.initData(getTabListParam([tr(LINE_UP), tr(REPAIR)], tabs, turnTo, TabBtnType.TAB_BTN5));
    this.own(() => this.tabList.release());
  }

  override refresh(): void {
    const isRepair = this.#mode === EmbattleMode.repair;
    const { seconds, blood } = BeastActConfig.autoTreat;
    // Worked out once, so that the empty notice, the selection and the cells agree on the same
    // list.
    const offered = this.#offered();
    if (this.tabList.visible) this.tabList.setBtnSelected(this.#mode);
    this.tipLab1.textFlow = trRich(HEALING, seconds, blood);
    this.tipLab1.visible = isRepair;
    this.bzGrp.visible = !isRepair;
    this.soundLab.visible = isRepair && !offered.length;
    // This must come before sjyGrp and the cells are set, since both read #selected.
    if (isRepair) this.#settleSelected(offered);
    this.sjyGrp.visible = isRepair && Boolean(this.#selected);
    this.itemGrp.items = offered.map((beast) => ({
      ...this.#cellOf(beast),
      isSel: isRepair && beast === this.#selected,
    }));
    if (!isRepair)
      this.battleGrp.items = this.#standing().map((beast, index) => ({
        ...this.#cellOf(beast),
        pos: index + 1,
      }));
    else if (this.#selected) this.#showRepair(this.#selected);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(
      this.itemGrp,
      'itemtap',
      ({ item }: ItemTap<BeastCell>) => item.beastVo && this.#pick(item.beastVo),
    );
    this.listen(
      this.battleGrp,
      'itemtap',
      ({ item }: ItemTap<BeastCell>) => item.beastVo && this.#takeOut(item.beastVo),
    );
    this.btn.costs = true;
    this.tap(this.btn, () => {
      if (this.#selected) void this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_TREAT_REQ, this.#selected.uid);
    });
  }

  #bloodOf({ uid }: BeastVo): number {
    // Blood is kept by uid in the exploration's data, not on the beast itself.
    return this.model.sjyVo.getBlood(uid ?? '');
  }

  #cellOf(beast: BeastVo | undefined): BeastCell {
    return {
      beastVo: beast,
      bar: beast && this.#mode >= EmbattleMode.explore ? this.#bloodOf(beast) : undefined,
    };
  }

  /**
   * Turns the map from position to uid into a list with undefined for each gap: { 1: 1, 2: 2, 4: 3
   * } over positions 1 to 4 gives beast 1, beast 2, undefined, beast 3. A team that isn't known
   * yet gives gaps throughout.
   */
  #standing(mode = this.#mode, teamId = this.#teamId): Standing {
    const { slgVo, jdcVo, sjyVo } = this.model;
    const own = mode === EmbattleMode.trial ? slgVo : jdcVo;
    const sm = mode === EmbattleMode.explore ? sjyVo.getTeamVo(teamId)?.sm : own.sm;
    return POSITIONS.map((pos) => workshop().getBeastVo(sm?.[pos]));
  }

  /**
   * The exploration and repairs leave out beasts that are in any team. Trial and duel leave out
   * just those in their own line-up, so one beast can stand in both.
   */
  #offered(): BeastVo[] {
    const { sjyVo } = this.model;
    const beasts = workshop().getBeastVos();
    const inNoTeam = beasts.filter(({ uid }) => !sjyVo.getIsUp(uid ?? ''));
    if (this.#mode === EmbattleMode.repair)
      return inNoTeam.filter((beast) => this.#bloodOf(beast) < sjyVo.getBloodMax());
    // A beast without blood can't be sent exploring; it is offered under repair instead.
    if (this.#mode === EmbattleMode.explore) return inNoTeam.filter((beast) => this.#bloodOf(beast) > 0);
    const standing = this.#standing();
    // Compares objects, not uids. This works because BeastModel updates a known beast in place.
    return beasts.filter((beast) => !standing.includes(beast));
  }

  /** One that is repaired or has healed gives way to the next: who taps in that moment hasn't seen it yet. */
  #settleSelected(hurt: readonly BeastVo[]): void {
    // A selected beast that is still hurt stays selected, even when others leave the list.
    if (this.#selected && hurt.includes(this.#selected)) return;
    if (this.#selected) strayTaps.guard(this.btn);
    // With nobody hurt this becomes undefined, which hides the repair panel.
    this.#selected = hurt[0];
  }

  #showRepair(beast: BeastVo): void {
    const blood = this.#bloodOf(beast);
    const price = BeastActConfig.getRepairCost(blood);
    this.bigImg.source = beast.iconBig;
    this.stateImg.source = blood > 0 ? 'jgs_fonts_sjyss_png' : 'jgs_fonts_sjysh_png';
    this.btn.textId = blood > 0 ? REPAIR : REVIVE;
    // The price is worked out again when it is needed, since the beast's blood may have changed
    // after this panel was drawn.
    this.btn.setRefusal(() => shortOf(BeastActConfig.getRepairCost(this.#bloodOf(beast))));
    if (price) this.cost.initItem(price.k, trRich(COUNT, price.v));
    else this.cost.initData();
  }

  #pick(beast: BeastVo): void {
    if (this.#mode === EmbattleMode.repair) {
      this.#selected = beast;
      this.refresh();
      return;
    }
    this.#arrange((standing) => {
      // Two quick taps on one cell queue two changes; by the second the beast already stands, so
      // nothing is sent.
      if (standing.includes(beast)) return undefined;
      // The first gap is filled and the others keep their places: with only the third position
      // free, the beast goes to index 2.
      const free = standing.indexOf(undefined);
      if (free >= 0) return standing.map((other, index) => (index === free ? beast : other));
      toast(FULL);
      return undefined;
    });
  }

  #takeOut(beast: BeastVo): void {
    this.#arrange((standing) => {
      if (!standing.includes(beast)) return undefined;
      // The place becomes a gap; the beasts behind it don't move up.
      const rest = standing.map((other) => (other === beast ? undefined : other));
      // The duel refuses a change that would leave it empty, while the trial and the teams may be
      // emptied.
      if (this.#mode !== EmbattleMode.duel || rest.some(Boolean)) return rest;
      toast(KEEP_ONE);
      return undefined;
    });
  }

  /** Each change waits for the answer to the one before and builds on it, so that quick taps all count. */
  #arrange(change: (standing: Standing) => Standing | undefined): void {
    // Remembered at the tap, because the tab or team may be another by the time the change is
    // sent.
    const [mode, teamId] = [this.#mode, this.#teamId];
    const send = async () => {
      // Read when the turn comes, not at the tap, so that this change includes what the earlier
      // answers brought.
      const beasts = change(this.#standing(mode, teamId));
      if (!beasts) return;
      const lineUp = lineUpText(beasts.map((beast) => beast?.uid));
      if (mode === EmbattleMode.trial) await this.applyFunc(ProtoType.MACHINEPLAY_TRIAL_ARRANGE_REQ, lineUp);
      else if (mode === EmbattleMode.duel)
        await this.applyFunc(ProtoType.MACHINEPLAY_DUEL_ARRANGE_REQ, lineUp);
      else await this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_ARRANGE_REQ, teamId, lineUp);
    };
    // Passing send for both outcomes keeps the queue going after a failed request. The queue is
    // static, so closing and reopening the screen doesn't break the order.
    BeastEmbattleView.#arranged = BeastEmbattleView.#arranged.then(send, send);
  }
}
