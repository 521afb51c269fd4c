/** The sounds of the client by their resource names. */
export const SoundConst = {
  button: 'button_mp3',
  base: 'base1_mp3',
  fight1: 'fight1_mp3',
  createAvatar: 'createAvatar_mp3',
  success1: 'success1_mp3',
  fail1: 'fail1_mp3',
} as const;
