import { splitMuilt } from '@/framework/helpers/splitMuilt';

/** A place to go to, as tables name it. */
export interface JumpLink {
  caption: string;
  /** Leads nowhere unless it is above 0. */
  jumpId: number;
}

/** Reads where things come from: "宗门商店:12;论剑台:0". */
export function readLinks(text: string | undefined): JumpLink[] {
  return splitMuilt(text, ';', ':').map(([caption = '', jumpId]) => ({
    caption,
    jumpId: Number(jumpId) || 0,
  }));
}

/** Reads a jump with its argument: "前往;12;3". */
export function readGoto(text: string | undefined): (JumpLink & { argument?: string }) | undefined {
  if (!text) return undefined;
  const [caption = '', jumpId, argument] = splitMuilt(text, ';');
  return { caption, jumpId: Number(jumpId) || 0, argument };
}
