import { AvatarUtil } from '@/common/AvatarUtil';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { confirm } from '@/common/confirm';
import { isFightWon, playThenResult } from '@/common/fight/playThenResult';
import { randomFace } from '@/common/figure/randomFace';
import { awardOf } from '@/common/rank/awards';
import { RankConst } from '@/common/rank/RankConst';
import { RankIds } from '@/common/rank/RankIds';
import { canPay, says } from '@/common/shortage';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ArenaConfig } from './ArenaConfig';
import type { ArenaModel, ArenaReply } from './ArenaModel';

const CHALLENGES_LEFT = 9183;
const NO_CHALLENGES = 3451;
const START = 9172;
const INJURED = 9171;
const INJURY = 9184;
const WON = 9170;
const LOST = 9169;
const BUY = 9201;
const NO_MORE_TO_BUY = 9204;

/** How long faces pass by before the opponent's, and each of them, in milliseconds. */
const SEARCH = 4000;
const FACE_TIME = 200;
/** Milliseconds in which the player sees who it is. */
const MEETING = 1000;

/** The arena: a fight against somebody whom the server picks, news, and the ways to everything else. */
export class ArenaView extends skinned(BaseView<ArenaModel>, 'ArenaViewSkin') {
  override open(): void {
    super.open();
    this.matchGp.visible = false;
    const role = AvatarUtil.getMyInfo();
    this.myBody.update({ avatarInfo: role });
    this.myNameLb.text = role.n;
    this.#showNobody();
    void this.applyControllerFunc(ControllerConst.Rank, RankConst.openBoard, RankIds.ARENA);
  }

  override refresh(): void {
    this.#showReward();
    if (this.matchGp.visible) this.#showCount();
    else this.#showState();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_arena');
    this.tap(this.startBtn, () => this.#challenge());
    this.tap(this.addBtn, () => this.#buyChallenge());
  }

  #showCount(): void {
    const { challengesLeft } = this.model;
    this.countLb.textFlow = trRich(
      CHALLENGES_LEFT,
      challengesLeft > 0 ? Palette.enoughOnInk : Palette.shortOnInk,
      challengesLeft,
    );
  }

  #showState(): void {
    const { msgs, injury } = this.model;
    this.#showCount();
    this.newsLog.updateLogs2(msgs, ArenaConfig.text);
    const isInjured = injury.left() > 0;
    this.startBtn.textId = isInjured ? INJURED : START;
    this.startBtn.setUsable(!isInjured);
    const onEnd = () => isInjured && this.#showState();
    this.countdown(this.injuryLb, injury, {
      textId: INJURY,
      format: 3,
      lowersFirst: true,
      endText: '',
      onEnd,
    });
  }

  /** What the player's place in the ranking will bring. */
  #showReward(): void {
    const ranking = App.ControllerManager.getControllerModel(ControllerConst.Rank).boardOf(RankIds.ARENA);
    if (!ranking.hasCome) return;
    const place = ranking.getMyRank()?.r ?? 0;
    this.unrankedLb.visible = !place;
    this.rewardRow.show(strToCommIconRenderData(awardOf(ArenaConfig.ranking, place)));
  }

  async #challenge(): Promise<void> {
    if (this.model.challengesLeft <= 0) {
      toast(NO_CHALLENGES);
      return;
    }
    this.matchGp.visible = true;
    const reply = await this.answerTo(this.applyFunc(ProtoType.COMPETITIVE_MATCH_REQ));
    if (reply) await this.#meet(reply);
    this.matchGp.visible = false;
    this.#showNobody();
    this.refreshSoon();
  }

  /** Many faces pass by until the opponent is found. Then the two fight. */
  async #meet(reply: ArenaReply): Promise<void> {
    const { records: fight, rst: report } = reply;
    if (!fight || !report) return;
    // The opponent's pictures are on their way while the faces of others pass by.
    this.opponentBody.updatePeople(fight.cp);
    this.opponentIcon.visible = true;
    const stopFaces = this.every(FACE_TIME, () => this.opponentIcon.update({ fvo: anybody() }));
    await this.wait(SEARCH);
    stopFaces();
    this.opponentIcon.visible = false;
    this.opponentNameLb.text = fight.cp.n;
    this.currentState = 'met';
    // Who leaves now sees the fight at once.
    await new Promise<void>((meet) => this.after(MEETING, this.own(meet)));
    await playThenResult(report);
    tellDuel(reply);
  }

  /** Leaves the place of the opponent to somebody who is still to be found. */
  #showNobody(): void {
    this.currentState = '';
    this.opponentIcon.visible = false;
    this.opponentNameLb.text = '';
  }

  async #buyChallenge(): Promise<void> {
    const left = ArenaConfig.getInitNumber('buyNum') - this.model.buy;
    if (left <= 0) {
      toast(NO_MORE_TO_BUY);
      return;
    }
    const price = toPair(ArenaConfig.getInitValue('buyMoney'));
    if ((await confirm({ contStr: trRich(BUY, price.v, left) })) && canPay(price, says()))
      this.applyFunc(ProtoType.COMPETITIVE_BUY_REQ);
  }
}

/** Tells how a duel has ended. */
export function tellDuel({ records: fight, rst: report }: ArenaReply): void {
  if (fight && report) services.toast(isFightWon(report) ? trRich(WON, fight.s) : trRich(LOST));
}

/** The face of somebody who might be the opponent. */
function anybody() {
  const gender = App.MathUtils.randomNum(1, 2);
  return { ge: gender, ics: Object.values(randomFace(AvatarConfig.getFaceDataByGender(gender))) };
}
