/** All that the checker looks for in a source. It neither parses nor runs the code. */
export const TEXTS = {
  /** Files that hold one of these are no screens. */
  unexamined: [
    'extends BaseController',
    'extends BaseModel',
    'extends BaseProxy',
    'extends activity.ActivityVo',
    'extends ActivityEventController',
  ],
  /** The calls that add a listener, each with the one that removes it. */
  listeners: [
    { add: '.on(', remove: '.off' },
    { add: '.addListener(', remove: '.removeListener' },
    { add: '.addEventListener(', remove: '.removeEventListener' },
  ],
  stageEvents: ["'added'", "'removed'", '"added"', '"removed"'],
  timer: {
    start: 'App.TimerManager.doTimer',
    removeByHandle: 'App.TimerManager.removeByHandler',
    remove: 'App.TimerManager.remove',
    removeAll: 'App.TimerManager.removeAll(this)',
  },
  effect: {
    start: 'App.MCUtils.addUIEffect',
    once: /\bplayNum:1\b/,
    remove: 'App.MCUtils.removeEffect',
    removeByHandle: 'App.MCUtils.removeMc',
  },
  /** `this.tween` is the scope's, and ends by itself. */
  tween: { start: /(?<![\w.])tween(?=\()/, loop: 'loop: true', remove: 'removeTweens' },
  /** Another way to spell the services of `App`. */
  instance: /\b(TimerManager|MCUtils)\.getInstance\(\)/g,
  /** What is handed to the scope by this call runs when the screen closes. */
  own: /\.own(?=\()/g,
  closing: ['close', 'removeStage', 'leaveStage'],
  setUp: ['open', 'updateByModel'],
};
