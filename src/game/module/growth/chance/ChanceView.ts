/*
 * Shows the open encounters one to a page and sends the player's answers to the server. `refresh`
 * settles which page to show, and `#show` fills it, choosing its form by the booked answer, the
 * type and the mission. `curPage` is a place in the model's list and `#shown` the encounter
 * itself, which wins for as long as the list still has it. Taps end in `#choose` or `#claim`,
 * which test what the client can know before they send a request; the outcome is then drawn from
 * the model's `answer` and `reward`.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { NpcConfig } from '@/common/config/NpcConfig';
import { setShown } from '@/common/display/setShown';
import { FigureClip } from '@/common/figure/FigureClip';
import { GameUtils } from '@/common/GameUtils';
import { say } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { offerRecharge } from '@/common/offerRecharge';
import { canPay, says } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ChanceConfig, type ChanceRow } from './ChanceConfig';
import { ChanceId } from './ChanceConst';
import type { ChanceModel, ChanceVo, MissionVo } from './ChanceModel';
import { outcomeTip } from './outcomeTip';

/**
 * Keys count from 1, so labels and replies are read at key - 1. The literal types let
 * `answerBtn${key}` name parts of the skin.
 */
const ANSWERS = [1, 2, 3] as const;
const PAGE = 6050;
const TIME_LEFT = 6160;
const OBTAINED = 6162;
const GAINED = 6049;
const BAG_FULL = 3141;
const UNFINISHED = 9164;

/** The encounters whose rewards need room in the bag. */
const needsRoom = (id: number) => id > 1000 && id < 3000;

/** The open encounters, one on a page. */
export class ChanceView extends skinned(BaseView<ChanceModel>, 'ChanceSkin') {
  curPage = 1;
  /**
   * This initializer runs right after the base constructor, so the skin's `role` must exist by
   * then.
   */
  readonly #figure = this.role.addChild(new FigureClip());
  /** The encounter on the page. The server's next list may have it at another place. */
  #shown: ChanceVo | undefined;

  override open(): void {
    super.open();
    this.curPage = 1;
    // Otherwise `refresh` would look for the encounter read at the last opening and page to it
    // instead of starting at page 1.
    this.#shown = undefined;
    // Sorting is done on opening and not in `refresh`, so a redraw doesn't reorder the pages under
    // the reader.
    this.model.sort();
  }

  override close(): void {
    super.close();
    // Answered encounters stay listed while the screen is open, so that their outcome can be read;
    // they are dropped here.
    this.model.deleteChances();
  }

  override refresh(): void {
    const { cvs } = this.model;
    const total = cvs.length;
    // `findIndex` gives -1 for a miss, so 0 means that nothing is being read or that the encounter
    // has gone.
    const page = cvs.findIndex(({ id }) => id === this.#shown?.id) + 1;
    if (this.#shown && !page) {
      // A finger that is on its way to answer an encounter that goes must not answer the next one, or pay there.
      strayTaps.guard(this.gpHas);
      // An offer whose time is over leads back to the first page. After any other loss the page
      // number is kept and clamped below.
      if (this.#shown.cd?.hasRunOut()) this.curPage = 1;
    }
    // The encounter's own place goes before the old number. If page 3 is lost and 2 encounters
    // remain, min(3, 2) gives 2; an empty list gives max(1, 0) = 1, where `#chance` is undefined.
    this.curPage = Math.max(1, Math.min(page || this.curPage, total));
    this.pageLb.textFlow = trRich(PAGE, this.curPage, total);
    this.prevBtn.setUsable(this.curPage > 1);
    this.nextBtn.setUsable(this.curPage < total);
    const chance = this.#chance;
    this.#shown = chance;
    setShown(this.gpNull, !chance);
    setShown(this.gpHas, !!chance);
    this.scope.redraw(() => chance && this.#show(chance));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_chance');
    this.tap(this.prevBtn, () => this.#turnTo(this.curPage - 1));
    this.tap(this.nextBtn, () => this.#turnTo(this.curPage + 1));
    this.tap(this.missionBtn, () => this.#claim());
    for (const key of ANSWERS) this.tap(this[`answerBtn${key}`], () => this.#choose(key));
  }

  get #chance(): ChanceVo | undefined {
    return this.model.cvs[this.curPage - 1];
  }

  #turnTo(page: number): void {
    this.curPage = page;
    // With the old encounter still noted, `refresh` would find it and set `curPage` back to its
    // place.
    this.#shown = undefined;
    this.refresh();
  }

  #show(chance: ChanceVo): void {
    const { id, row, nid } = chance;
    const npc = NpcConfig.getBaseData(nid);
    // The one figure serves all pages, so an unknown NPC must not leave the previous one standing.
    if (npc) this.#figure.show(npc.model);
    else this.#figure.clear();
    this.pictureImg.source = row.picture ?? '';
    this.titleImg.source = row.name ?? '';
    // The same parts serve each encounter, and the branches below name just those that they use,
    // so the rest must be hidden first.
    for (const part of [
      this.gpBtn,
      this.timeLb,
      this.gpResult,
      this.lbTip,
      this.headingLb,
      this.missionBtn,
    ]) {
      setShown(part, false);
    }

    const answer = this.model.answer[id];
    const isPaid = chance.type === ChanceId.PAID;
    const mission = this.model.getMissionVo(chance);
    const word = ChanceConfig.getEventName(row.gender, npc?.sex) ?? '';
    // Such encounters show their reward beforehand, and once answered they read `answer1`
    // whichever key was sent.
    const hasPrize = isPaid || mission !== undefined;
    this.rewardRow.show(hasPrize ? strToCommIconRenderData(ChanceConfig.getItems(row)) : []);
    // Answer 2 reads index 1, which is `answer2`. Without an answer the index is -1 and the reply
    // undefined.
    const reply = [row.answer1, row.answer2, row.answer3][(answer ?? 0) - 1];
    if (answer && hasPrize) this.talkLb.textFlow = new Rich(row.answer1 ?? '');
    else if (isPaid) this.talkLb.textFlow = new Rich(row.chat ?? '');
    else this.talkLb.textFlow = formatTextFlow(answer ? reply : row.chat, word);

    // The booked answer is tested first, so that a bought offer or a claimed mission shows its
    // result and not its buttons again.
    if (answer && hasPrize) say(this.headingLb, OBTAINED);
    else if (answer) this.#showOutcome(chance, answer, npc?.name ?? '');
    else if (isPaid) this.#showOffer(chance);
    else if (mission) this.#showMission(row, mission);
    else this.#showAnswers([row.option1, row.option2, row.option3]);
  }

  #showAnswers(labels: readonly (string | undefined)[]): void {
    setShown(this.gpBtn, true);
    for (const key of ANSWERS) {
      this[`answerBtn${key}`].label = labels[key - 1] ?? '';
      // An empty or missing label hides its button. An offer passes two labels, so its third
      // button stays hidden.
      setShown(this[`answerBtn${key}`], Boolean(labels[key - 1]));
    }
  }

  #showOffer(chance: ChanceVo): void {
    const { row, cd } = chance;
    // A price of 500 turns `{0}` into 500 followed by the item's name; a missing price leaves the
    // label undefined. The replacer is a function so that a `$` in the name isn't read as a
    // pattern.
    const labels = [row.cost, row.cost1].map((cost) => {
      const { k, v } = toPair(cost);
      return cost ? row.option1?.replace('{0}', () => v + ItemConfig.getItemName(k)) : undefined;
    });
    this.#showAnswers(labels);
    if (!cd) return;
    setShown(this.timeLb, true);
    const onEnd = () => this.model.deleteEnded();
    this.countdown(this.timeLb, cd, { format: 1, textId: TIME_LEFT, onEnd });
  }

  #showMission(row: ChanceRow, mission: MissionVo): void {
    const { describe = '', count = 0 } = ChanceConfig.getMission(mission.id) ?? {};
    const isReached = this.model.isReached(mission);
    say(this.lbTip, trRich(isReached ? 9162 : 9165, new Rich(describe), mission.p ?? 0, count));
    setShown(this.missionBtn, true);
    // The grey button still takes taps, which `#claim` answers with a message.
    this.missionBtn.label = isReached ? (row.option1 ?? '') : tr(9166);
    this.missionBtn.look = isReached ? 'gold' : 'grey';
  }

  #showOutcome({ id, row }: ChanceVo, answer: number, npcName: string): void {
    const gain = this.model.reward[id];
    setShown(this.gpResult, gain !== undefined);
    // The tip is worked out just for answers without a booked item; with one, the icon and its
    // caption tell the result.
    say(this.lbTip, gain ? undefined : outcomeTip(row, answer, npcName));
    if (!gain) return;
    this.gainIcon.data = { item: { i: gain.k, c: gain.v } };
    this.gainLb.textFlow = trRich(GAINED, ItemConfig.getItemName(gain.k), gain.v);
  }

  /**
   * Key 1 is priced by `cost`, the others by `cost1`. The price matters for paid encounters alone
   * and is tested before the room in the bag, so a player who lacks both hears of the price first.
   */
  #choose(key: number): void {
    const chance = this.#chance;
    if (!chance) return;
    const { id, row, type } = chance;
    const price = toPair(key === 1 ? row.cost : row.cost1);
    const items = ChanceConfig.getItems(row);
    const isSold = price.k === ItemIds.gold && !GameUtils.getIsHideInWexin();
    const short = isSold ? () => void offerRecharge(price.k) : says();
    if (type === ChanceId.PAID && !canPay(price, short)) return;
    // Ids 1001 to 2999 are tested for room, 1000 and 3000 are not; a row without items needs none.
    if (needsRoom(id) && items.length && !ItemUtils.getIsHasSpace(items)) toast(BAG_FULL);
    else void this.applyFunc(ProtoType.CHANCE_GET_REQ, id, key);
  }

  #claim(): void {
    const chance = this.#chance;
    const mission = chance && this.model.getMissionVo(chance);
    if (!mission) return;
    // A claim goes out as answer 1 to the encounter, through the same request as a choice.
    if (this.model.canClaim(mission)) void this.applyFunc(ProtoType.CHANCE_GET_REQ, chance.id, 1);
    else toast(UNFINISHED);
  }
}
