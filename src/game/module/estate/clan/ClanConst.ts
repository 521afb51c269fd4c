import { Palette } from '@/engine/Palette';
import { functionIds } from '@/framework/ids/functionIds';

/** Requests go by their numbers in `ProtoType`; this notice never reaches the server. */
export const ClanConst = functionIds(['CLAN_ADD_PROTECT_RES']);

/** The buildings with levels. */
export const ClanBuildEnum = { protect: 1, drill: 2, treasure: 3, max: 4 } as const;

/** The places that can have a red point. */
export const ClanTagEnum = {
  hall: 1,
  protect: 2,
  disciple: 3,
  doorTask: 4,
  doorTravel: 5,
  doorEscort: 6,
  max: 7,
} as const;

export const ClanPosType = { jmDiZi: 0 } as const;

/** The types that disciples are shown under: `show` of `clan_type`. */
export const DiscipleType = { all: 0, force: 1, trick: 2, charm: 3, balance: 4 } as const;

/** The keys of `clan_healthy`. */
export const ClanDiscipleHealthType = { healthy: 1, mInjuries: 2, sInjuries: 3, dying: 4, death: 5 } as const;

export const ClanDiscipleUseState = { none: 0, protect: 1, task: 2, travel: 3 } as const;

/** What a talent or an office does: `effecttype` of `clan_effect`. */
export const ClanEffectType = { level: 4, attribute: 6, protect: 9 } as const;

/** A room or a destination is bought for today or for ever. */
export const ClanBuyType = { today: 1, forever: 2 } as const;

/** The tabs of a disciple's state, and of his skills. */
export const ClanDiscipleRecordType = { direction: 1, log: 2 } as const;
export const ClanDiscipleSkillType = { direction: 1, detail: 2 } as const;

/** The kinds of cost with which a disciple gathers aura. */
export const GATHER_KINDS = [1, 2, 3] as const;

type Pictures = Readonly<Record<number, string>>;

export const ClanBuildImgMap: Pictures = { 1: 'zm_img_lgf_png', 2: 'zm_img_ywc_png', 3: 'zm_img_zbg_png' };
export const ClanBuildNameImgMap: Pictures = {
  1: 'zm_fonts_lgf_png',
  2: 'zm_fonts_ywc_png',
  3: 'zm_fonts_zbg_png',
};

/** By state of health. */
export const ClanDiscipleHealthTagType = byNumber('zm_img_jkbq', 5);
export const ClanDiscipleHealthImgType = byNumber('zm_fonts_jk', 5);

/** By type of disciple. */
export const DiscipleAssistantBg = byNumber('zm_img_zzd', 4);
export const DiscipleTypeImg = byNumber('zm_img_lx', 4);

/** By quality, from the first. */
export const ClanDiscipleNameColor = [
  Palette.text,
  Palette.enough,
  0x2f62a8,
  0x7d3fb0,
  0xb8620f,
  Palette.short,
];

function byNumber(name: string, count: number): Pictures {
  return Object.fromEntries(
    Array.from({ length: count }, (_, index) => [index + 1, `${name}${index + 1}_png`]),
  );
}
