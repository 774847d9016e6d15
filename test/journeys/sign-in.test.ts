import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { confirmSignIn, signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a person stays signed in and keeps the language, until they sign out', async () => {
  const studio = await startStudio()
  await signIn(studio, {}, confirmSignIn)

  await studio.page.getByRole('button', { name: 'Ada Byron' }).click()
  await studio.page.getByRole('menuitem', { name: 'Language' }).click()
  // A pointer that jumps there may miss the submenu while that still opens, and close it.
  await studio.page.getByRole('menuitemradio', { name: 'Deutsch' }).press('Enter')
  const accountMenu = { name: 'Ada Byron — kontomenü', includeHidden: true }
  await studio.page.getByRole('button', accountMenu).waitFor()
  await studio.page.evaluate(() => localStorage.setItem('of-this-run', '1'))

  await studio.quit()
  const cookies = join(studio.userData, 'cloud-session', 'cookies.json')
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
  expect(await studio.programs.question('xdg-open')).toEqual([address])
  await studio.quit()

  const port = new URL(address).searchParams.get('port')
  await expect(fetch(`http://127.0.0.1:${port}/desktop/callback?`)).rejects.toThrow('fetch failed')
})
