// Opens the built page in Chromium and saves what it shows:
//   node web/picture.mjs OUT.png [WIDTHxHEIGHT] [SECONDS] [QUERY] [X,Y …]
// It may press some places first, SECONDS apart.
// Needs playwright-core (npm install --prefix "$LUMINTALE_WEB" playwright-core) and Debian's chromium.
import { createRequire } from 'node:module';
import { createServer } from 'node:http';
import { readFile } from 'node:fs/promises';
import { extname } from 'node:path';

const { chromium } = createRequire(`${process.env.LUMINTALE_WEB}/node_modules/`)('playwright-core');
const [out, size = '1280x720', seconds = '5', query = '', ...places] = process.argv.slice(2);
const [width, height] = size.split('x').map(Number);
const page_folder = new URL('../build/web/page/', import.meta.url).pathname;
const types = { '.html': 'text/html', '.js': 'text/javascript', '.wasm': 'application/wasm' };

const server = createServer(async (request, response) => {
  const name = new URL(request.url, 'http://x').pathname.slice(1) || 'index.html';
  try {
    const body = await readFile(page_folder + name.replaceAll('..', ''));
    response.writeHead(200, { 'Content-Type': types[extname(name)] ?? 'application/octet-stream' }).end(body);
  } catch {
    response.writeHead(404).end();
  }
}).listen(0, '127.0.0.1');
await new Promise(done => server.once('listening', done));

const browser = await chromium.launch({ executablePath: '/usr/bin/chromium', args: ['--no-sandbox'] });
const page = await browser.newPage({ viewport: { width, height } });
page.on('console', message => console.log(message.text()));
page.on('pageerror', error => { console.log('page error:', error.message); process.exitCode = 1; });
await page.goto(`http://127.0.0.1:${server.address().port}/${query}`);
await page.waitForFunction(() => !note.textContent || ended, null, { timeout: 120000 });
await page.waitForTimeout(Number(seconds) * 1000);
for (const place of places) {
  await page.mouse.click(...place.split(',').map(Number), { delay: 80 });
  await page.waitForTimeout(Number(seconds) * 1000);
}
await page.screenshot({ path: out });
await browser.close();
server.close();
