/*
 * Joins the config rows of a day with the player's progress in event.own to make the task rows,
 * the pack rows and the red marks. Nothing is stored here: the callbacks send requests, and
 * takeProgress in openSeven writes the tasks and counts that the next call reads. Marks and lists
 * draw on the same sources, so a pack that is sold out in the list doesn't light its tab either.
 */
import { claimableFirst } from '@/common/activity/goalRows';
import { limitLine, offersInOrder } from '@/common/activity/offers';
import { packRow } from '@/common/activity/packRows';
import { hasTaskToClaim } from '@/common/activity/tasks';
import type { CommGiftItemData } from '@/common/label/CommGiftItem';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import type { RankItem } from '@/common/rank/RankModel';
import { rankValue } from '@/common/rank/rankValue';
import { canPay, helps } from '@/common/shortage';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { type Rich, rich } from '@/engine/text/Rich';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import {
  type DayGiftRow,
  type DayTaskRow,
  OpenSevenActConfig,
  OpenSevenGiftBuyType,
} from './OpenSevenActConfig';
import type { OpenSeven } from './openSeven';

const SHORT_OF = 6075;

/** Whether a task of an open day waits to be claimed. */
export function isTaskRed({ state, own }: OpenSeven, day: number): boolean {
  // A task without a record yet is left out, so it can't light the mark.
  return (
    day <= state.d &&
    hasTaskToClaim(OpenSevenActConfig.getTasks(day).flatMap(({ id }) => own.tasks[id] ?? []))
  );
}

/** Whether a pack of an open day can still be had. */
export function isGiftRed(event: OpenSeven, day: number): boolean {
  return day <= event.state.d && packsOf(event, day).some(({ isSoldOut }) => !isSoldOut);
}

export function taskRows(event: OpenSeven, day: number): CommTaskItemData[] {
  // Ids are compared as numbers, so 10 comes after 9. getTasks returns a new array, so sorting it
  // leaves the config as it was.
  const tasks = OpenSevenActConfig.getTasks(day).sort((one, other) => Number(one.id) - Number(other.id));
  return claimableFirst(tasks.map((task) => dayTaskRow(event, task)));
}

export function giftRows(event: OpenSeven, day: number): CommGiftItemData[] {
  return packsOf(event, day).map((pack) =>
    packRow(pack, () => void event.applyFunc(ProtoType.HUSONG_GIFTBUY_REQ, pack.id), {
      event,
      priceText: 12940,
      freeText: 12939,
      checksBag: false,
      glows: () => true,
      limit: (pack) => (pack.isSoldOut ? rich('') : limitLine(pack)),
      check: (price) => canPay(price, helps(SHORT_OF)),
    }),
  );
}

/** A value of a day's board in that day's words. */
export function valueLine(item: RankItem): Rich {
  // The item's rankType serves as the board's id, which leads to the day and so to its wording.
  return formatTextFlow(OpenSevenActConfig.getRankStr(item.rankType), rankValue(item));
}

function dayTaskRow(event: OpenSeven, task: DayTaskRow): CommTaskItemData {
  const { id, count, describe, target = '', reward, getlink = '' } = task;
  // Without a record the task shows a progress of 0 and can't be claimed. f allows the claim, and
  // g marks it as received.
  const { p = 0, f, g } = event.own.tasks[id] ?? {};
  // "前往:3" gives the label "前往" and the jump "3". Without a link the label is empty and, until f
  // is set, the button is off.
  const [goText = '', jump] = getlink.split(':');
  const progress = trRich(f ? 12941 : 12942, p, count);
  // A target of -1 is shown as empty text.
  return {
    event: formatTextFlow(describe, progress, formatTextFlow(String(target) === '-1' ? '' : String(target))),
    iconList: strToCommIconRenderData(reward),
    isReceive: Boolean(g),
    isClaimable: Boolean(f) && !g,
    glows: Boolean(f),
    btnLb: f ? tr(12938) : goText,
    look: f ? 'gold' : 'jade',
    btnState: Boolean(f || jump),
    // The claim goes before the jump, so a finished task with a link no longer leads away.
    callback: () => {
      if (f) void event.applyFunc(ProtoType.HUSONG_MISSIONREWARD_REQ, id);
      else if (jump) ViewMapUtils.jumpToDlg(jump);
    },
  };
}

function packsOf({ own }: OpenSeven, day: number) {
  // The spread makes new objects, so the config rows stay untouched. priceOf replaces type with
  // the kind of price, which is why the kind of limit is taken from row.type under another name.
  const packs = OpenSevenActConfig.gift.where('days', day).map((row) => ({
    ...row,
    ...priceOf(row),
    limitType: row.type,
    limit: row.num ?? 0,
  }));
  return offersInOrder(
    packs.sort((one, other) => Number(one.id) - Number(other.id)),
    own.bought,
  );
}

/**
 * A lable of 2 with a recharge of 30 gives type 2 and "30". A lable of 1 gives type 1 with its
 * dedicate, and other values give type 1 with an empty one.
 */
function priceOf({ lable, dedicate = '', recharge = '' }: DayGiftRow) {
  if (Number(lable) === OpenSevenGiftBuyType.buy) return { type: 2, dedicate: String(recharge) };
  return { type: 1, dedicate: Number(lable) === OpenSevenGiftBuyType.freeOrSwap ? dedicate : '' };
}
