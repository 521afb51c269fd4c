export const SocketConst = {
  /** Length of the frame header. */
  MIN_LEN: 15,

  /** Body encodings: a zlib stream, or XXTEA under the session key. */
  FLATER: 5,
  XXTE: 6,

  /** Events of the connection, dispatched without payload: opened, closed from outside, failed. */
  SOCKET_CONNECT: 'SOCKET_CONNECT',
  SOCKET_CLOSE: 'SOCKET_CLOSE',
  SOCKET_ERROR: 'SOCKET_ERROR',
  /** The game goes on where it was when the connection was lost. */
  GAME_RETURN: 'GAME_RETURN',
} as const;
