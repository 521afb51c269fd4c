/*
 * Builds the hunt's three popups from the event's state and texts: the odds, the tiers and the
 * packs. The first two only inform. In the pack popup an item pack leads to `buy`, which may ask
 * for confirmation before it sends the request.
 */
import { button } from '@/common/activity/goalRows';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { totalRow } from '@/common/pages/DuanWuTotalView';
import { goalsPopup, packsPopup } from '@/common/pages/pages';
import { panelPopup } from '@/common/pages/panelScreens';
import { type RowsContent, RowsPanel } from '@/common/pages/RowsPanel';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { platform } from '@/platform/platforms';
import { huntPackRows } from './huntPacks';
import { XhmbActDesItem } from './XhmbActDesItem';
import { getGaiLvVo, PACKS_UNSEEN, type XhmbEvent } from './XhmbEvent';

const TEXTS = { odds: 11311, packs: 11312, tiers: 11313, open: 9156, pay: 11330, notAgain: 11331 };

export const XhmbActDesView = panelPopup<XhmbEvent, RowsContent<unknown>>(
  () => new RowsPanel(),
  (event) => ({ title: tr(TEXTS.odds), cell: XhmbActDesItem, rows: getGaiLvVo(event) }),
);

/** The tiers of the hunt. The server grants them by itself. */
export const XhmbActXunBaoView = goalsPopup(({ state, texts }: XhmbEvent) => ({
  title: tr(TEXTS.tiers),
  rows: texts.desc.map(({ t, rw }) =>
    totalRow({
      text: `累计寻宝${t}次`,
      reward: rw,
      need: t,
      have: Math.min(state.lt, t),
      isClaimed: state.lt >= t,
      // Nothing to send, as a tier counts as claimed once the total reaches it.
      claim: () => {},
      go: button(TEXTS.open),
    }),
  ),
}));

/** The packs of the hunt. Once they are seen they no longer light its icon. */
export class XhmbActGiftView extends packsPopup((event: XhmbEvent) => ({
  title: tr(TEXTS.packs),
  rows: huntPackRows(event, (index, price) => buy(event, index, price)),
})) {
  override open(activityId?: number): void {
    super.open(activityId);
    // The key must be gone before `updateRed`, because `getAllRedPoint` reads it. The icon can
    // still stay lit for draws that are left.
    platform.removeLocalData(PACKS_UNSEEN);
    this.event.updateRed();
  }
}

async function buy(event: XhmbEvent, index: number, price: ItemPair): Promise<void> {
  const question = {
    contStr: trRich(TEXTS.pay, price.v),
    tipStr: trRich(TEXTS.notAgain),
    // Kept on the event and not on the popup, so the choice outlasts closing it.
    tipCallBack: () => {
      event.own.buyTips = false;
    },
  };
  // Only a price in gold is asked about, and only while `buyTips` holds. Other prices skip the
  // question, and a refusal sends nothing.
  if (price.k !== ItemIds.gold || !event.own.buyTips || (await confirm(question)))
    void event.applyFunc(ProtoType.ACT_KINGTREASURE_BUY_REQ, index);
}
