/*
 * Checks the steps around an account login that turn plain values into others: the parameters
 * sent, the record made of the answer, the state of a server by its label and the picture names of
 * a channel. Each case passes its input directly, so no server is needed.
 */
import { describe, expect, it } from 'vitest';
import { PlatformAdapter } from '@/platform/PlatformAdapter';
import { accountParams, accountRecord } from './accountLogin';
import { channelPictures } from './channelPictures';
import { serverState } from './serverState';

describe('the account login', () => {
  const configuration = { channel: '4', version: '1.2', gameId: 0, noticeId: '' };

  it('sends what the channel and the page know, in order, and nothing that is empty', () => {
    const params = accountParams({ pwd: 'p', acc: 'a', uid: 0 }, configuration, new PlatformAdapter());
    // Compared as entries because `toEqual` ignores the order of keys in an object. The zeros and
    // the empty `noticeId` are dropped, and `acc` precedes `pwd` although the record has them the
    // other way round.
    expect(Object.entries(params)).toEqual([
      ['channel', '4'],
      ['cid', '4'],
      ['version', '1.2'],
      ['acc', 'a'],
      ['pwd', 'p'],
    ]);
  });

  it("sends the channel's extra record as text inside the maker's app alone", () => {
    const adapter = new PlatformAdapter();
    // A function, so that the second call sees the changed `mark`.
    const extra = () => accountParams({ cp_ext: { a: 1 }, ext: { openid: 'o' } }, {}, adapter);
    expect(extra()).toEqual({ cp_ext: { a: 1 }, openid: 'o' });
    adapter.mark = true;
    expect(extra().cp_ext).toBe('{"a":1}');
  });

  it('finds the last server and the roles by the text of their ids', () => {
    const servers = [{ id: 1, ne: 'one' }, { id: '2' }];
    const newServer = { id: 3 };
    const roles = [{ sid: '1', name: 'A', lv: 12 }];
    const record = accountRecord({ gsl: servers, newServer, preSid: '1', rl: roles, key: 't' }, '4');
    // The number 1 and the text '1' meet as text, so role A at level 12 gives `ALv.12`.
    expect(record).toMatchObject({ lastServer: { id: 1, rn: 'ALv.12' }, token: 't', reconnectMax: 3 });
    expect(accountRecord({ gsl: servers, newServer, preSid: 9 }, '4')?.lastServer).toBe(newServer);
    // `toString` is inherited by every plain object; only an own key may count as a server.
    expect(accountRecord({ newServer, preSid: 'toString' }, '4')?.lastServer).toBe(newServer);
    expect(accountRecord({ newServer, gsl: null, rl: null }, '4')).toMatchObject({ plserver: [], rl: [] });
    // Without `newServer` there is no record, even if servers are listed.
    expect(accountRecord({ gsl: servers }, '4')).toBeUndefined();
  });
});

it.each([
  ['17', 'hot'],
  ['13', 'maintenance'],
  ['8_4', 'new'],
  ['10_8_4', 'new'],
  ['', 'hot'],
  [undefined, 'hot'],
])('a server labelled %s is %s', (label, state) => {
  expect(serverState(label)).toBe(state);
});

// Channel 48 borrows the pictures of 15, unless the name `lianyun` takes precedence; 7 shares with
// none and keeps its own id.
it.each([
  [{ channel: '48' }, 'logo_15_png', 'dl_fonts_bbh_15_png'],
  [{ channel: '48', channelName: 'lianyun' }, 'logo_lianyun_png', 'dl_fonts_bbh_lianyun_png'],
  [{ channel: '7', platform: 'fantiH5' }, 'Ftlogo_7_png', 'Ftdl_fonts_bbh_7_png'],
])('%o has its pictures', (configuration, logo, footer) => {
  expect(channelPictures(configuration)).toEqual({ logo, footer });
});
