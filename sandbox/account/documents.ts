/** What the account server lets players read. Paragraphs are parted as the client expects. */
const paragraphs = (...texts: string[]) => texts.join('#@#@');

/**
 * The keys are the names by which a form asks for a text. Each value is a single string, with a
 * heading in font markup as its first paragraph; a new text needs only an entry here.
 */
export const documents: Record<string, string> = {
  user_agreement: paragraphs(
    "<font color='0xfbe9b0' size='26'>欢迎来到仙途</font>",
    '这里是开发环境的示例协议，用来检查协议面板的排版。正式文本由各渠道的账号服下发。',
    '一、账号由您本人保管。请勿把密码告诉他人，也不要在多个网站使用同一个密码。',
    '二、请友善相待。辱骂、欺诈和使用外挂的行为会让您的角色被封印。',
    '三、游戏中的灵石、法宝和装备只能在游戏内使用，不能兑换为现金。',
    '四、服务器维护时会提前公告，维护期间无法进入对应的区服。',
    '五、您可以随时注销账号。注销之后，角色和道具都无法找回。',
    '六、如果您对协议有疑问，请在进入游戏之前联系客服。',
  ),
  privacy_policy: paragraphs(
    "<font color='0xfbe9b0' size='26'>我们如何对待您的信息</font>",
    '开发环境只在内存中保存您输入的账号名，关闭服务之后全部清除。密码不会被保存。',
    '正式文本由各渠道的账号服下发，说明收集哪些信息、用在哪里、保存多久。',
  ),
  age_tips: paragraphs(
    "<font color='0xfbe9b0' size='26'>适龄提示</font>",
    '本游戏是一款修仙题材的角色扮演游戏，适合十六周岁以上的玩家。',
    '未成年人请在监护人的陪同下体验，并注意休息：每玩一小时，起身走一走，看看远处的山。',
  ),
};

/**
 * One string, sent whole as the answer to the notice action. An empty entry puts two breaks in a
 * row, which shows as a blank line.
 */
export const notice = [
  "<font color='0xfbe9b0' size='28'>开山门，迎新人</font>",
  '',
  '各位道友：',
  '青云山的石阶今日重新铺好，新来的道友可以直接上山拜师。',
  '',
  "<font color='0x4BDE38'>新服开启</font>　归墟二区新立山门，虚位以待第一批上山的道友。",
  "<font color='0x4BDE38'>论剑大会</font>　擂台日日都开，连胜者名动一方。",
  "<font color='0xF8511D'>维护预告</font>　凌霄一区正在修缮，修缮期间请先到其他区服歇脚。",
  '',
  '山中天气多变，记得带伞，也记得早些休息。',
].join('<br/>');
