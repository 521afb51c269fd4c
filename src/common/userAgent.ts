/** What a browser says of itself: a flag for its name, its platform and what kind they are. */
export interface Agent {
  name: string;
  platform: string;
  version: string;
  versionNumber: number;
  [flag: string]: string | number | boolean;
}

/** The first that fits is the browser; what it finds in brackets is the version. */
const BROWSERS: readonly [name: string, words: RegExp][] = [
  ['edge', /edge\/([\w.]+)/],
  ['opr', /opr\/([\w.]+)/],
  ['chrome', /chrome\/([\w.]+)/],
  ['iemobile', /iemobile[/ ]([\w.]+)/],
  ['safari', /version\/([\w.]+).*safari/],
  ['webkit', /webkit[/ ]([\w.]+).*safari/],
  ['webkit', /webkit[/ ]([\w.]+)/],
  ['opera', /opera(?:.*version)?[/ ]([\w.]+)/],
  ['msie', /msie ([\w.]+)/],
  ['rv', /trident.*rv:([\w.]+)/],
  ['mozilla', /^(?!.*compatible).*mozilla(?:.*rv:([\w.]+))?/],
];

const PLATFORMS = [
  ...['ipad', 'ipod', 'windows phone', 'iphone', 'kindle', 'silk', 'android', 'win', 'mac'],
  ...['linux', 'cros', 'playbook', 'bb', 'blackberry'],
];

const KINDS: Readonly<Record<string, readonly string[]>> = {
  mobile: [
    ...['android', 'bb', 'blackberry', 'ipad', 'iphone', 'ipod', 'kindle', 'playbook', 'silk'],
    'windows_phone',
  ],
  desktop: ['cros', 'mac', 'linux', 'win'],
  webkit: ['chrome', 'opr', 'safari'],
};

const NAMES: Readonly<Record<string, string>> = {
  rv: 'msie',
  iemobile: 'msie',
  edge: 'msedge',
  opr: 'opera',
};

/** Browsers that call themselves Safari, by platform. */
const SAFARIS: Readonly<Record<string, string>> = {
  blackberry: 'blackberry',
  bb: 'blackberry',
  playbook: 'playbook',
  android: 'android',
  kindle: 'kindle',
  silk: 'silk',
};

/** Reads the user-agent text of a browser. */
export function readAgent(text: string): Agent {
  const lower = text.toLowerCase();
  const [browser = '', words] = BROWSERS.find(([, test]) => test.test(lower)) ?? [];
  const version = words?.exec(lower)?.[1] ?? '0';
  const platform = (PLATFORMS.find((name) => lower.includes(name)) ?? '').replace(' ', '_');
  const name = (browser === 'safari' && SAFARIS[platform]) || NAMES[browser] || browser;
  const agent: Agent = { name, platform, version, versionNumber: Number.parseInt(version, 10) || 0 };
  for (const flag of [browser, name, platform]) if (flag) agent[flag] = true;
  for (const [kind, members] of Object.entries(KINDS)) {
    if (members.includes(browser) || members.includes(platform)) agent[kind] = true;
  }
  return agent;
}
