/*
 * Builds the three lists of the mission page from the event: missions, then two kinds of targets
 * that differ only in the entries of `TARGETS`. The rows hold their own actions, so a tap leads
 * straight to a claim, a shop or another screen. Nothing is stored here; each call reads the state
 * afresh.
 */
import { claimedLast, stampAlone, wordedRow } from '@/common/activity/goalRows';
import { ShopType } from '@/common/config/ShopType';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { goalsPage } from '@/common/pages/pages';
import { joinRich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { getMissionVo, missionRedPoints, XyFwActMissionType, type XyfwEvent } from './XyfwEvent';

const TEXTS = { note: 11485, online: 11486, time: 11492, count: 11493 };
/**
 * In the order of the lists and red dots below, which are matched to these by index.
 */
const TABS = [11212, 6110, 11491];
const BUTTONS = { claim: 11158, go: 309, wait: 11496 };

/** The two kinds of targets, as a claim names them. */
const TARGETS = {
  1: { title: 11494, tiers: 'more', amount: 'rgx', claimed: 'rgs', shop: ShopType.CZ },
  2: { title: 11495, tiers: 'desc', amount: 'csx', claimed: 'css', shop: ShopType.XYF },
} as const;

function missionRows(event: XyfwEvent): CommTaskItemData[] {
  return getMissionVo(event).map(({ id, t, needNum, reward, p, f, g }) => {
    const isTime = t === XyFwActMissionType.time;
    // Serves as both claim and go. A count mission that is short of its need opens another screen;
    // otherwise the claim is sent, provided the bag has space. Time missions can only be waited
    // for, so they never lead away.
    const act = () => {
      if (!isTime && p < needNum) enter(ViewConst.DragonView);
      else if (GameUtils.isBagSpace()) void event.applyFunc(ProtoType.ACT_LUCKYROULETTE_MISSION_REQ, id);
    };
    // The need of a time mission is in seconds, its text in minutes: 1800 reads as 30.
    const row = wordedRow(BUTTONS, {
      text: isTime ? trRich(TEXTS.time, Math.floor(needNum / 60)) : trRich(TEXTS.count, needNum),
      reward,
      need: needNum,
      have: p,
      isReached: Boolean(f),
      isClaimed: Boolean(g),
      glows: buttonEff,
      claim: act,
      go: isTime ? undefined : act,
    });
    // Time missions show no progress figure.
    return isTime ? { ...row, cur: undefined } : row;
  });
}

function targetRows(event: XyfwEvent, kind: keyof typeof TARGETS): CommTaskItemData[] {
  // `kind` picks the tiers and state fields and also goes out with the claim. Progress is capped
  // at the target: 700 towards 500 shows as 500.
  const { title, tiers, amount, claimed, shop } = TARGETS[kind];
  return event.texts[tiers].map(({ t, rw }) =>
    wordedRow(BUTTONS, {
      text: trRich(title, t),
      reward: rw,
      need: t,
      have: Math.min(event.state[amount], t),
      isClaimed: event.state[claimed].includes(t),
      glows: buttonEff,
      // With a full bag no request is sent.
      claim: () => GameUtils.isBagSpace() && event.applyFunc(ProtoType.ACT_LUCKYROULETTE_GET_REQ, kind, t),
      go: () => App.ViewManager.open(ViewConst.Shop, shop),
    }),
  );
}

/** Missions, recharge targets and spending targets, a tab each. */
export const XyfwActMissionView = goalsPage((event: XyfwEvent) => {
  // The position of each list decides its tab name and red dot, so a new list needs a place in
  // `TABS` and in the result of `missionRedPoints` too.
  const lists = [missionRows(event), targetRows(event, 1), targetRows(event, 2)];
  const reds = missionRedPoints(event);
  return {
    note: joinRich([trRich(TEXTS.online, Math.floor(event.state.ot.counted() / 60)), trRich(TEXTS.note, 0)]),
    tabs: lists.map((rows, tab) => ({
      name: tr(TABS[tab]!),
      rows: claimedLast(rows).map(stampAlone),
      isRed: reds[tab],
    })),
  };
});
