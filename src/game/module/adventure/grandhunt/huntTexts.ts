/*
 * Builds the rich texts of the hunt: a hunter's name, and two lines that tell the time left.
 */
import { cutOffNum } from '@/framework/helpers/numberText';
import { trRich } from '@/framework/tr';
import type { Hunter } from './GrandHuntPlayerData';

const NAME = 13215;
const OPENING = 13250;
const REVIVING = 13261;

/** The milliseconds between two counts of a bar that runs down. */
export const BAR_PACE = 100;

/**
 * Without a hunter, or with fields undefined, both parts become empty strings.
 */
export const nameOf = ({ alias = '', n = '' }: Hunter = {}) => trRich(NAME, alias, n);

export const openingLine = (left: number) => trRich(OPENING, tenths(left));

export const revivingLine = (left: number) => trRich(REVIVING, tenths(left));

/**
 * 2500 milliseconds reach cutOffNum as 2.5.
 */
const tenths = (milliseconds: number) => cutOffNum(milliseconds / 1000, 0.1);
