/*
 * Runs a star-picking event in rounds of nine prizes, each obtainable once a round. A draw works
 * on a copy of the round's list and writes it back, with the running total and the free tries,
 * inside the callback given to paying. The total carries on across rounds and unlocks the target
 * rewards, while the list of obtained prizes starts afresh after the ninth.
 */
import { eventState, runEvents } from '@sandbox/events';
import { changed, paying } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { granting } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { drawn, PRIZES, renewing, weighed, written } from './draws';

const ID = ActivityIds.Zhaixinglou;
const ROUND = PRIZES.slice(0, 9);
/** The finer a prize, the later its star comes in most rounds. */
const weightAt = (place: number) => 2 * place + 1;
/**
 * The weights run 1, 3, 5 and so on up to 17 for the ninth place. The same function fills the
 * reward text, so both agree.
 */
const STARS = weighed(ROUND, weightAt);
/**
 * Later targets earn earlier entries of PRIZES: 3 gives PRIZES[4], 54 gives PRIZES[1].
 */
const TARGETS = [3, 9, 27, 54];
const PRICE = 50;

interface Tower {
  total: number;
  freeTimes: number;
  targets: number[];
  obtained: ItemPair[];
}

/** The tower, with three stars of its round picked. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'falling-star blue',
      atmp: {
        name: '摘星楼',
        reward: ROUND.map(({ k }, place) => `${place + 1},1,${weightAt(place)},0,${k}`).join('|'),
        rank: TARGETS.map((target, place) => `${target},${PRIZES[4 - place]!.k},2`).join('|'),
        cost: `1,79000;${PRICE}`,
      },
      state: { total: 3, freeTimes: 1, targets: [], round: ROUND, obtained: ROUND.slice(6) },
    },
  }),
  newDay: renewing({ [ID]: { freeTimes: 1 } }),
  replies: {
    STAR_DRAW_REQ: ({ num }, _state, player) => {
      const [tower, count] = [eventState<Tower>(player, ID), Number(num)];
      // A full round is replaced by an empty list on the next draw. Otherwise the list is copied,
      // so the state stays as it was until the callback runs.
      const obtained = tower.obtained.length < ROUND.length ? [...tower.obtained] : [];
      // A free try covers a single pick only; a larger draw is paid in full and leaves freeTimes
      // alone.
      const isFree = count === 1 && tower.freeTimes > 0;
      const fits = obtained.length + count <= ROUND.length;
      // With three stars obtained, six more fit and cost 300, while seven do not fit and pass
      // false as the price.
      return paying(player, fits && (isFree ? [] : `79000:${PRICE * count}`), () => {
        // Stars are drawn one by one, because each pick must exclude those taken just before it in
        // the same request.
        for (let star = 0; star < count; star++)
          obtained.push(
            ...drawn(
              1,
              STARS.filter(({ k }) => !obtained.some((prize) => prize.k === k)),
            ),
          );
        const news = {
          obtained,
          total: tower.total + count,
          freeTimes: tower.freeTimes - Number(isFree),
        };
        // New stars are appended, so the last count entries are the ones this draw brought.
        return { ...changed(tower, news), ob: obtained.slice(-count) };
      });
    },
    STAR_GETTARGET_REQ: ({ num }, _state, player) => {
      const [{ total, targets }, target] = [eventState<Tower>(player, ID), Number(num)];
      const prize = TARGETS.includes(target) ? PRIZES[4 - TARGETS.indexOf(target)] : undefined;
      return granting(
        player,
        prize && total >= target && !targets.includes(target) && written({ ...prize, v: 2 }),
        () => {
          // This is the array held in the state, so pushing records the claim and blocks a second
          // one.
          targets.push(target);
          return { targets };
        },
      );
    },
  },
  texts: {
    12280: '本轮星宝',
    12281: '摘星一次',
    12282: '尽摘余星',
    12283: '累计摘星{0}次',
    12285: '1. 每轮九颗星，各藏一件本轮星宝，依次摘取。\n2. 九颗摘尽，开启新的一轮。',
  },
  titles: { zxl_fonts_zxl_png: '摘星楼' },
  groups: { release_1092: ['zxl_img_bg_jpg'] },
  pictures: {
    zxl_img_bg_jpg: { kind: 'backdrop', place: 'stars', tone: 'blue' },
    zxl_img_hero_png: { kind: 'hero', icon: 'pagoda', tone: 'cyan' },
    zxl_loop: { motion: 'bob', icon: 'polar-star', tone: 'gold', size: [140, 140] },
    zxl_bk: { motion: 'burst', tone: 'gold', size: [140, 140] },
  },
  visits: [['ZhaixinglouView'], ['ZhaixinglouTotalView'], ['ZhaixinglouRewardView']],
});
