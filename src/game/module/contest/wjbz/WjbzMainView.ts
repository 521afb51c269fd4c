/*
 * Shows how the tournament stands and offers what that allows. The sign of `s` decides most of it:
 * above 0 a tournament runs and can be entered, below 0 the last champion sits on the throne, and
 * at 0 or below the time to the next start counts down. Each refresh draws all of this anew from
 * the model. When the countdown ends, the view takes on its running look by itself, without
 * waiting for the model.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { IconText } from '@/common/label/IconText';
import { openHelp } from '@/common/popup/help/openHelp';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { type Contestant, fullName } from '@/game/module/contest/shared/Contestant';
import { openLog } from './openLog';
import { WjbzConfig } from './WjbzConfig';
import { WjbzStage } from './WjbzConst';
import type { WjbzModel } from './WjbzModel';

const OPENS_AT = 11583;
const STARTS_IN = 11582;
const UNDER_WAY = 11634;
const STREAK = 11579;
const WORSHIPS = 11580;
const NOBODY = 10417;
const AMOUNT = 711;
const HELP = 11625;
const WORSHIP_RECORDS = 11645;

/** The champion, the fund, the time to the next tournament, and the way into the one that runs. */
export class WjbzMainView extends skinned(BaseView<WjbzModel>, 'WjbzMainSkin') {
  /**
   * Ends the countdown that a refresh started last; kept so that the next refresh can call it.
   */
  #stopCounting: (() => void) | undefined;

  /** The champion of the tournament that is over. */
  get #champion(): Contestant | undefined {
    return this.model.s < 0 ? this.model.winner : undefined;
  }

  override open(): void {
    super.open();
    this.fullDlg.addHomeBottomIds(ViewConst.WjbzMainView);
  }

  /**
   * Loads again only if the model has missed news, as after a lost connection, and the tournament
   * is not closed.
   */
  override comeBack(): void {
    const { s, isCurrent } = this.model;
    if (!isCurrent && s !== WjbzStage.closed) void this.applyFunc(ProtoType.OVERLORD_LOAD_REQ);
  }

  override refresh(): void {
    const { s, pool, winner, start } = this.model;
    this.fund.show(pool);
    this.#showStreak(winner?.win ?? 0);
    this.#showChampion(this.#champion);
    // Comes before a new countdown starts: the old one would otherwise go on writing to the same
    // label and could still call `#showStart`.
    this.#stopCounting?.();
    this.enterBtn.setUsable(s > 0);
    this.timeLb.textFlow = trRich(UNDER_WAY);
    if (s <= 0) {
      const options = {
        format: 1,
        textId: STARTS_IN,
        endText: trRich(UNDER_WAY),
        onEnd: () => this.#showStart(),
      } as const;
      this.#stopCounting = this.countdown(this.timeLb, start, options);
    }
    // The bracket that is over can be looked at only between tournaments, and only if it had a
    // winner.
    this.lastBtn.setUsable(s <= 0 && winner !== undefined);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_wjbz');
    const opening = ['weekDay2', 'startTime'].map((key) => WjbzConfig.getInitValue(key) ?? '');
    this.openLb.textFlow = trRich(OPENS_AT, opening.join(''));
    for (const { k, v } of toPairList(WjbzConfig.getInitValue('worshipReward'))) {
      const cell = Object.assign(new IconText(), { lbSize: 22, lbColor: Palette.cream });
      this.worshipRewardGp.addChild(cell).setItemById(k, AMOUNT, v);
    }
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.shopBtn, () => App.ViewManager.open(ViewConst.DragonStore, { shopId: NewShopType.WJBZ }));
    this.tap(this.thumbsBtn, () => this.applyFunc(ProtoType.OVERLORD_WORSHIP_REQ));
    this.tap(this.recordBtn, () => void this.#showWorships());
    this.tap(this.lastBtn, () =>
      App.ViewManager.open(ViewConst.WjbzFightforView, ViewConst.WjbzChampionView, WjbzStage.final),
    );
    this.tap(this.enterBtn, () => {
      const { s } = this.model;
      // Asked again at the tap, because the end of the countdown enables the button while `s` may
      // still be 0 or below.
      if (s > 0) App.ViewManager.open(ViewConst.WjbzFightforView, this.model.getSelectView(), s);
    });
  }

  /**
   * Without a champion the log opens empty and the server is not asked. Otherwise `wrec` is read
   * only after the answer; if that fails, nothing opens.
   */
  async #showWorships(): Promise<void> {
    if (!this.#champion) openLog(WORSHIP_RECORDS, []);
    else if (await this.answerTo(this.applyFunc(ProtoType.OVERLORD_ALL_WORSHIP_REQ)))
      openLog(WORSHIP_RECORDS, this.model.wrec);
  }

  #showStreak(wins: number): void {
    // The bonus stops at the limit while the text still tells the full streak: 7 wins with a limit
    // of 5 and 2 for each read as 7 and 10%.
    const counted = Math.min(wins, WjbzConfig.getInitNumber('streakLimit'));
    const bonus = (key: string) => `${accMul(counted, WjbzConfig.getInitNumber(key))}%`;
    this.streakLb.textFlow = trRich(STREAK, wins, bonus('streakAttr'), bonus('streakGold'));
  }

  #showChampion(champion: Contestant | undefined): void {
    this.avatarBody.visible = this.worshipGp.visible = champion !== undefined;
    this.throneImg.visible = !champion;
    this.avatarBody.updatePeople(champion);
    this.nameLb.text = champion ? fullName(champion) : tr(NOBODY);
    this.worshipsLb.textFlow = trRich(WORSHIPS, this.model.wtotal);
    this.thumbsBtn.setUsable(this.model.isWorship());
  }

  /** The time is up: the throne is free again. */
  #showStart(): void {
    this.enterBtn.setUsable(true);
    this.lastBtn.setUsable(false);
    this.#showChampion(undefined);
  }
}
