import { Palette } from '@/engine/Palette';

/** The looks that code can give a `BaseButton`. */
export const ButtonType = {
  YELLOW: 1,
  YELLOW2: 2,
  YELLOW3: 3,
  LYELLOW: 4,
  RED: 5,
  RED2: 6,
  RED3: 7,
  ganlv: 8,
} as const;

interface ButtonLook {
  readonly bgStr: string;
  readonly colour: number;
}

/** A state looks the same everywhere: gold to claim, buy or raise; jade to go, and for the second choice; grey for not yet. */
export const stateLooks = {
  gold: { bgStr: 'com_btn_yellow_png', colour: Palette.brown },
  jade: { bgStr: 'com_btn_green_png', colour: Palette.white },
  grey: { bgStr: 'com_btn_gray_png', colour: Palette.inkLight },
} as const satisfies Record<string, ButtonLook>;

export type StateLook = keyof typeof stateLooks;

export const buttonLooks: Readonly<Record<number, ButtonLook>> = {
  [ButtonType.YELLOW]: { bgStr: 'com_btn_yellow_png', colour: Palette.redDeep },
  [ButtonType.YELLOW2]: { bgStr: 'com_btn_yellow2_png', colour: Palette.redDeep },
  [ButtonType.YELLOW3]: { bgStr: 'com_btn_yellow3_png', colour: Palette.redDeep },
  [ButtonType.LYELLOW]: { bgStr: 'com_btn_lyellow_png', colour: Palette.redDeep },
  [ButtonType.RED]: { bgStr: 'com_btn_red_png', colour: 0x5c3d32 },
  [ButtonType.RED2]: { bgStr: 'com_btn_red2_png', colour: Palette.redDark },
  [ButtonType.RED3]: { bgStr: 'com_btn_red3_png', colour: Palette.redDark },
  [ButtonType.ganlv]: { bgStr: 'com_btn_ganlv_png', colour: Palette.text },
};

/** The pictures of buttons that are a plain bar. */
export const bars: ReadonlySet<string> = new Set(
  [...Object.values(stateLooks), ...Object.values(buttonLooks)].map(({ bgStr }) => bgStr),
);
