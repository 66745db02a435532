// Plays the built page in Chromium: a newcomer's way into the first battle and its first turn, by mouse and by finger.
// Then the page is opened anew and the turn has to be there still. `node web/play.mjs [FOLDER]` keeps pictures.
import { createServer } from 'node:http';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { isDeepStrictEqual } from 'node:util';
import { Browser } from './browser.mjs';

const [pictures] = process.argv.slice(2);
if (pictures) await mkdir(pictures, { recursive: true });

// Any host will do, also below a path.
const page_folder = new URL('../build/web/page/', import.meta.url), path = '/some/where/';
let asked = [];
const troubles = []; // each spoils one answer
const server = createServer(async (request, response) => {
  const name = new URL(request.url, 'http://x').pathname.slice(path.length) || 'index.html';
  asked.push(name);
  let body = await readFile(new URL(name, page_folder)).catch(() => null);
  if (body && name !== 'index.html' && troubles.length) body = await troubles.shift()(body);
  response.writeHead(body ? 200 : 404, { 'Content-Type': name.endsWith('.html') ? 'text/html' : 'application/octet-stream' }).end(body);
}).listen(0, '127.0.0.1');
await new Promise(done => server.once('listening', done));
const address = `http://127.0.0.1:${server.address().port}${path}`;

const PATIENCE = 600000; // milliseconds for one wait, before it counts as a fault

class Player {
  constructor(page, name, { width, height }) {
    Object.assign(this, { page, name });
    this.nothing = [width * .3, height * .42];
    this.outside = [5, height - 5]; // of popups
  }

  /// Nothing while the page is opened anew.
  see() {
    const nothing = { places: {}, note: '…' };
    return this.page.run(`new Promise(requestAnimationFrame).then(() => window._seen && started && !ended && !note.textContent
      ? JSON.parse(UTF8ToString(_seen())) : null)`).then(seen => seen ?? nothing, () => nothing);
  }

  /// Until something fits; meanwhile `act` may press what it sees.
  async wait(what, fits, act = () => {}) {
    for (const begun = performance.now(); performance.now() - begun < PATIENCE;) {
      const seen = this.seen = await this.see();
      if (fits(seen)) return seen;
      if (seen.note || seen.moves) continue;
      await act(seen);
    }
    throw new Error(`${this.name}: waited in vain for ${what}`);
  }

  /// Through whatever comes before a battle.
  async go_on({ tip, places, road }) {
    if (places.settings_button && !tip) return; // the battle begins
    const ways = ['slot1', 'sortie', 'btn_sortie', 'offer0', 'take', 'tile0', 'confirm', 'leave', 'ok', 'next'].filter(name => places[name]);
    this.way = ways.find(name => name !== this.way) ?? ways[0]; // first chosen, then confirmed
    const known = places[this.way] ?? road;
    const others = [this.outside, ...Object.keys(places).filter(name => name !== '設定').map(name => places[name])];
    const any = others[Math.floor(Math.random() * others.length)];
    await this.page.drag(!tip && (known ?? (this.in_run && any)) || this.nothing);
    this.in_run ||= Boolean(road);
  }

  /// In the codex, by an input method and then as a phone's keyboard does it.
  async type() {
    await this.wait('the way to the codex', ({ tip, places }) => !tip && places.btn_codex, seen => this.go_on(seen));
    await this.wait('a text field that listens', ({ field }) => field?.listens,
      ({ tip, places, field }) => this.page.drag(!tip && (field?.at ?? places.btn_codex) || this.outside));
    await this.page.ask('Input.imeSetComposition', { text: 'ひ', selectionStart: 1, selectionEnd: 1 });
    await this.page.ask('Input.insertText', { text: '灯' });
    await this.page.ask('Input.insertText', { text: 'りx' });
    const unnamed = { windowsVirtualKeyCode: 229, key: 'Unidentified' };
    await this.page.ask('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...unnamed, commands: ['deleteBackward'] });
    await this.page.ask('Input.dispatchKeyEvent', { type: 'keyUp', ...unnamed });
    await this.wait('what was typed', ({ field }) => field?.text === '灯り');
    await this.picture('typed');
    await this.wait('home', ({ places }) => places.btn_codex, ({ places }) => this.page.drag(places['ホームへ'] ?? this.outside));
  }

  async picture(moment) {
    if (pictures) await writeFile(`${pictures}/${this.name}_${moment}.png`, await this.page.picture());
  }
}

async function play(browser, name, size) {
  const page = await browser.open(address, size), player = new Player(page, name, size);
  try {
    await player.wait('the title', seen => seen.places['クレジット']);
    await player.picture('title');
    await player.type();
    const in_battle = seen => seen.battle && !seen.tip;
    let { battle } = await player.wait('the first battle', in_battle, seen => player.go_on(seen));
    await player.picture('battle');
    const turn = battle.turn, [[card, cell]] = battle.plays;
    const between = share => card.map((value, i) => value + (cell[i] - value) * share);
    await player.wait('a card on the board', seen => seen.battle?.commands?.length,
      seen => seen.battle ? page.drag(card, between(.3), between(.7), cell) : player.go_on(seen));
    if (size.finger) {
      await page.lose_finger(battle.end);
      const { battle: now } = await player.wait('the board at rest', in_battle);
      if (now.turn > turn) throw new Error(`${name}: a finger that the phone took away has ended the turn`);
    }
    ({ battle } = await player.wait('the next turn', seen => in_battle(seen) && seen.battle.turn > turn, async seen => {
      if (seen.tip || !seen.battle) await player.go_on(seen);
      else await page.drag(seen.battle.end);
    }));
    await player.picture('turn');

    await player.page.run('Promise.all(parts.later.map(([name]) => new Promise(async done => {' +
      'while (!await files.kept.match(name)) await new Promise(requestAnimationFrame); done(); })))');
    asked = [];
    player.in_run = false;
    await page.reload();
    const again = await player.wait('the same battle', in_battle, seen => player.go_on(seen));
    await player.picture('again');
    if (!isDeepStrictEqual(again.battle.commands, battle.commands)) throw new Error(`${name}: the battle is another one`);
    if (asked.join() !== 'index.html') throw new Error(`${name}: a second visit asked for ${asked}`);
    const back = await page.run('[...saves.files().keys()].filter(path => { FS.unlink(path); return FS.analyzePath(path).exists; })');
    if (back.length) throw new Error(`${name}: what was deleted is there again: ${back}`);
    await page.run(`globalThis.other_tab = new BroadcastChannel('lumintale'), other_tab.postMessage(true)`);
    await page.run(`saves.change('readonly', () => {})`);
    if (await page.run('ended')) throw new Error(`${name}: gives way to a tab that came to the saves before it`);
    await page.run(`saves.change('readwrite', store => store.put('other', 'owner')).then(() => other_tab.postMessage(true))`);
    await page.run('new Promise(async done => { while (!ended) await new Promise(requestAnimationFrame); done(); })');
    if (page.complaints.length) throw new Error(`${name}: the console says\n${page.complaints.join('\n')}`);
    console.log(`${name}: turn ${battle.turn} of the first battle outlasts the page.`);
    await page.close(); // it would go on drawing
  } catch (error) {
    await player.picture('fault');
    console.error(JSON.stringify(player.seen), page.complaints.join('\n'));
    throw error;
  }
}

/// The host takes the files away while the game runs, in a browser that stores nothing. Whoever reloads loses his run.
async function outlive_version(browser) {
  let take_away;
  const same = body => body, taken = new Promise(done => { take_away = done; });
  troubles.push(same, same, same, () => taken, () => null); // the title needs three
  const size = { width: 1280, height: 720, finger: false }, page = await browser.open(address, size);
  await new Player(page, 'unsaved', size).wait('the title', seen => seen.places['クレジット']);
  await page.run('saves.loaded = false, saves.keep(() => {})');
  take_away(null);
  await page.run('new Promise(async done => { while (!aside.textContent.startsWith(words.renewed)) await new Promise(requestAnimationFrame); done(); })');
  if (await page.run('Boolean(aside.querySelector("button"))')) throw new Error('unsaved: the page offers to lose the run');
  console.log('unsaved: nobody is asked to reload.');
  await page.close();
}

const browser = await Browser.start();
try {
  await outlive_version(browser);
  await play(browser, 'mouse', { width: 1280, height: 720, finger: false });
  troubles.push(body => body.subarray(0, body.length >> 1), body => body.fill(0, body.length >> 1)); // a phone's line
  await play(browser, 'finger', { width: 844, height: 390, finger: true });
} finally {
  await browser.close();
  server.close();
}
