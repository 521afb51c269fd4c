/*
 * Ties the server's messages to the match's model and its four screens, and offers the match to
 * the rest of the game through a gate and a play card. Requests and pushes share one way of
 * handling a body: gains are shown, and a wait for a free try that has run out leads to one more
 * request. A march is split by whether the main screen is open: if it is, the screen gets the body
 * and plays the report itself, otherwise the report is replayed from here.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { tellLateFight } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { letsIn } from '@/common/hubs/letsIn';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { ReplyRow } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { ImmmatchConfig } from '@/game/module/contest/immmatch/ImmmatchConfig';
import { CrossmacthState, type MatchBody } from './CrossmacthConst';
import { CrossmacthIcon } from './CrossmacthIcon';
import { CrossmacthMobaiView } from './CrossmacthMobaiView';
import { CrossmacthModel } from './CrossmacthModel';
import { CrossmacthRankView } from './CrossmacthRankView';
import { CrossmacthResultView } from './CrossmacthResultView';
import { CrossmacthView } from './CrossmacthView';

const CLOSED = 10569;
const HELP = 13785;

registerComponents('crossmacth', { CrossmacthIcon });

/** Marches against players of other servers, for stars and grades. */
export class CrossmacthController extends BaseController<CrossmacthModel> {
  constructor() {
    super(ControllerConst.Crossmacth, new CrossmacthModel());
    this.views(LayerManager.UI_Main, {
      CrossmacthView,
      CrossmacthRankView,
      CrossmacthMobaiView,
      CrossmacthResultView,
    });
    const common: ReplyRow<MatchBody> = {
      // Those of a fight are left to the screen that shows it.
      gains: ({ ob, rst }) => !(rst && App.ViewManager.isOpen(ViewConst.CrossmacthView)) && ob,
      lateGains: 'ob',
      // Only an exact 0 asks again; a body without `fnCd` asks for nothing. `MATCH_REFRESHNUM_REQ`
      // switches this step off below, as its own 0 would otherwise make it send itself over and
      // over.
      after: ({ fnCd }) => fnCd === 0 && void this.send(ProtoType.MATCH_REFRESHNUM_REQ),
    };
    this.requests<MatchBody>(
      {
        MATCH_LOAD_REQ: { load: '加载Crossmacth数据完成' },
        MATCH_MARCH_REQ: {
          notify: (body, _args, { isLate }) => (isLate ? [] : [body]),
          replay: ({ rst }) => !App.ViewManager.isOpen(ViewConst.CrossmacthView) && rst,
          outcome: tellLateFight,
        },
        MATCH_WINREWARD_REQ: { body: (tag: number) => ({ tag }) },
        // Its own 0 says that no try is on its way.
        MATCH_REFRESHNUM_REQ: { after: undefined },
        MATCH_BUYFREENUM_REQ: { body: (num: number) => ({ num }) },
        MATCH_MBREWARD_REQ: {},
      },
      common,
    );
    this.pushes<MatchBody>({ MATCH_PUSH: common });

    // Read from the settings of the immortal match, so a change of `openLv` there moves the gate
    // of both matches.
    const level = ImmmatchConfig.getInitValue('openLv');
    gates.set(ViewConst.CrossmacthView, { level });
    playCards.set(PlayId.Crossmacth, {
      level,
      help: [HELP],
      enter: () => void this.#enter(),
    });
  }

  /** Other loads, such as that after a lost connection, open nothing. */
  async #enter(): Promise<void> {
    if (!(await letsIn(AvatarUtil.isImmatOpen()))) return;
    // The state is read after the wait. Only -1 is turned away: before the start and during the
    // settlement the screen opens and shows a countdown.
    if (this.model.st === CrossmacthState.closed) toast(CLOSED);
    else App.ViewManager.open(ViewConst.CrossmacthView);
  }
}
