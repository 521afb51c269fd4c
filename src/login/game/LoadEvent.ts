/** How far the entry into the game is. `sendLoadEvent` of the game entry tells it at the message centre. */
export const LoadEvent = {
  /** The game server has let the player in. */
  LOGIN_COMPLETE: 'LOGIN_COMPLETE',
  /** All that the first scene needs is there. */
  DATA_LOAD_COMPLETE: 'DATA_LOAD_COMPLETE',
  /**
   * The home or the role-creation scene stands, with its screens open. What a module does then, it does by itself:
   * `App.MessageCenter.addListener(LoadEvent.SCENE_ENTER, ...)`.
   */
  SCENE_ENTER: 'SCENE_ENTER',
} as const;
