import { describe, expect, test } from 'vitest'

const catalogues = Object.entries(
  import.meta.glob<string>('./studio-copy-*.json', { query: '?raw', import: 'default', eager: true }),
).map(([file, text]) => ({ language: file.slice('./studio-copy-'.length, -'.json'.length), text }))

/** An English plural ending, as in "{0} panel{1}": a language may word its text without it. */
const pluralEnding = /(?<=[a-z])\{\d+\}/g

test('every language has its catalogue', () => {
  expect(catalogues.map(({ language }) => language)).toEqual(['de', 'es', 'fr', 'it', 'ja', 'pt'])
})

describe.each(catalogues)('$language', ({ language, text }) => {
  const entries = Object.entries(JSON.parse(text) as Record<string, unknown>)

  test('is one flat table without repeated keys or empty texts', () => {
    const strings = text.match(/"(?:[^"\\]|\\.)*"/g)
    expect(strings).toHaveLength(entries.length * 2)
    expect(entries.filter(([, value]) => typeof value !== 'string' || !value.trim())).toEqual([])
  })

  test('keeps each text’s placeholders, and the space that joins a fragment to the text before it', () => {
    const broken = entries.filter(([key, value]) => {
      const needed = placeholders(key.replace(pluralEnding, ''))
      const given = placeholders(String(value))
      const isComplete = [...needed].every((one) => given.has(one))
      const isKnown = [...given].every((one) => key.includes(one))
      const isJoined = !key.startsWith(' ') || (language === 'ja' ? /^[ ・、（]/ : /^ /).test(String(value))
      return !isComplete || !isKnown || !isJoined
    })
    expect(broken).toEqual([])
  })
})

function placeholders(text: string) {
  return new Set(text.match(/\{\d+\}/g))
}
