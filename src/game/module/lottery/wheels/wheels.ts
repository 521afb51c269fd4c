/*
 * The activities of the wheels come from one builder, wheel(), which takes what is special to each
 * and derives message names, ids and the rest of the look. Their replies and pushes pass through
 * taken(), which completes the shared state that the main screen and the red mark read. Prizes of
 * a draw stay back there until the wheel has turned.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { SettingIds } from '@/common/config/SettingIds';
import { drawRow } from '@/common/lottery/drawRow';
import { RankIds } from '@/common/rank/RankIds';
import { ProtoType } from '@/framework/ids/ProtoType';
import { requestId } from '@/framework/module/requestId';
import { services } from '@/framework/services';
import { withNewRecord } from '@/game/module/lottery/shared/prizes';
import { FireDialActView } from './FireDialActView';
import { PetDialActView } from './PetDialActView';
import { TreasureDialActView } from './TreasureDialActView';
import {
  getRedEffect,
  templateTables,
  type WheelEvent,
  type WheelLook,
  wheelState,
  wheelTexts,
} from './WheelEvent';
import { WheelMainView } from './WheelMainView';
import '@/game/module/lottery/shared/components';

type WheelName = 'FireDialAct' | 'PetDialAct' | 'TreasureDialAct';

/**
 * The type parameter keeps the literal name, so that ActivityIds and RankIds are indexed with an
 * exact key and the record's `name` doesn't widen to a string.
 */
interface Wheel<Name extends WheelName> {
  name: Name;
  /** What the names of its messages begin with. */
  messages: 'YIHUOWHEEL' | 'PETWHEEL' | 'FABAOWHEEL';
  group: string;
  /**
   * The four ids left out are worked out in wheel() from the name and the message prefix, so an
   * entry can't contradict them.
   */
  look: Omit<WheelLook, 'drawId' | 'claimId' | 'pushId' | 'rankId'>;
  /** Its tables, where the server doesn't send them with the state. */
  tables?: typeof templateTables;
}

/**
 * `t` is true for ten draws and false for one. `lateGains` names the reply's field of prizes,
 * which must not appear before the wheel stops.
 */
const DRAW = { body: (t: boolean) => ({ t }), ...drawRow, lateGains: 'rws' } as const;
const CLAIM = { body: (i: number) => ({ i }), gains: false } as const;

/** What the records of all wheels share. */
function wheel<Name extends WheelName>({ name, messages, group, look, tables }: Wheel<Name>) {
  // The prefix gives the full message name: 'PETWHEEL' becomes 'PETWHEEL_LOTTERY_REQ'. `as const`
  // keeps it a literal type, which the computed keys and the lookup in ProtoType rely on.
  const draw = `${messages}_LOTTERY_REQ` as const;
  const claim = `${messages}_LUCKYREWARD_REQ` as const;
  const push = `${messages}_PUSH` as const;
  // The ids are made from the same DRAW and CLAIM objects that `requests` lists below, so both
  // places describe one request. The screen sends through these ids and needs no message name.
  const wholeLook: WheelLook = {
    ...look,
    drawId: requestId(draw, DRAW),
    claimId: requestId(claim, CLAIM),
    pushId: ProtoType[push],
    rankId: RankIds[name],
  };
  return {
    name,
    ids: [ActivityIds[name]],
    group,
    state: wheelState,
    texts: wheelTexts,
    look: wholeLook,
    requests: {
      [draw]: DRAW,
      [claim]: CLAIM,
    },
    pushes: { [push]: { checked: true, gains: false as const } },
    // Gains are turned off here because taken() decides itself when items are shown.
    gains: () => false,
    // Tables from a template are copied over the state at each call, so they replace whatever
    // stands in those fields; without `tables`, Object.assign() gets undefined and changes
    // nothing. A message with `rws` but no `rids` isn't a draw, so its items appear at once. One
    // with both, such as a draw of cells [3, 8], leaves them to the result that the main screen
    // shows.
    taken: ({ state, texts }: WheelEvent, { rws, rids, r }: Record<string, unknown>) => {
      Object.assign(state, tables?.(texts));
      state.rds = withNewRecord(state.rds, { rps: r });
      // The gains of a draw wait for its result.
      if (rws && !rids) services.showItems(rws);
    },
    // The flag follows the same test as a waiting free draw or an unclaimed lucky reward.
    show: (event: WheelEvent) => ({ showEff: getRedEffect(event) }),
  };
}

/** The lucky wheels: ten prizes, rewards along a lucky value, and a ranking. */
export const wheels = [
  activity({
    screens: { FireDialActMainView: WheelMainView },
    ...wheel({
      name: 'FireDialAct',
      messages: 'YIHUOWHEEL',
      group: 'release_fireDialAct',
      tables: templateTables,
      look: {
        titleStr: 'yhzp_fonts_yhzp_png',
        bgStr: 'yhzp_img_bg_png',
        skipId: SettingIds.fireDialAct,
        luckyText: 12155,
        tipText: 12154,
        recordText: 12139,
        Dial: FireDialActView,
      },
    }),
  }),
  activity({
    screens: { PetDialActMainView: WheelMainView },
    ...wheel({
      name: 'PetDialAct',
      messages: 'PETWHEEL',
      group: 'release_petDialAct',
      look: {
        titleStr: 'yhzp_fonts_lczp_png',
        bgStr: 'yhzp_img_bg_jpg',
        skipId: SettingIds.petDialAct,
        luckyText: 12128,
        tipText: 12138,
        recordText: 12139,
        Dial: PetDialActView,
      },
    }),
  }),
  activity({
    screens: { TreasureDialActMainView: WheelMainView },
    ...wheel({
      name: 'TreasureDialAct',
      messages: 'FABAOWHEEL',
      group: 'release_treasureDialAct',
      look: {
        titleStr: 'fbzp_fonts_fbzp_png',
        bgStr: 'fbzp_img_bg_png',
        skipId: SettingIds.treasureDialAct,
        luckyText: 12128,
        tipText: 12129,
        recordText: 10528,
        Dial: TreasureDialActView,
      },
    }),
  }),
] as const;
