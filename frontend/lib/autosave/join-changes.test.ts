/*
 * Checks how two people's changes to one text or record are joined from the state both had seen.
 * Equal `own` and `theirs` in a result mean that nothing is left to choose, and a difference
 * between them marks what both changed. The text tests compare whole strings from `joinTexts`, so
 * the order of paragraphs and the line breaks count too. The last test does the same for a record
 * through `joinFields`.
 */
import { expect, test } from 'vitest'
import { joinFields, joinTexts } from './join-changes'

/**
 * Several cases build their texts by replacing or cutting at words of this base, so `out`, `Mara`,
 * `climbs` and `Somebody knocks.` must stay in it.
 */
const base = 'The lamp is out.\n\nMara climbs the stairs.\n\nSomebody knocks.'

// Additions at the same place come out as theirs, then own: in the second case `It knocks again.`
// precedes `She opens.`, and the closing line break that only theirs has is kept.
test.each([
  {
    what: 'each changed another paragraph',
    own: 'The lamp is lit.\n\nMara climbs the stairs.\n\nSomebody knocks.',
    theirs: 'The lamp is out.\n\nMara runs up the stairs.\n\nSomebody knocks.',
    joined: 'The lamp is lit.\n\nMara runs up the stairs.\n\nSomebody knocks.',
  },
  {
    what: 'both added at the end, one of them also before',
    own: `${base}\n\nShe opens.`,
    theirs: `A storm.\n\n${base}\n\nIt knocks again.\n`,
    joined: `A storm.\n\n${base}\n\nIt knocks again.\n\nShe opens.\n`,
  },
  {
    what: 'one rewrote a paragraph and went on, the other deleted the first',
    own: `${base.replace('Somebody knocks.', 'Somebody knocks twice.')}\n\nShe opens.`,
    theirs: base.slice(base.indexOf('Mara')),
    joined: 'Mara climbs the stairs.\n\nSomebody knocks twice.\n\nShe opens.',
  },
  {
    what: 'the other has taken up what is still on its way from here',
    own: `${base}\n\nShe opens.`,
    theirs: `${base}\n\nShe opens.\n\nNobody is there.`,
    joined: `${base}\n\nShe opens.\n\nNobody is there.`,
  },
  {
    what: 'one of them wrote on a system with other line ends',
    base: 'Rain.\r\nFog.',
    own: 'Rain.\nFog and wind.',
    theirs: 'Heavy rain.\r\nFog.',
    joined: 'Heavy rain.\nFog and wind.',
  },
  {
    what: 'both went on after a break',
    base: 'Rain.',
    own: 'Rain.\n\n***\n\nShe opens.',
    theirs: 'Rain.\n\n***\n\nFog.',
    joined: 'Rain.\n\n***\n\nFog.\n\n***\n\nShe opens.',
  },
  { what: 'both began a text', base: '', own: 'Rain.', theirs: 'Snow.', joined: 'Snow.\n\nRain.' },
])('nothing is asked when $what', ({ own, theirs, joined, ...texts }) => {
  // With `||` the empty base of the last case would give way to the three paragraphs.
  expect(joinTexts(texts.base ?? base, own, theirs)).toEqual({ own: joined, theirs: joined })
})

test('a choice concerns only what both changed', () => {
  const own = base.replace('out', 'lit').replace('climbs', 'walks up')
  const theirs = `${base.replace('climbs', 'runs up')}\n\nShe opens.`
  expect(joinTexts(base, own, theirs)).toEqual({
    own: 'The lamp is lit.\n\nMara walks up the stairs.\n\nSomebody knocks.\n\nShe opens.',
    theirs: 'The lamp is lit.\n\nMara runs up the stairs.\n\nSomebody knocks.\n\nShe opens.',
  })
  // Whoever deletes what somebody else goes on with takes nothing away unseen.
  expect(joinTexts('One.\nTwo.', 'One.', 'One.\nTwo and more.')).toEqual({
    own: 'One.',
    theirs: 'One.\nTwo and more.',
  })
})

test.each([
  [
    'a language without spaces',
    '灯台の明かりが消えている。',
    '灯台の明かりがまた消えている。\n\n誰もいない。',
    '灯台の明かりがもう消えている。\n\n扉が開く。',
  ],
  [
    'a few words',
    'Rain.',
    'Rain. It beats on the roof.\n\nShe waits.',
    'Rain. It runs down the panes.\n\nA horn.',
  ],
])('a paragraph that both change and go on from stays one: %s', (_what, base, own, theirs) => {
  const [[ownFirst, ownLast], [theirFirst, theirLast]] = [own.split('\n\n'), theirs.split('\n\n')]
  expect(joinTexts(base, own, theirs)).toEqual({
    own: [ownFirst, theirLast, ownLast].join('\n\n'),
    theirs: [theirFirst, theirLast, ownLast].join('\n\n'),
  })
})

test('whoever keeps their own words loses none to somebody who joined two paragraphs', () => {
  // Own left the second paragraph alone and theirs has none there, which would normally count as a
  // deletion. Because the first paragraph is disputed, each side keeps its own state of the
  // second.
  const own = 'The lamp is lit.\n\nMara climbs the stairs.'
  const theirs = 'The lamp is out. Mara climbs the stairs.'
  expect(joinTexts('The lamp is out.\n\nMara climbs the stairs.', own, theirs)).toEqual({ own, theirs })
})

test('a long paragraph is known by its words, however often it says them', () => {
  // If the changed line weren't matched to its base, it would count as deleted and added anew, and
  // both long lines would stand in both forms.
  const long = 'the sea and the sky and the sand and the sea and the wind and the rain'
  const [own, theirs] = [`${long} at night`, `${long} at dawn`]
  expect(joinTexts(long, `${own}\nShe waits.`, theirs)).toEqual({
    own: `${own}\nShe waits.`,
    theirs: `${theirs}\nShe waits.`,
  })
})

test('of a record, each field and each of its paragraphs is joined by itself', () => {
  const record = { title: 'Dawn', notes: 'Fog.\nGulls.', tags: ['sea'], lens: '35mm' }
  const joined = joinFields<object>(
    record,
    { ...record, title: 'Dusk', notes: 'Thick fog.\nGulls.', tags: ['sea', 'night'] },
    { tags: ['sea', 'quay'], notes: 'Fog.\nNo gulls.', title: 'Dawn', mood: 'calm' },
  )
  // `lens` is missing from theirs and untouched in own, so it is dropped. `toEqual` takes an
  // undefined field and a missing one as the same.
  const both = { title: 'Dusk', notes: 'Thick fog.\nNo gulls.', mood: 'calm', lens: undefined }
  expect(joined).toEqual({
    own: { ...both, tags: ['sea', 'night'] },
    theirs: { ...both, tags: ['sea', 'quay'] },
  })
})
