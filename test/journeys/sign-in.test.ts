/*
 * Follows a session from the sign-in in the browser to its end. The Studio is quit and started
 * again on the same user data, to tell what outlasts a run: cookies and language do, the page's
 * local storage does not. Further tests repeat the sign-in over https, and leave one unfinished to
 * see that its local callback address closes with the Studio.
 */
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { confirmSignIn, signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

/** A submenu that is still opening may miss a press, or close again under a pointer that jumps. */
async function chooseGerman(page: Page) {
  const languages = page.getByRole('menuitem', { name: 'Language' })
  const german = page.getByRole('menuitemradio', { name: 'Deutsch' })
  // Short, so that a missed press gives up soon and the poll below can begin another round.
  const timeout = 1000
  const choose = async () => {
    // Each round looks at what is open already, because pressing the account button again could
    // close the menu that the last round opened.
    if (!(await languages.isVisible()))
      await page.getByRole('button', { name: 'Ada Byron' }).click({ timeout })
    if (!(await german.isVisible())) await languages.click({ timeout })
    await german.press('Enter', { timeout })
  }
  const languageNow = async () => {
    const language = await page.evaluate(() => document.documentElement.lang)
    // A failed attempt is swallowed, as the next round repeats it. The language returned was read
    // before the choice, so a success shows one round later.
    if (language !== 'de') await choose().catch(() => undefined)
    return language
  }
  await expect.poll(languageNow, { timeout: 30_000 }).toBe('de')
}

test('a person stays signed in and keeps the language, until they sign out', async () => {
  const studio = await startStudio()
  await signIn(studio, {}, confirmSignIn)

  // While a menu is open, the rest of the page may be hidden from assistive technology;
  // `includeHidden` finds the button all the same.
  const accountMenu = { name: 'Ada Byron — kontomenü', includeHidden: true }
  await chooseGerman(studio.page)
  await studio.page.getByRole('button', accountMenu).waitFor()
  // A mark that must be gone after the restart, unlike the language and the session.
  await studio.page.evaluate(() => localStorage.setItem('of-this-run', '1'))

  await studio.quit()
  const cookies = join(studio.userData, 'cloud-session', 'cookies.json')
  // The mask drops the file type from the mode: 0o100600 becomes 0o600, readable and writable by
  // the owner alone.
  expect(statSync(cookies).mode & 0o777).toBe(0o600)
  expect(readdirSync(join(studio.userData, 'windows'))).toEqual([])

  await studio.start()
  await studio.page.getByRole('button', accountMenu).click()
  expect(await studio.page.evaluate(() => localStorage.getItem('of-this-run'))).toBeNull()

  await studio.page.getByRole('menuitem', { name: 'Abmelden' }).click()
  await studio.page.getByRole('button', { name: 'Im Browser fortfahren' }).waitFor()
  expect(existsSync(cookies)).toBe(false)
})

test('signing in works the same over https', async () => {
  const studio = await startStudio({ isSecure: true })
  await signIn(studio, {}, confirmSignIn)
  const [cookie] = JSON.parse(readFileSync(join(studio.userData, 'cloud-session', 'cookies.json'), 'utf8'))
  expect(cookie).toMatchObject({
    name: '__Secure-next-auth.session-token',
    domain: 'localhost',
    secure: true,
  })
  // Job starts take a connection of their own, which must trust the service as well.
  const status = await studio.page.evaluate(async () => {
    const headers = { 'content-type': 'application/json' }
    // The empty body is no proper job, so any status will do except 502, the one for a gateway
    // that could not reach its service.
    const reply = await fetch('/api/ai/generate-image', { method: 'POST', headers, body: '{}' })
    return reply.status
  })
  expect(status).not.toBe(502)
})

test('a sign-in waits for the browser, whose page opens again when asked, until the Studio is quit', async () => {
  const studio = await startStudio()
  await studio.page.getByRole('button', { name: 'Continue in browser' }).click()
  const [address = ''] = await studio.programs.question('xdg-open')
  await studio.page.getByRole('button', { name: 'Signing in...' }).click()
  // The second press must open the very same address, and so return to the sign-in already
  // waiting.
  expect(await studio.programs.question('xdg-open')).toEqual([address])
  await studio.quit()

  const port = new URL(address).searchParams.get('port')
  // Node's `fetch` rejects with this message when no connection comes about; any HTTP answer, even
  // an error, would resolve and fail the test.
  await expect(fetch(`http://127.0.0.1:${port}/desktop/callback?`)).rejects.toThrow('fetch failed')
})
