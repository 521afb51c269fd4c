/*
 * Covers the way from the opening page to the login screen: the regular path, servers that are
 * closed or down, files that fail to load, and sign-in through a partner's page. Troubles are
 * brought about by the query in the address or by Playwright routes, which are set in the prepare
 * callback when they must hold from the first request on. The scenarios share no state. The loop
 * at the end adds one more for each window size while the module loads, before the runner collects
 * them.
 */
import assert from 'node:assert/strict';
import type { Scenario } from './run';

/**
 * Width and height in points; the key becomes the start of the scenario's name, as in "a phone
 * shows the whole login screen". The runner merges all scenarios into one object, so a name used
 * twice would replace the earlier one.
 */
const WINDOWS = {
  'a phone': [720, 1280],
  'a narrow phone': [360, 800],
  'a short phone': [700, 1000],
  'a large phone': [1080, 1920],
  'a tablet': [768, 1024],
  'a square window': [1000, 1000],
  'a desktop window': [1440, 900],
} as const;

const CONTROLS = ['version', 'cornerGp', 'gpNew', 'gpLast', 'loginGame', 'protocolGp', 'bbhImg'];

export const scenarios: Record<string, Scenario> = {
  'a newcomer reads the notice, gives consent, chooses a server and starts': async (enter) => {
    // Once true it stays true, whatever is requested later.
    let asksForGame = false;
    const player = await enter('/', async (page) => {
      // The tests reach into the same file, but only the page asks for its newest version.
      page.on('request', (request) => (asksForGame ||= /src\/game\/main.*\?v=/.test(request.url())));
    });
    // The second tap does nothing on the form that comes.
    await player.page.dblclick('#registerBtn');
    await player.page.click('#fastReg');
    await player.page.click('#loginBtn');
    await player.sees('contLb', '开山门');
    await player.presses('closeBtn');
    // Pressed before consent is given on purpose: the request to agree has to come up first, and
    // the same button works later, after checkGp.
    await player.presses('loginGame');
    await player.sees('contLb', '请先阅读并同意用户协议');
    await player.presses('okBtn');
    await player.presses('checkGp');
    await player.presses('imgLast');
    await player.presses('tname', '1-10');
    await player.presses('sname', '望月');
    await player.sees('lastserver', '望月一区');
    // Checked before the login button is pressed again, as a request that came only after that
    // press would not show that the game loads ahead.
    assert(asksForGame, 'the game comes while the player is at the login');
    await player.presses('loginGame');
    await player.sees('storyGp');
    assert.deepEqual(
      player.log.filter((line) => line.startsWith('uncaught')),
      [],
    );
  },

  'a server under maintenance says when it is back': async (enter) => {
    const player = await enter('/');
    await player.signIn('impatient');
    await player.presses('closeBtn');
    await player.presses('checkGp');
    await player.presses('imgLast');
    await player.presses('tname', '1-10');
    await player.presses('sname', '凌霄');
    await player.sees('lastTxt', '维护中');
    await player.presses('loginGame');
    await player.sees('contLb', '正在修缮');
  },

  'an account server that is down says so, and a tap finds it back': async (enter) => {
    const player = await enter('/?accURL=account/down');
    await player.signIn('patient');
    await player.sees('contLb', '登录账号服失败');
    // Set only after the failure has been read. The client goes on asking the same address, and
    // the route takes "/down" out of it, so account/down/x reaches account/x and the next try
    // succeeds.
    await player.page.route('**/account/down/**', (route) =>
      route.continue({ url: route.request().url().replace('/down', '') }),
    );
    await player.presses('contLb');
    await player.sees('loginGame');
  },

  'the backup server takes over': async (enter) => {
    const player = await enter('/?accURL=account/down&accURLBak=account');
    await player.signIn('lucky');
    await player.sees('loginGame');
    // Reaching the login alone would not tell which server answered; the log line shows that a
    // second try was made.
    assert(player.log.some((line) => line.startsWith('Http1 try again')));
  },

  'without an open server the player reads so': async (enter) => {
    const player = await enter('/?accURL=account/closed');
    await player.signIn('early');
    await player.sees('contLb', '暂未开服');
  },

  'without its configuration the page asks to try again, and a tap brings the login': async (enter) => {
    // Only the first request for the configuration fails, so the load that follows the tap gets
    // it.
    const player = await enter('/?platform=h5&account=baihe', (page) =>
      page.route('**/config.js*', (route) => route.abort(), { times: 1 }),
    );
    await player.page.getByText('加载失败! 请点击任意地方重试!').waitFor();
    assert(!(await player.page.isVisible('#loginBtn')));
    // The wait is set up before the click, since the page could otherwise load before anyone
    // listens.
    const loaded = player.page.waitForEvent('domcontentloaded');
    await player.page.click('#POP_TIPS');
    await loaded;
    await player.sees('loginGame');
  },

  'a script that is missing stops the boot, and what follows is not asked for': async (enter) => {
    // Holds the kind of request and the bare file name: /gone/two.js?v=1 asked for by a script tag
    // becomes "script two.js", and by fetch "fetch two.js". That difference is what the wait below
    // relies on.
    const asked: string[] = [];
    const player = await enter('/gone', async (page) => {
      page.on('request', (request) =>
        asked.push(`${request.resourceType()} ${request.url().replace(/.*\/|\?.*/g, '')}`),
      );
      // The first script is a data address whose code is just 1 with a comment behind it, so it
      // loads without a server. The other two are aborted below, which leaves the progress at 1/3.
      const scripts = ['data:text/javascript,1//one.js', '/gone/two.js', '/gone/three.js'];
      // The page is served from the root although its address stays /gone. The pattern does not
      // match /gone/two.js, which has its own route.
      await page.route('**/gone', (route) =>
        route.continue({ url: route.request().url().replace('gone', '') }),
      );
      await page.route('**/manifest.json*', (route) =>
        route.fulfill({ json: { initial: scripts, game: [], start: [] } }),
      );
      await page.route('**/gone/*', (route) => route.abort());
    });
    await player.page.getByText('加载失败! 请点击任意地方重试!').waitFor();
    assert.equal(await player.page.textContent('#process1Txt'), '资源加载中,请耐心等待...1/3');
    // Past the browser's copy, for the next load of the page.
    await player.waitsUntil('the script is asked for anew', () => asked.includes('fetch two.js'));
    // Comes after the wait for the second script, so the boot had its chance to go on. The ending
    // matches a script tag as well as a fetch.
    assert(!asked.some((request) => request.endsWith('three.js')));
  },

  'a partner page signs the player in, but only the one that is configured': async (enter) => {
    const player = await enter('/partner', (page) =>
      page.route('**/partner', (route) => route.fulfill({ contentType: 'text/html', body: PARTNER })),
    );
    // The outer page has no parent frame, so this finds the client's iframe.
    const client = player.page.frames().find((frame) => frame.parentFrame())!;
    // The page's background goes when the login screen is there.
    await client.locator('.bgImg.gone').waitFor({ state: 'attached' });

    const stranger = await enter('/?parentOrigin=');
    await stranger.sees('contLb', '登陆SDK失败');
  },
};

/** A site that shows the client in a frame and knows its players. */
const PARTNER = `<iframe width="720" height="1200"></iframe><script>
  addEventListener('message', ({ data, source }) => {
    if (JSON.parse(data).func !== 'MSG_LOGIN_OPEN') return;
    const params = { acc: 'partner', pwd: 'any' };
    source.postMessage(JSON.stringify({ func: 'MSG_LOGIN_SUCCESS', params }), location.origin);
  });
  document.querySelector('iframe').src = '/?parentOrigin=' + location.origin;
</script>`;

for (const [name, [width, height]] of Object.entries(WINDOWS)) {
  scenarios[`${name} shows the whole login screen`] = async (enter) => {
    const player = await enter('/', undefined, { width, height });
    await player.signIn('baihe');
    for (const control of CONTROLS) {
      // A control that is not there yet gives undefined, which counts as not inside, so the wait
      // simply goes on.
      const isInside = async () => (await player.find(control))?.isInside;
      await player.waitsUntil(`all of ${control} lies in the window`, isInside);
    }
  };
}
