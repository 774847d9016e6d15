/*
 * Checks what `readIdea` understands of a wish, in several languages. Most tests turn the idea
 * into a short line with `shownIn` and compare it as a whole, so a thing too many fails just like
 * a missing one; the others match chosen fields. The first tables give the words alone. Later
 * tests add known characters, items and places, then spoken lines, and finally the context that is
 * put in front of a user's wish. The second and third arguments are 1 and 0 in every call, so
 * results differ by wording and known things alone.
 */
import { expect, test } from 'vitest'
import { buildPanelArtPrompt } from '@/frontend/lib/books/chapters/panel-art'
import { type Idea, readIdea } from './idea'
import type { Known } from './known'
import { toldSite } from './site'
import { subjectOf } from './subjects/all-subjects'

/** Who and what an idea shows, as in "2 child sits, 1 red balloon, meadow". */
function shownIn({ people, animals, things, landmarks, settings, named }: Idea): string {
  // The line follows this order and not that of the wish: people, animals, things, landmarks,
  // settings. That is why "a man with a sword, a wizard and a dragon" is expected as "1 man, 1
  // wizard, 1 dragon, 1 sword".
  const described = [...animals, ...things, ...landmarks].map((what) => {
    // A kind needn't have an entry. Without count, colour and pose its bare name is left, as
    // `streetLamp` in "streetLamp, town".
    const { count, colour, pose } = named[what] ?? {}
    return [count, colour, what, pose]
  })
  // People show their first calling alone, so somebody who is both sailor and captain appears as
  // "sailor". A setting is a plain string and the rest are lists; wrapping and flattening makes
  // them alike. Missing parts then drop out: [2, 'child', undefined] becomes "2 child", and an
  // idea that shows nothing becomes an empty string.
  return [...people.map(({ count, callings, pose }) => [count, callings[0], pose]), ...described, ...settings]
    .map((words) => [words].flat().filter(Boolean).join(' '))
    .join(', ')
}

/** As people type them. The last column holds the hour or the weather, where the words tell it. */
test.each<[wish: string, shown: string, light?: string]>([
  ['three children playing in a garden', '3 child, meadow'],
  ['Portrait of Ada, 34, short ginger hair, in front of a lighthouse', '1 person, 1 lighthouse'],
  ['La lampe brûle encore, pour personne', '1 lantern'],
  ['a blue teapot', '1 blue teapot'],
  ['A geisha walks by', '1 person walks'],
  ['A referee whistles', '1 person'],
  ['A kettle whistles', '1 teapot'],
  ['Nobody sings', ''],
  ['A sleepy morning', ''],
  ['apple trees in spring', '3 greatTree', 'day'],
  ['the crown of an old tree', '1 greatTree'],
  ['old man asleep on a bench', '1 elder sleeps, 1 chair'],
  ['bearded sailor with a lantern, night', '1 sailor, 1 lantern', 'night'],
  ['The Hundredth Lamp', '1 lantern'],
  ['two cats on a sofa', '2 cat, room'],
  ['a red house on a hill', '1 red cabin, meadow'],
  ['little girl with a red balloon', '1 child, 1 red balloon'],
  ['a balloon over the mountains', '1 balloon, mountains'],
  ['a king and a queen', '1 king, 1 queen'],
  ['Portrait of Pell, a young woman with red hair, a clockmaker', '1 artist'],
  ['a woman, a soldier and a child', '1 woman, 1 soldier, 1 child'],
  ['a man with a sword, a wizard and a dragon', '1 man, 1 wizard, 1 dragon, 1 sword'],
  ['The queen and her old wizard', '1 queen, 1 wizard'],
  ['knight fighting a dragon', '1 knight, 1 dragon'],
  ['a boy and his dog walking in the forest', '1 child walks, 1 dog walks, forest'],
  ['small wooden boat on a lake at sunset', '1 boat, lake', 'sunset'],
  ['Lantern Row at dusk, empty street', 'town', 'dusk'],
  ['All lamps of an old street are lit, at dusk', 'town', 'dusk'],
  ['a single lamp on an empty street', 'streetLamp, town'],
  ['two men under a street lamp', '2 man, 1 streetLamp'],
  ['a knitted yellow scarf', '1 yellow scarf'],
  ['an old street after the rain', 'town', 'clear'],
  ['It has stopped raining. The street shines.', 'town', 'clear'],
  ['Es hat aufgehört zu regnen, die Straße glänzt', 'town', 'clear'],
  ['An oak barrel beside a woman in a sea-green coat', '1 woman, 1 barrel'],
  ['a family having dinner', '4 person'],
  ['sleeping fox', '1 fox sleeps'],
  ['a girl riding a white horse on the beach', '1 child rides, 1 white horse rides, beach'],
  ['a cup of tea on a wooden table', '1 mug, room'],
  ['a glass of water', '1 cup'],
  ['Ein Mädchen hält ein Glas ans Ohr', '1 child, 1 cup'],
  ['Ein Schloss aus Glas', '1 castle'],
  ['two old women drinking tea', '2 elder, 1 mug'],
  ['five birds flying over the sea', '5 bird flies, sea'],
  ['castle on a mountain in the snow', '1 castle, mountains', 'snow'],
  ['a pirate ship in a storm', '1 ship', 'storm'],
  ['a fox mask', '1 mask'],
  ["the witch's hat", '1 hat'],
  ['teddy bear on a bed', '1 toy, room'],
  ['school bus', '1 car'],
  ['a black cat with green eyes', '1 black cat'],
  ['a soldier with a brown dog', '1 soldier, 1 brown dog'],
  ['a red car in front of a castle', '1 red car, 1 castle'],
  ['a lighthouse keeper in the fog', '1 sailor, 1 lighthouse', 'fog'],
  ['goblin merchant selling potions in a cave', '1 goblin, 3 bottle, cave'],
  ['a party of four adventurers: a dwarf, an elf and two knights', '1 man, 1 woman, 2 knight'],
  ['two friends, a cat and a dog', '1 cat, 1 dog'],
  ['a hedgehog with a red scarf', '1 hedgehog, 1 red scarf'],
  ['a tavern from outside at night', 'cabin', 'night'],
  ['boy in school uniform on a rooftop', '1 child, town'],
  ['a giant glowing mushroom', '1 mushroom'],
  ['a woman with strawberry blonde hair in a wine red dress, stage lighting', '1 woman'],
  ['a well dressed man with jet black hair', '1 man'],
  ['a mirror-like lake, soft piano music', 'lake'],
  ['an old tree with a face', '1 greatTree'],
  ['a rabbit family having a picnic', '4 rabbit, meadow'],
  ['kids around the christmas tree', '3 child, 1 christmasTree'],
  ['robot holding a flower', '1 robot, 1 flower'],
  ['four yellow chairs', '4 yellow chair'],
  ['two dogs and three cats', '2 dog, 3 cat'],
  ['an empty room at dawn', 'room', 'dawn'],
  ['a detective in the rain, noir', '1 detective', 'rain'],
  ['a dragon flying over a village', '1 dragon flies, town'],
  ['a street market with many people', 'town'],
  ['a cozy cabin in winter', '1 cabin', 'snow'],
  ['the moon over the sea', 'sea', 'night'],
  ['a white rabbit with a pocket watch', '1 white rabbit, 1 clock'],
  ['A street without any people, but with a cat', '1 cat, town'],
  ["Bird's eye view of a street, no people, watercolor", 'town'],
  ['A harbour at dawn', 'harbour', 'dawn'],
  ['an electrician repairs a lamp', '1 person, 1 lantern'],
  ['a poster on a wall, slightly darker', ''],
  ['a 30 year old woman and a five-year-old boy', '1 woman, 1 child'],
  ['a thirty-year-old in the rain', '1 person', 'rain'],
  ['a man and a woman, the man holds a lamp', '1 man, 1 woman, 1 lantern'],
  ['two men and the other man', '2 man, 1 man'],
  ['Two women meet. They laugh.', '2 woman'],
  ['A man and a woman. Both smile.', '1 man, 1 woman'],
  ['A woman at the pier.\nThe camera movement: crane up\nThe lighting: silhouette', '1 woman, harbour'],
  ['A woman at the pier. Slow dolly in camera movement', '1 woman, harbour'],
  ['a judge in front of a school', '1 detective, town'],
  ['a piano, fog outside the window', '1 piano, room', 'fog'],
  ['a stapler', ''],
  ['Une femme de trente ans', '1 woman'],
  ['Zwei Maurer bauen eine Mauer', '2 person'],
  ['三人の子供', '3 child'],
  ['Eine Friseurin vor der Schule', '1 person, town'],
  ['Ein kleiner, alter Hut', '1 hat'],
  ['Ein Mann und eine 30-jährige Frau, die Frau lacht', '1 man, 1 woman'],
  ['Un plombier devant la cheminée', '1 person, room'],
  ['三十歳の美容師', '1 person'],
  ['Ein alter Leuchtturm im Nebel', '1 lighthouse', 'fog'],
  ['Zwei Kinder spielen mit einem Ball im Park', '2 child, meadow'],
  ['Eine alte Frau mit rotem Kopftuch auf einer Bank', '1 elder, 1 chair'],
  ['Drei schwarze Katzen auf dem Dach bei Nacht', '3 black cat, town', 'night'],
  ['Ein Ritter reitet auf einem weißen Pferd', '1 knight rides, 1 white horse rides'],
  ['Ein Apfelkuchen auf dem Küchentisch', '1 cake, room'],
  ['Porträt einer jungen Frau', '1 woman'],
  ['Junge Ärztin mit Hund', '1 scientist, 1 dog'],
  ['Zwei Jungen und ein junger Hund', '2 child, 1 dog'],
  ['Teekanne, blau', '1 blue teapot'],
  ['Der Hund schläft vor dem Kamin', '1 dog sleeps, room'],
  ['Großmutter liest ihrem Enkel ein Buch vor', '1 elder, 1 child, 1 book'],
  ['Ein roter Regenschirm im Regen', '1 red umbrella', 'rain'],
  ['Er hat ein Haus am See', '1 cabin, lake'],
  ['Un vieux pêcheur dans sa barque', '1 sailor, 1 boat'],
  ['Une petite fille avec un chien dans un jardin', '1 child, 1 dog, meadow'],
  ['Deux enfants sur la plage au coucher du soleil', '2 child, beach', 'sunset'],
  ['Un homme au chapeau noir sous la pluie', '1 man, 1 black hat', 'rain'],
  ['Trois chats endormis', '3 cat sleeps'],
  ['Deux potes sur une moto', '2 person, 1 motorbike'],
  ['Voiture de sport rouge', '1 red car'],
  ['Un masque de renard', '1 mask'],
  ['Dos perros corriendo en la playa', '2 dog runs, beach'],
  ['Una casa roja en la colina', '1 red cabin, meadow'],
  ['Un gato negro durmiendo en el sofá', '1 black cat sleeps, room'],
  ['La torre del castillo bajo la luna', '1 tower, 1 castle', 'night'],
  ['Una vecchia signora con un gatto', '1 elder, 1 cat'],
  ["Tre barche nel porto all'alba", '3 boat, harbour', 'dawn'],
  ['Un lupo nella neve', '1 wolf', 'snow'],
  ['Um gato no telhado', '1 cat, town'],
  ['Duas meninas no jardim', '2 child, meadow'],
  ['Um barco vermelho no mar', '1 red boat, sea'],
  ['O cavaleiro e o dragão', '1 knight, 1 dragon'],
  ['三匹の猫', '3 cat'],
  ['若い女性の医者', '1 scientist'],
  ['海辺で眠る犬', '1 dog sleeps, beach'],
  ['おばあさんと少年', '1 elder, 1 child'],
  ['青いティーポット', '1 blue teapot'],
  ['港の夜、月と船', '1 boat, harbour', 'night'],
])('"%s" shows %j', (wish, shown, light) => {
  const idea = readIdea(wish, 1, 0)
  expect(shownIn(idea)).toBe(shown)
  // The third column may name an hour or a weather, so it is enough that one of the two fits. A
  // row without it leaves both unchecked.
  if (light) expect([idea.hour, idea.weather]).toContain(light)
})

// Just the named fields are compared, but a list has to match in length, so `things: []` demands
// that nothing was found. Several rows come in pairs: "im Stil eines Bilderbuchs" sets a style and
// shows no book, while "Ein Kind liest ein Bilderbuch" shows a book and sets no style. In the last
// row the rain is a sound and the cat is spoken of, so the weather stays clear.
test.each<[string, Partial<Idea>]>([
  [
    'Portrait of a pirate captain, shallow depth of field',
    { roles: ['sailor', 'captain'], framing: 'close' },
  ],
  ['Shot with Low angle, 35mm lens, Wide shot distance', { angle: 'low', framing: 'wide', things: [] }],
  ['Ein Kind im Wald, im Stil eines Bilderbuchs', { style: 'watercolour', hour: 'day', things: [] }],
  ['A fox in the rain\ncomic style', { style: 'comic', things: [] }],
  ['Eine Frau kniet zwischen Schiffen, die im Sand liegen', { people: [{ pose: 'sits' }] } as Partial<Idea>],
  ['Eine Frau im Stil eines Comics', { style: 'comic', things: [] }],
  ['A girl walks home through the street\n\nStyle: Anime', { touches: [] }],
  ['A child with a comic', { things: ['book'] }],
  ['Ein Kind liest ein Bilderbuch', { style: undefined, things: ['book'] }],
  ['A child on the schoolyard, picture book', { style: 'watercolour', things: [], settings: ['meadow'] }],
  ["Bird's eye view of a street, watercolor", { angle: 'birds-eye', style: 'watercolour' }],
  [
    'A captain, slow dolly in\n\nAUDIO\nSound: rain\nSpoken words: "The cat is on the ship."',
    { weather: 'clear' },
  ],
])('"%s" is understood', (prompt, expected) => {
  expect(readIdea(prompt, 1, 0)).toMatchObject(expected)
})

// Both groups hold people who walk or use a bench; what differs is the framing. "Close-up" and
// "Portrait" are choices of the user and win over the wish to show the whole body.
test('whoever walks or sits is seen whole, unless a framing was chosen', () => {
  // Without a subject this gives undefined, which equals neither true nor false and so fails the
  // test.
  const isWhole = (wish: string) => subjectOf(readIdea(wish, 1, 0))?.isWhole
  expect(['A woman walks home', 'A man sits on a bench'].map(isWhole)).toEqual([true, true])
  expect(['Close-up: a woman walks home', 'Portrait of a man on a bench'].map(isWhole)).toEqual([
    false,
    false,
  ])
})

test('names stand for who bears them, titles for themselves', () => {
  // His species makes him an animal in the result: he is printed as "fox" after the people,
  // wherever the wish names him.
  const tom: Known = { kind: 'character', id: 't', name: 'Old Tom', told: 'He is a fox.', species: 'fox' }
  // What is told of the scarf names no colour, so the yellow expected below has to come from
  // "Mustard" in its name.
  const scarf: Known = { kind: 'item', id: 's', name: 'The Mustard Scarf', told: 'Knitted by his mother.' }
  const shown = (wish: string) => shownIn(readIdea(wish, 1, 0, [tom, scarf]))
  // "Old" is part of Tom's name, but that word alone mustn't call him.
  expect(shown('An old lighthouse')).toBe('1 lighthouse')
  // Its name says lighthouse and its description says tower. One building is expected, not two.
  const point: Known = { kind: 'place', id: 'p', name: 'Orrin Point Lighthouse', told: 'A white tower.' }
  expect(shownIn(readIdea('Wide shot: Orrin Point Lighthouse', 1, 0, [point]))).toBe('1 lighthouse')
  // Part of the name is enough, even in small letters.
  expect(shown('tom asleep in the forest')).toBe('1 fox sleeps, forest')
  expect(shown('Tom whistles')).toBe('1 fox')
  // "Guards" and "ducks" are verbs here. Read as nouns they would add a guard and a duck to the
  // picture. The next wish tries the same with "guards it" at the end.
  expect(shown('Tom waits and guards the door. He ducks.')).toBe('1 fox')
  expect(shown('Tom opens the door, then guards it')).toBe('1 fox')
  expect(shown('The Mustard Scarf at dusk')).toBe('1 yellow scarf')
  // The German genitive has no apostrophe, so "Toms" has to be recognised as Tom.
  expect(shown('Ein Ritter packt Toms Hand')).toBe('1 knight, 1 fox')
  const wren: Known = { kind: 'character', id: 'w', name: 'Tobias Wren', told: '', age: '11' }
  // "The boy" and the name are one and the same, so together with the woman there are two people
  // and not three.
  expect(readIdea('A woman rows the boy Tobias Wren home', 1, 0, [wren]).people).toHaveLength(2)
  const mira: Known = { ...wren, id: 'm', name: 'Mira Holt' }
  // "They" stands for the two who are listed and adds nobody. The known characters come in another
  // order than in the wish.
  expect(readIdea('They wave.\n\nShows: Tobias Wren, Mira Holt', 1, 0, [mira, wren]).people).toHaveLength(2)
  // What follows the name after a comma describes him, so no second man appears. The baker in the
  // next wish is Tom as well.
  expect(shown('Old Tom, old man with a lantern')).toBe('1 fox, 1 lantern')
  expect(shown('Portrait of Old Tom, a baker')).toBe('1 fox')
  // The counterpart of the two wishes before: with "and" at its end this is a list, so soldier and
  // child are people of their own.
  expect(shown('Old Tom, a soldier and a child')).toBe('1 soldier, 1 child, 1 fox')
})

// What is told of a place fills in what the wish leaves open. The castle stays while Ada waits or
// looks at the sea, but its snow gives way to rain or to summer. A table moves the scene indoors,
// and the castle goes. In the last row the place already has the town as its setting, so the sea
// she looks at isn't added.
test.each<[place: string, wish: string, shown: string, light: object]>([
  ['A castle in the snow', 'Ada waits', '1 person, 1 castle', { weather: 'snow' }],
  ['A castle in the snow', 'Ada looks at the sea', '1 person, 1 castle, sea', { weather: 'snow' }],
  [
    'A castle in the snow',
    'Ada waits, rain at night',
    '1 person, 1 castle',
    { weather: 'rain', hour: 'night' },
  ],
  ['Ein Schloss im Schnee', 'Ada im Sommer', '1 person, 1 castle', { weather: 'clear' }],
  ['A castle in the snow', 'Ada sits at a table', '1 person sits, room', {}],
  ['A street in autumn', 'Ada looks at the sea', '1 person, town', { touches: ['autumn'] }],
])('at “%s”, “%s” shows %s', (told, wish, shown, light) => {
  const place: Known = { kind: 'place', id: 'p', name: 'Gloomwick', told: '' }
  // The description goes to `toldSite` alone. The place given to `readIdea` keeps an empty `told`,
  // so whatever it adds to the picture comes through `site`.
  const site = toldSite({ ...place, told })
  const ada: Known = { kind: 'character', id: 'a', name: 'Ada', told: '' }
  // The last line names the place the way a script does, apart from the sentence with the action.
  const idea = readIdea(`${wish}\nPlace: Gloomwick`, 1, 0, [ada, { ...place, site }])
  expect(shownIn(idea)).toBe(shown)
  // An empty object in the last column matches any idea, so that row checks the shown line alone.
  expect(idea).toMatchObject(light)
})

test('the first picture of a place follows its lore', () => {
  // Unlike in the test above, the place carries its description itself, has no `site`, and is
  // marked as main.
  const place: Known = {
    kind: 'place',
    id: 'p',
    name: 'Gloomwick',
    told: 'A castle in the snow',
    isMain: true,
  }
  // The wish is nothing but the name, so castle and snow can come from the lore alone.
  expect(readIdea('Gloomwick', 1, 0, [place])).toMatchObject({ landmarks: ['castle'], weather: 'snow' })
  // A season in the wish outweighs the weather of the lore: summer clears the snow.
  expect(readIdea('Gloomwick in summer', 1, 0, [place]).weather).toBe('clear')
})

test('what is said in a panel is not seen, and whoever says it is one of those who are', () => {
  // His occupation lets him pass for the boy in the wish, although nothing else here tells his
  // age.
  const milo: Known = { kind: 'character', id: 'm', name: 'Milo Fenn', told: '', occupation: 'Schoolboy' }
  const idea = readIdea('A woman and a boy by the sea.\n**MILO:** A ship!\n**CAPTION:** Dragons!', 1, 0, [
    milo,
  ])
  // Two people, not three: Milo speaks and is the boy already mentioned. Neither the ship of his
  // line nor the dragons of the caption are drawn.
  expect(shownIn(idea)).toBe('1 woman, 1 child, sea')
  // The woman comes first and stays unknown; the name has to land on the boy.
  expect(idea.people.map(({ known }) => known?.name)).toEqual([undefined, 'Milo Fenn'])
})

// Four ways to write speech: a name with a colon, a note in brackets, a verb with a comma, and
// German quotation marks. Ada, the lighthouse and the ship occur just within the quotes.
test.each([
  'MILO: "Ada Reed, at the lighthouse."',
  'Milo (off): “Ada has a ship!”',
  'Milo whispers, “Ada was at the lighthouse.”',
  'Milo reads aloud: „Für Ada“',
])('of whom and what somebody speaks in a Shot is not seen: %s', (line) => {
  const person = (name: string): Known => ({ kind: 'character', id: name, name, told: '' })
  // The speech stands between other sentences, so reading has to resume after the closing quote.
  // "He" then means Milo and brings no second person.
  const idea = readIdea(`Close-up, at night. ${line} He waits.`, 1, 0, [
    person('Ada Reed'),
    person('Milo Fenn'),
  ])
  // The list of people must have exactly one entry, so Ada turning up beside Milo would fail here.
  expect(idea).toMatchObject({ people: [{ known: { name: 'Milo Fenn' } }], landmarks: [], things: [] })
})

test('how a panel’s picture is ordered tells nothing of what it shows', () => {
  // The real builder writes the order, so the test keeps pace with its wording. Title and chapter
  // are chosen to tempt: castle, night and rain must all stay out of the picture.
  const order = buildPanelArtPrompt({ bookName: 'The Dark Castle', chapterTitle: 'Night Rain' })
  const idea = readIdea(`Context — book:\n${order}\n\nUser intent:\nA cat`, 1, 0)
  // Apart from the cat, moods, weather and style have to be as if the order weren't there.
  expect([shownIn(idea), idea.moods, idea.weather, idea.style]).toEqual(['1 cat', [], 'clear', undefined])
  // Here the speaker isn't a known character. Her line adds neither ship nor girl, and she herself
  // isn't drawn either.
  const spoken = readIdea(`Context — book:\n${order}\n\nUser intent:\nA cat\nADA: A ship, girl!`, 1, 0)
  expect(shownIn(spoken)).toBe('1 cat')
})

/**
 * One text for all rows below. It holds people, an animal, a landmark, settings and a thing, so
 * that each kind of context can pick a different part of it.
 */
const lore = 'An old sailor and his dog live in the lighthouse of a harbour town. Everybody has a lantern.'

// The kind decides what the lore may lend: a universe or a scene gives harbour and town, a place
// the lighthouse too, an item the lantern, a character the sailor. It lends less once the wish is
// specific. A forest replaces the settings, and a red umbrella or a lantern on a table leaves the
// sailor out, while "drinking tea" needs somebody who drinks and keeps him.
test.each<[kind: string, wish: string, shown: string]>([
  ['universe', 'A bridge in the fog', '1 bridge'],
  ['universe', 'Cover picture', 'harbour, town'],
  ['place', 'at night', '1 lighthouse, harbour, town'],
  ['place', 'a forest', 'forest'],
  ['item', 'on a table at night, ink drawing', '1 lantern, room'],
  ['character', 'in a forest', '1 sailor, forest'],
  ['character', 'a red umbrella', '1 red umbrella'],
  ['character', 'drinking tea', '1 sailor, 1 mug'],
  ['character', 'her lantern on a table', '1 lantern, room'],
  ['item', 'in a forest', '1 lantern, forest'],
  ['scene', 'A girl waits', '1 child, harbour, town'],
  ['scene', 'A girl in a forest', '1 child, forest'],
  ['scene', 'A small ship at night', '1 ship'],
])('what is told of a %s never takes the place of the wish "%s"', (kind, wish, shown) => {
  // The whole line is compared, so anything that slips in from the lore, such as the dog, fails
  // the row.
  expect(shownIn(readIdea(`Context — ${kind}:\n${lore}\n\nUser intent:\n${wish}`, 1, 0))).toBe(shown)
})

test('a long script that names much holds nobody up', () => {
  const begin = performance.now()
  // 35 characters repeated 500 times make 17,500, with a weather, a landmark and a setting in each
  // sentence.
  const idea = readIdea('Rain at the castle by the harbour. '.repeat(500), 1, 0)
  // In milliseconds. The bound is wide for a single reading and is meant to catch work that grows
  // much faster than the text.
  expect(performance.now() - begin).toBeLessThan(1000)
  // Repeated mentions aren't added up: there is one castle, not 500.
  expect(shownIn(idea)).toBe('1 castle, harbour')
})
