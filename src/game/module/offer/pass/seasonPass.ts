import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { gainsToPairs } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Rule } from '@/framework/module/Rule';
import type { ServerBody } from '@/framework/module/rows';
import { countdown } from '@/framework/module/rules';
import { services } from '@/framework/services';
import type { PassState } from './passRules';
import { isTopIconEff, passState } from './passRules';
import { VolumeActBuyLevelView } from './VolumeActBuyLevelView';
import { VolumeActBuyPrivView } from './VolumeActBuyPrivView';
import { VolumeActConfig, VolumeType } from './VolumeActConfig';
import { VolumeActMainView } from './VolumeActMainView';
import { VolumeActRewardItem } from './VolumeActRewardItem';

registerComponents('pass', { VolumeActRewardItem });

/** The items that stand for the day's points and for experience where those fly up. */
const POINTS = 67763;
const EXPERIENCE = 67762;

/** The tasks come by tabs: a reset of the day's leaves those of the week and of the season. */
const task = new Rule({
  take: (held, tasks) => {
    const news = Object.values(tasks as PassState['miss']).map((record) => [record.id, record]);
    return { ...(held as PassState['miss']), ...Object.fromEntries(news) };
  },
}).into('miss');

/** What a body brings: items, a rise of the points, experience. */
function gainsOf({ ob, p, uexp }: ServerBody, messageId: number, before: Readonly<PassState>): ItemPair[] {
  const extras = [
    { k: POINTS, v: messageId === ProtoType.ACTIVITY_RESET_PUSH ? 0 : Number(p) - before.p },
    { k: EXPERIENCE, v: Number(uexp) },
  ];
  return [...gainsToPairs((ob ?? []) as ItemPair[]), ...extras.filter(({ v }) => v > 0)];
}

/** The season pass: levels with two rewards each, and the tasks that raise them. */
export const seasonPass = activity({
  name: 'VolumeAct',
  ids: [ActivityIds.VolumeAct],
  configs: [VolumeActConfig],
  screens: { VolumeActMainView, VolumeActBuyPrivView, VolumeActBuyLevelView },
  group: 'release_volumeAct',
  state: passState,
  rules: {
    srt: countdown('s'),
    wrt: countdown('s'),
    drt: countdown('s'),
    dm: task,
    wm: task,
    sm: task,
    um: task,
  },
  requests: {
    ACT_SEASONPASS_TASK_REQ: { body: (tid: Numeric) => ({ tid }), gains: false },
    ACT_SEASONPASS_REWARD_REQ: { body: (lv: number) => ({ lv }), gains: false },
    // What a count of levels costs shows only from the level that the last purchase has led to.
    ACT_SEASONPASS_BUY_REQ: {
      body: (blv: number) => ({ blv }),
      oneAtATime: true,
      close: ViewConst.VolumeActBuyLevelView,
      gains: false,
      toast: 31,
    },
    ACT_SEASONPASS_POINT_REQ: { body: (pt: number) => ({ pt }), gains: false },
  },
  gains: () => false,
  taken: (_event, body, messageId, before): void => {
    const gains = messageId === ProtoType.ACTIVITY_LOADOPERATE_RES ? [] : gainsOf(body, messageId, before);
    if (gains.length) services.showItems(gains);
  },
  red: ({ state }) => Object.values(VolumeType).some((tab) => isTopIconEff(state, tab)),
});
