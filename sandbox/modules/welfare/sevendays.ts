/*
 * Unlocks login rewards day by day and pays each once. `record` has an entry per day of login,
 * lengthened by `newDay`, and its length is the highest day that can be claimed; `claimed` keeps
 * the days already paid. Both lie in the event state and start according to whether the player is
 * new.
 */
import { eventState, runEvents } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { REFUSED } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, type Player } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';

const ID = ActivityIds.sevenDayLogin;
const TOO_EARLY = 425;
const DAYS = [
  '1001:5;79001:2000',
  '1002:3;79000:30',
  '1205:2;79001:5000;79000:30',
  '1004:2;79000:50',
  '1402:1;79000:60',
  '1006:1;79000:80',
  '1010:1;1008:1;79000:200',
];

const of = (player: Player) => eventState<{ claimed: number[]; record: number[] }>(player, ID);

/** Seven days of login rewards; whoever has played before is on his third. */
export default defineSandbox({
  tables: {
    ...runEvents({
      [ID]: {
        atmp: { name: '七日登录', reward: DAYS.map((reward, index) => `${index + 1},${reward}`).join('|') },
        state: (player) =>
          isNewcomer(player) ? { claimed: [], record: [1] } : { claimed: [1], record: [1, 2, 3] },
        icon: 'sunrise orange',
      },
    }),
    tips_tips: { [TOO_EARLY]: { value: '登录满这么多天，方可领取' } },
  },
  replies: {
    ACT_WEEKLONGLOGIN_REQ: (request, _state, player) => {
      const [{ claimed, record }, day] = [of(player), Number(request.day)];
      // A day outside 1 to 7 has no entry and is refused.
      const reward = DAYS[day - 1];
      if (!reward || claimed.includes(day)) return REFUSED;
      // A returning player starts with three days on record: 2 and 3 are payable, while 4 is
      // answered with 425, whose text stands in `tips_tips`.
      if (day > record.length) return { state: TOO_EARLY };
      claimed.push(day);
      return giving(player, reward, { claimed });
    },
  },
  newDay: (_state, player) => {
    const { record } = of(player);
    record.push(record.length + 1);
    return { ACTIVITY_REFRESH_PUSH: { id: ID, record } };
  },
  texts: { 10989: '剩余时间：{0}', 11393: '第{0}天' },
  pictures: {
    qrdl_img_banner_jpg: { icon: 'sunrise', tone: 'orange', text: '七日登录', size: [632, 240] },
  },
  visits: [['SevenDayLoginView']],
});
