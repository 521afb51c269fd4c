import type { Look } from '@/common/figure/look';

/** A player in a contest between servers. */
export interface Contestant extends Look {
  aid: number;
  /** What his server is called. */
  alias?: string;
}

/** His name after that of his server. */
export function fullName({ alias = '', n = '' }: Contestant): string {
  return `${alias}.${n}`;
}
