/*
 * Checks how typed wishes in several languages are understood: which edit they ask for, whether
 * they describe a new picture or clip, what is to be added, what changes within a painted area and
 * on which side a figure goes. The wishes go in as plain text and no picture is opened, so these
 * tests pin down the reading of words alone. `said` shortens a wanted edit to a few words, so that
 * the large table can hold one string per wish.
 */
import { expect, test } from 'vitest'
import { readIdea } from '../idea'
import { nounsOf } from '../words/nouns'
import { wantedSide } from './add-figure'
import { wantedChange } from './wanted-change'
import { describesClip, describesPicture, wantedEdit } from './wanted-edit'

/** In few words: what happens, and to whom or what. */
function said(wish: string): string {
  const wanted = wantedEdit(wish)
  // Edits carry different fields, so the field's presence decides what is told. Sides come first,
  // then the target; an edit with neither, such as "look", is told by its name alone.
  const about = 'sides' in wanted ? wanted.sides : 'target' in wanted ? [wanted.target] : []
  // A target may be a plain word or an object with a `thing`; both end up as one word. "Extend the
  // sky upward" gives "extend up", while "zoom out" names no side and leaves just "extend".
  return [wanted.edit, ...about.map((one) => (typeof one === 'object' ? one.thing : one))].join(' ')
}

/** As people type them. */
test.each<[wish: string, meant: string]>([
  ['Make the coat green', 'part clothes'],
  ['make her coat red instead of green', 'part clothes'],
  ['Mach den Mantel grün', 'part clothes'],
  ['mets le manteau en vert', 'part clothes'],
  ['コートを緑にして', 'part clothes'],
  ['Haz el abrigo verde', 'part clothes'],
  ['give him blue hair', 'part hair'],
  ['remove the barrel', 'part barrel'],
  ['Entferne das Fass', 'part barrel'],
  ['make the barrel blue', 'part barrel'],
  ['Remove the person', 'part person'],
  ['Remove the man on the left', 'part person'],
  ['Remove the people', 'part people'],
  ['Remove everyone', 'part people'],
  ['Remove the two men', 'unfindable'],
  ['Remove the people in the background', 'unfindable'],
  ['Remove the dog and the cat', 'unfindable'],
  ['Set the castle on fire', 'unknown'],
  ['Flood the street', 'unknown'],
  ['Brûle le château', 'unknown'],
  ['Only the castle at night', 'look'],
  ['Restyle the picture as a watercolour', 'look'],
  ['Dress the woman in red', 'part clothes'],
  ['Darken the forest', 'look'],
  ['Outside the castle at night', 'look'],
  ['人物を消す', 'part person'],
  ['Elimina a la persona', 'part person'],
  ['Remove this object cleanly', 'unfindable'],
  ['Remove background clutter', 'unfindable'],
  ['blue door instead', 'unfindable'],
  ['remove her glasses', 'unfindable'],
  ['make the apron blue', 'unfindable'],
  ['make her ribbon blue', 'unfindable'],
  ['make the mood blue', 'look'],
  ['make the coat green and the hair red', 'unfindable'],
  ['remove her from the picture', 'part person'],
  ['remove him from the boat', 'part person'],
  ['turn it into a watercolour', 'look'],
  ['replace the dog with a cat', 'unfindable'],
  ['add a dog', 'add'],
  ['add a hat', 'add'],
  ['Füge einen Hund hinzu', 'add'],
  ['put her on a beach', 'move'],
  ['change the background to a forest', 'move'],
  ['Tove in the harbour at night', 'move'],
  ['Setz ihn in einen Wald', 'move'],
  ['mets-la dans une forêt', 'move'],
  ['森の中に立つ女性', 'move'],
  ['Tove turns around and gives him a smile', 'look'],
  ['make it night', 'look'],
  ['Make it more dramatic', 'look'],
  ['Rends-la plus spectaculaire', 'look'],
  ['Warmer lighting', 'look'],
  ['Add rain', 'look'],
  ['Füge Regen hinzu', 'look'],
  ['雨を加える', 'look'],
  ['Increase detail', 'look'],
  ['Mehr Details', 'look'],
  ['Darker mood', 'look'],
  ['Mach den Wald dunkler', 'look'],
  ['as a watercolour', 'look'],
  ['make the sky pink', 'part sky'],
  ['Extend the sky upward', 'extend up'],
  ['Erweitere die Szene nach links', 'extend left'],
  ['Étends le sol vers le bas', 'extend down'],
  ['Amplía la escena hacia la derecha', 'extend right'],
  ['シーンを右に広げる', 'extend right'],
  ['zoom out', 'extend'],
  ['make her laugh like a pirate queen from the opera', 'unknown'],
])('%s: %s', (wish, meant) => expect(said(wish)).toBe(meant))

// Orders may name people, animals or places and still count as changes to the picture at hand, so
// a noun alone must not make a wish a description.
test('orders describe no new picture', () => {
  const tove = { kind: 'character', id: 't', name: 'Tove', told: '' } as const
  // The wrapper fixes the second argument. Passed directly, `describesPicture` would get the index
  // from `filter` and `every` in place of the characters.
  const describe = (wish: string) => describesPicture(wish, [tove])
  // Filtering instead of asking for a plain boolean makes a failure list the very wishes that were
  // taken for descriptions.
  expect(['Set the street on fire', 'Dress her in blue', 'Add a dog'].filter(describe)).toEqual([])
  expect(describesClip('Follow the woman through the market')).toBe(true)
  expect(
    ['View the castle from above', 'She feeds the gulls', 'Tove the lamplighter at night'].every(describe),
  ).toBe(true)
})

test('what a picture shows already isn’t added again', () => {
  // Gives the nouns left in the wish once it has been reduced to what is new. For any other edit
  // it returns that edit's name, so a misread wish fails with a telling value instead of a list.
  const added = (wish: string) => {
    const wanted = wantedEdit(wish, [{ kind: 'character', id: 't', name: 'Tove', told: '' }])
    if (wanted.edit !== 'add') return wanted.edit
    // Nobody is named any more.
    expect(wanted.wish).not.toMatch(/known|tove/)
    return nounsOf(wanted.wish).map(({ what }) => what)
  }
  expect(added('Add a dog next to the woman')).toEqual(['dog'])
  // The hat belongs to the new cat and stays, but the table is hers and already there, so it must
  // not be drawn again. The order of the nouns counts too.
  expect(added('Put a cat with a red hat on her table')).toEqual(['cat', 'hat'])
  expect(added('Füge neben der Frau einen Hund hinzu')).toEqual(['dog'])
  expect(added('Aggiungi un cane accanto alla donna')).toEqual(['dog'])
  expect(added('女性の隣に犬を追加')).toEqual(['dog'])
  // A known character's name has to drop out just as "the woman" does above, or she would be put
  // in a second time.
  expect(added('Add a dog next to Tove')).toEqual(['dog'])
})

// Naming a colour isn't enough for "colour": "the gate in green" recolours what is there, whereas
// "a green iron gate" asks for another thing and comes out as "unknown". A mode in brackets at the
// end must not hide the wish before it. Just the kind of change is compared, not the colour that
// was read.
test.each([
  ['a green iron gate', 'unknown'],
  ['une grille verte', 'unknown'],
  ['緑の門', 'unknown'],
  ['Replace the dog with a gate', 'unknown'],
  ['a red car', 'replace'],
  ['a deep green', 'colour'],
  ['the gate in green', 'colour'],
  ['緑にして', 'colour'],
  ['a neon sign', 'unknown'],
  ['a warmer mood', 'look'],
  ['a green coat (mode: inpaint)', 'colour'],
  ['a bit darker (mode: inpaint)', 'look'],
  ['Soft golden-hour rim light (mode: relight)', 'shine'],
])('within a painted area, "%s": %s', (wish, change) =>
  expect(wantedChange(readIdea(wish, 0, 0), false).change).toBe(change),
)

// A side counts only where it places the figure: "in his left hand" tells about the lantern, so
// the side stays undefined, as it does when none is named.
test.each([
  ['Add a dog on the left', 'left'],
  ['Füge rechts einen Hund hinzu', 'right'],
  ['左に犬を追加', 'left'],
  ['Add a man with a lantern in his left hand', undefined],
  ['Add a dog', undefined],
])('"%s" puts it %s', (wish, side) => expect(wantedSide(wish)).toBe(side))
