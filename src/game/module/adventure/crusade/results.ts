/*
 * Turns the numbers of a fight or a whole run into rich text lines, and joins such lines into the
 * record that the result popup takes.
 */
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { trRich } from '@/framework/tr';

const DAMAGE = 11766;
const POINTS = 11767;
const PLACE = 11768;
const UNRANKED = 1335;
const DEFEAT = 12357;
const GUILD = 928;
const NO_GUILD = 1052;

export const damageLine = (damage = 0) => trRich(DAMAGE, getResourcesStr(damage));
export const pointsLine = (points = 0) => trRich(POINTS, points);
/**
 * 0 stands for no place: 3 gives the PLACE line with a 3, 0 the UNRANKED one.
 */
export const placeLine = (place: number) => (place ? trRich(PLACE, place) : trRich(UNRANKED));
export const guildLine = (name: string | undefined) => trRich(GUILD, name || trRich(NO_GUILD));

/** How a fight against the demon god or another player ended. */
export function resultOf(isSucceed: boolean, lines: Rich[]): ResultRecord {
  return { isSucceed, succeedText: joinRich(lines), failText: trRich(DEFEAT) };
}
