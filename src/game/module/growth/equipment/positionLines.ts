/*
 * Lists what the improvements of one equipment position give, ready for display. Each entry of
 * SECTIONS pairs a tab with a function that reads the position's levels from the model and its
 * values from the config; the final step puts a heading before each section that has lines. A gain
 * of 0 is still listed, only in a faint colour.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { toHtmlStr } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { EquipmentConfig } from './EquipmentConfig';
import { EquipTab } from './EquipmentConst';
import type { Line } from './EquipmentLine';
import type { EquipmentModel } from './EquipmentModel';

const NAME_AND_VALUE = 1558;
const WITH_EXTRA = 1567;
const RUNE = 14543;

type Section = (model: EquipmentModel, position: number) => Line[];

/** What an improvement gives. Nothing yet stands back behind the rest. */
const gain = (value: number, text: Rich) => (value ? text : toHtmlStr(text, { color: Palette.faint }));

/** Two gains share a line. */
const inPairs = (gains: readonly Rich[]): Line[] =>
  gains.flatMap((left, index) => (index % 2 ? [] : { left, right: gains[index + 1] }));

/** With what advancing adds, each takes a line of its own. */
const strengthened: Section = (model, position) =>
  EquipmentConfig.getStrproValue(model.strengthenLevel(position), position, EquipTab.STR).map(
    ({ name, value, valueStr }) => {
      // The colour goes by the plain value and not by this extra, which is rounded for display:
      // 12.5 shows as 13.
      const extra = EquipmentConfig.getStrproValueAdvAdd(value, model.advanceLevel(position));
      return { left: gain(value, trRich(WITH_EXTRA, name, valueStr, Math.round(extra))) };
    },
  );

/**
 * Only the first two attributes are kept, so they fill one line together.
 */
const advanced: Section = (model, position) =>
  inPairs(
    EquipmentConfig.getStrproValue(model.advanceLevel(position), position, EquipTab.ADV)
      .slice(0, 2)
      .map(({ name, value, valueStr }) => gain(value, trRich(NAME_AND_VALUE, name, valueStr))),
  );

const engraved: Section = (model, position) =>
  inPairs(
    EquipmentConfig.getEngravekindproList(position).map(({ id, protype }) => {
      // Rounded down before gain sees it, so 0.6 counts as 0 and turns faint.
      const value = Math.floor(EquipmentConfig.getEngraveproValue(model.engraveLevel(id), protype));
      return gain(value, trRich(NAME_AND_VALUE, AvatarConfig.getAttrNameById(protype), value));
    }),
  );

const souls: Section = (model, position) =>
  EquipmentConfig.getSoulProList(position).map(({ id, protype, starprotype, des1, des2 }) => {
    // Without a soul entry both shares are 0% and the line stays, though faint.
    const entry = model.soulDic[id];
    const share = (name: string, type: number) => {
      const value = entry ? EquipmentConfig.getSoulproValue(entry.lv, type) : 0;
      return gain(value, trRich(NAME_AND_VALUE, new Rich(name), `${value}%`));
    };
    return { left: share(des1, protype), right: share(des2, starprotype) };
  });

/**
 * Ids without a config row drop out before the cut to six, so they don't use up places.
 */
const runes: Section = (model, position) =>
  Object.values(model.runes[position] ?? {})
    .flatMap((id) => EquipmentConfig.rune.get(id) ?? [])
    .slice(0, 6)
    .map(({ id, name }) => ({
      image: `i${id}_png`,
      left: trRich(RUNE, name, ...EquipmentConfig.runeAttribute(id)),
    }));

const SECTIONS = [
  [EquipTab.STR, '强化', strengthened],
  [EquipTab.ADV, '进阶', advanced],
  [EquipTab.SEALCUT, '篆刻', engraved],
  [EquipTab.ATTACHSOUL, '附魂', souls],
  [EquipTab.Rune, '符文', runes],
] as const;

/** What each open improvement gives a position, under its heading. */
export function positionLines(model: EquipmentModel, position: number): Line[] {
  // A tab that isn't open counts like one without lines, and in both cases its heading is left out
  // too.
  return SECTIONS.flatMap(([tab, heading, section]) => {
    const lines = EquipmentConfig.isOpenSealcut(tab) ? section(model, position) : [];
    return lines.length ? [{ heading }, ...lines] : [];
  });
}
