import { chance } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { paying, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { type Answer, defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ownLook } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPair } from '@/framework/helpers/rewards';
import { PRIZES, RANK_REWARDS, renewing, rowsText, winners, written } from './draws';

const { FireDialAct: FIRE, PetDialAct: PET, TreasureDialAct: TREASURE } = ActivityIds;
const TICKET = itemIds('lottery', 'FireDialAct')(1);
const HELP = itemIds('lottery', 'FireDialAct')(2);
const items = sampleItems([[TICKET, '转盘令', 8, 'cartwheel gold', '可转动一次烟花、灵宠或法宝转盘。']]);

const CELLS = PRIZES.slice(0, 10);
const LUCKY: Record<string, string> = {
  10: '1004:5',
  30: '1007:3',
  50: '1010:2',
  75: '1011:1',
  100: '1012:1',
};
const GIFT = { k: 79001, v: 100 };

interface Luck {
  lt: number;
  l: number;
  sc: number;
  lrIds: number[];
  /** What players have won, the newest last. */
  rds: object[];
}

const start = { lt: 1, l: 8, sc: 80, lrIds: [], rds: winners() };
const tables = {
  ls: CELLS.map((rw, place) => ({ rw, ex: place < 2 })),
  lgs: Object.fromEntries(Object.entries(LUCKY).map(([value, reward]) => [value, toPair(reward)])),
  rgs: RANK_REWARDS,
  gvo: { dc: { k: TICKET, v: 1 }, dg: GIFT, lm: 100 },
};
const cellTexts = CELLS.map((prize, place) => `${place + 1},${written(prize)}`);

const draw =
  (id: number, push: 'YIHUOWHEEL_PUSH' | 'PETWHEEL_PUSH' | 'FABAOWHEEL_PUSH'): Answer<unknown> =>
  ({ t }, _state, player) => {
    const [luck, count] = [eventState<Luck>(player, id), t ? 10 : 1];
    const isFree = !t && luck.lt > 0;
    const rids = Array.from({ length: count }, () => chance(CELLS.length) + 1);
    const rws = rids.map((cell) => CELLS[cell - 1]!);
    const paid = paying(player, isFree ? [] : [{ k: TICKET, v: count }], () => ({
      ob: [...rws, { ...GIFT, v: GIFT.v * count }],
    }));
    if (paid.state) return paid;
    Object.assign(luck, { lt: luck.lt - Number(isFree), l: luck.l + count, sc: luck.sc + 10 * count });
    const win = { name: ownLook(player).n, ob: rws[0] };
    luck.rds.push(win);
    return {
      body: { rids, rws, lt: luck.lt, l: luck.l },
      pushes: { ...paid.pushes, [push]: { r: win, sc: luck.sc } },
    };
  };

const claim =
  (id: number): Answer<unknown> =>
  ({ i }, _state, player) => {
    const [luck, value] = [eventState<Luck>(player, id), Number(i)];
    const reward = tables.lgs[value];
    if (!reward || luck.l < value || luck.lrIds.includes(value)) return REFUSED;
    luck.lrIds.push(value);
    return { ...paying(player, [], () => ({ ob: [reward] })), body: { lrIds: luck.lrIds, rws: [reward] } };
  };

for (const wheel of ['FireDialAct', 'PetDialAct', 'TreasureDialAct'] as const) {
  standings.set(RankIds[wheel], (player) => eventState<Luck>(player, ActivityIds[wheel]).sc);
}

/** The three lucky wheels, with the same prizes and one ticket for all. */
export default defineSandbox({
  tables: {
    item_base: items.rows,
    ...runEvents({
      [FIRE]: {
        icon: 'fire-ring orange',
        atmp: {
          name: '烟花转盘',
          reward: `${cellTexts.slice(0, 2).join(';')}|${cellTexts.slice(2).join(';')}`,
          cost: rowsText(LUCKY),
          rank: rowsText(RANK_REWARDS),
          param: `${TICKET}:1,${written(GIFT)},0,100,${HELP}`,
        },
        state: start,
        ranking: { board: RankIds.FireDialAct, prizes: RANK_REWARDS },
      },
      [PET]: {
        icon: 'paw-print jade',
        atmp: { name: '灵宠转盘', param: `${HELP}` },
        state: { ...start, ...tables },
        ranking: { board: RankIds.PetDialAct, prizes: RANK_REWARDS },
      },
      [TREASURE]: {
        icon: 'gem-pendant blue',
        atmp: { name: '法宝转盘', param: `${HELP}` },
        state: { ...start, ...tables },
        ranking: { board: RankIds.TreasureDialAct, prizes: RANK_REWARDS },
      },
    }),
  },
  supplies: `${TICKET}:80`,
  newDay: renewing({ [FIRE]: { lt: 1 }, [PET]: { lt: 1 }, [TREASURE]: { lt: 1 } }),
  replies: {
    YIHUOWHEEL_LOTTERY_REQ: draw(FIRE, 'YIHUOWHEEL_PUSH'),
    YIHUOWHEEL_LUCKYREWARD_REQ: claim(FIRE),
    PETWHEEL_LOTTERY_REQ: draw(PET, 'PETWHEEL_PUSH'),
    PETWHEEL_LUCKYREWARD_REQ: claim(PET),
    FABAOWHEEL_LOTTERY_REQ: draw(TREASURE, 'FABAOWHEEL_PUSH'),
    FABAOWHEEL_LUCKYREWARD_REQ: claim(TREASURE),
  },
  texts: {
    1694: '×{0}',
    12129: '每转一次法宝转盘，另赠{0}',
    12137: '排名奖励在活动结束后送到信箱',
    12138: '每转一次灵宠转盘，另赠{0}',
    12139: '<font color="0xfbe9b0">{0}</font> {1}',
    12154: '每转一次烟花转盘，另赠{0}',
    12155: '烟火值',
    [HELP]:
      '1. 每转一次，得一点幸运值与十点积分。\n2. 幸运值达到刻度，可领取上方的奖励。\n3. 活动结束时按积分排名发奖。',
  },
  titles: {
    yhzp_fonts_yhzp_png: '烟花转盘',
    yhzp_fonts_lczp_png: '灵宠转盘',
    fbzp_fonts_fbzp_png: '法宝转盘',
  },
  groups: {
    release_fireDialAct: ['yhzp_img_bg_png'],
    release_petDialAct: ['yhzp_img_bg_jpg'],
    release_treasureDialAct: ['fbzp_img_bg_png'],
  },
  pictures: {
    ...items.pictures,
    yhzp_img_bg_png: { kind: 'backdrop', tone: 'red', place: 'crater' },
    yhzp_img_bg_jpg: { kind: 'backdrop', place: 'grove' },
    fbzp_img_bg_png: { kind: 'backdrop', tone: 'blue', place: 'palace' },
    yhzp_img_disc_png: { kind: 'dialDisc', text: '10', tone: 'orange' },
    lczp_img_disc_png: { kind: 'dialDisc', text: '10', tone: 'jade' },
    fbzp_img_disc_png: { kind: 'dialDisc', text: '10', tone: 'blue' },
    fbzp_img_hub_png: { kind: 'item', icon: 'gem-pendant', tone: 'cyan' },
    yhzp_img_circle_png: { kind: 'dialHoop' },
    zp_img_sector_png: { kind: 'dialSector' },
    zp_img_arrow_png: { kind: 'dialNeedle' },
    zp_img_rare_png: { kind: 'tag', text: '珍', tone: 'red' },
  },
  visits: [['FireDialActMainView'], ['PetDialActMainView'], ['TreasureDialActMainView']],
});
