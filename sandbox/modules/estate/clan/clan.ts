/*
 * Plays the server side of the clan for the sandbox: each request handler reads and changes one
 * shared clan object and replies with the parts the client has to redraw. Whatever has a price
 * goes through paying, which takes the price or false and a function that makes the change, so
 * state is altered inside that function and not before it. Flags such as dt and dr block a second
 * talk or reward until newDay clears them. Buildings and practice store absolute end times.
 */
import { bagOf } from '@sandbox/Bag';
import { pairsText, paying, REFUSED } from '@sandbox/growth';
import type { Body, Player, Reply } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ClanBuildEnum } from '@/game/module/estate/clan/ClanConst';
import {
  addRoom,
  type Clan,
  clanRecord,
  endDay,
  flourish,
  found,
  noClan,
  prosper,
  pupilNews,
  pupilOf,
  teach,
  upgrades,
  withClan,
} from './state';
import { FORCE, Goods, items, settings, tables } from './tables';
import { pictures, texts, titles } from './words';

const MINUTE = 60_000;
/** How a room or a destination is bought: for this day or for ever. */
const FOR_TODAY = 1;
/** How long a disciple stays in a protection room. */
const PRACTICE = 2 * MINUTE;

/**
 * Selects the disciples without a gift today, either all of them when uids is the number 0 or
 * those named in a list split by semicolons. The bag then limits how many are served: with a price
 * of 10 and 25 held, floor(2.5) gives the first two. When nobody is left to serve, the price
 * becomes false.
 */
function present({ uids }: Body, clan: Clan, player: Player): Reply {
  const named = String(uids).split(';');
  const { k, v } = toPair(settings.giftCost);
  const due = clan.pupils.filter(({ g, uid }) => !g && (uids === 0 || named.includes(uid)));
  const given = due.slice(0, Math.floor(bagOf(player).count(k) / v));
  return paying(player, given.length > 0 && [{ k, v: v * given.length }], () => {
    for (const pupil of given) teach(Object.assign(pupil, { g: true }), 50);
    return { uds: given.map(pupilNews) };
  });
}

/**
 * Serves both nomination and resignation: a request without pos falls back to 0, which leaves the
 * disciple without a post.
 */
function appoint({ uid, pos = 0 }: Body, clan: Clan, player: Player): Reply {
  const pupil = pupilOf(player, uid);
  if (!pupil) return REFUSED;
  // The test of pos keeps a resignation from collecting everyone whose p is already 0. Former
  // holders are cleared before the new one is set, so a disciple named again to his own post still
  // ends up with it.
  const former = clan.pupils.filter(({ p }) => pos && p === pos);
  for (const holder of former) holder.p = 0;
  pupil.p = Number(pos);
  return { body: { uds: [...former, pupil].map(pupilNews) } };
}

/** The clan with its hall and buildings. Upgrades take minutes. */
export default defineSandbox<Clan>({
  tables,
  texts,
  titles,
  pictures: { ...items.pictures, ...pictures },
  supplies: pairsText({ [Goods.power]: 30, [Goods.gift]: 250, [Goods.herb]: 12, [Goods.ginseng]: 3 }),
  firstSupplies: pairsText({ [Goods.power]: 30, [Goods.gift]: 10 }),
  state: noClan,
  veteran: flourish,
  // All are taught, and as many practise as there are rooms. What he has used up is gone, but power has come back.
  yesterday: (clan, player) => {
    if (!clan.lv) flourish(clan);
    Object.assign(clan, { dt: true, dr: true });
    for (const pupil of clan.pupils) Object.assign(pupil, { po: 0, jllv: 5, lq: 0 });
    for (const [index, room] of clan.ss.entries()) {
      // Rooms are filled from the third disciple on, room 0 taking index 2, so the clan needs at
      // least two more disciples than rooms.
      const pupil = clan.pupils[index + 2]!;
      room.uid = pupil.uid;
      pupil.ends.elt = Date.now() + 60 * MINUTE;
    }
    // Clearing comes before stocking, so the refilled power is not touched by it. A level without
    // a row in the table brings 0 power.
    bagOf(player).useUp((itemId) => itemId in items.rows);
    bagOf(player).stock([{ k: Goods.power, v: tables.clan_clanlv[clan.lv]?.powerlimit ?? 0 }]);
  },
  newDay: (clan) => {
    endDay(Object.assign(clan, { dt: false, dr: false, rn: 0 }));
    for (const pupil of clan.pupils)
      Object.assign(pupil, { g: false, exe: 0, canTravel: true, po: pupil.po + 10 });
    // Read after endDay, so the push carries the rooms and travels as the day's end has left them.
    // A clan not yet founded, with lv 0, gets no push.
    const { dt, dr, rn, bn, ss, tb } = clan;
    return clan.lv
      ? { CLAN_PUSH: { c: { dt, dr, rn, bn, ss, tb }, uds: clan.pupils.map(pupilNews) } }
      : undefined;
  },
  replies: {
    CLAN_LOAD_REQ: (_request, _clan, player) => ({ body: { c: clanRecord(player) } }),
    CLAN_CREATE_REQ: ({ name, flag }, clan, player) =>
      paying(player, !clan.lv && settings.foundCost.split(';')[flag ? 0 : 1]?.slice(2), () => {
        // The flag picks both the price, first or second entry of foundCost without its two
        // leading characters, and the list passed here. The record is built afterwards, so it
        // shows the founded clan.
        found(clan, String(name), flag ? [1] : [1, 2, 3]);
        return { c: clanRecord(player) };
      }),
    CLAN_RENAME_REQ: ({ name }, clan, player) =>
      paying(player, settings.clanRename, () => ({ c: { name: Object.assign(clan, { name }).name } })),
    CLAN_DAILY_TALK_REQ: (_request, clan) => {
      if (clan.dt) return REFUSED;
      clan.dt = true;
      for (const pupil of clan.pupils) teach(pupil, 100);
      return { body: { c: { dt: true, ...prosper(clan, 100) }, uds: clan.pupils.map(pupilNews) } };
    },
    CLAN_DAILY_REWARD_REQ: (_request, clan, player) =>
      paying(player, !clan.dr && '', () => {
        clan.dr = true;
        return { c: { dr: true }, ob: toPairList(tables.clan_clanlv[clan.lv]?.daily) };
      }),
    CLAN_GIFT_REQ: present,
    CLAN_NOMINATE_REQ: appoint,
    CLAN_RESIGN_REQ: appoint,
    // A building without an entry counts as level 1, and the price comes from the row of its
    // present level. Work takes as many minutes as that level, 1 from level 1 and 2 from level 2;
    // level 3 is the last.
    CLAN_BUILDLVUP_REQ: (request, clan, player) => {
      const type = Number(request.type);
      const level = clan.bs[type] ?? 1;
      const row = Object.values(tables.clan_build).find((one) => one.type === type && one.level === level);
      return paying(player, level < 3 && !clan.rising[type] && row?.cost, () => {
        clan.rising[type] = Date.now() + level * MINUTE;
        return { c: upgrades(clan) };
      });
    },
    CLAN_BUILDEND_REQ: (request, clan) => {
      const type = Number(request.type);
      if (!clan.rising[type]) return REFUSED;
      // Dropping the entry refuses a repeated request for the same upgrade and lets the next one
      // begin.
      delete clan.rising[type];
      clan.bs[type] = (clan.bs[type] ?? 1) + 1;
      if (type === ClanBuildEnum.protect) addRoom(clan);
      const ss = type === ClanBuildEnum.protect ? clan.ss : undefined;
      return { body: { c: { bs: clan.bs, ...upgrades(clan), ss } } };
    },
    CLAN_EXERCISE_REQ: ({ id, uid }, clan, player) => {
      const [room, pupil] = [clan.ss.find((one) => one.id === id), pupilOf(player, uid)];
      if (!room || room.uid || !pupil) return REFUSED;
      // The uid marks the room as taken, and the reward request finds the disciple through it.
      room.uid = pupil.uid;
      pupil.ends.elt = Date.now() + PRACTICE;
      return { body: { us: room, ud: pupilNews(pupil) } };
    },
    CLAN_EXERCISEREWARD_REQ: ({ id }, clan, player) => {
      const room = clan.ss.find((one) => one.id === id);
      const pupil = pupilOf(player, room?.uid);
      if (!room || !pupil) return REFUSED;
      room.uid = '';
      // Uses r before the next statement resets it: r of 0 counts as 1 and teaches 120, r of 2
      // teaches 240.
      teach(pupil, 120 * (pupil.r || 1));
      Object.assign(pupil, { exe: pupil.exe + 1, r: 0, ends: { ...pupil.ends, elt: 0, edl: 0 } });
      const entry = { name: tables.clan_pupil[pupil.tid]!.name, lv: pupil.lv };
      clan.rs.push(entry);
      return { body: { us: room, ud: pupilNews(pupil), r: entry } };
    },
    CLAN_EXERCISEBUY_REQ: ({ type }, clan, player) =>
      paying(
        player,
        clan.bn < settings.buyNum && (type === FOR_TODAY ? settings.roomCost : settings.roomVip),
        () => {
          // Rooms for a day and for ever both count towards buyNum; only the former have their id
          // noted in forToday.
          const us = addRoom(clan);
          if (type === FOR_TODAY) clan.forToday.rooms.push(us.id);
          return { c: { bn: ++clan.bn }, us };
        },
      ),
    CLAN_TRAVELBUY_REQ: ({ id, type }, clan, player) =>
      paying(player, type === FOR_TODAY ? settings.wanderCost : settings.wanderVip, () => {
        clan.tb[Number(id)] = true;
        if (type === FOR_TODAY) clan.forToday.travels.push(Number(id));
        return { c: { tb: clan.tb } };
      }),
  },
  visits: [
    withClan('ClanMainView'),
    { open: ['ClanMainView'], given: (clan) => void Object.assign(clan, noClan()) },
    withClan('ClanMsgView'),
    withClan('ClanRenameView'),
    withClan('ClanBuildUpView', ClanBuildEnum.protect),
    withClan('ClanWareView'),
    withClan('ClanHallView'),
    withClan('ClanAppointView'),
    withClan('ClanAppointSelectView', 3),
    withClan('ClanGiftView'),
    withClan('ClanConsecrateView'),
    withClan('ClanPTTSelectView', ViewConst.ClanProtectView, 0),
    withClan('ClanPTTSelectView', ViewConst.ClanDoorTaskView, FORCE, undefined, ['d1'], 3),
    withClan('ClanPTUnlockView'),
  ],
});
