import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'

const colours = readFileSync(new URL('./page-colours.css', import.meta.url), 'utf8')

export interface PageStyle {
  css: string
  /** By which a page's content policy allows it. */
  source: string
}

/** A style sheet for pages that the service shows by itself, with the Studio's colours. */
export function pageStyle(file: URL): PageStyle {
  const css = colours + readFileSync(file, 'utf8')
  return { css, source: `'sha256-${createHash('sha256').update(css).digest('base64')}'` }
}

/** `title` is plain text, `body` markup. */
export function htmlPage(title: string, style: PageStyle, body: string, language = 'en'): string {
  return `<!doctype html>
<html lang="${language}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escaped(title)} · Tembrel</title>
<style>${style.css}</style>
</head>
<body>
${body}
</body>
</html>`
}

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

/** A text as markup that shows it as it is. */
export const escaped = (text: string) =>
  text.replace(/[&<>"]/g, (character) => entities[character] ?? character)
