/*
 * Checks which rows the launcher offers for a text, and in which order. One small pool serves most
 * tests: its groups stand in the order in which chooseEntries joins them, and its labels overlap
 * on purpose, so that a word can match a name, a universe or a kind.
 */
import { Circle } from 'lucide-react'
import { expect, test } from 'vitest'
import { chooseEntries, type LauncherPool } from './choose-entries'
import type { LauncherEntry } from './launcher-entry'
import { launcherSectionLabels, type LauncherKind } from './launcher-index'

/**
 * The label serves as the id and the end of the address, so rows with different labels never count
 * as repeats.
 */
function row(label: string, kind?: LauncherKind, more: Partial<LauncherEntry> = {}): LauncherEntry {
  const section = kind ? launcherSectionLabels[kind] : 'Go to'
  return { id: label, label, href: `/studio/${label}`, icon: Circle, section, kind, ...more }
}

/**
 * Six scenes, one more than an open launcher shows of a project's section. "Dawn again" is the one
 * left out without a text.
 */
const scenes = ['Dawn', 'Noon', 'Dusk', 'Night', 'Storm', 'Dawn again'].map((title) =>
  row(title, 'scene', { universeName: 'The Long Watch' }),
)
const pool: LauncherPool = {
  commands: [row('Run all', undefined, { section: 'Run' })],
  project: [...scenes, row('Rough cut', 'cut'), row('Release', 'finalCut')],
  recent: [row('Mara', undefined, { section: 'Recent', sublabel: 'Character' })],
  studio: [row('Scenes of the week')],
  account: [row('Support')],
  records: [
    row('Dawnland', 'universe'),
    row('Mara Vane', 'character', { universeName: 'Dawnland', sublabel: 'Dawnland' }),
    row('Tidewrack', 'comic', { universeName: 'Dawnland', sublabel: 'Dawnland' }),
  ],
}

test.each([
  [
    '',
    [
      'Run all',
      'Dawn',
      'Noon',
      'Dusk',
      'Night',
      'Storm',
      'Rough cut',
      'Release',
      'Mara',
      'Scenes of the week',
    ],
  ],
  ['  DAWN ', ['Dawn', 'Dawn again', 'Dawnland', 'Mara Vane', 'Tidewrack']],
  ['supp', ['Support']],
  ['scenes', ['Dawn', 'Noon', 'Dusk', 'Night', 'Storm', 'Dawn again']],
  ['dawn scene', ['Dawn', 'Dawn again']],
  ['scene long watch', ['Dawn', 'Noon', 'Dusk', 'Night', 'Storm', 'Dawn again']],
  ['cuts', ['Rough cut']],
  ['Final  Cuts', ['Release']],
  ['scene cut r', ['Storm', 'Rough cut']],
  // There is no manga, so the word is looked for like any other.
  ['manga', []],
  ['character', ['Mara Vane']],
])('“%s” finds %j', (text, labels) => {
  // Take "scene cut r": two words name kinds, and "r" remains as free text. Among scenes and cuts
  // only "Storm" and "Rough cut" contain it; "Release" does too, but is of another kind. For
  // "character" the recent "Mara" is missing, because a recent row has no kind.
  expect(chooseEntries(pool, text).map(({ label }) => label)).toEqual(labels)
})

test('recent work is found once, however its record is found too', () => {
  const place = '/studio/universes/u/places/p'
  const recent = [row('Red Harbor', undefined, { section: 'Recent', href: place })]
  const records = [
    row('Red Harbor', 'place', { href: place }),
    row('Red Harbor', 'place', { href: `${place}2` }),
  ]
  // Three rows match. The first record shares its address with the recent row and is dropped; the
  // second has the same label but another address, so it stays.
  const found = chooseEntries({ ...pool, recent, records }, 'harbor')
  expect(found).toEqual([recent[0], records[1]])
})

test('a search shows no more than a person would read', () => {
  // "Extra" names no kind, so all 5000 labels match and the limit alone shortens the list.
  const records = Array.from({ length: 5000 }, (_, index) => row(`Extra ${index}`, 'character'))
  expect(chooseEntries({ ...pool, records }, 'extra')).toHaveLength(60)
})
