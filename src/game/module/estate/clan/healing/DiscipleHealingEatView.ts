/*
 * Lets the player pick herbs for a disciple in a cure and sends them in one request. The chosen
 * counts are the one state kept here: a line reports a new count, which is stored, and the refresh
 * rebuilds the lines, the saved time and the refusal from it. The reply empties the counts, and
 * the screen closes once no cure is running.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { ClanConfig } from '../ClanConfig';
import { askAndClose } from '../clanScreens';
import type { AnyDisciple } from '../DiscipleVo';
import { DiscipleScreen } from '../disciples/DiscipleScreen';
import type { HerbLine } from './DiscipleHealingEatItem';

const MINUTE = 60_000;

/** Shortens a cure with herbs. No more can be chosen than it takes to end it. */
export class DiscipleHealingEatView extends skinned(DiscipleScreen, 'DiscipleHealingEatViewSkin') {
  /** How many of each herb are chosen. */
  readonly #counts = new Map<number, number>();

  override open(disciple: AnyDisciple): void {
    super.open(disciple);
    // The map outlives one opening, so a choice made for another disciple must not be carried
    // over.
    this.#counts.clear();
    this.countdown(this.timeLb, () => this.disciple.ccd, { format: 1 });
  }

  override refresh(): void {
    this.icon.data = { discipleVo: this.disciple, isShowState: true };
    this.savedLb.text = formatByType(this.#saved(), 1);
    this.eatBtn.setRefusal(() => (this.#saved() ? undefined : '请先选择药材'));
    const lines = this.#herbs.map(
      ({ k, v }): HerbLine => ({
        itemId: k,
        addTime: v,
        curNum: this.#counts.get(k) ?? 0,
        checkFunc: () => this.#saved() >= this.disciple.getHealingTime(),
        getMaxNumFunc: () => {
          // This herb's own count is left out, so the limit is a total and not an addition. With
          // 90 minutes to heal, 30 saved by other herbs and 25 for one of these, 60 / 25 = 2.4
          // gives 3.
          const needed = Math.ceil((this.disciple.getHealingTime() - this.#saved(k)) / (v * MINUTE));
          // The need turns negative when the other herbs save more than the cure takes, hence the
          // floor of 0.
          return Math.max(0, Math.min(needed, ItemUtils.getItemCount(k)));
        },
        callFunc: (count) => {
          this.#counts.set(k, count);
          this.refresh();
        },
      }),
    );
    setList(this.list, lines);
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    // An earlier portion has worked, without which these were chosen.
    if (messageId === ProtoType.CLAN_EAT_RES) this.#counts.clear();
    if (this.disciple.ccd.value) this.refreshSoon();
    else this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.eatBtn, () => {
      // A count lowered to 0 stays in the map and is dropped here. Two of herb 11 and one of herb
      // 12 are sent as "11:2;12:1".
      const items = [...this.#counts].filter(([, count]) => count > 0).map((pair) => pair.join(':'));
      askAndClose(this, ProtoType.CLAN_EAT_REQ, this.disciple.uid, items.join(';'));
    });
  }

  /** Each with the minutes that it is worth. */
  get #herbs(): ItemPair[] {
    return toPairList(ClanConfig.getInitValue('cureItem'));
  }

  /** The milliseconds that the chosen herbs save, or all but one kind. */
  #saved(except?: number): number {
    return this.#herbs.reduce(
      (sum, { k, v }) => (k === except ? sum : sum + v * MINUTE * (this.#counts.get(k) ?? 0)),
      0,
    );
  }
}
