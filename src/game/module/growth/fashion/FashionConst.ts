import { ProtoType } from '@/framework/ids/ProtoType';

export const FashionType = { CLOTHING: 1, MASK: 2, VISION: 3, TITLE: 4 } as const;
export type FashionType = (typeof FashionType)[keyof typeof FashionType];

/** The time left of a title that never runs out. */
export const PERMANENT = -1;

/** What tells the four kinds apart: table, fields of the state, requests, and the labels of the wear button. */
export const FASHION_KINDS = {
  [FashionType.CLOTHING]: {
    caption: '衣装',
    table: 'clothing',
    owned: 'hasClothes',
    worn: 'clothesId',
    buy: ProtoType.FASHION_CLOSEBUY_REQ,
    wear: ProtoType.FASHION_CLOSEWEAR_REQ,
    upgrade: ProtoType.FASHION_CLOTHESUP_REQ,
    putOn: 3484,
    // Clothes are only ever replaced.
    takeOff: undefined,
  },
  [FashionType.MASK]: {
    caption: '面具',
    table: 'mask',
    owned: 'hasMasks',
    worn: 'maskId',
    buy: ProtoType.FASHION_MASKBUY_REQ,
    wear: ProtoType.FASHION_MASKWEAR_REQ,
    upgrade: ProtoType.FASHION_MASKUP_REQ,
    putOn: 3484,
    takeOff: 3487,
  },
  [FashionType.VISION]: {
    caption: '法相',
    table: 'vision',
    owned: 'hasVisions',
    worn: 'visionId',
    buy: ProtoType.FASHION_VISIONBUY_REQ,
    wear: ProtoType.FASHION_VISIONWEAR_REQ,
    upgrade: ProtoType.FASHION_VISIONUP_REQ,
    putOn: 3489,
    takeOff: 3488,
  },
  [FashionType.TITLE]: {
    caption: '称号',
    table: 'title',
    owned: 'hasTitles',
    worn: 'titleId',
    buy: undefined,
    wear: ProtoType.FASHION_TITLEWEAR_REQ,
    upgrade: ProtoType.FASHION_TITLEUP_REQ,
    putOn: 3472,
    takeOff: 3473,
  },
} as const;

/** The toast that names an item of which there are too few. */
export const SHORT_OF_ITEM = 1236;
