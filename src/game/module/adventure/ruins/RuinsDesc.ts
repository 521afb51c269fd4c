/*
 * Copies the run's values out of the shared model. Nothing here listens for changes, so the owner
 * has to call `updateView` after each one.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { RuinsUtil } from './RuinsUtil';

const ENERGY = 12326;
const POINTS = 12328;

/** Blood, energy and points of the run. */
export class RuinsDesc extends skinned(Component, 'RuinsDescSkin') {
  updateView(): void {
    const { energy, point = 0, blood } = RuinsUtil.model;
    this.tiliLb.textFlow = trRich(ENERGY, energy);
    this.valueLb.textFlow = trRich(POINTS, point);
    this.bar.maximum = 100;
    this.bar.value = blood;
  }
}
