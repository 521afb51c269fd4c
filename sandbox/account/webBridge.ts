/**
 * Page script that stands in for the web channel's own: opened with `?platform=h5&account=yunke`, the page signs that
 * account in and takes money. Its till asks before it tells the account server that an order is paid.
 */
export const webBridge = `
if (_gameCfg_.platform === 'h5') {
  const done = async () => ({ statusCode: 0 });
  window.zorbSDK = {
    on() {},
    isApp: async () => ({ mark: false }),
    checkRealNameAuth: async () => ({ age: 30 }),
    checkBindPhone: async () => ({ statusCode: 1 }),
    login: async () => ({ statusCode: 0, loginParams: { acc: _gameCfg_.account || 'web', guid: '10086' } }),
    createRole: done,
    changeRole: done,
    upgradeRole: done,
    async recharge({ chargeDesc, amount, callbackURL }) {
      if (!confirm(chargeDesc + '　' + amount / 100 + '元')) return { statusCode: 1 };
      const { ok } = await fetch(callbackURL);
      return { statusCode: ok ? 0 : 1 };
    },
  };
}`;
