/*
 * Checks that `joinScripts` merges two edits of one script without tearing a panel apart. Each
 * case gives the common base, one's own text and the other's, and expects both returned sides to
 * be the same joined script. The helper `script` gives all panels the same length, so the panels
 * of a case differ only in title and body.
 */
import { expect, test } from 'vitest'
import { serializePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { joinScripts } from './join-scripts'

/** Each panel lasts as long as a new one. */
const script = (...panels: [headerTitle: string, body?: string][]) =>
  serializePanelScript(panels.map(([headerTitle, body = '']) => ({ headerTitle, body, durationSeconds: 5 })))

const april = 'It is April.'

// Two cases need a closer look. Where the other side puts May in place of `It rains.`, that line
// stays deleted, yet `She waits.`, which was written after it, remains in April and doesn't slip
// into May. Where a new panel begins like the last one, the base ends with one `J`, own turns it
// into June and theirs adds a second `J`: the result has June followed by one `J`, so the edited
// panel isn't taken for the added one.
test.each([
  {
    what: 'both add panels at different places',
    base: script(['April'], ['June'], ['October']),
    own: script(['April'], ['May'], ['June'], ['October']),
    theirs: script(['April'], ['June'], ['July'], ['October']),
    joined: script(['April'], ['May'], ['June'], ['July'], ['October']),
  },
  {
    what: 'one goes on with the last panel, the other adds one behind it',
    base: script(['April', april]),
    own: script(['April', `${april}\n\nThe rain stops.`]),
    theirs: script(['April', april], ['', 'She leaves.\n\nCUT TO:']),
    joined: script(['April', `${april}\n\nThe rain stops.`], ['', 'She leaves.\n\nCUT TO:']),
  },
  {
    what: 'the last panel was empty, and more has changed before it',
    base: script(['April', april], ['May']),
    own: script(['April', april], ['May', 'The rain stops.']),
    theirs: script(['April', 'It was April.'], ['May'], ['June']),
    joined: script(['April', 'It was April.'], ['May', 'The rain stops.'], ['June']),
  },
  {
    what: 'the other puts a new panel in place of what one goes on with',
    base: script(['April', `${april}\n\nIt rains.`]),
    own: script(['April', `${april}\n\nIt rains.\n\nShe waits.`]),
    theirs: script(['April', april], ['May', 'The sun shines.']),
    joined: script(['April', `${april}\n\nShe waits.`], ['May', 'The sun shines.']),
  },
  {
    what: 'a new panel begins like the last one',
    base: script(['April', april], ['J']),
    own: script(['April', april], ['June', 'It rains.']),
    theirs: script(['April', `${april}\n\nThe rain stops.`], ['J'], ['J']),
    joined: script(['April', `${april}\n\nThe rain stops.`], ['June', 'It rains.'], ['J']),
  },
])('no panel is torn when $what', ({ base, own, theirs, joined }) => {
  expect(joinScripts(base, own, theirs)).toEqual({ own: joined, theirs: joined })
  // With the sides swapped the result must be the same, or two people who each join on their own
  // would end up with different scripts.
  expect(joinScripts(base, theirs, own)).toEqual({ own: joined, theirs: joined })
})

test('where both go on with a panel and add one, each keeps every line, also those that both write', () => {
  const [own, theirs] = ['She leaves.\nCUT TO:\nThe river.', 'He stays.\nCUT TO:\nThe sea.']
  // Both passages contain the line `CUT TO:`, and it has to appear in each of them: folding it
  // into one would leave `The sea.` or `The river.` without its cut. Their passage comes before
  // one's own, and the added panels follow in the same order.
  const joined = script(['April', `${theirs}\n${own}`], ['', theirs], ['', own])
  const join = joinScripts(
    script(['April']),
    script(['April', own], ['', own]),
    script(['April', theirs], ['', theirs]),
  )
  expect(join).toEqual({ own: joined, theirs: joined })
})

// The base already holds the begun panel, and each side gives it another title and a body. Since
// June and July both start with `J`, it could have grown into either, so neither may replace the
// other. The result has July from their side, then June from one's own, and no begun panel is left
// over.
test.each(['', 'J'])('a panel that both had added and begun with “%s” is two', (begun) => {
  const withPanel = (title: string, body?: string) => script(['April', april], [title, body])
  const joined = script(['April', april], ['July', 'It rains.'], ['June', 'The sun shines.'])
  const join = joinScripts(
    withPanel(begun),
    withPanel('June', 'The sun shines.'),
    withPanel('July', 'It rains.'),
  )
  expect(join).toEqual({ own: joined, theirs: joined })
})
