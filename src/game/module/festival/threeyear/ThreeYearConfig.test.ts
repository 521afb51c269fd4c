/*
 * Checks what the config's getters give when no settings are loaded.
 */
import { expect, test, vi } from 'vitest';
import { ThreeYearConfig } from './ThreeYearConfig';

test('settings that are missing are empty, and the log names each', () => {
  // The logged keys follow the order in which the getters are read below.
  const error = vi.spyOn(console, 'error').mockReturnValue();
  ThreeYearConfig.initConfig({});
  const { shopList, iconList, gameTime } = ThreeYearConfig;
  expect([shopList, iconList, gameTime]).toEqual([[], [], 0]);
  expect(error.mock.calls.map(([, key]) => key)).toEqual(['show', 'Icon', 'time']);
  error.mockRestore();
});
