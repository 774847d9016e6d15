/*
 * Checks how the desktop window deals with what lies outside it: links from the system, foreign
 * pages, the microphone and camera, downloads, a crash, and other programs on the machine. Every
 * test starts a Studio of its own. Where the window calls on a system program such as `xdg-open`
 * or `zenity`, `programs.question` gives the arguments it was called with, and `programs.dialogs`
 * sets beforehand how a dialog is answered.
 */
import { execFileSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { connect } from 'node:http2'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { startStudio, type Studio } from '../support/studio'

test('a link opens in the window that is open already', async () => {
  const studio = await startStudio()
  await studio.startAgain('tembrel://studio/collections?tab=all')
  // The wait is on the page of the first start, so the second start has to hand its link over. The
  // scheme becomes the app's https origin, while path and query stay:
  // `studio/collections?tab=all`.
  await studio.page.waitForURL('https://app.tembrel-studio.localhost/studio/collections?tab=all')
})

test('the window stays on the Studio, and outside pages open in the browser', async () => {
  const { page, programs } = await startStudio()
  await page.evaluate(() => location.assign('https://www.youtube.com/account#channel'))
  expect(await programs.question('xdg-open')).toEqual(['https://www.youtube.com/account#channel'])
  await page.evaluate(() => window.open('https://www.tiktok.com/settings'))
  expect(await programs.question('xdg-open')).toEqual(['https://www.tiktok.com/settings'])
  // Neither the navigation of the window itself nor the attempt at a new one may have moved it
  // from its first page.
  expect(new URL(page.url()).pathname).toBe('/studio/universes')
})

test('a page may listen, and nothing else', async () => {
  const { page } = await startStudio()
  // A refusal is turned into the name of its error, so that both outcomes come back from the page
  // as plain text.
  const ask = (constraints: MediaStreamConstraints) =>
    page.evaluate(
      (constraints) =>
        navigator.mediaDevices.getUserMedia(constraints).then(
          () => 'granted',
          (failure: Error) => failure.name,
        ),
      constraints,
    )
  expect(await ask({ audio: true })).toBe('granted')
  // Sound alone was granted just before, yet asking for a picture as well has the whole request
  // refused rather than cut down to sound.
  expect(await ask({ audio: true, video: true })).toBe('NotAllowedError')
})

test('a download goes where the person says, or nowhere', async () => {
  const { page, programs, folder } = await startStudio()
  const save = (name: string) =>
    page.evaluate((name) => {
      const address = URL.createObjectURL(new Blob(['A picture']))
      Object.assign(document.createElement('a'), { href: address, download: name }).click()
    }, name)

  // The name differs from the proposed one and contains a space, so the file is found here only if
  // the chosen path was used whole.
  const place = join(folder, 'chosen name.png')
  programs.dialogs.accept(place)
  await save('picture.png')
  expect(await programs.question('zenity')).toEqual(
    expect.arrayContaining(['--title=Save from Tembrel', `--filename=${folder}/picture.png`]),
  )
  // The file is written some time after the dialog was answered. Reading throws while it is
  // missing, and `waitFor` tries again until the content is complete.
  await vi.waitFor(() => expect(readFileSync(place, 'utf8')).toBe('A picture'))

  programs.dialogs.cancel()
  await save('other.png')
  // Waiting for the question proves that the download got as far as the dialog. Without it the
  // next check could pass merely because nothing had happened yet.
  await programs.question('zenity')
  expect(existsSync(join(folder, 'other.png'))).toBe(false)
})

test('a page that crashed comes back, or the Studio closes', async () => {
  const studio = await startStudio()
  await crash(studio)
  expect(await studio.programs.question('zenity')).toContain('--text=Tembrel Studio closed unexpectedly.')
  // The connection to the crashed page is of no more use. `studio.page` is read afresh afterwards,
  // which is why this test does not take `page` out of `studio` at the start.
  await studio.connect()
  await studio.page.getByRole('button', { name: 'Continue in browser' }).click()
  await studio.programs.question('xdg-open')

  // This time the dialog is turned down, and the Studio has to end instead of coming back.
  studio.programs.dialogs.cancel()
  await crash(studio)
  await studio.ended()
})

async function crash({ page }: Studio) {
  const devTools = await page.context().newCDPSession(page)
  // The answer is not awaited, because a page that has crashed may never give one. The empty
  // `catch` keeps a broken connection from failing the test as an unhandled rejection.
  devTools.send('Page.crash').catch(() => {})
}

test('other programs get nothing from the private origin', async () => {
  const { userData } = await startStudio()
  // Every program of this machine can read where the window gets its pages from.
  const commands = execFileSync('ps', ['-axww', '-o', 'args'], { encoding: 'utf8' }).split('\n')
  // The data folder tells this Studio from others that may be running, and the mapping of host
  // names picks out the process whose arguments hold the port. If no line fits, `port` is
  // undefined and `connect` throws on the malformed address, so the test cannot pass by mistake.
  const command = commands.find((line) => line.includes(userData) && line.includes('MAP *.tembrel-studio'))
  const port = /127\.0\.0\.1:(\d+)/.exec(command ?? '')?.[1]

  // The certificate is not checked here, so that the request reaches the server and its own answer
  // is what gets tested. The `:authority` header names the private origin although the connection
  // goes to the loopback address.
  const connection = connect(`https://127.0.0.1:${port}`, { rejectUnauthorized: false })
  const request = connection.request({
    ':authority': 'app.tembrel-studio.localhost',
    ':path': '/api/desktop/session',
  })
  const status = await new Promise((resolve) =>
    request.once('response', (headers) => resolve(headers[':status'])),
  )
  connection.destroy()
  expect(status).toBe(403)
})
