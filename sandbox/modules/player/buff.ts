import { defineSandbox } from '@sandbox/module';

/** A blessing that every role has for its first hour. */
export default defineSandbox({
  tables: {
    buff_base: { 1: { name: '初心祝福', effectid: '1', buffgroup: 1, buffgrouplv: 1 } },
    buff_effect: { 1: { effecttype: 1, effect: 0, value: '0.1' } },
    buff_effecttype: { 1: { type: 1 } },
  },
  replies: { BUFF_LOAD_REQ: { body: { bs: [{ u: 1, i: 1, t: 3600 }] } } },
});
