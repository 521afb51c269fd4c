import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { SettingIds } from '@/common/config/SettingIds';
import { drawRow } from '@/common/lottery/drawRow';
import { RankIds } from '@/common/rank/RankIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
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

interface Wheel<Name extends WheelName> {
  name: Name;
  /** What the names of its messages begin with. */
  messages: 'YIHUOWHEEL' | 'PETWHEEL' | 'FABAOWHEEL';
  look: Omit<WheelLook, 'controllerId' | 'drawId' | 'receiveId' | 'pushId' | 'rankId'>;
  /** Its tables, where the server doesn't send them with the state. */
  tables?: typeof templateTables;
}

const DRAW = { body: (t: boolean) => ({ t }), ...drawRow, lateGains: 'rws' } as const;
const CLAIM = { body: (i: number) => ({ i }), gains: false } as const;

/** What the records of all wheels share. */
function wheel<Name extends WheelName>({ name, messages, look, tables }: Wheel<Name>) {
  const draw = `${messages}_LOTTERY_REQ` as const;
  const claim = `${messages}_LUCKYREWARD_REQ` as const;
  const push = `${messages}_PUSH` as const;
  const wholeLook: WheelLook = {
    ...look,
    controllerId: ControllerConst[name],
    drawId: requestId(draw, DRAW),
    receiveId: requestId(claim, CLAIM),
    pushId: ProtoType[push],
    rankId: RankIds[name],
  };
  return {
    name,
    ids: [ActivityIds[name]],
    state: wheelState,
    texts: wheelTexts,
    look: wholeLook,
    requests: {
      [draw]: DRAW,
      [claim]: CLAIM,
    },
    pushes: { [push]: { checked: true, gains: false as const } },
    gains: () => false,
    taken: ({ state, texts }: WheelEvent, { rws, rids, r }: Record<string, unknown>) => {
      Object.assign(state, tables?.(texts));
      state.rds = withNewRecord(state.rds, { rps: r });
      // The gains of a draw wait for its result.
      if (rws && !rids) services.showItems(rws);
    },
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
      tables: templateTables,
      look: {
        titleStr: 'yhzp_fonts_yhzp_png',
        bgStr: 'yhzp_img_bg_png',
        resList: ['release_fireDialAct'],
        skipId: SettingIds.fireDialAct,
        luckyId: 12155,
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
      look: {
        titleStr: 'yhzp_fonts_lczp_png',
        bgStr: 'yhzp_img_bg_jpg',
        resList: ['release_petDialAct'],
        skipId: SettingIds.petDialAct,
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
      look: {
        titleStr: 'fbzp_fonts_fbzp_png',
        bgStr: 'fbzp_img_bg_png',
        resList: ['release_treasureDialAct'],
        skipId: SettingIds.treasureDialAct,
        tipText: 12129,
        recordText: 10528,
        Dial: TreasureDialActView,
      },
    }),
  }),
] as const;
