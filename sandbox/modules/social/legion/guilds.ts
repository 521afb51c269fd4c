import { person } from '@sandbox/people';
import type { LegionVo } from '@/game/module/social/legion/LegionVo';

type GuildCard = Pick<LegionVo, 'fid' | 'n' | 'lava' | 'lv' | 'ms'>;

const first = ['青云', '太虚', '紫霄', '蓬莱', '昆仑', '星河', '归墟', '逍遥'];
const last = ['剑阁', '仙府', '道宗', '玄门', '书院', '山庄', '洞天', '云宫'];

/** One of 64 other guilds, counted from 0; the first is the strongest. */
export function sampleGuild(index: number) {
  const lv = Math.max(1, 5 - Math.floor(index / 4));
  return {
    id: 101 + index,
    n: `${first[index % 8]}${last[(index + Math.floor(index / 8)) % 8]}`,
    lv,
    ms: index ? 9 : 15 + lv * 5,
    fid: (index % 8) + 1,
    na: index % 2,
    lava: person((index * 3 + 20) % 100),
  };
}

/** A guild's row on the board of guilds. */
export function guildOnBoard({ fid, n, lava, lv, ms }: GuildCard) {
  return { lf: fid, ln: n, lln: lava?.n, lnv: lv, lns: ms };
}
