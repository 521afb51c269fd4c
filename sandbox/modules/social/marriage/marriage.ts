/*
 * Runs courtship, weddings, the couple's home and their joint cultivation. A proposal by the
 * player is paid for at once and kept in `courts` until `beat` finds the answer due; `answer` then
 * either marries the two or returns the payment with a letter. A proposal to the player has `mpv`
 * but no `courts`, and waits for his reply. Both ways meet in `marry`, which founds the home that
 * `build` raises and `attributes` turns into strength. Experience gathers in the state through
 * `gather` until it is collected.
 */
import { bagOf } from '@sandbox/Bag';
import { eventRecords } from '@sandbox/events';
import { changed, initTable, levels, mounting, paying, REFUSED, range, SHORT } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox, type Opening, type Player } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { expOf, yearOf } from '@sandbox/modules/growth/cultivation';
import { mailTo } from '@sandbox/modules/social/mail';
import { ownLook, type Person, person } from '@sandbox/people';
import { timeLeft } from '@sandbox/timeLeft';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityTemplate } from '@/common/activity/ActivityVo';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import {
  BlessOption,
  MarriageNews,
  PLAIN_GRADE,
  ProposalAnswer,
} from '@/game/module/social/marriage/MarriageConst';
import { pictures, texts, titles } from './words';

const id = itemIds('social', 'Marriage');
const [TIMBER, VOUCHER, DEED] = [id(1), id(2), id(3)];
const items = sampleItems([
  [
    TIMBER,
    '连理木',
    5,
    'wood-pile amber',
    '双木合抱而生，可用于修建仙居。',
    { link: '成婚所赠:0;仙居采买:0' },
  ],
  [VOUCHER, '鸳鸯帖', 8, 'love-letter rose', '十帖可抵一份精品聘礼。'],
  [DEED, '府邸地契', 10, 'tied-scroll gold', '凭此可将小院扩建为府邸。'],
]);

const MINUTE = 60_000;
const TIMBER_PRICE = 10;
/** What a plain wedding costs. */
const VOUCHERS = 10;
/**
 * Prices that the replies charge are read from here or built from the same constants, so what the
 * client shows and what is taken stay equal.
 */
const settings = {
  openLv: 8,
  openTime: 10,
  marryNum: 5,
  recordNum: 20,
  sexBuff: '901;902',
  blessingCost: `${ItemIds.stone}:100`,
  blessingLimit: 50,
  itemPrice: `${ItemIds.gold}:${TIMBER_PRICE}`,
  bulidItem: `${TIMBER}:1`,
  lvupCost: `${DEED}:1`,
};
/**
 * By grade, which is also the grade of the home it founds. Grade 2 costs 210 gold or 20 vouchers
 * and brings 10 timber, two of 1502 and 2628 stones.
 */
const weddings = levels(1, 2, (grade) => ({
  cost: `${ItemIds.gold}:${grade * 105}`,
  cost2: `${VOUCHER}:${grade * VOUCHERS}`,
  reward: `${TIMBER}:${grade * 5};1502:${grade};${ItemIds.stone}:${grade * 1314}`,
  house: `jh_img_house${grade}_png`,
}));
/** What a home gives mounts as the timber does that has gone into it. */
const houses = levels(1, 20, (lv) => ({
  exp: lv * 30,
  add: 10,
  lvcost: `${TIMBER}:1`,
  hp: mounting(lv) * 400,
  def: mounting(lv) * 20,
  atk: mounting(lv) * 40,
}));

/**
 * Optional fields are absent until something happens: no `sd` means unmarried, and no `house`
 * means there is nothing to build.
 */
interface State {
  sd?: Person;
  /** Whom the player has found already, before he comes. */
  fo?: Person;
  mn: number;
  /**
   * Level, progress within that level, and grade. Level and grade rise independently: timber
   * raises the first, a deed the second.
   */
  house?: { lv: number; exp: number; g: number };
  /**
   * The sum still to be collected. Collecting sets it to 0 but leaves the records in `mrs`.
   */
  exp: number;
  /**
   * 1 once the couple has cultivated today; the daily turn sets it back to 0.
   */
  nic: number;
  /**
   * A moment, not a span. 0 means that no joint cultivation waits to be settled.
   */
  cultivatesUntil: number;
  /** What the home has given the player to collect. */
  mrs: { t: number; y: number; e: number }[];
  /**
   * The proposal under way, in either direction: `sd` proposes to `rd`. It must be cleared
   * together with `courts` when the player's own is answered.
   */
  mpv?: { sd: object; rd: object; grade: number; cd: number };
  /** To whom the player has proposed, who answers then, and what he has paid. */
  courts?: { rd: Person; answersAt: number; paid: ItemPair[] };
  /** The weddings of others that wait, by the first of the couple. */
  cards: number[];
}

const everybody = () => range(0, 99).map((index) => person(index));
/**
 * The number is both the card's id and the first guest of honour: card 6 is the wedding of persons
 * 6 and 7.
 */
const card = (uid: number) => ({
  uid,
  sd: person(uid),
  rd: person(uid + 1),
  grade: 1,
  n: 3,
  cd: 10 * MINUTE,
});
const cultivation = ({ cultivatesUntil }: Pick<State, 'cultivatesUntil'>) => ({
  cd: timeLeft(cultivatesUntil),
});
/**
 * Proposes to the player, and sets which half of the others accepts: those whose `aid` is odd or
 * even as his is.
 */
const SUITOR = person(4);
/** Every second one of the book declines. */
const declines = ({ aid }: Person) => Number(aid) % 2 !== Number(SUITOR.aid) % 2;
/** How long a proposal of the player holds, for most of which the other thinks. */
const [HOLDS, THINKS] = [15_000, 10_000];
/** The cycles of cultivation that a joint one is worth, and a home from the first day on. */
const SHARED_CYCLES = 60;
/** How a record says where its experience comes from. */
const [FROM_HOME, FROM_TWO] = [1, 2];

/** A wedding's price; while the event runs that makes weddings cheaper, a part of it. */
function discounted(player: Player, price: string) {
  const event = eventRecords(player).find(({ id, rs }) => id === ActivityIds.MARRIAGEACT && Number(rs) > 0);
  // Without a running event, or without a cost in its template, the factor is 1 and the price
  // stays whole.
  const factor = Number((event?.atmp as ActivityTemplate | undefined)?.cost ?? 1);
  // Applies to vouchers as well as gold. At a factor of 0.5, 105 gold would round to 53 and 10
  // vouchers to 5.
  return toPairList(price).map(({ k, v }) => ({ k, v: Math.round(v * factor) }));
}

/** Gives the player experience to collect at home. */
function gather(state: State, player: Player, t: number) {
  const record = { t, y: yearOf(player), e: expOf(player, SHARED_CYCLES) };
  state.mrs.push(record);
  state.exp += record.e;
  // Returns the new total but just the new record, since the client has the earlier ones from
  // loading.
  return { exp: state.exp, mrs: [record] };
}

/**
 * Changes the state and returns what the client must hear. The wedding's gifts are merely named in
 * `ob`; putting them into the bag is up to the caller. A `g` left undefined counts as 1.
 */
function marry(state: State, player: Player, sd = SUITOR, g = 1) {
  // The home starts afresh at level 1, whatever an earlier one had reached.
  const wedded = { sd, mn: state.mn + 1, house: { lv: 1, exp: 0, g } };
  Object.assign(state, wedded, { mpv: undefined });
  return { ...wedded, ...gather(state, player, FROM_HOME), ob: toPairList(weddings[g]?.reward) };
}

/** Who declines a proposal says so in a letter, which waits until it is read. */
const refusal = (player: Player, { n }: Person) =>
  mailTo(player, {
    title: '婉谢提亲',
    cn: `${n}来信{0}`,
    content:
      '道友厚意，铭感于心。只是我一心向道，暂无结缘之念，这门亲事便就此作罢。\n聘礼已原样奉还，愿道友早遇良缘。',
    desc: '这门亲事便就此作罢，聘礼已原样奉还。',
  });

/** The answer to the player's proposal. Who declines sends the gifts back. */
function answer(state: State, player: Player, { rd, paid }: NonNullable<State['courts']>) {
  // Read before the next line clears `mpv`, or an accepted wedding of grade 2 would fall back to
  // grade 1.
  const grade = state.mpv?.grade;
  // With `courts` gone, the next beat finds nothing due, so a proposal is answered once.
  Object.assign(state, { mpv: undefined, courts: undefined });
  const isDeclined = declines(rd);
  const news = isDeclined
    ? { state: MarriageNews.declined, ob: paid }
    : { ...marry(state, player, rd, grade), state: MarriageNews.accepted };
  const letter = isDeclined ? refusal(player, rd) : {};
  // `ob` holds the returned payment or the wedding's gifts, so one `give` serves both outcomes.
  return { ...bagOf(player).give(news.ob).news(), MARRIAGE_PUSH: news, ...letter };
}

/**
 * Leaves `courts` unset, so `beat` doesn't answer for the player; his own reply decides.
 */
function court(state: State, player: Player) {
  state.mpv = { sd: SUITOR, rd: ownLook(player), grade: 2, cd: 2 * MINUTE };
  return { MARRIAGE_PUSH: { state: MarriageNews.proposed, mpv: state.mpv } };
}

/** Builds so many steps, as far as the timber and the levels go. */
function build({ house }: State, player: Player, steps: number) {
  // Refuses without a home and at level 20, which has no next row.
  if (!house || !houses[house.lv + 1]) return REFUSED;
  const bag = bagOf(player);
  // Paying stands last in the condition, so that timber is taken just for a step that will be
  // built. Without a limit on steps, the loop ends when the timber or the levels run out.
  for (let step = 0; step < steps && houses[house.lv + 1] && bag.pay([{ k: TIMBER, v: 1 }]); step++) {
    const { add, exp } = houses[house.lv]!;
    house.exp += add;
    // Nothing is lost by starting again at 0, as a level needs a multiple of the 10 that a step
    // adds: level 1 takes 3 timber, level 2 takes 6, and the whole way to 20 takes 570.
    if (house.exp >= exp) Object.assign(house, { lv: house.lv + 1, exp: 0 });
  }
  return { body: { house }, pushes: bag.news() };
}

const found = (...open: Opening) => ({ open, given: (state: State) => void (state.fo = SUITOR) });
const married = (...open: Opening) => ({
  open,
  // The result is dropped: the view opens on a married player, who doesn't get the wedding's
  // gifts.
  given: (state: State, player: Player) => void marry(state, player),
});
const courted = (...open: Opening) => ({
  open,
  given: (state: State, player: Player) => void court(state, player),
});

/**
 * The number of weddings, the day's cultivation and the records outlast the marriage; uncollected
 * experience doesn't.
 */
const part = (state: State) => changed(state, { sd: undefined, house: undefined, exp: 0 });
/**
 * What the client is told instead of a missing home: one of grade 0.
 */
const PARTED = { house: { g: 0 }, exp: 0 };

/**
 * Marriage. Half of the made-up players accept a proposal after a while, the others decline; one proposes, or leaves the
 * player, when `/sandbox` says so.
 */
export default defineSandbox<State>({
  texts,
  titles,
  pictures: { ...pictures, ...items.pictures },
  supplies: `${DEED}:1`,
  tables: {
    item_base: items.rows,
    marriage_init: initTable(settings),
    marriage_gift: weddings,
    marriage_house: houses,
    marriage_skill: {
      1: {
        icon: 'jh_skill_png',
        name: '比翼连枝',
        desc: '道侣同心，受到的伤害降低<font color="0x4c773a">5%</font>。',
      },
    },
    buff_base: levels(901, 902, (buff) => ({
      name: '道侣同修',
      effectid: String(buff),
      buffgroup: 901,
      buffgrouplv: buff - 900,
    })),
    buff_effect: levels(901, 902, (buff) => ({ effecttype: 1, effect: 0, value: `0.${buff - 899}` })),
  },
  state: () => ({ mn: 0, exp: 0, mrs: [], nic: 0, cultivatesUntil: 0, cards: [] }),
  veteran: (state) => void state.cards.push(0, 6),
  yesterday: (state) => {
    state.cards = [];
  },
  attributes: ({ house }) => {
    // Level 0 has no row, hence the empty object; the next line returns before its missing values
    // are used.
    const { hp, def, atk } = houses[house?.lv ?? 0] ?? {};
    if (!house?.g) return [];
    // A plain home gives one attribute, a better one three. That is why a deed pays off without
    // any further level.
    if (house.g === PLAIN_GRADE) return [{ [AttrId.QIXUE]: Number(hp) }];
    return [{ [AttrId.QIXUE]: Number(hp), [AttrId.FANGYU]: Number(def), [AttrId.GONGJI]: Number(atk) }];
  },
  newDay: (state) => ({ MARRIAGE_PUSH: { nic: Object.assign(state, { nic: 0 }).nic } }),
  // Runs until the answer is due, and then once, because `answer` removes `courts`.
  beat: (state, player) =>
    state.courts && !timeLeft(state.courts.answersAt) ? answer(state, player, state.courts) : undefined,
  stages: {
    姻缘: {
      道侣离去: (state) => {
        if (!state.sd) return undefined;
        part(state);
        return { MARRIAGE_PUSH: { state: MarriageNews.divorced, ...PARTED } };
      },
      有人提亲: (state, player) => (state.sd || state.courts ? undefined : court(state, player)),
      他人大婚: ({ cards }) => {
        // Three further than the last card, so that no couple shares a person with the one before:
        // after 6 comes 9, and the first in an empty list is 3.
        const uid = (cards.at(-1) ?? 0) + 3;
        cards.push(uid);
        return { MARRIAGE_SYS_PUSH: { cup: card(uid) } };
      },
    },
  },
  replies: {
    // `courts` is kept from the client, and `cards` goes out as full cards under `cvs` rather than
    // as bare numbers.
    MARRIAGE_LOAD_REQ: (_request, { courts, cards, ...state }) => ({
      body: { ...state, bv: cultivation(state), cvs: cards.map(card) },
    }),
    MARRIAGE_APPLY_REQ: {},
    MARRIAGE_LOADAPPLIES_REQ: (_request, _state, player) => ({
      body: { fvs: [ownLook(player), ...everybody().slice(0, 8)] },
    }),
    MARRIAGE_QUERY_REQ: ({ name }) => {
      const fo = everybody().find(({ n }) => n === name);
      return fo ? { body: { fo } } : REFUSED;
    },
    MARRIAGE_MARRY_REQ: ({ targetId, grade }, state, player) => {
      const rd = everybody().find(({ aid }) => aid === targetId);
      const wedding = weddings[Number(grade)];
      // One marriage and one proposal of his own at a time. These checks come before the payment,
      // so a refusal costs nothing.
      if (!rd || !wedding || state.sd || state.courts) return REFUSED;
      const bag = bagOf(player);
      // Vouchers go first if there are enough for the full price, 20 for grade 2; otherwise it is
      // gold. The event's discount is applied after this choice.
      const cost = bag.count(VOUCHER) >= Number(grade) * VOUCHERS ? wedding.cost2 : wedding.cost;
      const paid = discounted(player, cost);
      if (!bag.pay(paid)) return SHORT;
      const body = { mpv: { sd: ownLook(player), rd, grade: Number(grade), cd: HOLDS } };
      // `paid` remembers the exact amount, so a refusal returns what was taken even if the event
      // has ended by then. The answer comes after 10 of the 15 seconds shown.
      Object.assign(state, body, { courts: { rd, paid, answersAt: Date.now() + THINKS } });
      return { body, pushes: bag.news() };
    },
    MARRIAGE_REPLYPROPOSAL_REQ: ({ type }, state, player) => {
      const grade = state.mpv?.grade;
      if (!grade) return REFUSED;
      if (type === ProposalAnswer.accept)
        return paying(player, '', () => marry(state, player, SUITOR, grade));
      state.mpv = undefined;
      return {};
    },
    MARRIAGE_DIVORCE_REQ: (_request, state) => {
      part(state);
      return { body: PARTED };
    },
    MARRIAGE_GIFT_REQ: ({ uid, opt }, state, player) => {
      const blesses = opt === BlessOption.bless;
      // A blessing needs a card that still waits and costs 100 stones; for another card the price
      // is false instead of a sum. Any other choice is free and brings nothing.
      return paying(player, blesses ? state.cards.includes(Number(uid)) && settings.blessingCost : '', () => {
        state.cards = state.cards.filter((waiting) => waiting !== uid);
        return { opt, ob: blesses ? [{ k: ItemIds.prestige, v: 20 }] : [] };
      });
    },
    MARRIAGE_BUY_REQ: ({ num }, _state, player) =>
      paying(player, `${ItemIds.gold}:${Number(num) * TIMBER_PRICE}`, () => ({
        ob: [{ k: TIMBER, v: Number(num) }],
      })),
    // Just a home of grade 1 can be extended, so the empty object below stands in for a case that
    // has no price. Level and progress stay as they are.
    MARRIAGE_HOUSEGRADE_REQ: (_request, { house }, player) =>
      paying(player, house?.g === 1 && settings.lvupCost, () => ({
        house: Object.assign(house ?? {}, { g: 2 }),
      })),
    MARRIAGE_HOUSEUP_REQ: (_request, state, player) => build(state, player, 1),
    MARRIAGE_HOUSEUPALL_REQ: (_request, state, player) => build(state, player, Number.POSITIVE_INFINITY),
    MARRIAGE_HOUSEEXPGET_REQ: (_request, state, player) =>
      paying(player, state.exp > 0 && '', () => {
        // Taken down before the next line sets the sum to 0.
        const ob = [{ k: ItemIds.exp, v: state.exp }];
        state.exp = 0;
        return { exp: 0, ob };
      }),
    MARRIAGE_CUL_REQ: (_request, state) => {
      if (state.nic) return REFUSED;
      // Marks the day as used at the start, not at the end, so a second start is refused while the
      // 30 seconds run and after them.
      Object.assign(state, { nic: 1, cultivatesUntil: Date.now() + MINUTE / 2 });
      return { body: { nic: 1, bv: cultivation(state) } };
    },
    MARRIAGE_CULCALC_REQ: (_request, state, player) => {
      const bv = cultivation(state);
      // Up to a second early is accepted, so a client whose clock runs slightly ahead isn't turned
      // away. If nothing is pending, it gets the remaining time and no experience.
      if (!state.cultivatesUntil || bv.cd > 1000) return { body: { bv } };
      // Cleared before the experience is added, so repeating the request can't earn it again.
      state.cultivatesUntil = 0;
      return { body: { bv: { cd: 0 }, ...gather(state, player, FROM_TWO) } };
    },
  },
  visits: [
    ['MarriageMainView'],
    married('MarriageMainView'),
    ['MarriageShowView'],
    found('MarriageShowView'),
    ['MarriageProposeView', 3],
    ['MarriageProposeView', 2],
    ['MarriageBookView'],
    ['MarriageTipsView'],
    found('MarriageBrideView'),
    { ...courted('MarriageSimpleBrideView', 1), cause: 'somebody proposes to the player' },
    courted('MarriageSimpleBrideView', 2),
    { open: ['MarriageBlessView', card(0)], given: ({ cards }) => void cards.push(0) },
    married('MarriageHomeView'),
    married('MarriageHomeExpView'),
    married('MarriageHomeSkillTipView'),
  ],
});
