import { ItemConfig } from '@/common/config/ItemConfig';
import type { CommIconData } from '@/common/item/CommIconRender';
import type { RewardPreview } from '@/common/popup/reward/CommRewardPreviewView';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import type { ReplyBody, ServerBody } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';

const RANK = 10730;
const RANK_TIPS = 12137;

/** Somebody has won something. */
export interface WinRecord {
  name: string;
  ob: ItemPair;
}

/** What a reply has brought. */
export function gainsOf({ ob }: ReplyBody): ItemPair[] {
  return Array.isArray(ob) ? ob : toPairList(typeof ob === 'string' ? ob : '');
}

/** The cells of a result, with coloured names. */
export function coloredPrizes(body: ReplyBody): CommIconData[] {
  const look = { showName: true, showNum: true, nameColor: true };
  return gainsOf(body).map(({ k, v }) => ({ item: { i: k, c: v }, ...look }));
}

/** The same on red. */
export function namedPrizes(body: ReplyBody): CommIconData[] {
  return coloredPrizes(body).map((cell) => ({ ...cell, bgStr: 'com_img_wpkhong_png' }));
}

/** The records with the one that a body adds as `rps`. A full list drops its oldest for it, and never more. */
export function withNewRecord(records: WinRecord[], { rps }: ServerBody, most = Infinity): WinRecord[] {
  return rps ? [...records.slice(records.length >= most ? 1 : 0), rps as WinRecord] : records;
}

/** The records with those that a body adds as `uprds`, the newest first. */
export function withLatest<Entry>(records: readonly Entry[], { uprds }: ServerBody): Entry[] {
  return [...(Array.isArray(uprds) ? uprds : []), ...records];
}

/** An item as records name it, "聚气丹*5". */
export function counted({ k, v }: ItemPair): string {
  return `${ItemConfig.getItemName(k)}*${v}`;
}

/** A line for each record, the newest first. */
export function recordLines(oldestFirst: readonly WinRecord[], textId: number): Rich {
  return joinRich(oldestFirst.map(({ name, ob }) => trRich(textId, name, counted(ob))).reverse());
}

/** The preview of rewards by ranges of ranks, such as "4-10", the best first. */
export function rankPreview(rewards: readonly (readonly [ranks: string, reward: string])[]): RewardPreview {
  const itemList = rewards.map(([ranks, reward]) => {
    const [first, last = first] = ranks.split('-');
    const rankStr = trRich(RANK, first === last ? first : ranks);
    return { sort: Number(first), rankStr, rewardList: strToCommIconRenderData(reward) };
  });
  return { itemList: itemList.sort((one, other) => one.sort - other.sort), tipsStr: trRich(RANK_TIPS) };
}
