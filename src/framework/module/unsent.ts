import type { Answer } from './rows';

/** What a caller gets where there was nothing to ask the server. */
export const unsent: Answer<Record<string, never>> = { ok: false, lost: false, state: 0, body: {} };
