/*
 * Builds the SVG markup of somebody sitting cross-legged, as four strings that the caller layers
 * itself. The build of the person is settled first, as a sideways reach and a drop, and the paths
 * of legs, arms and hands take their coordinates from these two numbers. The colours of the
 * clothes come from the outfit, and the trunk from the resting figure. Within a string the order
 * of the pieces is the order of painting, so later ones cover earlier ones.
 */
import { palette } from '../palette';
import { band, border, cloth, hollow, lit, shaded } from './cloth';
import type { Person } from './Person';
import { restingParts, stitch } from './robe';

/** Somebody in meditation, with crossed legs, one hand in the lap and the other in a seal before the heart. */

const line = '#b97f62';

/** Light from behind, along an edge that faces it. */
const rim = (path: string, width = 2) =>
  `<path d="${path}" fill="none" stroke="#fff6d6" stroke-width="${width}" stroke-opacity=".75" stroke-linecap="round"/>`;

/**
 * Fragments of markup without an `svg` element around them, in one shared system of coordinates
 * with x = 0 in the middle. The body covers both sides, while sleeve and seal are drawn on the
 * left, so an arm for the right has to be mirrored.
 */
interface SeatedParts {
  /** Trunk and legs. */
  body: string;
  /** The left sleeve, which falls over the knee. */
  sleeve: string;
  /** The hand in the lap. */
  palm: string;
  /** The other arm with its hand, drawn as the left one, and the light at the tips of two fingers. */
  seal: string;
}

export function seatedParts(person: Person): SeatedParts {
  const { woman, outfit } = person;
  const { robe, under, trim, sash, thread, over } = outfit;
  // Men sit broader: their outer points lie 9 units further from the middle, and forearms and
  // hands 4 lower, as y grows downwards. The sash has a literal path for each build instead. Its
  // upper half width for men, 36, is the women's 27 plus 9, so a changed reach must be carried
  // over there by hand.
  const [reach, drop] = woman ? [0, 0] : [9, 4];
  // Expects an x on the left, which is negative, and pushes it outwards. The right side negates
  // the result: for men `out(-27)` is -36 and `-out(-27)` is 36. A positive x passed in would move
  // towards the middle instead.
  const out = (x: number) => x - reach;
  // The outline starts at the waist, runs round the left knee and along the ground, and comes back
  // as its own mirror image. Points near the middle, such as x = -70 and 70, are plain numbers, so
  // only the knees and the waist widen.
  const legs = `M${out(-27)} 112C${out(-58)} 118 ${out(-96)} 128 ${out(-118)} 150C${out(-134)} 168 ${out(-124)} 184 ${out(-102)} 188C-70 194 -34 189 0 194C34 189 70 194 ${-out(-102)} 188C${-out(-124)} 184 ${-out(-134)} 168 ${-out(-118)} 150C${-out(-96)} 128 ${-out(-58)} 118 ${-out(-27)} 112Z`;
  // An open line, since it is the path of a trimming and not an area. In the middle it runs at
  // 190.6, a little above the lower edge of the legs at 194, and has to follow that edge when the
  // legs change.
  const hem = `M${out(-124)} 174C${out(-119)} 183 ${out(-110)} 185 ${out(-100)} 185C-70 190.6 -34 185.6 0 190.6C34 185.6 70 190.6 ${-out(-100)} 185C${-out(-110)} 185 ${-out(-119)} 183 ${-out(-124)} 174`;
  const { torso } = restingParts(person);
  // The trimming comes after both shins, so that the front one doesn't hide it. The trunk then
  // covers the top of the legs, and the sash goes over the trunk.
  const body = [
    cloth(legs, robe),
    // One shin lies before the other.
    cloth('M-14 122C-18 148 -30 172 -44 189Q0 199 44 189C30 172 18 148 14 122Z', under, 1),
    shaded('M-8 140L-22 190L-13 191ZM6 140L16 191L24 190Z'),
    cloth(
      `M${-out(-100)} 150C${-out(-60)} 146 20 158 -30 176C-42 181 -40 190 -28 190C10 191 60 194 ${-out(-102)} 188C${-out(-126)} 182 ${-out(-122)} 156 ${-out(-100)} 150Z`,
      robe,
    ),
    hollow(`M${-out(-100)} 150C${-out(-60)} 146 20 158 -30 176C10 170 62 166 ${-out(-100)} 150Z`),
    shaded(
      `M${-out(-106)} 158Q40 164 -14 184Q56 178 ${-out(-106)} 158ZM${out(-40)} 130Q${out(-74)} 148 ${out(-104)} 182Q${out(-66)} 156 ${out(-34)} 138ZM${out(-84)} 146Q${out(-110)} 158 ${out(-116)} 176Q${out(-100)} 158 ${out(-78)} 152Z`,
    ),
    lit(
      `M${out(-50)} 126Q${out(-86)} 138 ${out(-110)} 164Q${out(-80)} 142 ${out(-46)} 132ZM${-out(-50)} 124Q${-out(-90)} 132 ${-out(-112)} 156Q${-out(-84)} 138 ${-out(-46)} 130Z`,
    ),
    border(hem, trim, 6, thread),
    torso,
    cloth(
      woman
        ? 'M-27 110Q0 119 27 110L28.4 130Q0 140 -28.4 130Z'
        : 'M-36 119Q0 129 36 119L37.4 138Q0 148 -37.4 138Z',
      sash,
      1.2,
    ),
    band(woman ? 'M-28 114Q0 123 28 114' : 'M-37 123Q0 133 37 123', palette.gold, 1.8),
  ].join('');
  // Plain numbers suffice here, because only women get the shawl and their reach and drop are 0.
  // For anybody else it is an empty string, which adds nothing to the arms. It comes first in both
  // of them and so lies behind the sleeve.
  const shawl =
    over && woman
      ? `<path d="M-30 54C-70 62 -98 92 -92 128C-88 154 -124 164 -134 186C-138 196 -128 202 -118 196C-104 186 -72 168 -74 138C-78 104 -58 76 -30 66Z" fill="${over}" fill-opacity=".9" stroke="${trim}" stroke-opacity=".6" stroke-width="1.1"/>`
      : '';
  // The drop is added only from the forearm downwards; the shoulder stays at 45, where it meets
  // the trunk. An outfit without a motif gets no stitches.
  const sleeve = [
    shawl,
    cloth(
      `M${out(-24)} 45C${out(-40)} 47 ${out(-49)} 62 ${out(-54)} 84C${out(-59)} 106 ${out(-74)} 124 ${out(-88)} 146C${out(-100)} 164 ${out(-100)} 178 ${out(-84)} ${181 + drop}C${out(-62)} ${186 + drop} -34 ${178 + drop} -13 ${162 + drop}C-9 ${156 + drop} -9 ${144 + drop} -13 ${136 + drop}C-26 ${134 + drop} ${out(-35)} 124 ${out(-35)} 108C${out(-32)} 90 ${out(-28)} 72 ${out(-24)} 58Z`,
      robe,
    ),
    hollow(
      `M${out(-37)} 104C${out(-42)} 122 ${out(-52)} 134 ${out(-64)} 146C${out(-44)} 146 -30 ${142 + drop} -15 ${139 + drop}C-28 ${136 + drop} ${out(-36)} 124 ${out(-37)} 104Z`,
    ),
    shaded(
      `M${out(-64)} 142C${out(-74)} 156 ${out(-80)} 168 ${out(-80)} ${179 + drop}L${out(-70)} ${180 + drop}C${out(-68)} 168 ${out(-62)} 154 ${out(-54)} 143ZM${out(-42)} 146C-46 158 -46 168 -44 ${177 + drop}L-34 ${174 + drop}C-36 164 -34 154 -32 145Z`,
    ),
    lit(
      `M${out(-38)} 50C${out(-47)} 58 ${out(-51)} 72 ${out(-54)} 90C${out(-60)} 110 ${out(-74)} 126 ${out(-88)} 148C${out(-72)} 132 ${out(-56)} 112 ${out(-50)} 92C${out(-47)} 74 ${out(-43)} 60 ${out(-38)} 50Z`,
    ),
    border(`M-15 ${161 + drop}C-11 ${155 + drop} -11 ${145 + drop} -15 ${138 + drop}`, trim, 6, thread),
    border(
      `M${out(-92)} 172C${out(-90)} ${179 + drop} ${out(-82)} ${179 + drop} ${out(-74)} ${179 + drop}C${out(-54)} ${180 + drop} -34 ${175 + drop} -16 ${162 + drop}`,
      trim,
      5,
      thread,
    ),
    outfit.motif
      ? stitch(outfit, out(-66), 156 + drop, 1.9, 0.8) +
        stitch(outfit, out(-40), 160 + drop, 1.3, 0.7) +
        stitch(outfit, out(-58), 120, 1.2, 0.6)
      : '',
    rim(
      `M${out(-30)} 45.6C${out(-42)} 49 ${out(-50)} 64 ${out(-55)} 85C${out(-60)} 106 ${out(-75)} 124 ${out(-89)} 146`,
    ),
  ].join('');
  // The hand is placed from this height, 146 or 150, so it sinks with the cuff. Its wrist starts
  // at x = -22, beyond the cuff's edge at x = -13, and needs the sleeve over it to hide that end.
  const top = 146 + drop;
  const palm = `<path d="M-22 ${top}C-14 ${top - 6} 8 ${top - 6} 17 ${top - 2}C25 ${top + 2} 23 ${top + 9} 13 ${top + 11}C-2 ${top + 14} -16 ${top + 13} -22 ${top + 9}Z" fill="${palette.skin}" stroke="${line}" stroke-width="1.1" stroke-linejoin="round"/><path d="M-18 ${top + 2}C-10 ${top - 7} 0 ${top - 9} 4 ${top - 6}C4 ${top - 2} -4 ${top - 1} -8 ${top + 3}M0 ${top + 5}Q10 ${top + 5} 19 ${top + 2}M-1 ${top + 9}Q8 ${top + 9} 16 ${top + 7}" fill="${palette.skin}" stroke="${line}" stroke-width=".9" stroke-linecap="round"/>`;
  // The hand is painted before the sleeve, whose cuff covers the wrist. Its group is moved down as
  // a whole, but the light lies outside that group and adds the drop itself. It comes last, to
  // shine over everything else, and its `#glow` must be defined in the document that takes the
  // drawing in.
  const seal = [
    shawl,
    `<g transform="translate(0 ${drop})"><path d="M-12 108L-9.4 80Q-8.4 76.6 -6 77Q-3.4 77 -3.2 80L-2 107Z" fill="${palette.skin}" stroke="${line}" stroke-width="1.1" stroke-linejoin="round"/><path d="M-6.4 79L-6.6 105" stroke="${line}" stroke-width=".9"/><path d="M-26 124C-23 112 -17 105 -11 103C-6 101 0 102 3 105C6 109 4 114 1 117C-3 125 -12 132 -20 134Z" fill="${palette.skin}" stroke="${line}" stroke-width="1.1" stroke-linejoin="round"/><path d="M3 106C-1 105 -4 107 -5 110C-4 113 0 113 3 111M-14 108C-10 108 -6 110 -5 113C-7 116 -11 115 -14 114" fill="none" stroke="${line}" stroke-width=".9" stroke-linecap="round"/></g>`,
    cloth(
      `M${out(-24)} 45C${out(-40)} 47 ${out(-49)} 62 ${out(-54)} 84C${out(-58)} 104 ${out(-68)} 116 ${out(-74)} 134C${out(-84)} 152 ${out(-92)} 168 ${out(-82)} ${178 + drop}C${out(-66)} ${187 + drop} -40 ${182 + drop} -26 ${172 + drop}C-29 ${158 + drop} -26 ${146 + drop} -15 ${133 + drop}C-17 ${124 + drop} -23 ${117 + drop} -28 ${115 + drop}C${out(-34)} 112 ${out(-37)} 106 ${out(-36)} 100C${out(-32)} 88 ${out(-28)} 72 ${out(-24)} 58Z`,
      robe,
    ),
    hollow(
      `M${out(-37)} 101C${out(-42)} 116 ${out(-52)} 126 ${out(-66)} 134C${out(-46)} 138 -30 ${136 + drop} -17 ${130 + drop}C-21 ${120 + drop} ${out(-34)} 114 ${out(-37)} 101Z`,
    ),
    shaded(
      `M${out(-62)} 136C${out(-72)} 152 ${out(-76)} 166 ${out(-74)} ${181 + drop}L${out(-63)} ${182 + drop}C${out(-63)} 166 ${out(-58)} 150 ${out(-52)} 137ZM-42 ${138 + drop}C-48 ${152 + drop} -49 ${166 + drop} -46 ${180 + drop}L-37 ${177 + drop}C-38 ${164 + drop} -35 ${150 + drop} -30 ${138 + drop}Z`,
    ),
    lit(
      `M${out(-38)} 50C${out(-47)} 58 ${out(-51)} 72 ${out(-54)} 90C${out(-58)} 108 ${out(-70)} 120 ${out(-76)} 140C${out(-62)} 126 ${out(-53)} 110 ${out(-50)} 92C${out(-47)} 74 ${out(-43)} 60 ${out(-38)} 50Z`,
    ),
    border(
      `M${out(-86)} 172C${out(-84)} ${178 + drop} ${out(-78)} ${178 + drop} ${out(-70)} ${179 + drop}C${out(-54)} ${181 + drop} -40 ${178 + drop} -28 ${170 + drop}C-31 ${157 + drop} -28 ${146 + drop} -17 ${133 + drop}`,
      trim,
      5.4,
      thread,
    ),
    outfit.motif
      ? stitch(outfit, out(-60), 158 + drop, 1.7, 0.8) + stitch(outfit, out(-56), 118, 1.1, 0.6)
      : '',
    rim(
      `M${out(-30)} 45.6C${out(-42)} 49 ${out(-50)} 64 ${out(-55)} 85C${out(-59)} 105 ${out(-69)} 117 ${out(-75)} 135`,
    ),
    `<circle cx="-6" cy="${76 + drop}" r="20" fill="url(#glow)"/><circle cx="-6" cy="${74 + drop}" r="3.4" fill="#fffdf0"/>`,
  ].join('');
  return { body, sleeve, palm, seal };
}
