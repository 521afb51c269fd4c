/*
 * Handles the anniversary requests for trading materials, claiming rewards and hunting monsters
 * stage by stage. A handler makes its checks first and returns REFUSED when one fails; otherwise
 * it changes the player's record in place and replies through server.give with the prize, if there
 * is one, and the changed fields. Hunting raises nums, which the hunt standings read, and pass,
 * which opens the hunt rewards.
 */
import { eventState } from '@sandbox/events';
import { REFUSED } from '@sandbox/growth';
import type { Body, Reply } from '@sandbox/module';
import { standings } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import { AnniversaryExchangeNum } from '@/game/module/festival/anniversary/AnniversaryConst';
import type { HolidayServer } from '../holidays/HolidayServer';
import {
  exchanges,
  HUNT_PRICE,
  HUNTS_ON_SALE,
  huntRewards,
  MATERIALS,
  missions,
  stages,
  targets,
} from './anniversaryTables';

/**
 * The starting state, with missions paired to the table by place. In a mission, f is 1 once p
 * reaches the count and g is 1 once the reward is taken. With these amounts the first (1 of 1) and
 * fourth (60 of 60) can be claimed at once.
 */
export const anniversaryProgress = {
  exchanges: {} as Record<number, number>,
  missions: [1, 1, 12, 60, 60, 200].map((p, place) => ({
    id: place + 1,
    p,
    f: Number(p >= missions[place]!.count),
    g: 0,
  })),
  hunts: 6,
  buyHunts: 0,
  nums: 0,
  pass: 0,
  points: [] as { x: number; y: number }[],
  huntTake: [] as number[],
};

const stateOf = ({ player }: HolidayServer) =>
  eventState<typeof anniversaryProgress>(player, ActivityIds.Anniversary);

standings.set(
  RankIds.AnniversaryHunt,
  (player) => eventState<typeof anniversaryProgress>(player, ActivityIds.Anniversary).nums,
);

/** What the server does in the anniversary beyond the usual. */
export const anniversaryAnswers = {
  ANNIVERSARY_EXCHANGE_REQ(server: HolidayServer, { id, str }: Body): Reply {
    const made = stateOf(server).exchanges;
    const [row, count = 0] = [exchanges[Number(id) - 1], made[Number(id)]];
    if (!row || count >= row.exchance) return REFUSED;
    const chosen = String(str).split(';').map(Number);
    // A row of another type than 1 holds a number in combination: how many slots must be filled,
    // each with one of the four materials. Repeats are allowed.
    const isFilled = chosen.length === row.combination && chosen.every((item) => MATERIALS.includes(item));
    if (row.type !== 1 && !isFilled) return REFUSED;
    // Equal choices are merged into one price entry. Two peaches and one cake become peach at 2
    // and cake at 1, each times AnniversaryExchangeNum.
    const slots = [...new Set(chosen)].map(
      (item) => `${item}:${chosen.filter((other) => other === item).length * AnniversaryExchangeNum}`,
    );
    // Payment is the last condition, so a request refused earlier costs nothing.
    if (!server.pay(row.type === 1 ? String(row.combination) : slots.join(';'))) return REFUSED;
    made[Number(id)] = count + 1;
    return server.give(toPairList(row.exreward), { exchanges: made });
  },

  ANNIVERSARY_GETTARGET_REQ(server: HolidayServer, request: Body): Reply {
    const { gets, total } = server.progress;
    const num = Number(request.num);
    // The number must be a key of the table itself: 50 is claimable from a total of 50, but 40
    // never is.
    if (!targets[num] || total < num || gets.includes(num)) return REFUSED;
    gets.push(num);
    return server.give(toPairList(targets[num]), { gets });
  },

  ANNIVERSARY_MISSIONREWARD_REQ(server: HolidayServer, { id }: Body): Reply {
    const record = stateOf(server).missions[Number(id) - 1];
    if (!record?.f || record.g) return REFUSED;
    record.g = 1;
    return server.give(toPairList(missions[Number(id) - 1]?.reward), { um: [record] });
  },

  ANNIVERSARY_HUNT_REQ(server: HolidayServer, request: Body): Reply {
    const state = stateOf(server);
    // Once the last stage is cleared, pass is past the end of stages, and the empty default makes
    // each further hunt fail the check below.
    const [x, y, stage = []] = [Number(request.x), Number(request.y), stages[state.pass]];
    const isHunted = state.points.some((point) => point.x === x && point.y === y);
    // Coordinates count from 1, with y as the row and x as the column. In the first stage x 3, y 3
    // is a monster.
    if (state.hunts < 1 || isHunted || stage[y - 1]?.[x - 1] !== 'x') return REFUSED;
    state.hunts -= 1;
    state.nums += 1;
    state.points.push({ x, y });
    // The stage is cleared when the hunted points equal its 'x' marks, 5 in the first. Points must
    // then be emptied, as they belong to the current stage only.
    if (state.points.length === stage.join('').replaceAll('.', '').length) {
      state.pass += 1;
      state.points = [];
    }
    const { hunts, nums, pass, points } = state;
    // The material rotates with the total of hunts: nums 1 gives the second material, nums 4 the
    // first.
    return server.give([{ k: MATERIALS[nums % MATERIALS.length]!, v: 2 }], { hunts, nums, pass, points });
  },

  ANNIVERSARY_HUNTREWARD_REQ(server: HolidayServer, request: Body): Reply {
    const { pass, huntTake } = stateOf(server);
    const id = Number(request.id);
    const row = huntRewards[id - 1];
    if (!row || row.pass > pass || huntTake.includes(id)) return REFUSED;
    huntTake.push(id);
    return server.give(toPairList(row.reward), { huntTake });
  },

  ANNIVERSARY_BUYHUNTS_REQ(server: HolidayServer, request: Body): Reply {
    const state = stateOf(server);
    const count = Number(request.count);
    // Written as a negation so that NaN is refused too. The limit counts earlier purchases: after
    // 28, a request for 3 fails and one for 2 passes.
    if (!(count > 0) || state.buyHunts + count > HUNTS_ON_SALE || !server.pay(HUNT_PRICE, count))
      return REFUSED;
    state.buyHunts += count;
    state.hunts += count;
    return server.give([], { hunts: state.hunts, buyHunts: state.buyHunts });
  },
};
