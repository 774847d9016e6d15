/**
 * Prints the texts of a language for whoever reads them through, screen by screen: `copy-list.ts ja`. With an English
 * word behind it, `copy-list.ts ja book`, only the texts that hold it, so that two names for one thing stand together.
 */
import { dirname } from 'node:path'
import { terms } from '../frontend/copy/settled-copy'
import { findDoubts, holdsWord } from './copy-doubts'
import { readCatalogue, readCode } from './copy-files'
import { findTexts } from './copy-texts'

const [language, word] = process.argv.slice(2)
if (!language) throw new Error('Which language? Use de, es, fr, it, ja or pt.')
const copy = JSON.parse(readCatalogue(language)) as Record<string, string>
const things = Array.from(terms.matchAll(/^([A-Z][a-z]+) +\|/gm), ([, thing = '']) => thing).slice(1)

const { certain, likely } = findTexts(readCode())
const texts = [...certain, ...likely]
  .filter(({ text }) => Object.hasOwn(copy, text) && (!word || holdsWord(text, word)))
  .map(({ text, places }) => ({ text, places, screen: dirname(places[0] ?? '') }))
  .sort((one, other) => one.screen.localeCompare(other.screen))

const inOneForm = (text: string) => text.toLowerCase().replaceAll(/s\b|[.…]+$/g, '')

// Whoever reads page by page may leave early.
process.stdout.on('error', () => process.exit())

let screen = ''
const readAs = new Map<string, string>()
for (const { text, places, ...its } of texts) {
  if (screen !== its.screen) {
    screen = its.screen
    readAs.clear()
    if (!word) console.log(`\n── ${screen}`)
  }
  const translation = copy[text] ?? ''
  const doubts = findDoubts(text, copy, things)
  const twin = readAs.get(translation)
  if (twin && inOneForm(twin) !== inOneForm(text)) doubts.push(`so reads “${twin}” on this screen`)
  readAs.set(translation, text)
  console.log(
    [`\n${text}`, translation, places.join(' '), ...doubts.map((doubt) => `? ${doubt}`)].join('\n   '),
  )
}
