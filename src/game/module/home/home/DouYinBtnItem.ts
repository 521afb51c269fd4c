import { confirm } from '@/common/confirm';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { Scope } from '@/framework/view/Scope';
import { HostObject } from '@/platform/HostObject';

const TOO_SHORT = 13271;
const SHARE_IT = 13272;
const SHARE = 10858;
const NO_VIDEO = '视频地址为空，请重新录制';

/** The longest recording and the shortest that can be stopped, in seconds. */
const LONGEST = 300;
const SHORTEST = 4;

/** The host's recorder of what is played. */
interface Recorder {
  start(options: { duration: number }): void;
  stop(): void;
  onStop(call: (result: { videoPath?: string }) => void): void;
}

/** Records the game on hosts that can, then offers to share the video. */
export class DouYinBtnItem extends skinned(BasePart, 'DouYinBtnItemSkin') {
  readonly #host = new HostObject('ttGameSDK');
  readonly #scope = new Scope();
  /** What is being recorded, or was last. Its path comes when the host has written the file. */
  #video: { path?: string | undefined } = {};
  #seconds = 0;
  #isRecording = false;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.recordBtn, 'pointertap', () => this.#tapped());
    this.timeGp.visible = false;
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#scope.begin();
    if (this.#isRecording) this.#recorder?.stop();
    this.#show(false);
  }

  get #recorder(): Recorder | undefined {
    return this.#host.call('getGameRecorderManager') as Recorder | undefined;
  }

  #tapped(): void {
    if (!this.#isRecording) this.#start();
    else if (this.#seconds < SHORTEST) toast(TOO_SHORT);
    else {
      this.#recorder?.stop();
      this.#end();
    }
  }

  #start(): void {
    const recorder = this.#recorder;
    if (!recorder) return;
    // Each recording has its own record, so a former video is never shared in its place.
    const video: { path?: string | undefined } = {};
    this.#video = video;
    recorder.onStop(({ videoPath }) => {
      video.path = videoPath;
    });
    recorder.start({ duration: LONGEST });
    this.#show(true);
    this.#seconds = 0;
    this.#count();
    this.#scope.every(1000, () => this.#count());
  }

  #count(): void {
    this.#seconds++;
    this.timeLb.text = formatByType(this.#seconds * 1000, 3);
    if (this.#seconds > LONGEST) this.#end();
  }

  async #end(): Promise<void> {
    this.#scope.begin();
    this.#show(false);
    const video = this.#video;
    const about = App.ViewManager.getOpenView(ViewConst.HomeBase);
    if (await confirm({ contStr: trRich(SHARE_IT), rightBtnStr: tr(SHARE), about })) this.#share(video.path);
  }

  #share(videoPath: string | undefined): void {
    if (!videoPath) services.toast(NO_VIDEO);
    else void this.#host.ask('shareToArk', { channel: 'video', extra: { videoPath } });
  }

  #show(isRecording: boolean): void {
    this.#isRecording = isRecording;
    this.timeGp.visible = isRecording;
    this.recordBtn.bgStr = isRecording ? 'dylp_btn_lp1_png' : 'dylp_btn_lp2_png';
  }
}
