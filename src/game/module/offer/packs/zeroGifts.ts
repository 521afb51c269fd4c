/*
 * Sells one pack a day and gives its price back after a number of days. `listedPacks` is the
 * centre: from the day and the three lists of ids it works out which packs are still of interest
 * and how each stands, and the popup, the red dot and the home screen button all build on it. The
 * popup turns pages between these packs; buying passes checks of price and bag space and a
 * question before the request, while claiming sends it directly.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { list, number, pair, pairs, rows, text } from '@/common/activity/readers';
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { canPay, says } from '@/common/shortage';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { isAmong } from '@/framework/helpers/isAmong';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { Countdown } from '@/framework/module/Countdown';
import { set } from '@/framework/module/rules';
import { tr, trRich } from '@/framework/tr';
import { withSpace } from '@/game/module/offer/shared/actions';
import type { OfferAction } from '@/game/module/offer/shared/OfferButton';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { joinLines } from '@/game/module/offer/shared/OfferPanel';
import { offerPopup } from '@/game/module/offer/shared/offerScreens';

/** The pack that keeps the event on the home screen once it is bought. */
const LAST_PACK = 4;
/** The text of the first pack's name; the others follow. */
const FIRST_NAME = 10503;
/** Lights the button that leads to a pack whose price can be claimed. */
const DUE_BEYOND = { ...fatxan_mc_txtx, mc: 'zeroBtnAct' };

/**
 * A pack moves through the three lists: bought, then due in `canGet`, then claimed.
 */
const state = {
  /** The time of the pack `now`. A pack's id is also the day on which it is sold. */
  cd: new Countdown(),
  now: LAST_PACK,
  nowDay: 0,
  buyIds: [] as number[],
  canGet: [] as number[],
  claimedIds: [] as number[],
};
const texts = {
  reward: rows({ id: number, back: pair, wait: number, rws: pairs }),
  more: list(text),
  desc: rows({ picture: text, scale: number }, ';'),
};
type ZeroGifts = ActivityBaseModel<typeof state, typeof texts>;

/** Today's pack, and those of earlier days whose price has yet to come back. */
function listedPacks({ state, texts }: ZeroGifts) {
  // Names and pictures go by the place in the configured list, so they are given out before the
  // filter; afterwards the places would have shifted.
  return texts.reward
    .map((pack, place) => {
      const isDue = isAmong(state.canGet, pack.id);
      // The days until the price comes back: pack 2 with a `wait` of 3 has 1 day to go when
      // `nowDay` is 4.
      const day = pack.id + pack.wait - state.nowDay;
      // A due pack counts as bought even if `buyIds` doesn't name it.
      const isBought = isDue || isAmong(state.buyIds, pack.id);
      return { ...pack, day, isDue, isBought, nameId: FIRST_NAME + place, fontImg: texts.more[place] };
    })
    .filter(
      ({ id, isBought }) =>
        !isAmong(state.claimedIds, id) && (isBought ? id <= state.nowDay : id === state.nowDay),
    );
}

type ListedPack = ReturnType<typeof listedPacks>[number];

/** The text on the button that claims the price, and what it is filled with. */
function claimText({ isDue, day }: ListedPack): [textId: number, ...days: number[]] {
  if (isDue) return [9163];
  // One day has a text of its own; for more, the number is filled in.
  return day === 1 ? [10507] : [10508, day];
}

/**
 * Price first, then space for the rewards, then the player's consent. The request goes out only
 * when all three are met.
 */
function buy(event: ZeroGifts, pack: ListedPack): void {
  const { id, back, rws, nameId } = pack;
  if (!canPay(back, says(32))) return;
  const price = `${back.v}${ItemConfig.getItemName(back.k)}`;
  // The question states the price, the pack and when the price returns, using the same words as
  // the claim button.
  const question = trRich(10534, price, trRich(nameId), trRich(...claimText(pack)));
  withSpace(rws, async () => {
    if (await agreesOnce(SettingIds.zeroCost, question)) event.applyFunc(ProtoType.ACT_ZEROCOST_BUY_REQ, id);
  });
}

const ZeroGiftActView = offerPopup(
  (event: ZeroGifts, screen): OfferContent | undefined => {
    // Worked out anew at each drawing, so a claimed pack drops out by itself.
    const packs = listedPacks(event);
    // Other packs come and go. Where the chosen one has gone itself, the next takes its place.
    const place = packs.findIndex(({ id }) => id >= (screen.choice ?? 0));
    // The packs are expected in rising order of id. With packs 1, 3 and 4 and a choice of 2, pack
    // 3 is shown; if none is that high, the last one is. An empty list gives -1, finds no pack,
    // and there is no content.
    const page = place < 0 ? packs.length - 1 : place;
    const pack = packs[page];
    if (!pack) return undefined;
    const { id, back, day, isDue, isBought } = pack;
    // Stores the pack that is really shown, so the next drawing starts from it.
    screen.choice = id;
    // Pictures are listed from id 1 on, so pack 1 reads entry 0. Without an entry there is no hero
    // picture.
    const { picture, scale } = event.texts.desc[id - 1] ?? {};
    // Builds the button to a neighbour, or none at either end of the list. It glows if any pack in
    // that direction is due, not only the next: from page 0, a due pack on page 2 lights the right
    // button.
    const turn = (to: number, beyond: readonly ListedPack[]): OfferAction | undefined => {
      const next = packs[to];
      if (!next) return undefined;
      return {
        label: tr(next.nameId),
        look: 'jade',
        glows: beyond.some((other) => other.isDue) && DUE_BEYOND,
        tap: () => screen.choose(next.id),
      };
    };
    const waiting = day === 1 ? 10499 : trRich(10574, day);
    return {
      banner: 'lylb_img_banner_jpg',
      caption: pack.fontImg,
      desc: trRich(10501, back.v),
      hero: picture ? { picture, scale: scale || 1 } : undefined,
      time: id === event.state.now ? { left: event.state.cd, textId: 10502 } : undefined,
      leftAction: turn(page - 1, packs.slice(0, page)),
      rightAction: turn(page + 1, packs.slice(page + 1)),
      lines: [trRich(10500, trRich(pack.nameId))],
      reward: strToCommIconRenderData(pack.rws, false, true, false, { bgStr: 'schl_img_wpk_png' }),
      price: { caption: 10495, itemId: back.k, amount: String(back.v) },
      tip: joinLines([10496, 10498, ...(isDue ? [] : [waiting]), 10497]),
      secondAction: {
        picture: isBought ? 'lylb_btn_ygm_png' : 'lylb_btn_ljgm_png',
        isUsable: !isBought,
        tap: () => buy(event, pack),
      },
      action: {
        label: tr(...claimText(pack)),
        isUsable: isDue,
        glows: isDue,
        tap: () => event.applyFunc(ProtoType.ACT_ZEROCOST_CLAIM_REQ, id),
      },
    };
  },
  {
    opened: (event, screen) => {
      // Starts with the pack that is on sale now. If that isn't listed, the choice stays undefined
      // and the drawing takes the first.
      screen.choice = listedPacks(event).find(({ id }) => id === event.state.now)?.id;
    },
  },
);

/**
 * Shared by buying and claiming, as both send just the pack's id and touch the same lists.
 */
const ofPack = { body: (id: number) => ({ id }), merge: ['buyIds', 'canGet', 'claimedIds'] };

/** A pack a day, whose price comes back some days later. */
export const zeroGifts = activity({
  name: 'ZeroGiftAct',
  ids: [ActivityIds.ZEROGIFTACT],
  popups: { ZeroGiftActView },
  group: 'release_zeroAct',
  state,
  texts,
  rules: { now: set.notZero },
  requests: { ACT_ZEROCOST_BUY_REQ: ofPack, ACT_ZEROCOST_CLAIM_REQ: ofPack },
  // Only a price that can be claimed lights the dot, not a pack that could be bought.
  red: (event) => listedPacks(event).some(({ isDue }) => isDue),
  show: (event) => {
    const { cd, buyIds } = event.state;
    // After the sale's countdown has ended, buying the last pack still keeps the button, but only
    // until no listed pack remains.
    const isShow = (cd.value !== 0 || isAmong(buyIds, LAST_PACK)) && listedPacks(event).length > 0;
    return { isShow, cd: cd.seconds(), showLoginEff: event.getDayLoginRed() > 0 };
  },
});
