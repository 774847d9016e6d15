import { escaped, htmlPage, pageStyle } from '@/cloud/sessions/html-page'
import type { Post } from './publish'

const style = pageStyle(new URL('./post-page.css', import.meta.url))

/** The films' texts come from people: they are shown as written, and no page runs scripts. */
export const postPageHeaders = {
  'content-type': 'text/html; charset=utf-8',
  'cache-control': 'no-store',
  'content-security-policy': [
    `default-src 'none'`,
    `style-src ${style.source}`,
    `media-src 'self'`,
    `img-src 'self'`,
    `form-action 'none'`,
    `frame-ancestors 'none'`,
    `base-uri 'none'`,
  ].join('; '),
}

/** `address` is that of the page, below which its files lie. */
export function postPage(address: string, { title, description, hashtags, thumbnail_url: thumbnail }: Post) {
  const poster = thumbnail ? ` poster="${address}/thumbnail"` : ''
  const tags = hashtags.map((tag) => `#${tag}`).join(' ')
  return htmlPage(
    title,
    style,
    `<main>
<video src="${address}/film"${poster} controls playsinline preload="metadata"></video>
<h1>${escaped(title)}</h1>
${description ? `<p>${escaped(description)}</p>` : ''}
${tags ? `<p class="tags">${escaped(tags)}</p>` : ''}
</main>`,
  )
}

/** Says why there is no film to see. */
export function missingPostPage(title: string, text: string, link?: { href: string; text: string }): string {
  return htmlPage(
    title,
    style,
    `<main class="missing">
<h1>${escaped(title)}</h1>
<p>${escaped(text)}</p>
${link ? `<a href="${escaped(link.href)}">${escaped(link.text)}</a>` : ''}
</main>`,
  )
}
