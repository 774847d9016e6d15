/*
 * Builds the sign-in page as a string, and the headers to send with it. `loginPage` frames a
 * title, a text and perhaps a form, whose words go through `copy` for the language and then
 * through `escaped`. The content policy admits only the style sheet with the hash in
 * `style.source`, so page and headers have to share the one `style`.
 */
import { readFileSync } from 'node:fs'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { escaped, htmlPage, pageStyle } from './html-page'

const style = pageStyle(new URL('./login-page.css', import.meta.url))
/**
 * Goes into the page as markup, so no image has to be loaded, which the policy’s `default-src
 * 'none'` would block.
 */
const mark = readFileSync(new URL('./logo-mark.svg', import.meta.url), 'utf8')

interface LoginForm {
  /** Where the form goes, and what it carries along unseen. */
  action: string
  hidden?: Record<string, string>
  name: string
  email: string
  problem?: string
  /** Whether to start with a sample universe; not asked of people who have one of their own. */
  sample?: boolean
}

/**
 * Without `form` the page only tells something. The title is escaped here for the body alone, as
 * `htmlPage` escapes its own.
 */
export function loginPage(copy: StudioCopy, title: string, text: string, form?: LoginForm): string {
  return htmlPage(
    copy(title),
    style,
    `<main>
${mark}
<h1>${escaped(copy(title))}</h1>
<p>${escaped(copy(text))}</p>
${form ? formMarkup(copy, form) : ''}
</main>`,
    copy.language,
  )
}

function formMarkup(
  copy: StudioCopy,
  { action, hidden = {}, name, email, problem, sample }: LoginForm,
): string {
  const carried = Object.entries(hidden).map(
    ([field, value]) => `<input type="hidden" name="${field}" value="${escaped(value)}">`,
  )
  // The lengths of 80 and 254 are those that `enteredAccount` accepts. `sample` has three states:
  // undefined leaves the choice out, while false shows it unticked.
  return `<form method="post" action="${action}">
${carried.join('\n')}
<label>${escaped(copy('Name'))}<input name="name" value="${escaped(name)}" autocomplete="name" maxlength="80" required></label>
<label>${escaped(copy('Email address'))}<input name="email" type="email" value="${escaped(email)}" autocomplete="email" maxlength="254" required></label>
${sample === undefined ? '' : sampleChoice(copy, sample)}
${problem ? `<p role="alert">${escaped(copy(problem))}</p>` : ''}
<button>${escaped(copy('Sign in'))}</button>
</form>
<small>${escaped(copy('Your worlds and media stay on this computer.'))}</small>
<small>${escaped(copy('No AI model is asked here, and credits are no real money.'))}</small>`
}

const sampleChoice = (copy: StudioCopy, isChosen: boolean) =>
  `<label class="choice"><input name="sample" type="checkbox"${isChosen ? ' checked' : ''}>${escaped(copy('Start with a sample universe'))}</label>`

/** `formTarget` is where a submitted form may lead besides the service itself. */
export const loginPageHeaders = (formTarget = '') => ({
  'content-type': 'text/html; charset=utf-8',
  'cache-control': 'no-store',
  'content-security-policy': [
    `default-src 'none'`,
    `style-src ${style.source}`,
    `form-action 'self' ${formTarget}`.trim(),
    `frame-ancestors 'none'`,
    `base-uri 'none'`,
  ].join('; '),
})
