import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { List } from '@/engine/ui/List';
import { ProgressBar } from '@/engine/ui/ProgressBar';
import { Rect } from '@/engine/ui/Rect';
import { registerComponents } from '@/engine/ui/registry';
import { Scroller } from '@/engine/ui/Scroller';
import { addTheme, type Theme } from '@/engine/ui/theme';
import theme from '../../.generated/start.thm.json';
import { ConsentView } from './ConsentView';
import { LoginNoticeView } from './LoginNoticeView';
import { LoginPanel } from './LoginPanel';
import { LoginServer } from './LoginServer';
import { LoginTip } from './LoginTip';
import { LoginView } from './LoginView';
import { registerLoginViews } from './loginViews';
import { ProtocolView } from './ProtocolView';
import { StageImageBtn } from './StageImageBtn';

/**
 * Makes the screens of the login stage ready to open. Their skins come with the code, so that a tip can be shown
 * when nothing else can be had; of the engine's components only those that they use are loaded.
 */
addTheme(theme as unknown as Theme);
registerComponents('', { Group, Image, Label, List, ProgressBar, Rect, Scroller });
registerComponents('login', { ConsentView, LoginPanel, ProtocolView, StageImageBtn });
registerLoginViews({ LoginView, LoginServer, LoginNotice: LoginNoticeView, LoginTip });
