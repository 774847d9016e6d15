/**
 * Fails when a language lacks a text that surely reaches the translator, or has one twice; `--guesses` lists what
 * else may be missing.
 */
import { readCatalogue, readCode } from './copy-files'
import { findTexts, type FoundText } from './copy-texts'

const catalogues = ['de', 'es', 'fr', 'it', 'ja', 'pt'].map((language) => {
  const written = readCatalogue(language)
  return { language, written, copy: JSON.parse(written) as object }
})

const { certain, likely, unknown } = findTexts(readCode())
if (list('Not translated', certain) > 0) process.exitCode = 1

// Merged branches may bring a text back that another one has moved or changed. The last of the two would count.
for (const { language, written } of catalogues) {
  const texts = Array.from(written.matchAll(/^ {2}("(?:[^"\\]|\\.)*"):/gm), ([, text]) => text)
  const repeated = texts.filter((text, place) => texts.indexOf(text) !== place)
  if (repeated.length === 0) continue
  console.log(`\nTwice in ${language}: ${repeated.join(', ')}`)
  process.exitCode = 1
}

if (process.argv.includes('--guesses')) {
  list('Perhaps shown, and neither marked nor translated', likely)
  console.log('\nCalls whose text stands elsewhere:')
  for (const { name, place } of unknown) console.log(`  ${place}  ${name}`)
}

function list(title: string, texts: FoundText[]) {
  const lines = texts.flatMap(({ text, places }) => {
    const lacking = catalogues.filter(({ copy }) => !Object.hasOwn(copy, text))
    const codes = lacking.map(({ language }) => language).join(' ')
    return codes ? [`  ${places[0]}  ${JSON.stringify(text)}  ${codes}`] : []
  })
  console.log([`\n${title}: ${lines.length} of ${texts.length} texts`, ...lines].join('\n'))
  return lines.length
}
