import { AvatarUtil } from '@/common/AvatarUtil';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarRecordType, CitywarType } from '../CitywarConst';
import { citywarModel } from '../citywarAccess';
import type { CitywarBody, FightRecord } from '../citywarRecords';
import { costText } from '../supplies';

const AGAIN = 10155;
const SENT_HOME = 12012;
const LOSSES = 12356;
const KEYS = 12367;

/** The text id of the word that marks a puppet's troops. */
export const PUPPET_MARK = 12216;

/** Attacks somebody so many times, or offers the keys that it takes. */
export function attack(aid: number, count = 1): void {
  const model = citywarModel();
  if (model.key >= model.getBattleCost() * count) applyFunc(ProtoType.CITYWAR_FIGHT_REQ, aid, count);
  else App.ViewManager.open(ViewConst.CitywarBuyView, CitywarType.battle);
}

/** Whether no troops are left. A side whose puppet fought tells of none, and has lost none. */
export const isWipedOut = (troops: number | undefined): boolean => (troops ?? 1) <= 0;

/** By how much the troops of both sides have changed, and what is left of them; of a puppet's where one has fought. */
export function lossesOf({ ab, abc, apb, apbc, db, dbc, dpb, dpbc }: FightRecord) {
  return {
    own: [abc ?? apbc ?? 0, ab ?? apb ?? 0],
    enemy: [dbc ?? dpbc ?? 0, db ?? dpb ?? 0],
  } as const;
}

export function lossesText(record: FightRecord): Rich {
  const { own, enemy } = lossesOf(record);
  return trRich(LOSSES, ...own, record.d.n, ...enemy);
}

/** Tells the player that he is back on the revive point. */
export function tellSentHome(): void {
  App.ViewManager.close(ViewConst.CitywarBattleView);
  App.ViewManager.open(ViewConst.CommonTipView, { contStr: trRich(SENT_HOME) });
}

/** Replays the player's attack, or lists several; of an attack on him he hears only when it was his last. */
export function showFights({ rst, records = [], ob }: CitywarBody): void {
  const [first] = records;
  const last = records.at(-1);
  if (!rst || !first || !last) return;
  const [report] = rst;
  if (AvatarUtil.isMe(first.a.aid) && report) {
    if (rst.length === 1) void playThenResult(report, { result: () => overFight(report, first, ob) });
    else {
      App.ViewManager.open(ViewConst.CitywarRecordView, {
        recordList: records,
        type: CitywarRecordType.result,
      });
      // The result of one fight shows its gains; a list has no place for them.
      if (ob) services.showItems(ob);
    }
  }
  // He may be watching an attack of his own, which this would seem to decide.
  if (AvatarUtil.isMe(last.d.aid) && isWipedOut(last.db)) services.tellAfterFight(tellSentHome);
}

function overFight({ v }: FightReport, record: FightRecord, ob: ItemPair[] | undefined): ResultRecord {
  const { d, ab } = record;
  const model = citywarModel();
  return {
    isSucceed: Number(v) === 1,
    text: lossesText(record),
    textPoint: 380,
    rewardList: ob,
    isNeedIconText: true,
    iconID: CitywarConfig.getCostIcon(CitywarType.battle).icon,
    iconStr: costText(model.key, model.getBattleCost(), KEYS),
    isNeedBtn: true,
    btnLb: tr(AGAIN),
    btnClicked: () => attack(d.aid),
    closeClicked: () => {
      if (isWipedOut(ab)) tellSentHome();
    },
  };
}
