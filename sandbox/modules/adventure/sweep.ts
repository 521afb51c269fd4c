/*
 * Sweeps several game modes in one request. The request names modes by id, the table of modes
 * finds the sweep function for an id, and that function works on the state of its own module,
 * fetched by name from the player. The separate replies then become one list, while their item
 * updates are joined into a single push. No state is kept here.
 */
import { bagOf } from '@sandbox/Bag';
import { REFUSED } from '@sandbox/growth';
import { defineSandbox, type GuardedVisit, type Player, type Reply } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ExorcismPlayType } from '@/game/module/adventure/exorcism/ExorcismConst';
import { SweepId } from '@/game/module/adventure/shared/SweepId';
import { sweep as sweepExorcism } from './exorcism';
import { sweepTrial } from './trial';
import { sweepValley } from './valley/valley';

const exorcism = (type: number) => (player: Player) =>
  sweepExorcism(type, player.stateOf('exorcism'), player);

const modes: Record<number, { name: string; type: number; sweep(player: Player): Reply }> = {
  [SweepId.trial]: {
    name: '仙盟试炼',
    type: 1,
    sweep: (player) => sweepTrial(player.stateOf('trial'), player),
  },
  [SweepId.exorcism]: { name: '降妖伏魔', type: 2, sweep: exorcism(ExorcismPlayType.Normal) },
  [SweepId.hardExorcism]: { name: '降妖伏魔·困难', type: 2, sweep: exorcism(ExorcismPlayType.Forever) },
  [SweepId.valley]: {
    name: '葬剑谷·已通关处',
    type: 1,
    sweep: (player) => sweepValley(player.stateOf('valley'), player),
  },
};

const page = {
  open: ['SweepView'],
  within: ['ActivityMain', ActivityIds.SWEEP],
} satisfies GuardedVisit<unknown>;

/** The one-key sweep, which lets each mode answer for itself. */
export default defineSandbox({
  replies: {
    HELPER_REQ: ({ ids }, _state, player) => {
      // An id without a mode gets REFUSED under its own id, and the others are still swept.
      const replies = String(ids)
        .split(',')
        .map((id): Reply & { id: number } => ({
          id: Number(id),
          ...(modes[Number(id)]?.sweep(player) ?? REFUSED),
        }));
      // A reply without `state` counts as 200, one without `body` as empty.
      const list = replies.map(({ id, state = 200, body = {} }) => ({ id, s: state, r: body }));
      // The item updates keep the order of the sweeps, with the bag's own news last.
      const news = [...replies.map(({ pushes }) => pushes), bagOf(player).news()];
      return {
        body: { list },
        pushes: { ITEM_UPDATE_PUSH: news.flatMap((told) => told?.ITEM_UPDATE_PUSH ?? []) },
      };
    },
  },
  tables: {
    helper_base: Object.fromEntries(
      Object.entries(modes).map(([id, { name, type }]) => [id, { name, type }]),
    ),
  },
  texts: {
    10696: '剩余{0}次',
    1628: '道具不足',
    13584: '有机会获得',
    13585: '可以获得',
    13586: '暂无可扫荡的玩法，降妖伏魔等通关后每日可来',
    13587: '通关过的历练在此一并扫荡，剩余次数一次用尽',
    13588: '一键扫荡',
  },
  pictures: { zyzs_img_banner_jpg: { icon: 'magic-broom', tone: 'jade', text: '扫荡助手' } },
  visits: [
    {
      ...page,
      // Writes straight into the states of two other modules, so the shapes given here have to
      // follow theirs.
      given: (_state, player) => {
        player.stateOf<{ now: number }>('trial').now = 202;
        player.stateOf<{ normal: { stars: number[] } }>('exorcism').normal.stars = [3, 3, 3];
      },
    },
    page,
  ],
});
