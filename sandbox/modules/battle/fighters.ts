import { FIGHTER_HEIGHT, personRow } from '@sandbox/art/figures/figureRow';
import { defineSandbox } from '@sandbox/module';
import figures from '@sandbox/modules/common/common-figures';
import { PEOPLE, person } from '@sandbox/people';
import { FaceType } from '@/common/config/FaceType';
import type { Look } from '@/common/figure/look';

const FIRST_SKIN = 7001;
const FIRST_FIGURE = 950_001;
const { avatar_face: faces = {}, fashion_clothing: clothes = {} } = figures.tables ?? {};

/** What somebody wears, by the names of the pictures that pages lay over each other. */
const wornBy = ({ cw = 0, ics = [] }: Look) =>
  [clothes[cw]?.cloth, ...ics.map((id) => faces[id]?.makeup)].flatMap((picture) =>
    picture ? String(picture).replace(/_png$/, '') : [],
  );

/** The face parts that are seen: other clothes than the plain ones bring their hair. */
const seenParts = ({ ge, cw, ics = [], hi }: Look) =>
  cw === ge || hi ? ics : ics.filter((id) => faces[id]?.type !== FaceType.HAIR);

const people = Array.from({ length: PEOPLE }, (_, index) => {
  const one = person(index);
  return { ...one, ics: seenParts(one) };
});

const partsOf = (gender: unknown, type: number) =>
  Object.values(faces).flatMap((part) =>
    part.gender === gender && part.type === type && part.makeup ? [Number(part.id)] : [],
  );
/** What a player is known by: every dress with its own hair and with that of a face, and the beards. */
const choices = Object.values(clothes).flatMap(({ id, sex }) =>
  [0, ...partsOf(sex, FaceType.HAIR)].flatMap((hair) =>
    [0, ...partsOf(sex, FaceType.BEARD)].map((beard) => ({ cw: Number(id), ics: [hair, beard] })),
  ),
);

const looks = [...new Set([...people, ...choices].map((one) => wornBy(one).join()))];
const lookOf = (one: Look) => looks.indexOf(wornBy(one).join());

/** The row of `npc_base` that looks like a player. */
export function figureOf(look: Look): number {
  const parts = seenParts(look);
  const part = (type: number) => Number(parts.find((id) => faces[id]?.type === type) ?? 0);
  return FIRST_FIGURE + lookOf({ cw: look.cw, ics: [part(FaceType.HAIR), part(FaceType.BEARD)] });
}
const pictureOf = (look: number) => `zd_${looks[look]!.startsWith('yf_f') ? 'nv' : 'nan'}${look + 1}`;

/**
 * Players as they fight. The figure of a role is one of two for all, so here they are the server's puppets, whose rows
 * and figures wear what lists and maps show of them.
 */
export default defineSandbox({
  tables: {
    npc_base: Object.fromEntries([
      ...people.map((one) => [
        one.aid,
        { id: one.aid, name: one.n, sex: one.ge, level: one.l, model: FIRST_SKIN + lookOf(one) },
      ]),
      ...looks.map((_, look) => [FIRST_FIGURE + look, { model: FIRST_SKIN + look }]),
    ]),
    skin_skin: Object.fromEntries(looks.map((_, look) => [FIRST_SKIN + look, personRow(pictureOf(look))])),
  },
  pictures: Object.fromEntries(
    looks.map((look, index) => [
      pictureOf(index),
      { wears: look.split(','), size: [FIGHTER_HEIGHT, FIGHTER_HEIGHT] },
    ]),
  ),
});
