/*
 * Draws the entrance screen and sends the requests to join or leave the queue. A timer refreshes
 * it twice a second, since the times it shows run on without news from the server. A refresh first
 * settles when the queueing began, then picks one state with its time, and the button accepts or
 * refuses taps by that state. Closing the screen also leaves the queue, unless the view of the
 * drawn players is open.
 */
import { clock } from '@/engine/clock';
import { Ease } from '@/engine/motion/Ease';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldStateType } from '../BattlefieldConst';
import type { BattlefieldModel } from '../BattlefieldModel';

const MY_PLACE = 14118;
const MY_POINTS = 14119;
const UNRANKED = 14120;

const TICK = 500;

/** Rings go out from the shield while opponents are sought. */
const SEARCH = [
  ['ring1', { alpha: 0.8, scale: 0.7 }, [1600, { alpha: 0, scale: 1.5 }]],
  [
    'ring2',
    { alpha: 0.4, scale: 1.1 },
    [800, { alpha: 0, scale: 1.5 }],
    [0, { alpha: 0.8, scale: 0.7 }],
    [800, { alpha: 0.4, scale: 1.1 }],
  ],
  ['heroImg', { scale: 1 }, [800, { scale: 1.04 }, Ease.sineInOut], [800, { scale: 1 }, Ease.sineInOut]],
] as const satisfies KeyframeRow[];

/** The gate of the battlefield: when it opens, what the player has reached, and the queue for a game. */
export class BattlefieldMatchView extends skinned(BaseView<BattlefieldModel>, 'BattlefieldMatchViewSkin') {
  /**
   * When this view first saw the player queued; undefined while he isn't.
   */
  #queuedAt: number | undefined;

  override open(): void {
    super.open();
    this.fullDlg.addHomeBottomIds(ViewConst.BattlefieldMatchView);
    this.every(TICK, () => this.refresh());
    const search = playKeyframes(this, SEARCH, { loop: true });
    // The animation loops without an end, so its stop is handed to the view.
    this.own(() => search.stop());
  }

  /** Of a game that he has left, its time may still run. */
  get #isInGame(): boolean {
    return this.model.isPlaying && this.model.game.m.size > 0;
  }

  /** Nobody is called into a game from elsewhere. */
  override close(): void {
    super.close();
    const isCalled = App.ViewManager.isOpen(ViewConst.BattlefieldMatchShowView);
    // isMatch may still be set while the drawn players are shown; withdrawing then would give up a
    // game already found.
    if (this.model.isMatch && !isCalled) void this.applyFunc(ProtoType.WAN_XIAN_UNMATCH_REQ);
  }

  override refresh(): void {
    const { isMatch, trk, tt, joinsLeft } = this.model;
    // The first refresh in the queue sets the start and later ones keep it, so the waiting time
    // grows. This must come before #situation, which reads it.
    this.#queuedAt = isMatch ? (this.#queuedAt ?? clock.now()) : undefined;
    const [state, time] = this.#situation();
    this.currentState = state;
    this.timeLb.text = time === undefined ? '' : formatByType(time, 5);
    const isUsable = state === 'open' || state === 'queued';
    // The labels are read when the function is called, so the refusal gives the state and time
    // shown at that moment.
    this.matchBtn.setRefusal(() => (isUsable ? undefined : `${this.stateLb.text} ${this.timeLb.text}`));
    // A rank of 0 shows the text for unranked.
    this.rankLb.textFlow = trRich(MY_PLACE, trk || trRich(UNRANKED));
    this.scoreLb.textFlow = trRich(MY_POINTS, tt);
    this.joinLb.text = `${joinsLeft}/${BattlefieldConfig.getInitNumber('joinNum')}`;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const part of [this.ring1, this.ring2, this.heroImg]) growFromMiddle(part);
    this.tap(this.matchBtn, () => {
      if (this.#isInGame) {
        // His entry was answered too late to lead him onto the map.
        this.closeSelf();
        App.ViewManager.open(ViewConst.BattlefieldMainView);
      } else
        void this.applyFunc(
          this.model.isMatch ? ProtoType.WAN_XIAN_UNMATCH_REQ : ProtoType.WAN_XIAN_MATCH_REQ,
        );
    });
  }

  /** The state of the skin, and the milliseconds that it shows. */
  #situation(): [state: string, time?: number] {
    const { model } = this;
    // The order of the cases decides: queueing hides all the others.
    if (this.#queuedAt !== undefined) return ['queued', clock.now() - this.#queuedAt];
    if (model.s === BattlefieldStateType.ready) return ['ready', model.getOpenTime()];
    if (!model.getNowTime()) return [''];
    // Asked before the joins and the penalty, so that a player with 0 joins left can still return
    // to his running game.
    if (this.#isInGame) return ['open', model.getLeftTime()];
    if (!model.joinsLeft) return ['spent'];
    return model.getPunishTime() ? ['barred', model.getPunishTime()] : ['open', model.getLeftTime()];
  }
}
