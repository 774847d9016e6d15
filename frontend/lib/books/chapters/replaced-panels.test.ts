/*
 * Replaces one panel script with another and back again, and checks that the pictures follow their
 * panels there and are all at their first places afterwards. In between, the picture of a panel
 * that the new script lacks waits at a place far above the ordinary ones.
 */
import { expect, test } from 'vitest'
import { serializePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import { movePanelImages } from './panel-images'
import { replacedPanels } from './replaced-panels'

/**
 * Each panel is written as "title: body". A second colon with a blank would cut the body short.
 */
const script = (...panels: string[]) =>
  serializePanelScript(
    panels.map((panel) => {
      const [headerTitle = '', body = ''] = panel.split(': ')
      return { headerTitle, body }
    }),
  )
const former = script(
  'Harbour: Boats lie in the fog.',
  'Stairs: Mara climbs up to the lamp.',
  'Lamp: She lights it with her last match.',
  'Answer: Far out, another light.',
)
const pictures = { 0: 'boats', 1: 'stairs', 2: 'lamp', 3: 'light' }

test.each([
  {
    what: 'was rewritten with another panel before it, and two in another order',
    text: script(
      'Night: A storm.',
      'Quay: The boats lie in the thick fog.',
      'Lamp: It burns.',
      'Up: Now Mara climbs up to the lamp.',
      'Answer: Somebody blinks.',
    ),
    moved: { 1: 'boats', 2: 'lamp', 3: 'stairs', 4: 'light' },
  },
  {
    what: 'says something else throughout',
    text: script('One: Rain.', 'Two: Snow.', 'Three: Hail.', 'Four: Sun.', 'Five: Wind.'),
    moved: pictures,
  },
  {
    what: 'lacks the first two',
    text: script('Lamp: It burns.', 'Answer: Far out, another light.'),
    moved: { 0: 'lamp', 1: 'light' },
  },
])('pictures stay beside their panels when the script $what, and the former one brings them back', (next) => {
  // Undefined means that no panel moves, so the pictures are then taken as they are.
  const there = replacedPanels(former, next.text)
  const back = replacedPanels(next.text, former)
  const moved = there ? movePanelImages(pictures, there) : pictures
  expect(moved).toMatchObject(next.moved)
  // Waiting places start at a million, so everything below 100 belongs to a panel of the new
  // script. The match above lets the waiting ones pass as extra keys.
  expect(Object.keys(moved).filter((place) => Number(place) < 100)).toEqual(Object.keys(next.moved))
  expect(back ? movePanelImages(moved, back) : moved).toEqual(pictures)
})
