/*
 * Opens a real headless Chromium through `openWindow` and checks what passes between a page and
 * its host. `openOn` serves a page that runs the test's own script, and the page reports back with
 * `host.tell`. Each report lands in one list, so a test waits for a number of reports instead of a
 * span of time. In the other direction, a test sends news to the page with `window.emit`.
 */
import { mkdtempSync, readdirSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it, onTestFinished, vi } from 'vitest'
import type { BridgeCall } from './bridge'
import { findChromium } from './chromium'
import { openWindow } from './window'

/** A window on a page that runs this script. Gives what the page says with `host.tell`, once that is so much. */
async function openOn(script: string) {
  const told: unknown[] = []
  const asked = vi.fn()
  const folder = mkdtempSync(join(tmpdir(), 'shell-window-'))

  const window = await openWindow(
    {
      scheme: 'studio-x',
      hosts: ['app'],
      address: 'studio-x://app/page',
      size: { width: 800, height: 600 },
      minimumSize: { width: 600, height: 500 },
      background: '#000000',
      async serve({ url }) {
        const { pathname } = new URL(url)
        asked(pathname)
        if (pathname === '/refused') return new Response('No.', { status: 405 })
        // Ten minutes of `max-age` let the browser answer a second read from its cache, which the
        // last test relies on.
        if (pathname === '/kept') return new Response('kept', { headers: { 'cache-control': 'max-age=600' } })
        const page = `<!doctype html><title>Page</title><script type="module">${script}</script>`
        return new Response(page, { headers: { 'content-type': 'text/html' } })
      },
      mayUseMicrophone: () => false,
      navigation: { allows: (address) => address === 'studio-x://app/page', leave: () => {} },
      bridge: {
        objects: { host: ['tell', 'fail', 'onNews'] },
        shortcuts: {},
        // Giving the address back lets a page learn which address the host sees as the caller's.
        async answer({ method, argument, address }: BridgeCall) {
          if (method === 'host.fail') throw new Error('The printer has no paper.')
          told.push(argument)
          return address
        },
      },
      downloads: { choosePlace: async () => null, failed: () => {} },
      crashed: () => {},
    },
    {
      chromium: findChromium(process.platform, process.env.PATH),
      environment: process.env,
      folder,
      isHeadless: true,
      extraFlags: [],
    },
  )
  // The folder has to be empty after the close, which shows that the window's profile was removed
  // with it.
  onTestFinished(async () => {
    await window.close()
    expect(readdirSync(folder)).toEqual([])
    rmSync(folder, { recursive: true })
  })
  // Waits for exactly this many reports: one too many fails as well. The list is the live one, so
  // later reports still join it.
  const hear = (count: number) =>
    vi.waitFor(
      () => {
        expect(told).toHaveLength(count)
        return told
      },
      { timeout: 20_000 },
    )
  return { window, hear, asked }
}

it('joins the page and the host, both ways', async () => {
  const { window, hear } = await openOn(`
    host.onNews((news) => host.tell(news))
    history.replaceState(null, '', '/page?moved')
    host.tell(await host.tell('first'))
    await host.fail().catch((failure) => host.tell(failure.message))

    const frame = document.body.appendChild(document.createElement('iframe'))
    host.tell(typeof frame.contentWindow.host)
  `)
  // The first call is told at once. Its answer, the address as `replaceState` left it, is told
  // second, then the message of the failed call. The last entry is the type of `host` in an
  // iframe, where it must not exist.
  expect(await hear(4)).toEqual([
    'first',
    'studio-x://app/page?moved',
    'The printer has no paper.',
    'undefined',
  ])

  window.emit('host.onNews', { progress: 40 })
  expect((await hear(5)).at(-1)).toEqual({ progress: 40 })
})

it('refuses a large upload without reading it', async () => {
  const { hear } = await openOn(`
    const body = new Blob([new Uint8Array(20_000_000)])
    host.tell(await fetch('/refused', { method: 'POST', body }).then((reply) => reply.text()))
  `)
  expect(await hear(1)).toEqual(['No.'])
})

it('forgets kept answers when told to', async () => {
  const { window, hear, asked } = await openOn(`
    const read = async () => host.tell(await fetch('/kept').then((reply) => reply.text()))
    host.onNews(read)
    await read()
  `)
  // The page itself is asked for too, so only the requests for `/kept` count.
  const timesAsked = () => asked.mock.calls.filter(([path]) => path === '/kept').length
  await hear(1)
  window.emit('host.onNews', null)
  await hear(2)
  expect(timesAsked()).toBe(1)

  // The second read left the count at 1 because the cache answered it. With the cache cleared, the
  // third has to reach `serve` again and makes it 2.
  await window.clearCache()
  window.emit('host.onNews', null)
  await hear(3)
  expect(timesAsked()).toBe(2)
})
