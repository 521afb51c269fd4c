/*
 * Sets up the hunt as an activity: its screens, its state and the two requests, one to draw and
 * one to buy a pack. A reply runs through `taken`, which adds the new record to `rcos` and hands
 * the body to `tellGains`. The main view shows a draw's prizes itself, so `tellGains` is told
 * which replies are draws.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { drawRow } from '@/common/lottery/drawRow';
import { rewardTipsSources } from '@/common/popup/reward/rewardTipsSources';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { setByKey } from '@/framework/module/rules';
import { withNewRecord } from '@/game/module/lottery/shared/prizes';
import { platform } from '@/platform/platforms';
import { tellGains } from './huntPacks';
import { XhmbActDrawItem } from './XhmbActDrawItem';
import { XhmbActMainView } from './XhmbActMainView';
import { getAllRedPoint, type HuntOwn, huntState, huntTexts, PACKS_UNSEEN } from './XhmbEvent';
import { XhmbActDesView, XhmbActGiftView, XhmbActXunBaoView } from './xhmbPopups';

const MOST_RECORDS = 50;

registerComponents('hunts', { XhmbActDrawItem });

/** The hunt for the king's treasure: a free draw now and then, tiers that reward by themselves, and packs. */
export class XhmbActController extends ActivityEventController<
  typeof huntState,
  typeof huntTexts,
  undefined,
  HuntOwn
> {
  constructor() {
    super({
      name: 'XhmbAct',
      ids: [ActivityIds.XhmbAct],
      screens: { XhmbActMainView, XhmbActDesView, XhmbActGiftView, XhmbActXunBaoView },
      state: huntState,
      own: { buyTips: true, isBegun: false },
      rules: { cBuy: setByKey, sBuy: setByKey },
      texts: huntTexts,
      requests: {
        ACT_KINGTREASURE_LOTTERY_REQ: {
          body: (num: number, isFree: number) => ({ num, isFree }),
          ...drawRow,
        },
        ACT_KINGTREASURE_BUY_REQ: { body: (idx: number) => ({ idx }), gains: false },
      },
      gains: () => false,
      taken: ({ state, own }, body, messageId) => {
        // Must be tested before `isBegun` is set below. Later replies then leave the key alone, so
        // packs that the player has looked at do not light the icon again.
        if (!own.isBegun) platform.saveLocalData(PACKS_UNSEEN, 1);
        own.isBegun = true;
        state.rcos = withNewRecord(state.rcos, body, MOST_RECORDS);
        tellGains(body, messageId === ProtoType.ACT_KINGTREASURE_LOTTERY_RES);
      },
      red: getAllRedPoint,
      show: (event) => ({ showLoginEff: event.getDayLoginRed() > 0 }),
    });
    // Read when the tips ask for it, so it follows the latest tier: with two entries in `ex` it
    // gives `desc[1].t`. With none the index is -1, which finds no tier and gives 0.
    rewardTipsSources.huntTier = () => this.model.texts.desc[this.model.state.ex.length - 1]?.t ?? 0;
  }
}

export const xhmb = { name: 'XhmbAct', controller: XhmbActController } as const;
