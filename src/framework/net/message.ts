/** What a proxy asks to be sent: the message id and the record that becomes the JSON body. */
export interface RequestRecord {
  type: number | string;
  body?: object;
}

/** The header of a frame, as received. */
export interface MessageHead {
  protoType: number;
  /** Length of the body in bytes. */
  len: number;
  pid: number;
  /** How the body is encoded: `FLATER`, `XXTE` of `SocketConst`, anything else is plain. */
  ver: number;
  /** 200 means success, other values are error codes. */
  state: number;
}

/** What subscribers of a message id receive. */
export interface MessageRecord<Body = Record<string, unknown>> {
  head: MessageHead;
  body: Body;
  /** A reply that comes after its time limit: by now the player may be doing something else. */
  isLate?: boolean;
}
