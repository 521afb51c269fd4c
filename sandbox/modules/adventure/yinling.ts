/*
 * Offers one star a day, whose reward a player gets once, either by joining directly or by beating
 * the star's guardian. The state holds the day, whether its reward has been had (`ap`) and the
 * events that are done (`egs`); `newDay` moves on to the next star and clears the other two.
 * `told` adds the day's event to the state wherever the whole of it is sent. The rewards bring
 * ItemIds.XT, which the exchange takes as its price.
 */
import { personRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { byId, numbered, paying, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { powerAt } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { trade } from '@sandbox/modules/player/shop';
import { ownPower } from '@sandbox/people';
import { ItemIds } from '@/common/config/ItemIds';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { toPairList } from '@/framework/helpers/rewards';

const id = itemIds('adventure', 'YinLing');
const JOIN = 1;
const EVENT_TIME = 600_000;
/** Who has come so far gets in; others have to beat somebody who has. */
const LEVEL = 20;

/** Each star with its lord, and how he looks. */
const stars = [
  ['天枢', '贪狼', 'nan12'],
  ['天璇', '巨门', 'nan65'],
  ['天玑', '禄存', 'nan55'],
  ['天权', '文曲', 'nan13'],
  ['玉衡', '廉贞', 'nan80'],
  ['开阳', '武曲', 'nan24'],
  ['摇光', '破军', 'nan23'],
];
/**
 * The share of ItemIds.XT grows from 100 on the first day to 220 on the seventh. `monsterid` is
 * made by the same `id(index + 1)` as the skins and monsters in the tables below, so all of them
 * hang on the order of `stars`.
 */
const days = numbered(
  stars.map(([star], index) => ({
    name: `${star}引灵`,
    describe: `今夜${star}星最盛。<br/>境界已足者可入阵引灵，<br/>不足者须先胜过守星之人。`,
    statename: '筑基十重',
    lv: LEVEL,
    monsterid: id(index + 1),
    rewdes: `${ItemIds.XT}:${100 + index * 20};1004:3;1204:2;1303:1`,
  })),
);
/**
 * The prices come to 50 and 120, so the first day's reward pays for the first offer but not for
 * the second.
 */
const offers = numbered(
  ['1004:2', '1205:1'].map((reward, index) => ({
    id: index + 1,
    reward,
    dedicate: `${ItemIds.XT}:${50 + index * 70}`,
  })),
);

const fresh = (day = 3) => ({ day, ap: 0, egs: [] as string[] });
/**
 * The event is not stored: its uuid comes from the day, such as `day3`. As `egs` is emptied with
 * each new day, the same uuid can serve again when the week comes round.
 */
const told = (state: ReturnType<typeof fresh>) => ({
  ...state,
  eps: [{ uuid: `day${state.day}`, cd: EVENT_TIME }],
});

/** Spirit guiding. Who gets in has the day's reward at once; one event waits each day. */
export default defineSandbox({
  state: () => fresh(),
  // 7 % 7 + 1 leads from the last star back to the first. `Object.assign` returns the state
  // itself, so `told` already sees the new day.
  newDay: (state) => ({
    DIVERSION_UPDATE_PUSH: told(Object.assign(state, fresh((state.day % stars.length) + 1))),
  }),
  replies: {
    DIVERSION_LOAD_REQ: (_request, state) => ({ body: told(state) }),
    DIVERSION_APPLY_REQ: ({ state: how }, state, player) => {
      const today = days[state.day];
      if (state.ap || !today) return REFUSED;
      const foe = { npc: today.monsterid };
      // The guardian is as strong as most who have his realm, so who lacks that needs more than his own gives.
      const won = how === JOIN || ownPower(player) > powerAt(LEVEL);
      // The outcome is settled before the report is made, which is handed `won`. Equal power
      // loses, since the test asks for more.
      const rst = how === JOIN ? undefined : fightReport(player, { foe, won, ground: 'paving_night' });
      // A defeat leaves `ap` at 0, so the player may try again on the same day.
      if (!won) return { body: { rst } };
      state.ap = 1;
      const ob = toPairList(today.rewdes);
      // This reply does not run through `paying`, so the reward is put into the bag here and the
      // bag's news sent along.
      return {
        body: { ap: 1, rst },
        pushes: { ...bagOf(player).give(ob).news(), DIVERSION_UPDATE_PUSH: { ob } },
      };
    },
    // An event that has been had turns the price into `false` instead of an empty list, so it is
    // not given twice; the first time it costs nothing.
    DIVERSION_EVENT_REQ: ({ uuid }, { egs }, player) =>
      paying(player, !egs.includes(String(uuid)) && [], () => {
        // Changes the list in the state itself, to which the parameter only points.
        egs.push(String(uuid));
        return { egs, bom: 1, ob: toPairList(`${ItemIds.XT}:30;1002:1`) };
      }),
    DIVERSION_SHOP_REQ: ({ sid, num }, _state, player) => {
      const offer = offers[Number(sid)];
      if (!offer) return trade(sid, num, {}, bagOf(player));
      return paying(player, offer.dedicate, () => ({ ob: toPairList(offer.reward) }));
    },
  },
  tables: {
    diversion_base: days,
    diversion_shop: offers,
    tips_help: {
      2: {
        value:
          '七星轮转，每日一星，奖励各不相同；一日可入阵一次，入阵即得当日奖励。<br/>境界达到筑基十重者直接入阵，不足者须先胜过守星之人；败了可以再战。<br/>所得玄铁精可兑换宝物。',
      },
    },
    skin_skin: Object.fromEntries(
      stars.map(([, , look], index) => [id(index + 1), personRow(`npc_${look}`)]),
    ),
    npc_monster: byId(
      stars.map(([, lord], index) => {
        const own = id(index + 1);
        return { id: own, name: `${lord}星君`, model: own, level: LEVEL, racetye: 6, hptransform: 3000 };
      }),
    ),
  },
  texts: {
    9115: '所需境界：<font color="0x833f03">{0}</font>',
    9116: '守星之人：<font color="0x833f03">{0}</font>',
    9117: '七星轮转，每日一星，奖励各不相同',
    9119: '已入阵引灵',
    9120: '引灵兑换',
    9121: '境界已足，可直接入阵',
    9124: '境界不足，须先挑战守星之人',
    9125: '入阵引灵',
    9126: '引灵详情',
    9136: '境界尚浅，确定挑战守星之人？',
  },
  pictures: {
    ...entries({ yl_btn_shop_png: ['兑换', 'swap-bag amber'] }),
    yl_img_sky_png: { kind: 'banner', place: 'night', size: [608, 360] },
    yl_img_star_png: { kind: 'item', icon: 'polar-star', tone: 'gold' },
    yl_img_today_png: { kind: 'shine', size: [150, 150], tone: 'gold' },
    yl_img_altar_png: { kind: 'plinth', place: 'night', size: [132, 76] },
    yl_img_altar2_png: { kind: 'plinth', place: 'night', tone: 'cyan', size: [132, 76] },
    yl_mc_light: { motion: 'rising', tone: 'cyan', size: [130, 200] },
    yl_img_joined_png: { kind: 'stamp', text: '已入阵' },
    yinLing: { motion: 'bob', icon: 'spark-spirit', tone: 'cyan', size: [100, 100] },
  },
  visits: [['YinLingView'], ['YinLingHelpView'], ['ExchangeView', ExchangeType.YINLING]],
});
