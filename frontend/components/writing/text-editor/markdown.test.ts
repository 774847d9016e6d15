// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { htmlToMarkdown } from './html-to-markdown'
import { markdownToHtml } from './markdown-to-html'

function surfaceOf(html: string) {
  const surface = document.createElement('div')
  surface.innerHTML = html
  return surface
}

/**
 * The HTML leaves one template as a string and is parsed again here, so a text has to survive both
 * steps. No known blocks are passed, so each block is read anew.
 */
const throughEditor = (markdown: string) => htmlToMarkdown(surfaceOf(markdownToHtml(markdown)))

// What a person wrote, or another program, must survive the first key typed into it.
test.each([
  ['One.\n\nTwo,\nthree.\n\n---\n\n### Title'],
  ['**bold** and *soft* and ~~gone~~ and `code`'],
  ['- Weapons\n  - Sword\n    1. sharp\n  - Bow\n- Armour'],
  ['1984. The year it began.'],
  ['3. Three\n4. Four'],
  ['3. Mai: Abreise\n\n17. Mai: Ankunft\n18. Mai: Regen\n\n1. one'],
  ['1. one\n2. two\n   7. seven\n\n   9. nine\n3. three'],
  ['- [x] done\n- [ ] open'],
  ['> A quote\n>\n> in two paragraphs'],
  ['- First\n\n  Its second paragraph\n- Next'],
  ['```\nlet x\n\n\nlet y\n```'],
  ['| a \\| b | c |\n| --- | --- |\n| d | e |'],
  ['[Mara]: hello\n\nA note.[^1]\n\n[^1]: no footnote'],
  ['She said <sigh> & <b>left</b> &amp; slept.'],
  ['~~~ Three years later ~~~'],
  ['```\n\nThe frame that nobody closed\n\n- one'],
  ['###'],
  ['¯\\_(ツ)_/¯ lies in C:\\_old\\_'],
  ['10~20 people, 30~40 lamps'],
  ['see https://a.example/_b_c'],
  ['````js\n```\n````'],
  ['``a`b``'],
  ['| a |  |\n| :---: | --- |\n| b\\\\\\|c | more |'],
  ['- a\n\n  -'],
  ['[call](tel:12345) ![dot](data:image/png;base64,AAAA) [home](/studio)'],
])('%j stays as it is', (markdown) => {
  // Equality is exact, so a text belongs here only if it is already in the form the writer
  // chooses. In '``a`b``' the longest row of backticks within is one, so `fenceAround` writes two
  // again.
  expect(throughEditor(markdown)).toBe(markdown)
})

// The HTML doesn't keep which signs were typed: `*` and `-` both become a `UL`, which is written
// with '- '. These pairs fix the one form that is left.
test.each([
  ['A\n\n\n\nB   ', 'A\n\nB'],
  ['One,  \ntwo', 'One,\ntwo'],
  ['* one\n* two', '- one\n- two'],
  ['1) one\n1) two', '1. one\n2. two'],
  ['1912. War.\n1918. Peace.', '1912. War.\n\n1918. Peace.'],
  ['__bold__ _soft_', '**bold** *soft*'],
  ['Title\n=====', '# Title'],
  ['***', '---'],
  ['| a |\n| --- |\n| b | c |', '| a |  |\n| --- | --- |\n| b | c |'],
  ['    four blanks', 'four blanks'],
])('%j is written as %j', (markdown, normal) => {
  expect(throughEditor(markdown)).toBe(normal)
})

// As the browser leaves it after its own editing commands.
test.each([
  ['<p><ul><li>one</li><li>two</li></ul></p>', '- one\n- two'],
  ['<ul><li>a</li><ul><li>b</li><li>c</li></ul><li>d</li></ul>', '- a\n  - b\n  - c\n- d'],
  ['<div>one</div><div><br></div><div>two</div>', 'one\n\ntwo'],
  ['<p><b>two </b>three</p>', '**two** three'],
  ['<p>a<b> </b>b</p>', 'a b'],
  ['<p>a&nbsp; b</p>', 'a  b'],
  ['<p>&nbsp; two blanks</p>', '\u00A0\u00A0two blanks'],
  ['<p><b>one</b><b> two<br><br>three</b></p>', '**one two**\n\n**three**'],
  ['<p>彼は<b>「灯台」</b>へ</p>', '彼は「**灯台**」へ'],
  ['<ul><li><input type="checkbox"> </li></ul>', '-'],
  ['<p>one <br>two</p>', 'one\ntwo'],
  ['<h3>Mission #<br>two</h3>', '### Mission # #\n\n### two'],
  ['<table><tr><td>a<br>b</td></tr></table>', '| a b |\n| --- |'],
])('%s reads as %j', (html, markdown) => {
  // These skip `markdownToHtml`. In the case with two `<br>`, the line breaks join into one blank
  // part that loses its marks, so the bold ends before the empty line and begins again after it.
  expect(htmlToMarkdown(surfaceOf(html))).toBe(markdown)
})

test('an item that the browser has moved into the one before stays an item', () => {
  const surface = surfaceOf('<ul><li>one</li><li>two</li></ul>')
  const [one, two] = surface.querySelectorAll('li')
  // Parsing would close the first `<li>` at the second, so only `append` can nest them. `blocksOf`
  // then gives 'one' and '- two', which are joined by a single line feed and indented by two
  // blanks.
  one?.append(two ?? '')
  expect(htmlToMarkdown(surface)).toBe('- one\n  - two')
})

test('nothing that a text names is opened by the window', () => {
  // The first two addresses fail `safeAddress` and move to `data-address`. The address `x` would
  // pass, so finding none also requires that the typed tag stays text.
  const surface = surfaceOf(
    markdownToHtml('[x](javascript:alert(1)) ![y](data:text/html,z) <img src=x onerror=y>'),
  )
  expect(surface.querySelectorAll('[href], [src], [onerror]')).toHaveLength(0)
})
