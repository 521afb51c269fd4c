/*
 * Sets up the activity that holds the player's cards: its first state, its popup and the request
 * for the salary. It also gives two readers to shared tables, one for which cards are held and one
 * for the extra fishing casts; both ask WelfareConfig at the time of the call.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityRecord } from '@/common/activity/ActivityRecord';
import type { TemplateReaders } from '@/common/activity/readers';
import { playerSources } from '@/common/playerSources';
import { Countdown } from '@/framework/module/Countdown';
import { FishingConfig } from '@/game/module/home/fishing/FishingConfig';
import { OfficialActModel } from './OfficialActModel';
import { OfficialActView } from './OfficialActView';
import { type CardState, OfficialActVo } from './OfficialActVo';
import { WelfareConfig } from './WelfareConfig';
import { PriviledgeType } from './WelfareConst';

const record: ActivityRecord<CardState, TemplateReaders, unknown> = {
  name: 'OfficialAct',
  ids: [ActivityIds.OFFICIAL],
  popups: { OfficialAct: OfficialActView },
  state: { cs: [], rwe: 0, monthCardCd: new Countdown() },
  outlasts: 'state',
  requests: { ACT_WELFARE_REQ: {} },
  taken({ state }, { cs }) {
    // stamp reads the list from the state, so cs serves only as the sign that a list has come.
    // Stamping without one would start the countdown again from the old list's seconds.
    if (cs) new OfficialActVo(state).stamp();
  },
};

/** The month card and the forever card, which pay a salary and grant privileges all over the game. */
export class OfficialActController extends ActivityEventController<CardState> {
  constructor() {
    super(record);
    this.model = new OfficialActModel(this);
    playerSources.cards = () => ({
      month: WelfareConfig.isBuyMonthCard(),
      forever: WelfareConfig.isBuyForeverCard(),
    });
    FishingConfig.extras.casts = () => WelfareConfig.getBuffAddByType(PriviledgeType.FISHCOUNT_ADD);
  }
}
