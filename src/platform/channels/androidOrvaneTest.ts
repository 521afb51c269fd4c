import { channel } from '../ChannelSettings';
import { PlatformAdapter, TOO_OLD } from '../PlatformAdapter';
import { hearShell, shell, tellShell, testLogin } from '../shell';

/** The test build of the Android app, which signs in an account of its own when the app says so. */
class AndroidTestPlatform extends PlatformAdapter {
  override init(): boolean {
    hearShell('loginSdkSuccess', () => {
      const record = testLogin();
      if (record) this.signedIn(record);
      else this.refuseLogin();
    });
    return super.init();
  }

  override async loginSdk(): Promise<unknown> {
    if (!shell.exists) return this.refuseLogin(TOO_OLD);
    tellShell('doSdkLogin');
    return '请求登陆成功';
  }

  /** The app has a loading page of its own. */
  protected override uncover(): void {
    super.uncover();
    console.debug('执行hideLoadPage');
    tellShell('hideLoadPage');
  }
}

export const androidOrvaneTest = channel(AndroidTestPlatform, {
  isQuiet: true,
  splash: [{ file: 'special/du_bg_kjt789.jpg' }],
});
