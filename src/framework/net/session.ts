/** What the connection knows of the running session. */
export const session = {
  /** The key of encrypted bodies: empty until the game-server login, new at every login. */
  key: '',
};
