import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { canPayAttack } from './canPayAttack';
import { WorldBossConfig } from './WorldBossConfig';
import { type AutoHitKind, BossHit, type BossHitKind, WorldBossConst } from './WorldBossConst';

const CARD_NEEDED = 10325;
const LATER = 10326;
const TO_CARDS = 10327;
const AUTO_QUESTION = 10409;

/** The question before an attack that costs, and the option that does without it. */
const QUESTIONS = {
  [BossHit.QUICK]: [10339, SettingIds.WorldBoss],
  [BossHit.TRI]: [10425, SettingIds.WorldBossMu],
} as const;

/** The button of an attack. */
export async function tapAttack(kind: BossHitKind): Promise<void> {
  if (kind !== BossHit.NORMAL) {
    if (!canPayAttack(kind)) return;
    const [question, option] = QUESTIONS[kind];
    const { k, v } = WorldBossConfig.getCost(kind);
    if (!(await agreesOnce(option, trRich(question, `${v}${ItemConfig.getItemName(k)}`)))) return;
  }
  applyFunc(WorldBossConst.ATTACK, kind);
}

/** Whether a tick box waits for a card. Who does without the question about quick attacks has had one. */
function needsCard(kind: AutoHitKind): boolean {
  if (kind === BossHit.QUICK && services.hasSetting(SettingIds.WorldBossQuik)) return false;
  return !WelfareConfig.isBuyMonthCard() && !WelfareConfig.isBuyForeverCard();
}

/** The tick box that lets an attack repeat itself, which is for holders of a card. */
export async function tapAuto(kind: AutoHitKind, isOn: boolean): Promise<void> {
  const switchOn = () => void applyFunc(WorldBossConst.SWITCH_AUTO, kind, true);
  if (isOn) applyFunc(WorldBossConst.SWITCH_AUTO, kind, false);
  else if (needsCard(kind)) offerCards();
  else if (kind === BossHit.NORMAL) switchOn();
  else if (services.hasSetting(SettingIds.WorldBossQuik)) {
    if (canPayAttack(kind)) switchOn();
  } else if (await agreesOnce(SettingIds.WorldBossQuik, trRich(AUTO_QUESTION))) switchOn();
}

async function offerCards(): Promise<void> {
  const question = { contStr: trRich(CARD_NEEDED), leftBtnStr: tr(LATER), rightBtnStr: tr(TO_CARDS) };
  if (await confirm(question)) App.ViewManager.open(ViewConst.OfficialAct);
}
