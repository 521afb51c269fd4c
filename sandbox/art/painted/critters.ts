import { joint } from '../figures/joints';
import { flipped, mirrored } from '../svg';
import { at, bone, type Coat, cloud, eye, ink, part, patch, stroke } from './body';

/** Shelled, many-legged, winged and small beasts. */

export const turtle = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const leg = (colour: string, share: number) =>
    joint(
      'step',
      0,
      -46,
      part('M-20 -46C-28 -24 -26 -8 -22 0H16C20 -10 14 -26 20 -46Z', colour, line) +
        stroke('M-12 -1V-8M-2 -1V-9M8 -1V-8', line, 2),
      share,
    );
  const plates = [
    [-58, -92, 24],
    [-8, -112, 30],
    [42, -96, 24],
    [-84, -66, 15],
    [72, -70, 15],
  ]
    .map(([x, y, size]) => {
      const corner = (turn: number) =>
        `${x! + size! * Math.cos((turn * Math.PI) / 3)} ${y! + size! * 0.82 * Math.sin((turn * Math.PI) / 3)}`;
      const hexagon = `M${[0, 1, 2, 3, 4, 5].map(corner).join('L')}Z`;
      return (
        part(hexagon, pale, line, 2) +
        patch(`M${[3, 4, 5, 0].map(corner).join('L')}L${x} ${y}Z`, '#fff', 0.25)
      );
    })
    .join('');
  const viper = `${stroke('M-96 -64C-140 -60 -150 -110 -116 -120C-80 -130 -100 -170 -70 -176', line, 18)}${stroke('M-96 -64C-140 -60 -150 -110 -116 -120C-80 -130 -100 -170 -70 -176', far, 13)}${part('M-84 -168C-88 -190 -60 -200 -40 -188C-28 -184 -26 -172 -40 -168C-54 -160 -76 -158 -84 -168Z', far, line)}${stroke('M-34 -176L-18 -176L-10 -182M-18 -176L-10 -170', '#c9302c', 2.4)}${eye(-56, -180, '#fff07a', 3.6)}`;
  return `${viper}${at(-40, 0, leg(far, 1))}${at(70, 0, leg(far, -1))}${part('M76 -74C96 -92 104 -124 124 -136C150 -142 166 -122 164 -108C158 -92 136 -92 126 -84C114 -66 100 -50 82 -44Z', fur, line)}${patch('M164 -110C158 -94 136 -92 126 -84C114 -68 100 -52 84 -46C98 -70 110 -92 126 -104Z', pale, 0.8)}${eye(138, -120, '#ffef7a', 4.6)}${stroke('M162 -106Q150 -100 138 -102', ink, 2)}${part('M126 -138C128 -152 140 -158 152 -160C148 -150 146 -142 140 -136Z', '#f7dfa8', line, 2)}${part('M-112 -52C-110 -116 -58 -146 -6 -146S96 -116 102 -54Q-6 -30 -112 -52Z', far, line)}${plates}${part('M-120 -56Q-6 -28 110 -58L104 -40Q-6 -10 -112 -38Z', '#e9c46a', line)}${at(-72, 0, leg(fur, -1))}${at(44, 0, leg(fur, 1))}`;
};

export const crab = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const side = `${[0, 1, 2].map((leg) => stroke(`M52 ${-52 + leg * 8}L${104 - leg * 8} ${-74 + leg * 24}L${116 - leg * 12} ${-22 + leg * 10}`, line, 13) + stroke(`M52 ${-52 + leg * 8}L${104 - leg * 8} ${-74 + leg * 24}L${116 - leg * 12} ${-22 + leg * 10}`, far, 8)).join('')}${stroke('M54 -84L92 -110L86 -132', line, 22)}${stroke('M54 -84L92 -110L86 -132', fur, 16)}${part('M66 -136C58 -176 84 -204 112 -204L100 -176L130 -196C140 -166 124 -130 96 -122C82 -120 70 -124 66 -136Z', fur, line)}${patch('M74 -140C70 -166 84 -186 100 -194L88 -166Z', pale, 0.6)}${stroke('M26 -104L32 -126', line, 7)}<circle cx="33" cy="-130" r="8" fill="${bone}" stroke="${line}" stroke-width="2"/><circle cx="35" cy="-130" r="4" fill="${ink}"/>`;
  return `${mirrored(side)}${part('M-78 -64C-70 -108 -34 -112 0 -112S70 -108 78 -64C70 -28 30 -18 0 -18S-70 -28 -78 -64Z', fur, line)}${patch('M-60 -44C-30 -30 30 -30 60 -44C48 -24 24 -20 0 -20S-48 -24 -60 -44Z', pale, 0.85)}${stroke('M-46 -84C-30 -96 -14 -92 -10 -78M46 -84C30 -96 14 -92 10 -78M0 -100V-50M-22 -62Q0 -52 22 -62', line, 3, 0.6)}`;
};

export const scorpion = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const tail = [
    [-84, -60, 22],
    [-112, -86, 20],
    [-122, -120, 18],
    [-108, -152, 17],
    [-78, -172, 16],
    [-44, -176, 15],
  ]
    .map(
      ([x, y, r]) =>
        `<circle cx="${x}" cy="${y}" r="${r}" fill="${fur}" stroke="${line}" stroke-width="2.4"/><path d="M${x! - r! * 0.6} ${y! - r! * 0.2}Q${x} ${y! - r! * 0.9} ${x! + r! * 0.6} ${y! - r! * 0.2}" fill="none" stroke="${pale}" stroke-width="3"/>`,
    )
    .join('');
  const legs = (colour: string, lift: number) =>
    [-50, -18, 14, 44]
      .map(
        (x) =>
          stroke(`M${x} -46L${x - 16} ${-78 - lift}L${x - 24} 0`, line, 10) +
          stroke(`M${x} -46L${x - 16} ${-78 - lift}L${x - 24} 0`, colour, 6),
      )
      .join('');
  const pincer = (colour: string) =>
    `${stroke('M0 0L36 -22L64 -8', line, 17)}${stroke('M0 0L36 -22L64 -8', colour, 12)}${part('M54 -14C62 -44 96 -50 122 -34L98 -22L124 -10C106 12 66 14 54 -14Z', colour, line)}`;
  return `${at(12, 0, legs(far, 8))}${at(64, -74, pincer(far), -18)}${tail}${part('M-50 -186C-34 -206 -8 -196 4 -176C14 -160 18 -146 14 -130C2 -148 -16 -152 -34 -158C-52 -162 -60 -174 -50 -186Z', '#b3302c', line)}${part('M-96 -52C-92 -88 -40 -92 6 -88C44 -88 82 -78 84 -54C82 -30 40 -24 -4 -24C-50 -22 -92 -26 -96 -52Z', fur, line)}${stroke('M-62 -84C-54 -64 -54 -46 -62 -28M-32 -88C-24 -66 -24 -46 -32 -24M-2 -88C6 -66 6 -46 -2 -24M28 -86C36 -66 36 -46 28 -26', line, 2.4, 0.7)}${patch('M-86 -40C-40 -28 40 -28 80 -44C70 -28 30 -26 -4 -26C-44 -24 -78 -26 -86 -40Z', pale, 0.7)}${legs(fur, 0)}${eye(62, -64, '#ff6a4a', 4)}${eye(48, -74, '#ff6a4a', 3)}${at(66, -42, pincer(fur), 4, 1.1)}`;
};

export const spider = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const legs = (colour: string) =>
    [0, 1, 2, 3]
      .map((leg) => {
        const path = `M30 ${-74 + leg * 6}L${84 + leg * 6} ${-150 + leg * 32}L${132 - leg * 18} 0`;
        return stroke(path, line, 11) + stroke(path, colour, 6.5) + stroke(path, pale, 2, 0.5);
      })
      .join('');
  return `${flipped(joint('step', 20, -70, legs(far), 0.3))}${part('M-110 -110C-112 -156 -70 -178 -36 -168C-4 -158 10 -124 -2 -94C-14 -62 -60 -52 -88 -68Q-108 -82 -110 -110Z', fur, line)}${patch('M-78 -150L-58 -118L-78 -90L-44 -118Z', '#d9483b')}${patch('M-90 -128C-86 -148 -70 -160 -54 -162C-70 -146 -78 -134 -80 -116Z', '#fff', 0.3)}${joint('step', 20, -70, legs(fur), 0.3)}${part('M-14 -92C-10 -118 30 -120 46 -98C56 -80 46 -54 22 -52C-4 -50 -18 -68 -14 -92Z', fur, line)}${eye(30, -92, '#ff5a4a', 4.6)}${eye(16, -98, '#ff5a4a', 3.6)}${eye(38, -80, '#ff5a4a', 3)}${patch('M30 -58L40 -34L46 -62ZM16 -54L22 -32L30 -56Z', bone)}`;
};

const feathers = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  return (
    part(
      'M0 0C-20 -40 -70 -80 -140 -92L-122 -76 -152 -66 -124 -54 -146 -38 -114 -32 -128 -14 -92 -14 -100 4 -64 0 -64 16 -30 10Z',
      far,
      line,
    ) +
    part('M4 -2C-16 -34 -50 -60 -100 -70L-84 -52 -104 -42 -76 -34 -86 -16 -54 -16 -54 2 -24 4Z', fur, line) +
    stroke('M-14 -10C-30 -34 -54 -50 -84 -60M-16 -4L-62 -24', pale, 3, 0.8)
  );
};

const perched =
  (beak: string, crest: (coat: Coat) => string, tail: (coat: Coat) => string) => (coat: Coat) => {
    const { fur, pale, far, line } = coat;
    return `${joint('off', 12, -106, at(12, -106, flipped(feathers({ ...coat, fur: far })), -12), -2)}${tail(coat)}${stroke('M-8 -34V-6M18 -34V-6', '#c98a2e', 8)}${stroke('M-8 -6L-20 -1M-8 -6V-1M-8 -6L6 -1M18 -6L6 -1M18 -6V-1M18 -6L32 -1', '#c98a2e', 5)}${part('M-44 -66C-48 -104 -14 -122 12 -140C16 -168 44 -178 60 -164C74 -150 64 -132 54 -118C60 -80 46 -40 8 -30C-18 -28 -40 -40 -44 -66Z', fur, line)}${patch('M54 -116C60 -80 46 -42 10 -32C26 -56 30 -90 34 -112Z', pale, 0.92)}${crest(coat)}${part(beak, '#e9b44c', ink, 2)}${eye(48, -152, '#fff07a', 4.4)}${joint('off', -8, -104, at(-8, -104, feathers(coat), 14, 1.05), 2)}`;
  };

const hooked = 'M62 -160C78 -164 92 -152 90 -136C82 -144 74 -142 62 -142Z';

export const eagle = perched(
  hooked,
  ({ pale, line }) => part('M30 -172L10 -184 24 -166 4 -164 22 -154Z', pale, line),
  ({ far, line }) => part('M-36 -56C-70 -44 -84 -20 -92 2L-66 -4 -56 8 -44 -10 -30 0 -18 -36Z', far, line),
);

/** The vermilion bird: an eagle with a train of flames. */
export const phoenix = perched(
  hooked,
  () =>
    [
      'M36 -172C24 -190 24 -206 8 -216C12 -200 10 -186 22 -168Z',
      'M44 -174C44 -194 52 -206 44 -224C36 -208 28 -192 32 -172Z',
    ]
      .map((path) => part(path, '#ffc94d', '#8a3a12', 2))
      .join(''),
  ({ fur }) =>
    [
      [0, '#e8622f'],
      [22, '#f3a43c'],
      [44, fur],
    ]
      .map(([turn, colour]) =>
        at(
          -30,
          -52,
          `${part(
            'M0 -10C-40 -10 -70 10 -120 -4C-104 8 -100 10 -84 14C-96 22 -112 22 -126 18C-100 46 -50 36 0 14Z',
            String(colour),
            '#8a3a12',
          )}<circle cx="-92" cy="10" r="7" fill="#fff0a8" stroke="#8a3a12" stroke-width="2"/>`,
          Number(turn) - 30,
        ),
      )
      .join(''),
);

export const bat = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const wing = `${part('M16 -100C40 -150 92 -178 146 -168C134 -146 136 -126 144 -104C122 -112 108 -102 104 -82C88 -94 70 -86 66 -66C52 -76 36 -72 26 -60Z', far, line)}${stroke('M24 -98C60 -130 100 -150 146 -168M30 -90C66 -106 100 -110 142 -106M30 -82C60 -88 84 -88 102 -84', line, 3, 0.7)}`;
  return `<g transform="translate(0 -12)">${mirrored(joint('off', 22, -86, wing, -2))}${part('M-32 -92C-36 -60 -20 -34 0 -26C20 -34 36 -60 32 -92Z', fur, line)}${patch('M-14 -80C-16 -60 -8 -44 0 -40C8 -44 16 -60 14 -80Z', pale, 0.8)}${part('M-36 -118L-44 -164 -14 -142H14L44 -164 36 -118C34 -92 18 -82 0 -82S-34 -92 -36 -118Z', fur, line)}${eye(-14, -116, '#ff5a4a', 5)}${eye(14, -116, '#ff5a4a', 5)}${patch('M-16 -98H16Q12 -88 0 -88T-16 -98Z', ink)}${patch('M-12 -98L-8 -86L-4 -98ZM12 -98L8 -86L4 -98Z', bone)}${stroke('M-10 -28L-14 -10M10 -28L14 -10', line, 5)}</g>`;
};

export const rabbit = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const ear = (colour: string) =>
    part('M-10 0C-28 -40 -24 -84 -2 -92C18 -80 18 -36 12 0Z', colour, line) +
    patch('M-4 -8C-16 -40 -14 -70 -2 -78C8 -68 8 -36 6 -8Z', '#f2a0a8', 0.8);
  return `<circle cx="-84" cy="-46" r="17" fill="${pale}" stroke="${line}" stroke-width="2.4"/>${joint('tail', 20, -138, at(20, -138, ear(far), -26), -1)}${part('M-78 -52C-80 -104 -30 -118 8 -104C42 -92 50 -60 40 -30C36 -10 20 0 0 0H-52C-74 -8 -78 -28 -78 -52Z', fur, line)}${part('M-66 -36C-62 -70 -22 -72 -10 -44C-4 -26 -8 -8 -20 -4H14Q22 2 12 6H-46C-62 0 -68 -18 -66 -36Z', fur, line)}${part('M22 -66C20 -40 26 -22 26 -6Q28 2 38 2H50Q56 -4 48 -10C48 -34 50 -54 48 -72Z', fur, line)}${patch('M18 -90C40 -84 48 -62 42 -34C30 -44 18 -66 18 -90Z', pale, 0.9)}${part('M-6 -118C-10 -150 20 -168 46 -158C66 -150 82 -132 78 -116C70 -96 44 -90 22 -92C6 -94 -4 -104 -6 -118Z', fur, line)}${patch('M76 -114C68 -98 44 -92 24 -94C34 -108 56 -118 76 -114Z', pale, 0.95)}${joint('tail', 30, -150, at(30, -150, ear(fur), -8), -1)}${eye(46, -130, '#e0433f', 5)}${patch('M74 -124Q84 -122 78 -114Q72 -116 74 -124Z', '#e58a94')}${stroke('M60 -110L92 -104M60 -106L88 -94', line, 1.3, 0.6)}${patch('M20 -112Q30 -118 36 -110Q28 -104 20 -112Z', '#f2a0a8', 0.6)}`;
};

export const monkey = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const skin = '#f2cfa8';
  const tail = 'M-40 -40C-100 -30 -120 -80 -96 -110C-80 -126 -66 -106 -80 -98';
  const foot = (x: number) => at(x, 0, part('M-18 -12H14C28 -10 34 -2 30 2H-20Z', skin, line, 2));
  const hand = (x: number, y: number) =>
    `<circle cx="${x}" cy="${y}" r="11" fill="${skin}" stroke="${line}" stroke-width="2.4"/>`;
  return [
    stroke(tail, line, 13) + stroke(tail, fur, 8),
    part('M-24 -114C-52 -108 -70 -84 -66 -50L-48 -46C-48 -66 -38 -82 -18 -90Z', far, line) + hand(-57, -42),
    part('M-34 -50C-44 -30 -40 -14 -38 -6H-4C-2 -14 -12 -22 -4 -46Z', far, line) + foot(-20),
    part('M4 -50C8 -30 4 -14 6 -6H42C44 -14 30 -24 36 -50Z', fur, line) + foot(24),
    part(
      'M-42 -60L-50 -70L-41 -76L-47 -90L-35 -94L-36 -108L-20 -112C-8 -124 22 -124 32 -112C46 -98 48 -82 42 -58C30 -36 -28 -36 -42 -60Z',
      fur,
      line,
    ),
    patch('M-4 -112L6 -104L14 -112L20 -102L30 -106C38 -90 36 -74 32 -64H0C-8 -80 -8 -98 -4 -112Z', pale, 0.7),
    part('M-30 -64H34V-40Q2 -28 -30 -40Z', '#c9482f', line),
    stroke('M96 -168L70 10', '#8a5a1c', 9) + stroke('M96 -168L92 -140M74 -18L70 10', '#f0c64a', 10),
    part('M18 -114C44 -112 74 -98 88 -76L76 -62L64 -70L58 -64L48 -76L38 -72L22 -84Z', fur, line) +
      hand(82, -70),
    part(
      'M-26 -146L-38 -152L-28 -162L-36 -176L-20 -178L-18 -192L-3 -188L6 -204L18 -192L34 -196L38 -182L52 -178L49 -164L60 -152L50 -142L54 -128L40 -124L32 -112L18 -116L4 -110L-4 -120L-20 -118L-18 -132L-32 -136Z',
      fur,
      line,
    ),
    patch(
      'M0 -158C0 -174 18 -180 25 -168C32 -178 48 -174 48 -158C48 -150 44 -146 46 -138C46 -126 36 -120 24 -120S2 -126 2 -138C4 -146 0 -150 0 -158Z',
      skin,
    ),
    `<ellipse cx="25" cy="-134" rx="18" ry="11.5" fill="#fbe6cb"/>`,
    eye(14, -155, '#ffe25a', 4.4) + eye(36, -155, '#ffe25a', 4.4),
    stroke(
      'M6 -164L18 -162M44 -164L32 -162M13 -132Q25 -125 37 -132M22 -141L23 -140M28 -141L27 -140',
      ink,
      2.6,
    ),
    stroke('M-24 -170Q12 -192 51 -170', '#f0c64a', 6),
  ].join('');
};

export const mantis = (coat: Coat) => {
  const { fur, pale, far, line } = coat;
  const scythe = (colour: string) =>
    part('M0 0L44 -34L52 -26L14 16Z', colour, line) +
    part('M42 -36C72 -40 96 -20 100 22C86 4 70 -8 48 -22Z', colour, line) +
    stroke('M60 -24l-4 9M72 -18l-5 9M84 -8l-7 8', line, 2.4);
  const leg = (x: number, colour: string) =>
    stroke(`M${x} -52L${x - 26} -84L${x - 40} 0`, line, 9) +
    stroke(`M${x} -52L${x - 26} -84L${x - 40} 0`, colour, 5);
  return `${leg(-10, far)}${leg(44, far)}${at(48, -118, scythe(far), -20)}${part('M-134 -50C-110 -86 -40 -92 14 -80L36 -60C0 -40 -80 -24 -134 -50Z', fur, line)}${part('M-128 -64C-90 -112 -20 -110 26 -92C0 -76 -60 -66 -128 -64Z', pale, line)}${stroke('M-110 -68C-70 -94 -20 -98 14 -92', far, 2.4)}${part('M6 -64C20 -90 34 -124 44 -148L66 -140C62 -112 50 -76 34 -54Z', fur, line)}${leg(-30, fur)}${leg(24, fur)}${part('M30 -156C26 -180 50 -184 66 -174L92 -176C92 -158 76 -138 62 -136C44 -136 32 -144 30 -156Z', fur, line)}${stroke('M56 -178C60 -198 78 -206 96 -204M48 -180C46 -200 58 -214 74 -218', line, 3)}${eye(78, -168, '#ff6a4a', 5)}${eye(46, -168, '#ff6a4a', 5)}${at(46, -104, scythe(fur), 4, 1.12)}`;
};

/** A crane that flies over clouds, as immortals ride it. */
export const crane = ({ fur, line }: Coat) => {
  const wing = (colour: string) =>
    part('M-40 -96C-84 -132 -98 -196 -76 -250C-40 -232 40 -186 40 -102Z', colour, line) +
    patch(
      'M-76 -250C-94 -204 -90 -166 -72 -132L-56 -150L-62 -174L-42 -172L-50 -200L-28 -198L-40 -228Z',
      ink,
    ) +
    stroke('M-30 -116C-40 -146 -30 -160 -22 -176M-6 -112C-12 -134 -4 -150 2 -160', line, 2.4, 0.5);
  return [
    cloud(-72, 2, 0.9, '#dbe6f4'),
    cloud(84, 2, 0.72, '#f4f8fb'),
    stroke('M-60 -84L-160 -62M-56 -78L-156 -50', '#5a4a3a', 5),
    at(44, -6, wing('#dfe6ea'), 22, 0.9),
    stroke('M40 -96C76 -84 92 -126 128 -122', line, 19) +
      stroke('M40 -96C76 -84 92 -126 128 -122', '#fdfdf8', 14),
    part('M-84 -92C-56 -114 16 -122 58 -98C46 -66 -30 -54 -84 -92Z', '#fdfdf8', line),
    patch('M-92 -98C-70 -108 -48 -104 -34 -92C-48 -78 -74 -80 -92 -98Z', ink),
    wing('#fdfdf8'),
    `<circle cx="132" cy="-124" r="14" fill="#fdfdf8" stroke="${line}" stroke-width="2.4"/>`,
    patch('M120 -130C124 -144 142 -142 145 -130Z', '#d9483b'),
    part('M145 -129L186 -120L144 -116Z', fur, line, 1.8),
    `<circle cx="136" cy="-124" r="3" fill="${ink}"/>`,
  ].join('');
};

/** The print of a paw, soft as the paw itself. */
export const paw = ({ fur, pale, far, line }: Coat) => {
  const toe = (x: number, y: number, turn: number) =>
    at(
      x,
      y,
      part('M0 -42C24 -42 30 -12 26 8C22 30 -22 30 -26 8C-30 -12 -24 -42 0 -42Z', fur, line) +
        patch('M-6 -34C-20 -30 -20 -8 -16 4C-8 -2 -4 -18 -6 -34Z', pale, 0.85),
      turn,
    );
  return [
    `<circle cy="-112" r="124" fill="url(#glow)" opacity=".5"/>`,
    toe(-92, -128, -24),
    toe(-36, -186, -8),
    toe(36, -186, 8),
    toe(92, -128, 24),
    part(
      'M0 -126C44 -126 58 -88 82 -62C104 -34 76 4 40 -4Q0 -16 -40 -4C-76 4 -104 -34 -82 -62C-58 -88 -44 -126 0 -126Z',
      fur,
      line,
    ),
    patch('M-6 -114C-38 -110 -46 -76 -68 -54C-78 -38 -70 -20 -56 -18C-58 -60 -32 -92 -6 -114Z', pale, 0.85),
    patch('M82 -62C104 -34 76 4 40 -4Q20 -10 0 -11C40 -16 72 -30 82 -62Z', far, 0.5),
  ].join('');
};
