/*
 * Plays a hunt on a small map: entering creates or resumes the Hunt in the player's progress,
 * moves fight the monsters one by one, and a shield bought beforehand absorbs one fight. The hunt
 * ends at the exit once the monsters are gone, or when health reaches 0, and end() then clears it
 * and pays by kills.
 */
import { paying, REFUSED } from '@sandbox/growth';
import type { Player, Reply, SandboxModule } from '@sandbox/module';
import { cellsWith, letterOn, readMoves } from '@sandbox/modules/adventure/maps';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { toPairList } from '@/framework/helpers/rewards';
import { countDeed, type Hunt, progress } from './progress';
import { CARDS, KILLS, KNOT, settings, tables } from './tables';

/** The start, the exit, and monsters by their rows. */
const PLAN = ['', '', '', '.....E.....', '...2...3...', '.....S.1...', '..1........', '......2....'];
const HEALTH = 1000;
/** What a monster takes, times its row. */
const HARM = 125;

/**
 * Shared by all hunts, so a uid is not reused while the module lives; arrive() also picks the
 * dropped card by it.
 */
let lastUid = 0;

export function freshHunt(): Hunt {
  return {
    mons: cellsWith(PLAN, '123').map((pos, place) => ({
      uid: ++lastUid,
      pos,
      tid: Number(letterOn(PLAN, pos)),
      talk: (place % 2) + 1,
    })),
    my: cellsWith(PLAN, 'S')[0]!,
    exit: cellsWith(PLAN, 'E')[0]!,
    have: 0,
    kn: 0,
    hp: HEALTH,
    thp: HEALTH,
  };
}

function arrive(player: Player, mapVo: Hunt, cell: GridPos): Reply {
  mapVo.my = cell;
  const monster = mapVo.mons.find(({ pos }) => isSameCell(pos, cell));
  if (!monster) {
    // The exit lets nobody out while a monster is left; until then it is a cell like others.
    const leaves = !mapVo.mons.length && isSameCell(cell, mapVo.exit);
    return paying(player, [], () => ({ mapVo, ...(leaves && { end: true, ob: end(player, mapVo) }) }));
  }
  mapVo.mons = mapVo.mons.filter((other) => other !== monster);
  mapVo.kn += 1;
  // The plan's rows add up to 2 + 3 + 1 + 1 + 2 = 9, so all five fights take 1125 of 1000 health.
  // A single shield therefore saves the hunt only if spent on a row 2 or 3.
  if (!mapVo.have) mapVo.hp = Math.max(0, mapVo.hp - HARM * monster.tid);
  mapVo.have = 0;
  const dropped = toPairList(`${CARDS[monster.uid % CARDS.length]}:1;${KNOT}:${monster.tid}`);
  // The kill must already be in kn here, since end() pays by it; the last fight counts even when
  // it is lost.
  const ob = mapVo.hp ? dropped : [...dropped, ...end(player, mapVo)];
  return paying(player, [], () => ({
    mapVo,
    ob,
    rmm: monster.uid,
    mdys: countDeed(player, KILLS),
    ...(!mapVo.hp && { end: true }),
  }));
}

/** Ends the hunt, and returns what its kills bring. */
function end(player: Player, { kn }: Hunt) {
  progress(player).mapVo = undefined;
  // Kills 0 and 1 give goal 1, 2 and 3 give goal 2, and from 4 on it is goal 3, where the minimum
  // holds it.
  return toPairList(tables.newyear_goal[Math.min(3, Math.floor(kn / 2) + 1)]?.reward);
}

export const huntReplies: SandboxModule['replies'] = {
  ACT_HAPPY_ENTER_REQ: (_request, _state, player) => {
    const state = progress(player);
    // Whoever has left the map on the way goes on where he was.
    return paying(player, state.mapVo ? '' : settings.entryCost, () => {
      state.mapVo ??= freshHunt();
      return { mapVo: state.mapVo };
    });
  },
  ACT_HAPPY_MOVE_REQ: ({ move }, _state, player) => {
    const { mapVo } = progress(player);
    const cell = mapVo && readMoves(move, mapVo.my)?.at(-1);
    return mapVo && cell ? arrive(player, mapVo, cell) : REFUSED;
  },
  ACT_HAPPY_GO_REQ: (_request, _state, player) => {
    const { mapVo } = progress(player);
    // One shield at a time: have stays 1 until the next fight uses it up.
    if (!mapVo || mapVo.have) return REFUSED;
    const reply = paying(player, settings.cost, () => ({}));
    // A reply with a state goes back as it is, before the shield is set.
    if (reply.state) return reply;
    mapVo.have = 1;
    return { ...reply, pushes: { ...reply.pushes, ACT_HAPPY_USESHIELD_RES: { mapVo } } };
  },
  ACT_HAPPY_BUYSHIELD_REQ: (_request, _state, player) =>
    paying(player, settings.defenseCost, () => ({ ob: toPairList(settings.cost) })),
};
