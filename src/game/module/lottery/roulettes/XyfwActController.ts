/*
 * Sets up the lucky roulette as an activity with a draw tab and a mission tab, and keeps its
 * online time moving on screen. The server's seconds arrive in `ot`, which counts on by itself; a
 * timer looks at it each second but tells the model only when a full minute has passed. The timer
 * is started by the first reply taken, not by the constructor.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { countdown, setByKey } from '@/framework/module/rules';
import { tr } from '@/framework/tr';
import { type RouletteLook, takeRecord, USUAL_LOOK } from './RouletteEvent';
import { RouletteMainView } from './RouletteMainView';
import { XyfwActDrawView } from './XyfwActDrawView';
import { XyfwActMissionView } from './XyfwActMissionView';
import { getDrawRedPoint, luckyState, luckyTexts, missionRedPoints } from './XyfwEvent';
import '@/game/module/lottery/shared/components';

const TABS = { draw: 1227, missions: 11035 };

/** The lucky roulette, with missions. It counts the seconds that the player is online. */
export class XyfwActController extends ActivityEventController<
  typeof luckyState,
  typeof luckyTexts,
  RouletteLook
> {
  readonly #counter = new ModuleScope();
  /** The minutes online that the screens show. */
  #minutes = 0;

  constructor() {
    // The functions passed here may use `this`, but only once `super` has returned. Called earlier
    // they would throw, as neither `this` nor the private fields exist yet.
    super({
      name: 'XyfwAct',
      ids: [ActivityIds.XyfwAct],
      screens: { XyfwActMainView: RouletteMainView },
      look: {
        ...USUAL_LOOK,
        title: 'xyfw_fonts_title_png',
        background: 'xyfw_img_bg_jpg',
        disc: 'xyfw_img_disc_png',
        drawId: ProtoType.ACT_LUCKYROULETTE_LOTTERY_REQ,
      },
      state: luckyState,
      rules: { ot: countdown('s'), ms: setByKey },
      texts: luckyTexts,
      requests: {
        // Nobody draws from prizes that he hasn't seen yet.
        ACT_LUCKYROULETTE_LOTTERY_REQ: {
          body: (num: number) => ({ num }),
          oneAtATime: 'wheel',
          gains: false,
          lateGains: 'ob',
        },
        ACT_LUCKYROULETTE_REFRESH_REQ: { oneAtATime: 'wheel', gains: false },
        ACT_LUCKYROULETTE_MISSION_REQ: { body: (tid: number) => ({ tid }) },
        ACT_LUCKYROULETTE_GET_REQ: { body: (ty: number, tg: number) => ({ ty, tg }) },
      },
      gains: () => false,
      taken: (event, body) => {
        takeRecord(event, body);
        // Replies come again and again; the check on `size` keeps a second timer from being added.
        if (!this.#counter.size) this.#counter.every(1000, () => this.#count());
      },
      tabs: (event) => [
        { name: tr(TABS.draw), page: { XyfwActDrawView }, isRed: getDrawRedPoint(event) },
        {
          name: tr(TABS.missions),
          page: { XyfwActMissionView },
          isRed: missionRedPoints(event).includes(true),
        },
      ],
      closesAtEnd: ['XyfwActMainView'],
    });
  }

  override onReset(): void {
    super.onReset();
    // Only readies the scope. The timer itself is set by the next reply that finds it empty.
    this.#counter.begin();
  }

  #count(): void {
    // 119 seconds give 1 minute, 120 give 2.
    const minutes = Math.floor(this.model.state.ot.counted() / 60);
    // Spares the screens a refresh each second, since they show whole minutes.
    if (minutes === this.#minutes) return;
    this.#minutes = minutes;
    this.model.notify(ProtoType.ACTIVITY_REFRESH_PUSH);
  }
}

export const xyfw = { name: 'XyfwAct', controller: XyfwActController } as const;
