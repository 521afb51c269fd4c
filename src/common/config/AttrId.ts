/** The role's attributes: those it grows by, and those that follow from them. */
export const AttrId = {
  ZHENYUAN: 101,
  GENGU: 102,
  TIPO: 103,
  MINJIE: 104,
  DONGCHA: 105,
  GANWU: 106,
  LINGXING: 107,
  XIULIAN_SPEED: 201,
  LINGLI_GET: 202,
  GONGJI: 301,
  FANGYU: 302,
  QIXUE: 303,
  SHANBI: 304,
  BAOJI: 305,
  SPEED: 306,
  CHUANTOU: 307,
  GEDAN: 308,
} as const;

/** The attributes by which a role grows; the others follow from them. */
export const PRIMARY_ATTRIBUTES: readonly number[] = [
  AttrId.ZHENYUAN,
  AttrId.GENGU,
  AttrId.TIPO,
  AttrId.MINJIE,
  AttrId.DONGCHA,
  AttrId.GANWU,
  AttrId.LINGXING,
];
