// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, describe, expect, test } from 'vitest'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { slugifyHeading } from '@/frontend/lib/values/slugify-heading'
import { loreDatesLine } from './lore-dates'
import { leavesStudio } from './markdown-links'
import { MarkdownRenderer } from './markdown-renderer'

// getByRole throws when it finds more than one match, so the link of an earlier case has to be
// gone before the next.
afterEach(cleanup)

/**
 * Renders within a router, which links to the Studio's own paths need, and returns the container
 * for queries on the bare elements.
 */
function show(content: string, compact = false) {
  return render(
    <MemoryRouter>
      <MarkdownRenderer content={content} compact={compact} showMetadata={false} />
    </MemoryRouter>,
  ).container
}

// Only web addresses on another host open a new tab. 'other-page' and '#setup' resolve to the
// Studio's own origin, and mail and phone links are no web pages.
test.each([
  ['/studio/universes', null],
  ['#setup', null],
  ['other-page', null],
  ['mailto:mira@lamps.example', null],
  ['tel:+4930123', null],
  ['https://lamps.example', '_blank'],
  ['//other.example', '_blank'],
])('the link %s opens in the target %s', (address, target) => {
  show(`[there](<${address}>)`)
  expect(screen.getByRole('link', { name: 'there' }).getAttribute('target')).toBe(target)
})

// In web addresses the URL parser reads a backslash as a slash, so this path is the same as
// '//other.example'.
test('takes a path that browsers read as another host for a way out', () => {
  expect(leavesStudio('/\\other.example')).toBe(true)
})

// The links lose their anchor but keep their words, and the tags appear as they were typed.
test('shows links that could run something, and HTML, as plain text', () => {
  const text = show('[a](javascript:alert(1)) [b](data:text/html,x) <b onclick="x">c</b> <script>d</script>')
  expect(text.querySelector('a, b, script')).toBeNull()
  expect(text.textContent).toBe('a b <b onclick="x">c</b> <script>d</script>')
})

// Each line is one that markdown would usually swallow or change: a link definition, a fence, an
// escape, an entity, a footnote. The cell 'c' has no column in the header and must appear all the
// same.
test('leaves out nothing that the editor shows', () => {
  const lines = ['[Mara]: hello', '~~~ Later ~~~', '\\_a\\_', '&amp;', '[^1]: note', '```', 'open']
  const text = show(`${lines.join('\n')}\n\n| a |\n| - |\n| b | c |`)
  expect(text.textContent?.replace(/\s+/g, ' ')).toBe(`${lines.join(' ')} abc`)
  // Seven lines joined by single breaks make six br elements; the blank line before the table adds
  // none.
  expect(text.querySelectorAll('br')).toHaveLength(lines.length - 1)
})

// Here the escape is resolved to a plain star and a single line break stays a mere newline, the
// opposite of the test above.
test('reads articles by all the rules of markdown', () => {
  const article = <MarkdownRenderer isArticle content={'Two\nlines \\*'} showMetadata={false} />
  expect(render(article).container.innerHTML).toContain('Two\nlines *')
})

// The code 'api' is left out of the first id. The second heading yields an empty slug, so it has
// no id attribute, which the DOM reports as ''. In compact form there are neither ids nor
// pictures.
test('gives the headings of pages ids from their plain words, and leaves pictures out of panels', () => {
  const text = '## Use `api` keys\n\n## Ключи\n\n![Map](/map.png)'
  const page = show(text)
  expect([...page.querySelectorAll('h2')].map((heading) => heading.id)).toEqual(['use-keys', ''])
  expect(page.querySelector('img')?.alt).toBe('Map')
  expect(show(text, true).querySelector('[id], img')).toBeNull()
})

// Punctuation vanishes and words are joined by single hyphens. The Ü is dropped rather than turned
// into a u, while Japanese characters stay.
test.each([
  ['Step 1: Setup & Go!', 'step-1-setup-go'],
  ['Über uns', 'ber-uns'],
  ['灯台の Keeper とは', '灯台の-keeper-とは'],
])('the heading %s has the id %s', (heading, id) => {
  expect(slugifyHeading(heading)).toBe(id)
})

// An update on the day of creation isn't mentioned, and a date that can't be read, such as 'soon',
// is treated as missing.
describe('the dates under the lore', () => {
  test.each([
    ['2026-03-05T10:00:00Z', '2026-04-06T10:00:00Z', 'Created Mar 5, 2026 · Updated Apr 6, 2026'],
    ['2026-03-05T10:00:00Z', '2026-03-05T11:00:00Z', 'Created Mar 5, 2026'],
    ['2026-03-05T10:00:00Z', 'soon', 'Created Mar 5, 2026'],
    [null, '2026-03-05T10:00:00Z', 'Updated Mar 5, 2026'],
    ['', undefined, ''],
  ])('%s and %s', (created, updated, line) => {
    expect(loreDatesLine(englishTranslator, 'en', created, updated)).toBe(line)
  })
})
