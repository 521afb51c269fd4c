/** What a finger of the tutorial points at. Tables name it by number; the screen that holds it says where it is. */
export const GuideFingerIds = {
  /** The button that begins to cultivate, on the home screen. */
  xiulian_btn: 1,
  jiqi_btn: 2,
  /** The button that uses the thing whose details are open. */
  item_use: 3,
  /** The second store of the shop. */
  shop_2: 4,
  liandan_xiulian_btn: 5,
  /** Buttons of the menu. */
  home_btn: 11,
  pack_btn: 12,
  cave_btn: 16,
  sect_btn: 17,
  adventure_btn: 18,
  guild_btn: 19,
  growth_btn: 20,
  /** The bag in the popup over the button above. */
  bag_btn: 15,
  /** The quest at hand, on the home screen. */
  main_task: 13,
  activity_btn: 14,
  /** The bag's sort button, and a pill, a piece of equipment and a book of methods in it. */
  pack_sort: 21,
  pack_item: 22,
  pack_equip: 23,
  pack_book: 26,
  /** The way from there to what strengthens equipment. */
  pack_strengthen: 25,
  /** The button that puts on the piece whose details are open. */
  equip_wear: 24,
  /** The first button in the list of quests, and what closes them. */
  task_first: 31,
  task_close: 32,
  /** The first gift for the points of the day, and the button that takes it. */
  gift_first: 41,
  gift_take: 42,
  /** The way to the first place to fish at. */
  fish_spot: 51,
  /** The first of the spirit roots. */
  root_first: 101,
  /** The page of the soul treasures that the player can activate. */
  treasure_others: 111,
  /** The first chapter of the dungeon, and the dungeon on the map of the world. */
  dragon_first: 141,
  earth_dungeon: 142,
  /** The cave: its depot and alchemy room; in the depot, hiring and a worker for the first house. */
  cave_depot: 151,
  cave_alchemy: 152,
  depot_hire: 153,
  depot_worker: 154,
  /** The sect: the first grade to join, its hall and library, the talk with its leader, the first skill and task. */
  sect_grade: 161,
  sect_hall: 162,
  sect_library: 163,
  sect_talk: 164,
  sect_skill: 165,
  sect_task: 166,
} as const;
