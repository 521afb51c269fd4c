/*
 * Finds the painting that belongs to a pictogram's name and fits it into the room a caller has.
 * One constant table pairs each name with a painter, its reach and its natural tone, and both
 * exported functions read it: one hands out the tone alone, the other turns the tone into a coat,
 * has the painter draw and wraps the result in a group that moves and scales it. A name that is
 * not in the table gives undefined from both, so a caller can fall back on something else.
 */
import type { ToneName } from '../palette';
import { type Coat, coatOf } from './body';
import {
  cave,
  cityGate,
  granary,
  hall,
  mine,
  portal,
  shop,
  shrine,
  templeGate,
  tent,
  village,
  well,
} from './buildings';
import { bat, crab, eagle, mantis, monkey, phoenix, rabbit, scorpion, spider, turtle } from './critters';
import {
  bog,
  boneKing,
  bullDemon,
  demonLord,
  fireGod,
  ghost,
  goddess,
  iceGiant,
  imp,
  ironGuard,
  ogre,
  stoneGiant,
  strongGod,
  wealthGod,
} from './demons';
import {
  butterfly,
  cauldron,
  closedChest,
  dove,
  dragonBoat,
  fullMoon,
  kite,
  lantern,
  lotus,
  maple,
  mole,
  openChest,
  snowman,
  swords,
  watermelon,
} from './emblems';
import { balloons, dungeon, flag, hourglass, moneyTree, peach, present, trophy } from './gifts';
import {
  bambooGrove,
  brokenPeak,
  fireMountain,
  greatWave,
  heavenStairs,
  marsh,
  snowPeaks,
  starfall,
  sunsetHills,
} from './landmarks';
import { champion, couple, friends, matchmaker, meditator, runner, traveller } from './people';
import {
  bear,
  boar,
  camel,
  deer,
  donkey,
  fox,
  horse,
  lion,
  nian,
  nianCub,
  rhino,
  skyHorse,
  tiger,
  wolf,
} from './quadrupeds';
import { dragon, dragonKing, hydra, snake } from './serpents';
import { graveSword } from './swords';
import {
  angler,
  anvil,
  auraBook,
  barrels,
  holyTree,
  magicBook,
  podium,
  scroll,
  shelf,
  signpost,
  swordAndShield,
  treasureMap,
  woodenHorse,
} from './things';
import { ironPagoda, pagoda, starTower, stupa, watchTower } from './towers';

/** How something is painted, how far it reaches from its feet, and the tone that it has by nature. */
type Painting = readonly [
  draw: (coat: Coat) => string,
  left: number,
  top: number,
  right: number,
  tone: ToneName,
];

/**
 * Shared by two names, so a correction of the reach serves both. The numbers are in the units of
 * the drawing: this one is 325 wide and 213 tall, and left and top are negative because x 0 lies
 * inside it and up is negative.
 */
const wolfs: Painting = [wolf, -149, -213, 176, 'blue'];
/**
 * Both bears are bronze by nature, so a polar bear is white only if the caller passes a tone.
 */
const bears: Painting = [bear, -112, -199, 171, 'bronze'];
/**
 * Stands for three names. The spiked dragon's head has the same reach but its own row, as its
 * painter and tone differ.
 */
const dragons: Painting = [dragon, -177, -255, 197, 'jade'];
/**
 * Also serves the vulture. The condor has a row of its own because another painter draws it.
 */
const eagles: Painting = [eagle, -148, -234, 147, 'bronze'];
/**
 * Both spiders stand on the ground, the hanging one too, since they share painter and reach.
 */
const spiders: Painting = [spider, -137, -172, 136, 'purple'];
/**
 * Reaches further right than left, so its middle is at x 9 and not 0; the placing below makes up
 * for that.
 */
const demons: Painting = [demonLord, -126, -237, 144, 'purple'];
/**
 * Reaches equally far to both sides, so no correction is needed when it is placed. Three names
 * share it.
 */
const meditators: Painting = [meditator, -122, -232, 122, 'jade'];
/**
 * Shared by two skulls, which are both drawn as the whole figure. With -96 and 144 its middle lies
 * at 24.
 */
const skeletons: Painting = [boneKing, -96, -237, 144, 'purple'];

/** Creatures, people, buildings and things whose pictograms, where they are large, are painted in colour instead. */
const paintings: Readonly<Record<string, Painting>> = {
  fox: [fox, -190, -212, 153, 'amber'],
  'wolf-howl': wolfs,
  'wolf-head': wolfs,
  tiger: [tiger, -135, -206, 169, 'orange'],
  'tiger-head': [tiger, -135, -206, 169, 'paper'],
  lion: [lion, -140, -213, 169, 'gold'],
  'bear-head': bears,
  'polar-bear': bears,
  boar: [boar, -126, -177, 185, 'bronze'],
  deer: [deer, -113, -268, 135, 'amber'],
  'rhinoceros-horn': [rhino, -116, -194, 191, 'gray'],
  'horned-reptile': [nian, -131, -254, 176, 'red'],
  'triceratops-head': [nianCub, -131, -236, 186, 'cyan'],
  'sea-dragon': dragons,
  'sea-serpent': dragons,
  'dragon-head': dragons,
  'spiked-dragon-head': [dragonKing, -177, -255, 197, 'red'],
  hydra: [hydra, -182, -247, 180, 'purple'],
  snake: [snake, -137, -204, 104, 'green'],
  turtle: [turtle, -145, -194, 164, 'jade'],
  crab: [crab, -134, -205, 133, 'orange'],
  scorpion: [scorpion, -141, -198, 203, 'red'],
  'spider-alt': spiders,
  'hanging-spider': spiders,
  'praying-mantis': [mantis, -135, -220, 156, 'green'],
  'eagle-emblem': eagles,
  vulture: eagles,
  'condor-emblem': [phoenix, -158, -234, 147, 'red'],
  'evil-bat': [bat, -147, -183, 146, 'purple'],
  rabbit: [rabbit, -102, -242, 91, 'paper'],
  monkey: [monkey, -112, -193, 100, 'bronze'],
  oni: demons,
  'daemon-skull': skeletons,
  'crowned-skull': skeletons,
  ogre: [ogre, -87, -233, 125, 'red'],
  imp: [imp, -87, -244, 102, 'orange'],
  'gooey-daemon': [bog, -101, -185, 100, 'green'],
  minotaur: [bullDemon, -89, -237, 135, 'bronze'],
  'charging-bull': [bullDemon, -89, -237, 135, 'bronze'],
  ghost: [ghost, -109, -209, 105, 'cyan'],
  'rock-golem': [stoneGiant, -97, -203, 96, 'gray'],
  'ice-golem': [iceGiant, -97, -207, 96, 'cyan'],
  'iron-guard': [ironGuard, -93, -250, 96, 'gray'],
  deity: [strongGod, -147, -250, 147, 'amber'],
  ifrit: [fireGod, -147, -250, 147, 'red'],
  'wealth-god': [wealthGod, -98, -262, 98, 'red'],
  'sword-in-stone': [graveSword, -130, -282, 130, 'cyan'],
  kite: [kite, -156, -250, 106, 'rose'],
  'full-moon': [fullMoon, -142, -250, 138, 'gold'],
  'dragon-boat': [dragonBoat, -180, -192, 196, 'red'],
  watermelon: [watermelon, -162, -214, 164, 'green'],
  'maple-leaf': [maple, -136, -240, 146, 'orange'],
  tripod: [cauldron, -116, -228, 116, 'bronze'],
  'crossed-swords': [swords, -112, -246, 112, 'red'],
  'locked-chest': [closedChest, -122, -178, 122, 'red'],
  'open-treasure-chest': [openChest, -122, -194, 122, 'red'],
  pagoda: [pagoda, -94, -264, 94, 'jade'],
  'iron-pagoda': [ironPagoda, -62, -270, 62, 'red'],
  stupa: [stupa, -138, -252, 138, 'amber'],
  'watch-post': [watchTower, -80, -258, 80, 'green'],
  'star-tower': [starTower, -114, -262, 126, 'blue'],
  'city-gate': [cityGate, -128, -226, 128, 'orange'],
  'great-hall': [hall, -136, -212, 136, 'amber'],
  'temple-gate': [templeGate, -144, -200, 144, 'amber'],
  shop: [shop, -126, -188, 126, 'rose'],
  granary: [granary, -124, -220, 124, 'amber'],
  well: [well, -114, -218, 114, 'purple'],
  'cave-entrance': [cave, -134, -224, 134, 'jade'],
  'gold-mine': [mine, -140, -180, 140, 'gold'],
  'mountain-shrine': [shrine, -152, -228, 146, 'gold'],
  'magic-portal': [portal, -106, -240, 106, 'purple'],
  bamboo: [bambooGrove, -128, -244, 142, 'green'],
  sunset: [sunsetHills, -134, -220, 134, 'orange'],
  volcano: [fireMountain, -136, -240, 136, 'bronze'],
  peaks: [snowPeaks, -146, -242, 146, 'blue'],
  mountaintop: [brokenPeak, -142, -238, 142, 'gray'],
  '3d-stairs': [heavenStairs, -140, -246, 140, 'paper'],
  swamp: [marsh, -142, -226, 142, 'green'],
  'falling-star': [starfall, -136, -246, 136, 'amber'],
  'big-wave': [greatWave, -146, -228, 146, 'blue'],
  village: [village, -134, -162, 138, 'jade'],
  'war-tent': [tent, -118, -236, 118, 'red'],
  'holy-oak': [holyTree, -124, -232, 124, 'green'],
  'boat-fishing': [angler, -152, -206, 144, 'cyan'],
  'anvil-impact': [anvil, -130, -214, 112, 'blue'],
  anvil: [anvil, -130, -214, 112, 'gray'],
  'cellar-barrels': [barrels, -122, -194, 122, 'bronze'],
  bookshelf: [shelf, -108, -218, 108, 'bronze'],
  'scroll-unfurled': [scroll, -110, -212, 110, 'amber'],
  'spell-book': [magicBook, -114, -226, 114, 'blue'],
  'book-aura': [auraBook, -118, -242, 118, 'gold'],
  'sword-and-buckler': [swordAndShield, -140, -270, 140, 'purple'],
  podium: [podium, -118, -200, 118, 'amber'],
  'treasure-map': [treasureMap, -114, -206, 114, 'rose'],
  'trojan-horse': [woodenHorse, -120, -218, 128, 'cyan'],
  'wooden-sign': [signpost, -120, -198, 120, 'bronze'],
  peach: [peach, -114, -218, 118, 'pink'],
  oak: [holyTree, -124, -232, 124, 'green'],
  'fruit-tree': [moneyTree, -120, -226, 120, 'green'],
  present: [present, -112, -218, 112, 'red'],
  hourglass: [hourglass, -102, -238, 102, 'gold'],
  'empty-hourglass': [hourglass, -102, -238, 102, 'gold'],
  'sands-of-time': [hourglass, -102, -238, 102, 'gold'],
  'laurels-trophy': [trophy, -140, -226, 140, 'gold'],
  'flying-flag': [flag, -102, -268, 124, 'red'],
  'dungeon-gate': [dungeon, -126, -234, 126, 'gray'],
  balloons: [balloons, -118, -246, 118, 'red'],
  'horse-head': [horse, -146, -236, 168, 'bronze'],
  pegasus: [skyHorse, -146, -262, 168, 'paper'],
  donkey: [donkey, -120, -226, 160, 'gray'],
  camel: [camel, -118, -250, 180, 'amber'],
  meditation: meditators,
  'inner-self': meditators,
  enlightenment: meditators,
  'three-friends': [friends, -150, -250, 150, 'jade'],
  'podium-winner': [champion, -114, -262, 114, 'gold'],
  elder: [matchmaker, -96, -256, 96, 'rose'],
  'asian-lantern': [lantern, -100, -244, 100, 'red'],
  lotus: [lotus, -152, -206, 152, 'pink'],
  snowman: [snowman, -126, -252, 126, 'red'],
  butterfly: [butterfly, -146, -230, 146, 'purple'],
  dove: [dove, -148, -240, 166, 'paper'],
  mole: [mole, -136, -210, 136, 'bronze'],
  lovers: [couple, -128, -250, 128, 'red'],
  hiking: [traveller, -96, -250, 96, 'amber'],
  'running-ninja': [runner, -124, -256, 100, 'orange'],
  fairy: [goddess, -147, -225, 147, 'pink'],
};

/** The tone that something painted has by nature; undefined for a mere pictogram. */
export const toneByNature = (icon: string): ToneName | undefined =>
  Object.hasOwn(paintings, icon) ? paintings[icon]?.[4] : undefined;

/**
 * What stands with the middle of its feet on this point, in so much room. Undefined when the pictogram is not painted.
 */
export function painted(
  icon: string,
  x: number,
  foot: number,
  width: number,
  height: number,
  tone?: ToneName,
): string | undefined {
  // A plain object also inherits names such as constructor, and a bare lookup would return those
  // as if they were paintings. The test for own keys keeps them out.
  const known = Object.hasOwn(paintings, icon) ? paintings[icon] : undefined;
  // An unknown name is an ordinary case and not an error; nothing has been drawn by then.
  if (!known) return undefined;
  // The order must match the Painting tuple. The table's tone is called natural here because tone
  // is what the caller asked for.
  const [draw, left, top, right, natural] = known;
  // The smaller ratio wins, so the painting fits both ways and keeps its proportions. The wolf in
  // a room of 100 by 100 gets the smaller of 0.469 and 0.308, so its width decides. A row needs a
  // top below 0 and a right beyond its left, or the division fails. Whatever a painter draws below
  // its feet is not counted in the height.
  const scale = Math.min(height / -top, width / (right - left));
  // Puts the middle of the whole reach on x, not the drawing's own x 0. The fox reaches from -190
  // to 153, so its middle is at -18.5; at scale 0.5 it is moved 9.25 to the right. Without this,
  // paintings with a long tail or a raised arm would stick out of their room on one side.
  const middle = x - ((left + right) / 2) * scale;
  // SVG applies the scale first and the shift after it, so the shift is in the caller's units and
  // must stay in front. The foot needs no correction, as the paintings stand on y 0. A tone from
  // the caller goes before the natural one, which steps in only when none is given. Rounding keeps
  // the markup short, and the scale gets three decimals because its error grows with the size of
  // the drawing.
  return `<g transform="translate(${middle.toFixed(1)} ${foot.toFixed(1)}) scale(${scale.toFixed(3)})">${draw(coatOf(tone ?? natural))}</g>`;
}
