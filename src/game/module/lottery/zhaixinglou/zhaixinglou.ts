/*
 * Registers the star tower with its main view, its odds page and a popup of rewards for the
 * running total. `totals` turns the template's tiers into rows for that popup, and each row claims
 * by sending its own target. The red mark and the rows read the same event state.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { claimedLast, wordedRow } from '@/common/activity/goalRows';
import { GameUtils } from '@/common/GameUtils';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { drawRow } from '@/common/lottery/drawRow';
import { totalsOf } from '@/common/pages/DuanWuTotalView';
import { type GoalsContent, goalsPopup } from '@/common/pages/pages';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { isRewardReceive, towerState, towerTexts, type ZhaixinglouEvent } from './ZhaixinglouEvent';
import { ZhaixinglouItem } from './ZhaixinglouItem';
import { ZhaixinglouRewardView } from './ZhaixinglouRewardView';
import { ZhaixinglouView } from './ZhaixinglouView';

const TEXTS = { target: 12283, claim: 192 };

registerComponents('zhaixinglou', { ZhaixinglouItem });

/** The star-picking tower: rounds of nine slots, and rewards for the running total. */
export const zhaixinglou = activity({
  name: 'Zhaixinglou',
  ids: [ActivityIds.Zhaixinglou],
  screens: { ZhaixinglouView, ZhaixinglouTotalView: goalsPopup(totalsOf), ZhaixinglouRewardView },
  group: 'release_1092',
  state: towerState,
  texts: towerTexts,
  requests: {
    STAR_DRAW_REQ: {
      // The number of slots to open, 1 or all that remain of the round.
      body: (num: number) => ({ num }),
      ...drawRow,
    },
    STAR_GETTARGET_REQ: { body: (num: number) => ({ num }) },
  },
  gains: () => false,
  totals,
  // A free draw lights the mark too, while the reward button inside the view glows only for a tier
  // to claim.
  red: (event): boolean => isRewardReceive(event) || event.state.freeTimes > 0,
  isNewsworthy: true,
  closesAtEnd: ['ZhaixinglouView'],
});

/** A tier that isn't reached can be asked for all the same: the server says no. */
function totals(event: ZhaixinglouEvent): GoalsContent {
  const { total, targets } = event.state;
  const rows = event.texts.rank.map(({ t, k, v }): CommTaskItemData => {
    const reward = [{ k, v }];
    // A full bag ends the expression, so no request goes out. The check takes a list, hence the
    // single pair is wrapped.
    const claim = () => GameUtils.isFullBag(reward) || event.applyFunc(ProtoType.STAR_GETTARGET_REQ, t);
    const row = wordedRow(TEXTS, {
      text: trRich(TEXTS.target, t),
      reward,
      need: t,
      have: total,
      isClaimed: targets.includes(t),
      claim,
      go: claim,
    });
    // The look overrides whatever the row came with. At a total of 30 a tier of 20 is gold and one
    // of 50 is grey, yet a tap on either sends the request.
    return { ...row, look: total >= t ? 'gold' : 'grey' };
  });
  // Claimed tiers sink to the end, so the order of the template holds only within each part.
  return { rows: claimedLast(rows) };
}
