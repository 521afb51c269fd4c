/*
 * Starts the gallery: loads themes, resources and tables, starts the stage, and builds a strip of
 * tabs above a scrolling body. A tap on a tab, the `page` parameter of the address and the tour
 * all lead to `show`, which swaps the content of one shared group. Pages are looked up by name in
 * all three, so a name must be unique.
 */
import '@/common/components';
import { host } from '@/engine/host/host';
import { resources } from '@/engine/loader/resources';
import { Palette } from '@/engine/Palette';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import { Rect } from '@/engine/ui/Rect';
import { Scroller } from '@/engine/ui/Scroller';
import { addTheme, type Theme } from '@/engine/ui/theme';
import type { TourPage, TourScreen } from '../tour/TourPage';
import type { GalleryPage } from './GalleryPage';
import { activityPages } from './pages/activity';
import { controlPages } from './pages/controls';
import { effectPages } from './pages/effects';
import { enginePages } from './pages/engine';
import { figurePages } from './pages/figures';
import { growthPages } from './pages/growth';
import { itemPages } from './pages/items';
import { listPages } from './pages/lists';
import { questionPages } from './pages/questions';
import { resultPages } from './pages/results';
import { tabPages } from './pages/tabs';
import { loadTables } from './tables';

const pages: GalleryPage[] = [
  ...enginePages,
  ...effectPages,
  ...controlPages,
  ...itemPages,
  ...growthPages,
  ...figurePages,
  ...listPages,
  ...tabPages,
  ...questionPages,
  ...resultPages,
  ...activityPages,
];
/**
 * These three live as long as the gallery; only the children of `shown` change with the page.
 */
const body = new Scroller();
const shown = new Group();
const tabs = new Group();

async function start(): Promise<void> {
  // The themes, resources and tables are awaited one after another before the first page is made
  // from them.
  for (const theme of ['default.thm.json', 'gallery.thm.json']) {
    const { text } = await host().request({ url: `/resource/${theme}` });
    addTheme(JSON.parse(text) as Theme);
  }
  await resources.loadConfig('default.res.json', '/resource/');
  await loadTables();
  await stage.start({ host: document.body });
  build();
  const first = new URLSearchParams(location.search).get('page');
  // An absent or unknown name falls back to the first page.
  await show(pages.find(({ name }) => name === first) ?? pages[0]!);
  offerTour();
}

function build(): void {
  const strip = new Scroller();
  // The strip is 64 high and scrolls sideways only; the body starts at the same 64.
  Object.assign(strip, { left: 0, right: 0, top: 0, height: 64, verticalPolicy: 'off' });
  tabs.layout = 'row gap=8 padding=10 align=center';
  for (const page of pages) {
    const tab = new Group();
    const label = Object.assign(new Label(page.name), { size: 24, horizontalCenter: 0, verticalCenter: 0 });
    tab.addChild(
      Object.assign(new Rect(), { width: 84, height: 44, radius: 22, fillColor: Palette.inkLight }),
      label,
    );
    tab.name = page.name;
    // Pixi sends pointer events only to objects whose mode allows them.
    tab.eventMode = 'static';
    tab.on('pointertap', () => void show(page));
    tabs.addChild(tab);
  }
  strip.viewport = tabs;
  Object.assign(body, { left: 0, right: 0, top: 64, bottom: 0, horizontalPolicy: 'off' });
  body.viewport = shown;
  // The strip comes last and so is drawn over the body.
  stage.addChild(body, strip);
}

async function show(page: GalleryPage): Promise<void> {
  // Made before the old page is removed, so that one stays in view while the new one loads, or if
  // making it fails.
  const content = await page.make();
  // Destroys the children along with the page, save those whose own `destroy` only detaches them,
  // such as the answer line in choices.ts.
  shown.removeChildren().forEach((child) => void child.destroy({ children: true }));
  shown.addChild(content);
  body.scrollY = 0;
  for (const tab of tabs.children) tab.alpha = (tab as Group).name === page.name ? 1 : 0.6;
}

function offerTour(): void {
  // Gives a page 400 milliseconds to settle before the tour goes on.
  const settle = () => new Promise((done) => setTimeout(done, 400));
  const tour: TourPage = {
    screens: pages.map(({ module, name }) => ({ module, id: name })),
    async open(screen: TourScreen) {
      // The ids were taken from `pages`, so the search finds a page for each screen listed.
      await show(pages.find(({ name }) => name === screen.id)!);
      await settle();
    },
    tapNext: () => false,
    async close() {
      shown.removeChildren().forEach((child) => void child.destroy({ children: true }));
    },
    problems: () => [],
  };
  // Set after the first page is shown, so whoever waits for it meets a finished gallery.
  window.__tour = tour;
}

void start();
