/*
 * Shows the forge page by feeding the event's state and texts to a ForgePanel. `refresh` rebuilds
 * everything from the event: showcase, links, draw rules, buttons and stages. The rules turn a tap
 * on a draw button into SWORD_DRAW_REQ, and the stages turn a tap on a box into
 * SWORD_GETTARGET_REQ. The page keeps no copy of the state, so what is drawn is as new as the last
 * refresh. `isForgeRed` tells from the same data whether the red dot is due.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { hasTierToClaim } from '@/common/activity/tiers';
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import type { DrawRules } from '@/common/lottery/Draw';
import type { DrawLink } from '@/common/lottery/DrawLinkItem';
import { DrawLinks } from '@/common/lottery/DrawLinkItem';
import { perDraw } from '@/common/lottery/drawPrice';
import { openHelp } from '@/common/popup/help/openHelp';
import { prizeGroups } from '@/common/popup/reward/oddsCells';
import { canPay, says } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { isAmong } from '@/framework/helpers/isAmong';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { isTasksRed } from '@/game/module/festival/shared/template/festivalTasks';
import { ForgePanel } from './ForgePanel';
import type { SwordEvent } from './SwordEvent';
import { getShopRed } from './swordPopups';

const TEXTS = { time: 12661, total: 12663, one: 12665, ten: 12666, enough: 12670, short: 12671, tooFew: 132 };
const HELP =
  '1. 铸剑消耗活动道具，不足时以另一种道具代替。\n2. 累计铸剑达到一定次数，可领取额外奖励。\n3. 完成考验另有奖励，商店中可兑换物品。';

/** How a draw is paid, as the server counts. */
const BY_TICKET = 1;
/**
 * These numbers are sent in the request, so they cannot be changed on this side alone.
 */
const BY_CURRENCY = 2;

const SHOWCASE = 5;

/** The forge, with its stages and the ways to tasks, odds, records and shop. */
export class SwordDrawnActMainView extends skinned(ActivityPage<SwordEvent>, 'SwordDrawnActMainSkin') {
  readonly panel = this.bodyGp.addChild(new ForgePanel());

  override refresh(): void {
    const { event, panel } = this;
    const { state, texts } = event;
    // An empty pool has no groups; the default then leaves the showcase empty instead of failing
    // on `slice`.
    const [finest = []] = prizeGroups(texts.cost.pool);
    this.showTime(this.timeLb, { textId: TEXTS.time, endText: 3377 });
    panel.show({
      hero: 'sjcq_img_hero_png',
      showcase: finest.slice(0, SHOWCASE).map(({ item }) => toPair(item)),
      line: new Rich(`${trRich(TEXTS.total)} ${state.total}`),
      links: this.#links(),
      rules: this.#rules(),
    });
    // After the end the page can still be looked at, but neither button draws.
    for (const button of [panel.oneBtn, panel.tenBtn]) {
      button.enabled = !event.isEnd();
      button.setBtnGray(event.isEnd());
    }
    this.#showStages();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The stage bar comes from this page's skin and is moved into the panel, directly above the
    // number label in drawing order, so that children added after the label still cover it.
    this.panel.addChildAt(this.stageBar, this.panel.getChildIndex(this.panel.numLb) + 1);
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
  }

  #showStages(): void {
    const { event } = this;
    const { state, texts } = event;
    // Copied before sorting, because `sort` would reorder the event's own texts. The boxes then
    // run from the fewest draws to the most.
    const boxes = [...texts.cost.targets]
      .sort((one, other) => one.t - other.t)
      .map(({ t, rw }) => ({
        num: t,
        reward: rw,
        isReceive: isAmong(state.targets, t),
        isExpired: event.isEnd(),
        // A stage is claimed by its number of draws and not by its place in the list, so sorting
        // does not affect the request.
        claim: () => void event.applyFunc(ProtoType.SWORD_GETTARGET_REQ, t),
      }));
    // With no stages set the bar is hidden altogether.
    setShown(this.stageBar, boxes.length > 0);
    this.stageBar.show(boxes, state.total);
  }

  #rules(): DrawRules {
    const { event } = this;
    const { ticket, currency } = event.texts.param;
    return {
      event,
      price: perDraw(ticket, currency),
      // Room in the bag is checked first; when there is none, `canPay` is not called and the
      // player is not told of missing items as well.
      may: ({ cost }) => GameUtils.isBagSpace() && canPay(cost, says(TEXTS.tooFew)),
      // `kind` is what the price was settled on, ticket or currency, and becomes the server's
      // number here.
      send: ({ kind, count }) =>
        event.applyFunc(ProtoType.SWORD_DRAW_REQ, kind === 'ticket' ? BY_TICKET : BY_CURRENCY, count),
      label: ({ count }) => tr(count === 1 ? TEXTS.one : TEXTS.ten),
      // Only a draw that the ticket covers glows; one paid with currency does not, even when there
      // is enough of it.
      glows: ({ kind, isEnough }) => kind === 'ticket' && isEnough,
      costTexts: [TEXTS.enough, TEXTS.short],
      skipId: SettingIds.SwordDrawnAct,
      again: [1, 10],
    };
  }

  #links(): DrawLink[] {
    const { event } = this;
    const screens = App.ViewManager;
    // The visit is noted before `notify`, so that those who are told already find `firstOpen` set
    // when they work out the shop's dot.
    const openShop = () => {
      event.own.firstOpen = true;
      event.notify();
      screens.open(ViewConst.SwordDrawnActShopView);
    };
    // They would name the prize before the blade is struck.
    const openRecords = () =>
      this.panel.draw.isBusy || screens.open(ViewConst.CommRecord, { voList: event.state.rds });
    return [
      { icon: DrawLinks.odds, open: () => screens.open(ViewConst.SwordDrawnActPreviewRewardView) },
      {
        icon: 'sjcq_btn_kaoyan_png',
        isLit: isTasksRed(event),
        open: () => screens.open(ViewConst.SwordDrawnActTaskView),
      },
      { icon: DrawLinks.records, open: openRecords },
      { icon: 'sjcq_btn_shop_png', isLit: getShopRed(event), open: openShop },
    ];
  }
}

/** The player has the item for a draw, or a stage waits. */
export function isForgeRed({ state, texts }: SwordEvent): boolean {
  // A ticket whose `k` is 0 never lights the dot, whatever the bag holds. Currency is left out
  // too, so being able to pay with it alone gives no dot.
  const hasTicket = texts.param.ticket.k > 0 && ItemUtils.isItemEnough(texts.param.ticket);
  return hasTicket || hasTierToClaim(texts.cost.targets, state.total, state.targets);
}
