import type { Answer } from './rows';

/** What a caller gets where there was nothing to ask the server. */
export const unsent: Answer = { ok: false, lost: false, state: 0, body: {} };
