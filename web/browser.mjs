// Chromium without a window, driven through its debugging pipe.
import { spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

export class Browser {
  static async start() {
    const browser = new Browser();
    browser.folder = await mkdtemp(join(tmpdir(), 'lumintale-'));
    browser.process = spawn('chromium', ['--headless=new', '--remote-debugging-pipe', '--no-sandbox', '--no-first-run', '--disable-dev-shm-usage',
      '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--autoplay-policy=no-user-gesture-required', `--user-data-dir=${browser.folder}`],
    { stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'] });
    browser.process.on('error', error => { throw error; });
    browser.answers = new Map();
    browser.pages = new Map();
    browser.count = 0;
    let text = '';
    browser.process.stdio[4].setEncoding('utf8').on('data', part => {
      const messages = (text + part).split('\0');
      text = messages.pop();
      messages.forEach(message => browser.hear(JSON.parse(message)));
    });
    return browser;
  }

  hear({ id, method, params, result, error, sessionId }) {
    if (!id) return this.pages.get(sessionId)?.hear(method, params);
    const { done, failed } = this.answers.get(id);
    this.answers.delete(id);
    error ? failed(new Error(error.message)) : done(result);
  }

  ask(method, params = {}, sessionId = undefined) {
    const id = ++this.count;
    this.process.stdio[3].write(JSON.stringify({ id, method, params, sessionId }) + '\0');
    return new Promise((done, failed) => this.answers.set(id, { done, failed }));
  }

  /// A tab of its own player, who knows nothing from others.
  async open(address, { width, height, finger }) {
    const { browserContextId } = await this.ask('Target.createBrowserContext');
    const { targetId } = await this.ask('Target.createTarget', { url: 'about:blank', browserContextId });
    const { sessionId } = await this.ask('Target.attachToTarget', { targetId, flatten: true });
    const page = new Page(this, sessionId, finger, targetId);
    this.pages.set(sessionId, page);
    for (const domain of ['Page', 'Runtime', 'Log']) await page.ask(`${domain}.enable`);
    await page.ask('Emulation.setDeviceMetricsOverride', { width, height, deviceScaleFactor: finger ? 2 : 1, mobile: finger });
    if (finger) {
      await page.ask('Emulation.setTouchEmulationEnabled', { enabled: true, maxTouchPoints: 5 });
      await page.ask('Emulation.setUserAgentOverride', {
        userAgent: 'Mozilla/5.0 (Linux; Android 13; Phone) AppleWebKit/537.36 Chrome/120.0 Mobile Safari/537.36' });
    }
    await page.ask('Page.navigate', { url: address });
    return page;
  }

  async close() {
    const ended = new Promise(done => this.process.once('exit', done));
    this.ask('Browser.close').catch(() => {});
    await ended;
    await rm(this.folder, { recursive: true, force: true, maxRetries: 5 });
  }
}

class Page {
  complaints = []; // of the console

  constructor(browser, session, finger, target) {
    Object.assign(this, { browser, session, finger, target });
    this.watch();
  }

  /// `leaving` ends when the page is opened anew.
  watch() {
    this.leaving = new Promise(done => { this.left = done; });
  }

  close() {
    return this.browser.ask('Target.closeTarget', { targetId: this.target });
  }

  ask(method, params) {
    return this.browser.ask(method, params, this.session);
  }

  hear(method, params) {
    if (method === 'Runtime.executionContextsCleared') {
      this.left();
      this.watch();
    }
    if (method === 'Runtime.exceptionThrown') this.complaints.push(params.exceptionDetails.exception?.description ?? params.exceptionDetails.text);
    if (method === 'Runtime.consoleAPICalled' && params.type === 'error') this.complaints.push(params.args.map(arg => arg.value ?? arg.description).join(' '));
    if (method === 'Log.entryAdded' && params.entry.level === 'error') this.complaints.push(`${params.entry.text} ${params.entry.url ?? ''}`);
  }

  /// What the expression gives in the page, a promise's end included. A page that was left meanwhile may never answer.
  async run(expression) {
    const left = this.leaving.then(() => { throw new Error('The page was left.'); });
    const answer = this.ask('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true });
    const { result, exceptionDetails } = await Promise.race([answer, left]);
    if (exceptionDetails) throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text);
    return result.value;
  }

  /// Chromium does not always answer this one.
  async reload() {
    const { leaving } = this;
    this.ask('Page.reload');
    await leaving;
  }

  frame() {
    return this.run('new Promise(requestAnimationFrame)');
  }

  /// By mouse or by finger. Each step of a way gets a frame; a tap is over before one, or it would be a long press where
  /// frames are slow.
  async drag(...points) {
    const last = points.length - 1;
    for (const [i, [x, y]] of points.entries()) {
      if (this.finger) await this.ask('Input.dispatchTouchEvent', { type: i ? 'touchMove' : 'touchStart', touchPoints: [{ x, y }] });
      else {
        await this.ask('Input.dispatchMouseEvent', { type: 'mouseMoved', x, y, button: i ? 'left' : 'none', buttons: i ? 1 : 0 });
        if (!i) await this.ask('Input.dispatchMouseEvent', { type: 'mousePressed', x, y, button: 'left', buttons: 1, clickCount: 1 });
      }
      if (last) await this.frame();
    }
    const [x, y] = points[last];
    if (this.finger) await this.ask('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    else await this.ask('Input.dispatchMouseEvent', { type: 'mouseReleased', x, y, button: 'left', clickCount: 1 });
    await this.frame();
  }

  /// The phone takes the finger for something of its own.
  async lose_finger([x, y]) {
    for (const [type, touchPoints] of [['touchStart', [{ x, y }]], ['touchCancel', []]]) {
      await this.ask('Input.dispatchTouchEvent', { type, touchPoints });
      await this.frame();
    }
  }

  async picture() {
    return Buffer.from((await this.ask('Page.captureScreenshot')).data, 'base64');
  }
}
