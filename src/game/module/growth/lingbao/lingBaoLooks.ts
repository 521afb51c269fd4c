import type { BaseButton } from '@/common/button/BaseButton';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { addFittingStars } from '@/common/display/stars';
import type { ProgressBar } from '@/common/frame/ProgressBar';
import { Palette } from '@/engine/Palette';
import { joinRich, Rich, rich } from '@/engine/text/Rich';
import type { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import type { Attributes } from '@/framework/helpers/attributes';
import { attributeRows } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { toHtmlStr } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { LingBaoConfig } from './LingBaoConfig';
import type { LingBaoModel } from './LingBaoModel';
import type { LingBaoVo } from './LingBaoVo';

/** The toast for too few materials. */
export const TOO_FEW = 762;
export const NOT_ACTIVATED = 750;
/** Held and needed, as enough and as short: of the own pieces, and of other costs. */
export const PIECE_TEXTS = [11399, 11400] as const;
export const COST_TEXTS = [11453, 11454] as const;

const LINE = 11437;
const LEVEL = 11438;
const LEVEL_UNIT = 11441;
const TOP_LEVEL = 700;
const SKILL = { locked: 11409, open: 11410 };
const POSSESSION = { chosen: 11744, idle: 11741, hint: 11745 };
const ASCENSION = { waiting: 11553, gained: 11554 };

/** By quality, from 1: the colour of names on paper and on ink, and the light of one that has ascended. */
const QUALITIES = [
  [0x2f6db0, 0x8cc4ff, 'lb_db_fs_001'],
  [0x8040b8, 0xd4a5ff, 'lb_db_fs_002'],
  [0xb86a10, 0xffc46b, 'lb_db_fs_003'],
  [Palette.short, Palette.shortOnInk, 'lb_db_fs_004'],
  [Palette.link, Palette.jadeLight, 'lb_db_fs_005'],
] as const;

export const lingBaoModel = (): LingBaoModel =>
  App.ControllerManager.getControllerModel(ControllerConst.LingBao);

export const getNameBg = (quality: number) => `lb_plate_lv${quality}_png`;
export const getVoQuaBg = (quality: number) => `lb_panel_card${quality}_png`;
export const getItemQuaBg = (quality: number) => `lb_frame_piece${quality}_png`;
export const getZuoXiaImg = (quality: number) => `lb_img_piece${quality}_png`;
export const getEffectName = (quality: number): string => QUALITIES[quality - 1]?.[2] ?? '';
/** The word for a quality. */
export const qualityWord = (quality: number) => trRich(quality < 5 ? 11508 + quality : 11559);

export function getVoName({ tid, im }: LingBaoVo): string {
  return `${im ? '仙·' : ''}${LingBaoConfig.base.get(tid)?.name ?? ''}`;
}

/** Its name in the colour of its quality. */
export function styledName(vo: LingBaoVo, ground: 'paper' | 'ink'): Rich {
  return toHtmlStr(getVoName(vo), { color: QUALITIES[vo.qua - 1]?.[ground === 'paper' ? 0 : 1] });
}

/** A button glows while it can be used. Else a tap tells why, or leads to what is missing. */
export function showReady(button: BaseButton, isReady: boolean): void {
  App.MCUtils.setBtnEffect(button, buttonEff, isReady);
}

export function showStars(row: Group, { tid, star }: LingBaoVo, scale = 0.7): void {
  addFittingStars(row, LingBaoConfig.getMaxStar(tid), star, 5, scale);
}

/** Fills a bar with the experience of a treasure. */
export function showExperience(bar: ProgressBar, vo: LingBaoVo): void {
  const isTop = lingBaoModel().isTopLevel(vo);
  const need = LingBaoConfig.strprob.get(vo.lv)?.exp ?? 1;
  bar.maximum = isTop ? 1 : need;
  bar.value = isTop ? 1 : vo.exp;
  bar.labelDisplay.textFlow = isTop ? trRich(TOP_LEVEL) : `${vo.exp}/${need}`;
}

export function heldText([enough, short]: readonly [number, number], held: number, need: number): Rich {
  return trRich(held >= need ? enough : short, held, `/${need}`);
}

/** A bonus of the book: a fraction shows as a percentage. */
export function bonusText(value: number): string {
  return Number.isInteger(value) ? String(value) : `${Math.floor(accMul(value, 100))}%`;
}

export function uiNameOf(attribute: number): string {
  return AvatarConfig.getAttrInfoById(attribute)?.uiname ?? '';
}

/** "Attack: +120" for each attribute, after a line with the level where there is one. */
export function gainLines(attributes: Attributes | undefined, level?: number): Rich[] {
  const head =
    level === undefined
      ? []
      : [trRich(LINE, new Rich(`${trRich(LEVEL)}:`), new Rich(`${level}${trRich(LEVEL_UNIT)}`))];
  const lines = attributeRows(attributes).map(({ k, v }) =>
    trRich(LINE, `${uiNameOf(k)}:`, `+${Math.floor(v)}`),
  );
  return [...head, ...lines];
}

/** The same lines for what isn't activated. */
export function lockedLines(textId: number, attributes: Attributes | undefined): Rich[] {
  const names = [trRich(LEVEL), ...attributeRows(attributes).map(({ k }) => rich(uiNameOf(k)))];
  return names.map((name) => trRich(textId, new Rich(`${name}:`), trRich(NOT_ACTIVATED)));
}

/** The star skills, and what possession gives. */
export function skillLines(vo: LingBaoVo): Rich {
  const model = lingBaoModel();
  const lines = LingBaoConfig.getSkill(vo.tid).map(({ effect, star }, index) =>
    trRich(vo.star < star ? SKILL.locked : SKILL.open, index + 1, LingBaoConfig.describe(effect), star),
  );
  return joinRich([
    ...lines,
    trRich(model.isFuShen(vo) ? POSSESSION.chosen : POSSESSION.idle, model.getFushenDes(vo, true)),
  ]);
}

/** The skills of ascension, and what possession gives: as they are before it, or after. */
export function getImmSkill(vo: LingBaoVo, isLocked: boolean): Rich {
  const effects = LingBaoConfig.getImmEffects(vo.tid);
  if (!effects.length) return rich('');
  const textId = vo.im && !isLocked ? ASCENSION.gained : ASCENSION.waiting;
  const lines = effects.map((effect, index) =>
    trRich(textId, index + 1, isLocked ? trRich(NOT_ACTIVATED) : LingBaoConfig.describe(effect)),
  );
  return joinRich([
    ...lines,
    trRich(POSSESSION.hint, LingBaoConfig.describe(LingBaoConfig.getFushenFlyUpId(vo.tid, !isLocked))),
  ]);
}
