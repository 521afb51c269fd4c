import { figureRow } from '@sandbox/art/figures/figureRow';
import { defineSandbox } from '@sandbox/module';
import figures from '@sandbox/modules/common/common-figures';
import { PEOPLE, type Person, person } from '@sandbox/people';

const FIRST_SKIN = 7001;
const HEIGHT = 200;
const { avatar_face: faces = {}, fashion_clothing: clothes = {} } = figures.tables ?? {};

/** What somebody wears, by the names of the pictures that pages lay over each other. */
const wornBy = ({ cw = 0, ics = [] }: Person) =>
  [clothes[cw]?.cloth, ...ics.map((id) => faces[id]?.makeup)].flatMap((picture) =>
    picture ? String(picture).replace(/_png$/, '') : [],
  );

const people = Array.from({ length: PEOPLE }, (_, index) => person(index));
const looks = [...new Set(people.map((one) => wornBy(one).join()))];
const lookOf = (one: Person) => looks.indexOf(wornBy(one).join());
const pictureOf = (look: number) => `zd_${looks[look]!.startsWith('yf_f') ? 'nv' : 'nan'}${look + 1}`;

/**
 * The made-up players as they fight. A player's own figure is one of two for all; they are the server's puppets, each
 * with a row and a figure that wears what lists and maps show of him.
 */
export default defineSandbox({
  tables: {
    npc_base: Object.fromEntries(
      people.map((one) => [
        one.aid,
        { id: one.aid, name: one.n, sex: one.ge, level: one.l, model: FIRST_SKIN + lookOf(one) },
      ]),
    ),
    skin_skin: Object.fromEntries(
      looks.map((_, look) => [FIRST_SKIN + look, figureRow(pictureOf(look), HEIGHT)]),
    ),
  },
  pictures: Object.fromEntries(
    looks.map((look, index) => [pictureOf(index), { wears: look.split(','), size: [HEIGHT, HEIGHT] }]),
  ),
});
