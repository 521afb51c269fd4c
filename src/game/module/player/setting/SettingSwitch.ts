import { Component, skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';

const ON = 3418;
const OFF = 3419;

/** Shows whether an option is on. Its owner says what a tap does. */
export class SettingSwitch extends skinned(Component, 'SettingSwitchSkin') {
  set isOn(value: boolean) {
    this.currentState = value ? 'up' : 'down';
    this.stateLb.textFlow = trRich(value ? ON : OFF);
  }
}
