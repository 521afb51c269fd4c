/*
 * Keeps the two salary cards of a player: what a purchase brings, the daily salary and the
 * privileges that other modules ask for. Everything hangs on one event state, where cs lists the
 * held cards and rwe counts the salary shares taken today. A payment adds the card to cs, the
 * welfare request pays the shares still open, and a new day sets rwe back to 0. Privileges are
 * worked out from cs on demand, so a new card counts at once.
 */
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents } from '@sandbox/events';
import { changed, initTable } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import { HomeActEnterType } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { toPairList } from '@/framework/helpers/rewards';

interface Cards {
  /**
   * k is the id of the card, which is also its product id, and v a time in seconds: 30 * 86,400 =
   * 2,592,000. A card stands here at most once, and the salary relies on that, since it counts the
   * entries.
   */
  cs: { k: number; v: number }[];
  rwe: number;
}

const ID = ActivityIds.OFFICIAL;
const DAY = 86_400;
const NOTHING_LEFT = 400;

/** The cards have the ids of their products. */
const settings = {
  monId: 21,
  foreId: 22,
  monDur: 30,
  salary: '79000:50;1621:2',
  foreRew: '1006:1;1205:2;1402:1;1603:10',
  monUpg: 1,
  foreUpg: 1,
  monPos: 1,
  forePos: 1,
  monSalary: 0.2,
  foreSalary: 0.3,
  monBreak: 0.05,
  foreBreak: 0.05,
  monPres: 0.2,
  forePres: 0.3,
  monEntr: 1,
  foreEntr: 1,
  monFish: 2,
  foreFish: 3,
  foreChance: 1,
  monMarket: 1,
  foreMarket: 1,
  foreSkip: 1,
  monAutofight: 1,
  foreAutofight: 1,
  swordvalleyFree: 1,
};

const cardsOf = (player: Player) => eventState<Cards>(player, ID);

/** How much of a privilege a player's cards grant, by the settings of both: `privilegeOf(player, 'monFish', 'foreFish')`. */
export function privilegeOf(player: Player, ...keys: (keyof typeof settings)[]): number {
  // The start of the key decides which card it belongs to: foreFish needs card 22, and a key
  // without "fore" needs 21. New settings must keep to these prefixes to work as privileges.
  const holds = (key: string) => {
    const card = key.startsWith('fore') ? settings.foreId : settings.monId;
    return cardsOf(player).cs?.some(({ k }) => k === card);
  };
  // Privileges of both cards add up: monFish and foreFish give 2 + 3 = 5 with both, 3 with the
  // forever card alone, and 0 with none.
  return keys.filter(holds).reduce((sum, key) => sum + Number(settings[key]), 0);
}

function hold(player: Player, k: number): void {
  const cards = cardsOf(player);
  // An older entry of the same card is dropped first, so buying it again starts its time afresh
  // and doesn't add a second salary.
  cards.cs = [...cards.cs.filter((card) => card.k !== k), { k, v: settings.monDur * DAY }];
}

const lines = (...privileges: string[]) => privileges.map((text) => `· ${text}`).join('<br/>');

/** The month card and the forever card with their salary. */
export default defineSandbox({
  tables: {
    ...runEvents({
      [ID]: {
        atmp: { name: '仙官俸禄' },
        seconds: 3650 * DAY,
        state: { cs: [], rwe: 0 },
        entrance: { enter: ID, group: 0, lv: 1, imm: 0 },
      },
    }),
    entries_enter: { [ID]: { type: HomeActEnterType.one, img: 'hd_btn_yueka_png', jump: ID, index: 4 } },
    welfare_init: initTable(settings),
  },
  replies: {
    ACT_WELFARE_REQ: (_request, _state, player) => {
      const cards = cardsOf(player);
      // Counts the shares still open, not just whether there was a claim. Whoever takes the salary
      // with one card and then buys the other has 2 - 1 = 1 share left for today.
      const shares = cards.cs.length - cards.rwe;
      if (shares <= 0) return { state: NOTHING_LEFT };
      cards.rwe += shares;
      // With two open shares, 79000:50 and 1621:2 become 100 and 4.
      const ob = toPairList(settings.salary).map(({ k, v }) => ({ k, v: v * shares }));
      return { body: { rwe: cards.rwe, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  newDay: (_state, player) => ({
    ACTIVITY_REFRESH_PUSH: { id: ID, ...changed(cardsOf(player), { rwe: 0 }) },
  }),
  paid: (productId, _state, player) => {
    const card = Number(productId);
    // Payments for other products pass through here too and are left to their own modules.
    if (card !== settings.monId && card !== settings.foreId) return undefined;
    // Must come before the record is built, because hold replaces the list in cs and the record
    // would otherwise carry the old one.
    hold(player, card);
    const record = { id: ID, cs: cardsOf(player).cs };
    if (card === settings.monId) return { ACTIVITY_REFRESH_PUSH: record };
    const ob = toPairList(settings.foreRew);
    // The second tier of that gift is for those who hold this card.
    const gift = Object.assign(eventState(player, ActivityIds.TtzlAct), { ca: [1, 2] });
    // One push carries the records of two events, since the purchase also opens a tier of the
    // other gift.
    const records = [
      { ...record, ob },
      { id: ActivityIds.TtzlAct, ...gift },
    ];
    return { ...bagOf(player).give(ob).news(), ACTIVITY_REFRESH_PUSH: records };
  },
  texts: {
    3145: '行囊已满，请先整理',
    3321: '已领取',
    3326: '特权持续 {0} 天',
    3327: '一次购买，终身有效',
    3328: '{0}元',
    3329: '剩余 {0}',
    3332: lines(
      '每日俸禄一份',
      '功法自动修习',
      '门派俸禄 +20%',
      '突破成功率 +5%',
      '每日垂钓 +2 次',
      '葬剑谷免费 +1 次',
      '可自动战斗',
      '可扫荡渔场',
    ),
    3333: lines(
      '每日俸禄一份',
      '跳过战斗',
      '功法自动修习',
      '门派俸禄 +30%',
      '突破成功率 +5%',
      '每日垂钓 +3 次',
      '可自动战斗',
      '可扫荡渔场',
    ),
    3335: '已购买',
    3356: '购买即得',
    10632: '领取',
    11394: '两卡同持，俸禄与特权皆可叠加',
  },
  pictures: {
    hd_btn_yueka_png: { icon: 'plaque+moon', tone: 'gold', text: '月卡' },
    yk_img_month_png: { kind: 'hero', icon: 'moon', tone: 'cyan' },
    yk_img_forever_png: { kind: 'hero', icon: 'mianguan', tone: 'gold' },
    yk_img_recommend_png: { kind: 'tag', text: '推荐', tone: 'red' },
  },
  visits: [
    ['OfficialAct'],
    { open: ['OfficialAct'], given: (_state, player) => hold(player, settings.monId) },
  ],
});
