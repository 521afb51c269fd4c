import { claimableFirst } from '@/common/activity/eventRows';
import { SettingIds } from '@/common/config/SettingIds';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommIconData } from '@/common/item/CommIconRender';
import { goalsPopup, oddsPopup } from '@/common/pages/pages';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import { toItemVo, toNumber } from '@/framework/helpers/rewards';
import type { ServerBody } from '@/framework/module/rows';
import { tr, trRich } from '@/framework/tr';
import { FULL_PAGE, type HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { HolidayPrizeType, holidayDraw, isBest } from '@/game/module/festival/shared/holiday/holidayDraw';
import { ofRun, readAs } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidayTotals } from '@/game/module/festival/shared/holiday/holidayTotals';
import { SpringtideConfig } from './SpringtideConfig';
import { SpringtideDrawPanel } from './SpringtideDrawPanel';

const TEXTS = { skip: 14720, total: 14721, one: 14724, ten: 14725, note: 14726 };
const ODDS = { title: 14727, chance: 14729, note: 14731 };
const TOTALS = { title: 14732, note: 14738 };
const BEST = { jiaoBiaoSource: 'xfzp_img_jip_png', jiaoBiaoPos: { x: -5, y: -8 } };

const prizes = ofRun(SpringtideConfig.lucky);

const totals = holidayTotals({
  rows: readAs(ofRun(SpringtideConfig.luckyNum), ({ num, reward }) => ({ times: num, reward })),
  claim: 'SPRINGTIDE_DRAWREWARD_REQ',
  text: 14733,
  style: {
    belowText: 14734,
    reachedText: 14735,
    claimText: 14736,
    waitText: 14737,
    hasSlash: false,
    checksBag: false,
  },
});

const SpringtideDrawTotalView = goalsPopup((event: HolidayEvent) => ({
  title: tr(TOTALS.title),
  note: trRich(TOTALS.note),
  rows: claimableFirst(totals.content(event).rows ?? []),
}));

const SpringtideDrawRewardView = oddsPopup((event: HolidayEvent) => {
  const all = prizes(event).map((prize) => ({ ...prize, weight: toNumber(prize.weight) }));
  const groups = Object.values(HolidayPrizeType).map((kind) =>
    all.filter(({ type }) => Number(type) === kind),
  );
  const total = all.reduce((sum, { weight }) => sum + weight, 0);
  return {
    titleText: ODDS.title,
    note: trRich(ODDS.note),
    groups: oddsCells(groups, { total, textIds: [ODDS.chance, ODDS.chance] }),
  };
});

/** The lucky draw, whose reply names the prizes by their rows. */
export const springtideDraw = holidayDraw({
  view: 'SpringtideDrawView',
  Panel: SpringtideDrawPanel,
  banner: FULL_PAGE,
  hero: 'syhc_img_hero_png',
  prizes: readAs(prizes, (prize) => ({ ...prize, reward: prize.item })),
  draw: ['SPRINGTIDE_DRAW_REQ', 'n', 't'],
  price: (count) =>
    count === 1
      ? { ticket: SpringtideConfig.drawItemOne, currency: SpringtideConfig.drawGoldOne }
      : { ticket: SpringtideConfig.drawItemTen, currency: SpringtideConfig.drawGoldTen },
  totals,
  oddsView: 'SpringtideDrawRewardView',
  totalsView: 'SpringtideDrawTotalView',
  popups: { SpringtideDrawRewardView, SpringtideDrawTotalView },
  shows: ({ state }) => ({
    headline: `再抽 ${Math.max(SpringtideConfig.drawMax - state.times, 1)} 次必得极品`,
    line: trRich(TEXTS.total, state.total),
    note: trRich(TEXTS.note),
    skipText: trRich(TEXTS.skip),
  }),
  rules: () => ({
    may: () => true,
    short: (cost) => void ItemUtils.isAllItemsEnough(cost, true, { isColor: true, isShowBuy: true }),
    label: ({ count }) => tr(count === 1 ? TEXTS.one : TEXTS.ten),
    skipId: SettingIds.Springtide,
    prizes: prizesOf,
    again: [],
  }),
});

/** A cell for each id of a reply, the best prizes first. */
function prizesOf({ dids }: ServerBody): CommIconData[] {
  const ids = Array.isArray(dids) ? dids.map(Number).sort((one, other) => one - other) : [];
  return ids
    .flatMap((id) => SpringtideConfig.lucky.get(id) ?? [])
    .sort((one, other) => toNumber(one.type) - toNumber(other.type))
    .map((prize) => ({
      item: toItemVo(prize.item),
      showNum: true,
      showName: true,
      isShowJiaoBiao: isBest(prize),
      ...BEST,
    }));
}
