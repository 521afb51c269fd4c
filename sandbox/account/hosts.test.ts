/*
 * Lays a host's page script over a real platform adapter in a context of its own, then checks the
 * launch query, a switched feature and sharing.
 */
import { runInNewContext } from 'node:vm';
import { expect, test, vi } from 'vitest';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { PlatformAdapter } from '@/platform/PlatformAdapter';
import { hostScript } from './hosts';

test.each([true, false])(
  'a page with a host has its features, and shares when the player says %s',
  async (agrees) => {
    const adapter = new PlatformAdapter();
    const page = {
      _gameCfg_: { host: 'qq', launch: '{"act":"coupons"}' },
      confirm: () => agrees,
      setTimeout,
      adapter,
    };
    // Assigning `platform` sets off the script's setter, which changes the adapter in place; the
    // last expression hands out the launch query.
    const query = runInNewContext(`${hostScript}; globalThis.platform = adapter; cpQuery`, page);
    const shared = vi.fn();
    await adapter.fireEvent(FireEventType.SHAREGAME, shared);
    expect([query.act, adapter.enableFunc(FunctionID.QQ_SPRING_ACT)]).toEqual(['coupons', true]);
    // True counts as one call, false as none.
    expect(shared).toHaveBeenCalledTimes(Number(agrees));
  },
);
