/*
 * Puts together the group for a door task and sends it. `open` reads the conditions and the size
 * of the group from the task's row and gathers who is free. `#chosen` then holds the group,
 * changed by hand through `selectDisciple` and `updateSelect`, or at once by `onSelect`. `refresh`
 * draws the conditions and places from it, and the send button asks `#refusal` whether the group
 * can go.
 */
import { setList } from '@/common/list/setList';
import { shortOf } from '@/common/shortage';
import { joinRich, type Rich, type Value } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import type { ClanTaskRow } from '../clanRows';
import { askAndClose } from '../clanScreens';
import type { DiscipleVo } from '../DiscipleVo';
import type { DTaskVo } from '../DTaskVo';
import type { DiscipleIconData } from '../picker/DiscipleIcon';
import {
  bestFirst,
  ClanTaskConType,
  type Condition,
  meetsAll,
  progressOf,
  readConditions,
} from './conditions';
import { getOneKeyList } from './oneKey';

const CLAN_EXP = 12543;
const PUPIL_EXP = 12544;
const MET = 12613;
const UNMET = 12614;
const EMPTY_PLACE = 12615;
const TOO_FEW = 12616;
const NO_GROUP = 12617;
const CONDITIONS_UNMET = 12639;
/** The names of qualities and of types follow these ids. */
const QUALITIES = 12621;
const TYPES = 1490;
/**
 * Must keep the order of `ClanConfig.attrList`, as the index there picks the entry here.
 */
const ATTRIBUTES = [12626, 12627, 12628];

/** Chooses the group for a door task, by hand or with one key, and sends it. */
export class ClanDoorTaskSendView extends skinned(BaseView<ClanModel>, 'ClanDoorTaskSendViewSkin') {
  #taskUid = '';
  #row: ClanTaskRow | undefined;
  #conditions: Condition[] = [];
  #fewest = 0;
  #places = 0;
  /** Who could go when the screen opened, best first. */
  #usable: DiscipleVo[] = [];
  /** The first is the captain. */
  #chosen: DiscipleVo[] = [];

  override open({ uid, id }: Pick<DTaskVo, 'uid' | 'id'>): void {
    super.open();
    const row = ClanConfig.task.get(id);
    // A `number` of "2,5" asks for at least two disciples and shows five places.
    const { k: fewest, v: places } = toPair(row?.number, ',');
    this.#taskUid = uid;
    this.#row = row;
    this.#conditions = readConditions(row?.condition);
    this.#fewest = fewest;
    this.#places = places;
    // `filter` makes a new array, so sorting it leaves the clan's own list in its order.
    this.#usable = this.model.clan.disciples
      .filter((one) => !one.getUseState() && !one.isLaidUp())
      .sort(bestFirst);
    // A group from an earlier opening must not carry over to this task.
    this.#chosen = [];
    this.commDlg.title = row?.name ?? '';
    this.descLb.textFlow = formatTextFlow(row?.desc);
    this.clanExpLb.textFlow = trRich(CLAN_EXP, toNumber(row?.clanexp));
    this.pupilExpLb.textFlow = trRich(PUPIL_EXP, toNumber(row?.pupilexp));
    this.rewards.show(strToCommIconRenderData(row?.rewardshow));
  }

  override refresh(): void {
    this.conditionLb.textFlow = joinRich(this.#conditions.map((condition) => this.#lineOf(condition)));
    const places = Array.from({ length: this.#places }, (_, place): DiscipleIconData => {
      // Undefined for a place beyond the group, which then shows the text for an empty one.
      const discipleVo = this.#chosen[place];
      const nameStr = discipleVo ? undefined : trRich(EMPTY_PLACE);
      return {
        discipleVo,
        nameStr,
        isShowCaptain: !!discipleVo && !place,
        // Whichever place is tapped, the whole group is chosen anew, not that place alone.
        callBack: () => this.selectDisciple(),
      };
    });
    setList(this.list, places);
    // Given as a function, so the group and the means can be judged when the button asks.
    this.sureBtn.setRefusal(() => this.#refusal);
  }

  selectDisciple(): void {
    // The last condition on an attribute gives the id that the selection gets; without one it is
    // undefined.
    const attrId = this.#conditions.filter(({ type }) => type === ClanTaskConType.Attr).at(-1)?.a;
    const answer = (uids: string[]) => this.updateSelect(uids);
    App.ViewManager.open(
      ViewConst.ClanPTTSelectView,
      ViewConst.ClanDoorTaskView,
      attrId,
      answer,
      this.#uids,
      this.#places,
    );
  }

  updateSelect(uids: readonly string[]): void {
    // A uid that the clan doesn't hold is dropped. The order is kept, so the first uid found
    // becomes the captain.
    this.#chosen = uids.flatMap((uid) => this.model.clan.getDiscipleVo(uid) ?? []);
    this.refresh();
  }

  /** The one-key choice. */
  onSelect(): void {
    const group = getOneKeyList(this.#usable, this.#conditions, this.#places);
    // A missing or empty group, or one that fails a condition, leaves the earlier choice as it
    // was.
    if (!group?.length || !meetsAll(this.#conditions, group)) {
      toast(NO_GROUP);
      return;
    }
    // Fills up only to the least number: a group of one with a least of three gets the two best
    // others, as `#usable` is sorted.
    for (const one of this.#usable) if (group.length < this.#fewest && !group.includes(one)) group.push(one);
    // With too few even then, the earlier choice stays. Otherwise sorting puts the best first,
    // which makes him the captain.
    if (group.length < this.#fewest) toast(TOO_FEW, this.#fewest);
    else this.#chosen = group.sort(bestFirst);
    this.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.oneKeyBtn, () => this.onSelect());
    this.tap(this.sureBtn, () =>
      askAndClose(this, ProtoType.CLAN_SEND_TASK_REQ, this.#uids.join(','), this.#taskUid),
    );
  }

  get #uids(): string[] {
    return this.#chosen.map(({ uid }) => uid);
  }

  /** Why the chosen can't go. */
  get #refusal(): Rich | undefined {
    // The first reason found is the one told: the number, then the conditions, then the cost.
    // Undefined means that the group can go.
    if (this.#chosen.length < this.#fewest) return trRich(TOO_FEW, this.#fewest);
    if (!meetsAll(this.#conditions, this.#chosen)) return trRich(CONDITIONS_UNMET);
    return shortOf(toPair(this.#row?.consume));
  }

  #lineOf(condition: Condition): Rich {
    const [have, need] = progressOf(condition, this.#chosen);
    const asked = formatTextFlow(ClanConfig.taskCondition.get(condition.type)?.desc, ...wordsOf(condition));
    // What is there is capped at what is needed, so 7 of 5 reads as 5 of 5.
    return joinRich([asked, trRich(have >= need ? MET : UNMET, Math.min(have, need), need)], '');
  }
}

/**
 * Gives the values for the placeholders in a condition's description, `a` before `b`, with ids
 * turned into names where there are any.
 */
function wordsOf({ type, a, b }: Condition): Value[] {
  if (type === ClanTaskConType.Lv) return [a, ClanConfig.pupilLv.get(b)?.name ?? ''];
  // A `b` of 3 takes text 12624.
  if (type === ClanTaskConType.Quality) return [a, trRich(QUALITIES + b)];
  if (type === ClanTaskConType.Type) return [a, trRich(TYPES + toNumber(ClanConfig.type.get(b)?.show))];
  // For an attribute missing from the list `indexOf` gives -1, which finds no entry, so `a` itself
  // is shown.
  const name = type === ClanTaskConType.Attr && ATTRIBUTES[ClanConfig.attrList.indexOf(a)];
  return [name ? trRich(name) : a, b];
}
