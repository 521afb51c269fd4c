/*
 * Sells books of methods on shelves of three, with those still for sale in front. Whenever the
 * content is built, each configured book gets a stamp from what the player has learned and holds,
 * then the books are sorted by it and cut into rows for PeerlessShelf. A tap on a price checks
 * that it can be paid before the request goes out.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { number, once, pair, rows } from '@/common/activity/readers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, SHORT_OF_ITEM, says } from '@/common/shortage';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { ServerBody } from '@/framework/module/rows';
import { setJoin, unjoined } from '@/game/module/offer/shared/joining';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPage } from '@/game/module/offer/shared/offerScreens';
import { PeerlessShelf } from './PeerlessShelf';
import { type BookOffer, PeerlessSkillItem } from './PeerlessSkillItem';

registerComponents('sales', { PeerlessSkillItem });

const ON_A_SHELF = 3;
/** What is for sale comes first, what is learned last. */
const ORDER: readonly (string | undefined)[] = [undefined, Stamp.owned, Stamp.learned];

const texts = { reward: once(rows({ id: number, price: pair, goods: pair })) };
type BookSale = ActivityBaseModel<ServerBody, typeof texts, undefined, typeof unjoined>;

/**
 * Learned is tested first, so a learned book with a spare copy in the bag still reads as learned
 * and goes last. The book's param is the number of the method it teaches.
 */
function stampOf(bookId: number): string | undefined {
  const method = Number(ItemConfig.getItemData(bookId)?.param);
  if (App.ControllerManager.getControllerModel(ControllerConst.Gong).getHasGong(method)) return Stamp.learned;
  return ItemUtils.getItemCount(bookId, true) > 0 ? Stamp.owned : undefined;
}

const PeerlessSkillView = offerPage(
  (event: BookSale, screen): OfferContent => {
    // Ranks are places in ORDER, and equal ranks go by id: 1 learned, 2 for sale, 3 owned and 4
    // for sale come out as 2, 4, 3, 1, so book 1 starts the second shelf.
    const books = event.texts.reward
      .map(({ id, price, goods }): BookOffer & { id: number } => {
        const tap = () =>
          canPay([price], says(SHORT_OF_ITEM)) && event.applyFunc(ProtoType.METHOD2_BUY_REQ, id);
        // A stamped book gets an action too; PeerlessSkillItem drops it when there is a stamp.
        return {
          id,
          bookId: goods.k,
          stamp: stampOf(goods.k),
          action: { cost: price, tap },
        };
      })
      .sort((one, other) => ORDER.indexOf(one.stamp) - ORDER.indexOf(other.stamp) || one.id - other.id);
    return {
      banner: 'jsgf_img_banner2_jpg',
      time: { left: screen.timeAtOpening, textId: 13863, endText: 13034, format: 5 },
      cell: PeerlessShelf,
      rows: GameUtils.separateTable(books, ON_A_SHELF),
    };
  },
  { opened: (event) => AvatarUtil.isFirstLogin() && setJoin(event) },
);

/** Books of methods, each sold only to who has neither learned nor holds it. */
export const peerlessSkill = activity({
  name: 'PeerlessSkill',
  ids: [ActivityIds.PeerlessSkill],
  page: { PeerlessSkillView },
  group: 'release_1146',
  texts,
  own: unjoined,
  requests: { METHOD2_BUY_REQ: { body: (id: number) => ({ id }), merge: false } },
  // Opening the page calls setJoin under the same first-login condition, so the dot is only for a
  // page not yet visited.
  red: ({ own }) => !own.isJoin && AvatarUtil.isFirstLogin(),
  darkAtEnd: true,
});
