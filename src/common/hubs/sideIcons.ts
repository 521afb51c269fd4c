import type { Entrance } from './Entrance';

/**
 * The icons at the sides of the home screen by `MainiconIds`; each module files its own. Side, order, pictures and level
 * stand in the table.
 * @filledBy Chance, Pack, Mail, Immortal, Shop, Activity, RankSummary, DeityTravel
 */
export const sideIcons = new Map<number, Entrance>();
