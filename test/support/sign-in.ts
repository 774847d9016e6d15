import { chromium, type Page } from 'playwright-core'
import { findChromium } from '@/shell/chromium'
import type { Studio } from './studio'

interface Person {
  name?: string
  email?: string
  /** A page's guide opens at the first visit and lies over the page. */
  hasGuides?: boolean
  /** Starts with the sample universe. */
  hasSample?: boolean
}

const ada = { name: 'Ada Byron', email: 'ada@example.com' }

/**
 * Signs a person in as people do: a button in the Studio, then the login page in their browser. Without `confirmSignIn`
 * only the page's form is sent, since a browser for every journey takes long.
 */
export async function signIn(
  { page, programs }: Pick<Studio, 'page' | 'programs'>,
  person: Person = {},
  confirm = sendSignIn,
) {
  await page.getByRole('button', { name: 'Continue in browser' }).click()
  const [address = ''] = await programs.question('xdg-open')
  await confirm(address, person)
  await page.getByRole('button', { name: person.name ?? ada.name }).waitFor()
}

/** What the person does on the login page that has opened in their browser. */
export async function confirmSignIn(
  address: string,
  { name = ada.name, email = ada.email, hasGuides = false, hasSample = false }: Person = {},
) {
  const browser = await chromium.launch({ executablePath: findChromium(process.platform, process.env.PATH) })
  try {
    const login = await browser.newPage({ ignoreHTTPSErrors: true })
    if (!hasGuides) await switchGuidesOff(login, new URL(address).origin, { name, email })
    await login.goto(address)
    await login.getByLabel('Name').fill(name)
    await login.getByLabel('Email address').fill(email)
    const sample = login.getByLabel('Start with a sample universe')
    if (await sample.isVisible()) await sample.setChecked(hasSample)
    await login.getByRole('button', { name: 'Sign in' }).click()
    await login.getByText('Tembrel Studio is connected. You can return to the app.').waitFor()
  } finally {
    await browser.close()
  }
}

async function sendSignIn(
  address: string,
  { name = ada.name, email = ada.email, hasGuides = false, hasSample = false }: Person = {},
) {
  const { origin, pathname, searchParams } = new URL(address)
  const account = { name, email }
  const send = (path: string, fields: Record<string, string>, redirect?: RequestRedirect) =>
    fetch(`${origin}${path}`, { method: 'POST', body: new URLSearchParams(fields), redirect })
  if (!hasGuides) {
    const answer = await send('/login', account, 'manual')
    await fetch(`${origin}/api/user/studio-guides`, {
      method: 'PUT',
      headers: { cookie: answer.headers.get('set-cookie') ?? '', 'content-type': 'application/json' },
      body: JSON.stringify({ enabled: false }),
    })
  }
  const fields = { ...Object.fromEntries(searchParams), ...account, ...(hasSample && { sample: 'on' }) }
  const answer = await send(pathname, fields)
  const page = await answer.text()
  if (!page.includes('Tembrel Studio is connected.')) throw new Error(`Nobody could sign in: ${page}`)
}

async function switchGuidesOff({ request }: Page, service: string, account: { name: string; email: string }) {
  await request.post(`${service}/login`, { form: account })
  await request.put(`${service}/api/user/studio-guides`, { data: { enabled: false } })
}
