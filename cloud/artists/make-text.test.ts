/*
 * Checks the texts that makeText writes for names, lore, scenes, chapters, edits and JSON, all
 * against one small invented world. Small builders put each wish into a context with the labels by
 * which makeText tells a scene from a selection or a plain request. Most results are matched by
 * patterns instead of whole texts, since the wording hangs on the request and the seed. Wishes
 * that can't be met have to throw, and the last tests cover scene timing, the filling of empty
 * fields and titles.
 */
import { expect, test } from 'vitest'
import { buildAutofillContext } from '@/frontend/lib/making/ai-fill/fill'
import { IMAGE_FILL } from '@/frontend/lib/making/ai-fill/image-fill'
import { VIDEO_FILL } from '@/frontend/lib/making/ai-fill/video-fill'
import { TEXT_PROMPT_PRESETS } from '@/frontend/lib/making/prompts/presets/text-presets'
import { GENERATION_TEMPLATES } from '@/frontend/lib/worlds/genres/generation-templates'
import { makeText, type TextOrder } from './make-text'

/**
 * Two paragraphs of two sentences each, which the shortening test relies on: it expects the first
 * sentence of either paragraph and the blank line between them. "Sixty" and "Nobody" start
 * sentences with a capital, so they could be taken for names; the shared checks look for that.
 */
const lore = `Tove lights the lamps because her mother did. Sixty people know her name.

She carries matches in the left pocket. Nobody has asked why.`
/**
 * The records differ on purpose-relevant points: Tove alone has clothing, which the video fill has
 * to repeat, and Vesper has no gender. The lamp's story is the sentence that "Describe the
 * hundredth lamp" must come back with.
 */
const world = {
  name: 'Emberlane',
  people: [
    { name: 'Tove Aldern', story: lore, gender: 'female', clothing: 'Sea-green coat' },
    { name: 'Milo Fenn', story: 'Milo is nine.', gender: 'male' },
    { name: 'Vesper', story: 'She casts no shadow.' },
  ],
  places: [{ name: 'Lantern Row', story: 'The oldest street.' }],
  items: [{ name: 'The Hundredth Lamp', story: 'Its iron is warm.' }],
}
/**
 * The same world, with Tove as the one the text is about. Her story is the same string that some
 * contexts carry below the wish, so a wish can add to it or shorten it.
 */
const tove = { ...world, about: { name: 'Tove Aldern', story: lore, kind: 'character' as const } }

/**
 * The order is spread last, so a row can replace any default, even with undefined. The random
 * source is made from the request and the seed together, so a change to a wish or to the world's
 * text in the context may also change the wording that a pattern has to match.
 */
const write = (order: Partial<TextOrder>) =>
  makeText({ kind: 'description', context: '', world, seed: 1, ...order })

/**
 * Puts the wish first, then the facts of the story, then the script so far. Without a text the
 * "Current … script" part is left out, which stands for a scene or chapter not yet begun. No kind
 * is given, so these orders run as descriptions, which are read for a script just as content is.
 */
const work = (kind: 'Scene' | 'Chapter', wish: string, text = '') => ({
  context: `${wish}\n\nUniverse: Emberlane. ${kind}: "Ninety-nine". Characters: Tove Aldern, Milo Fenn. Places: Lantern Row. ${
    text && `Current ${kind.toLowerCase()} script (refine or extend as appropriate):\n${text}\n\n`
  }SCENE RELATIONSHIPS:\n- Tove Aldern --Friend--> Milo Fenn: She pays him in matchboxes.`,
})
/**
 * A passage marked in the editor. The result takes the place of these words alone, so the patterns
 * in these rows run from the first character to the last.
 */
const selected = (text: string, wish: string) => ({
  kind: 'content' as const,
  context: `Selected text to rewrite: "${text}"\n\nFull document context: "…"\n\nInstruction:\n${wish}`,
})
/**
 * The whole content of an editor with nothing selected. Here a wish to write something adds below
 * what stands there, where a selection would be changed.
 */
const whole = (text: string, wish: string) => ({
  kind: 'content' as const,
  context: `Current content: "${text}"\n\nInstruction:\n${wish}`,
})
/**
 * The trailing instruction belongs to the request and must not leak into the caption, which is why
 * the row for it forbids the words "cut", "text" and "video".
 */
const onPicture = (wish: string) => ({
  kind: 'content' as const,
  context: `${wish}\n\nWrite concise on-screen text for this cut. Return only the text that should appear in the video, without markdown or explanation.`,
})
/**
 * Takes the wording from the real presets, so a change to a preset is tested here too. An unknown
 * id gives an empty context instead of an error, and the row's pattern then fails.
 */
const preset = (id: string) => ({
  kind: 'content' as const,
  context: (TEXT_PROMPT_PRESETS.find((one) => one.id === `preset-text-${id}`)?.content ?? '').replace(
    '{context}',
    lore,
  ),
})
/**
 * Two numbered panels of 5 and 4 seconds. The rows count on from them: two more panels must be
 * numbered 3 and 4, and a panel put in after the first moves "Up" to number 3.
 */
const panels =
  '# Panel 1: The corner\nDuration: 5s\nThe lamp is warm.\n\n# Panel 2: Up\nDuration: 4s\nTove looks up.'

// Each row holds a title, the order and a pattern for the result. Negative lookaheads do the
// counting: "# Panel 4: (?![^]*# Panel 5)" asks for a fourth panel and forbids a fifth. [^]
// matches line breaks too, while a dot stays on its line unless the s flag is set.
test.each<[string, Partial<TextOrder>, RegExp]>([
  // Names
  [
    'names a woman in German',
    { kind: 'name', context: 'Ein Name für eine alte Fischerin' },
    /^(?:Greta|Ida|Marlene|Ronja|Thea|Liv|Hedda|Klara|Johanna|Wilma|Frieda|Svea|Meta|Irma) \p{Lu}\p{Ll}+$/u,
  ],
  [
    'names what was asked for',
    { kind: 'name', context: 'Something for a snowy mountain village' },
    /^(?:Snow|Mountain)/,
  ],
  [
    'gives five names for an inn',
    { kind: 'name', context: 'Give me five names for an inn' },
    /^1\. The .+\n(?:\d\. The .+\n){3}5\. The .+$/,
  ],
  [
    'gives twelve names where a template asks for them',
    preset('character-name'),
    /^(?:\d+\. \*\*\p{L}+ \p{L}+:\*\* .+\n){11}12\. .+$/u,
  ],
  [
    'writes a line for the picture, and none of what it is told about it',
    onPicture('Write a short on-screen title or caption for this cut in one or two lines.'),
    /^(?!.*(?:cut|text|video))\p{Lu}.{3,40}$/u,
  ],
  ['leaves the words alone that are to be read', onPicture('Seven years later'), /^Seven years later$/],

  // Lore
  [
    'says who somebody is',
    { context: 'Describe a lighthouse keeper who is afraid of the dark' },
    /^\p{L}+ \p{L}+ is a lighthouse keeper who is afraid of the dark\. /u,
  ],
  [
    'takes an unlisted calling for a person, whatever she carries',
    { context: 'A ferrywoman of sixty who answers the letters of the drowned.' },
    /^\p{L}+ \p{L}+ is a ferrywoman of sixty /u,
  ],
  [
    'leaves out for whom it writes',
    { context: 'Schreib eine Geschichte über den Wald hinter der Schule, für Kinder in der zweiten Klasse.' },
    /^(?=.*Wald hinter der Schule)(?!.*Kinder in)/s,
  ],
  [
    'says it in German',
    { context: 'Beschreibe einen alten Fischer, der nicht schwimmen kann' },
    /^\p{L}+ \p{L}+ ist ein alter Fischer, der nicht schwimmen kann\. /u,
  ],
  [
    'describes a place in Spanish',
    { context: 'Describe una panadería que abre de noche' },
    /^Una panadería que abre de noche\. \p{Lu}/u,
  ],
  ['describes in Japanese', { context: '灯台守についての短い説明を書いてください。' }, /^\S+は、灯台守。/],
  [
    'is told only how much, about what and in which tone',
    { context: 'Deux phrases de plus sur le vieux port, ton mélancolique' },
    /^(?!.*(?:de plus sur|mélancolique))(?=.*le vieux port)[^.]+\. [^.]+\.$/i,
  ],
  [
    'knows what the records tell',
    { context: 'Describe the hundredth lamp in two sentences.' },
    /^Its iron is warm\. [^.]+\.$/,
  ],
  [
    'takes no order about the length for a part of the story',
    { context: 'Describe the hundredth lamp and make it two sentences long.' },
    /^Its iron is warm\. [^.]+\.$/,
  ],
  [
    'tells what stands behind a colon',
    { context: 'Write three sentences: Tove mends a lamp' },
    /^Tove mends a lamp\. [^.]+\. [^.]+\.$/,
  ],
  [
    'tells of what stands behind a colon',
    { context: 'Write two sentences: about the sea' },
    /^(?!About|The sea\.)(?=.*the sea)/,
  ],
  [
    'keeps the lore to which it adds',
    { context: `Write about her childhood\n\n${lore}`, world: tove },
    /^Tove lights[^]+asked why\.\n\n.*her childhood.*\./,
  ],
  [
    'shortens lore',
    { context: `Kürzer, bitte\n\n${lore}`, world: tove },
    /^Tove lights the lamps because her mother did\.\n\nShe carries matches in the left pocket\.$/,
  ],

  // Scenes and chapters
  [
    'lists things with what they do',
    { kind: 'content', context: 'a list of 3 potions with their effects' },
    /^1\. \*\*The \S+ Potion:\*\* .+\n2\. .+\n3\. .+$/,
  ],
  [
    'tells rumours one by one, without the wish',
    { context: 'two rumours that people tell in Lantern Row' },
    /^1\. (?!.*rumour).+\n2\. .+$/,
  ],
  [
    'writes six panels',
    work('Scene', 'Tove meets Vesper. They argue. Six panels, please.'),
    /^# Panel 1: Tove meets Vesper\n[^]+Vesper: [^]+# Panel 6: (?![^]*# Panel 7)/,
  ],
  [
    'writes four panels in German',
    work('Scene', 'Schreib eine Szene, in der Tove die Lampe anzündet. Vier Panels.'),
    /: Tove zündet die Lampe an\.\n[^]+# Panel 4: (?![^]*# Panel 5)/,
  ],
  [
    'goes on with a scene',
    work('Scene', 'Add two panels', panels),
    /^# Panel 1: The corner\n[^]+Tove looks up\.\n\n# Panel 3: [^]+# Panel 4: (?![^]*# Panel 5)/,
  ],
  [
    'lists titles for a scene',
    work('Scene', 'Suggest 3 titles for this scene.\n\n• Return a numbered list.\n\nContext:', panels),
    /^1\. .+\n2\. .+\n3\. .+$/,
  ],
  [
    'adds as many panels as are wanted more',
    work('Scene', 'Zwei Panels mehr', panels),
    /Tove looks up\.\n\n# Panel 3: [^]+# Panel 4: (?![^]*# Panel 5)/,
  ],
  ['takes no order for an event', work('Scene', 'Go on', panels), /# Panel 3: (?!Go on)/],
  [
    'adds to a scene only what is asked for',
    work('Scene', 'Füge einen alten Hund hinzu', panels),
    /Tove looks up\.\n\n# Panel 3: Ein alter Hund\nDuration: \ds\n[^\n]+: Ein alter Hund\.$/,
  ],
  [
    'puts a panel where it belongs, below the note of the scene',
    work('Scene', 'Add a panel after panel 1 where the bell rings', `It rains.\n\n${panels}`),
    /^It rains\.\n\n# Panel 1: The corner\n[^]+# Panel 2: The bell rings\n[^]+# Panel 3: Up\n[^#]+$/,
  ],
  [
    'gives a panel the length that is asked for',
    work('Scene', 'Make panel 1 two seconds long', panels),
    /Duration: 2s\nThe lamp is warm\.\n\n# Panel 2: Up\nDuration: 4s\nTove looks up\.$/,
  ],
  [
    'shortens a scene',
    work('Scene', 'Make it shorter', panels),
    /^# Panel 1: The corner\nDuration: 5s\nThe lamp is warm\.$/,
  ],
  [
    'writes the panels of a comic without seconds, and who speaks in them as its bubbles read it',
    work('Chapter', 'Milo hears a lamp. Three panels.', '# Panel 1:'),
    /^# Panel 1: Milo hears a lamp\n(?!Duration)[^]+\n\*\*(?:Milo Fenn|Tove Aldern):\*\* \S/,
  ],
  [
    'goes on in the tense of a chapter',
    work('Chapter', 'Schreib weiter', 'Tove kam spät nach Hause. Milo sagte nichts.'),
    /^Tove kam spät nach Hause\. Milo sagte nichts\.\n\n(?!.*(?:wartet|fällt|liest) )/,
  ],
  [
    'keeps all of a chapter, whatever its paragraphs begin with',
    work('Chapter', 'Continue this chapter', 'Tove sat down.\n\nWrite to me, he had said.\n\nShe did not.'),
    /^Tove sat down\.\n\nWrite to me, he had said\.\n\nShe did not\.\n\n\p{Lu}/u,
  ],
  [
    'shortens a text to its end, with the breaks that it has',
    work(
      'Chapter',
      'Make it shorter',
      'It rained. Tove ran.\nMilo slept. He dreamt.\nThe lamp burned. All was well.',
    ),
    /^It rained\.\nMilo slept\.\nThe lamp burned\.$/,
  ],
  [
    'changes only the paragraph that is named',
    work('Chapter', 'Kürze den letzten Absatz', 'It rained. Tove ran.\nMilo slept. He dreamt.'),
    /^It rained\. Tove ran\.\nMilo slept\.$/,
  ],
  [
    'takes away the paragraph that is named',
    work('Chapter', 'Remove the second paragraph', 'It rained. Tove ran.\nMilo slept.\n\nHe dreamt.'),
    /^It rained\. Tove ran\.\n\nHe dreamt\.$/,
  ],
  [
    'leaves what is said with who says it',
    work(
      'Chapter',
      'Make it longer',
      '“Who is there?” said Tom.\n« Qui est là ? » demanda Tom. « Moi. »\n“Nobody!” Tove said.',
    ),
    /^“Who is there\?” said Tom\. [^“«]+\n« Qui est là \? » demanda Tom\. « Moi\. » [^“«]+\n“Nobody!” Tove said\.$/,
  ],
  [
    'lets two people talk',
    work('Chapter', 'Escribe un diálogo entre Tove y Milo sobre la lámpara'),
    /^Tove Aldern: ¿Y la lámpara\? .+\n\nMilo Fenn: /,
  ],

  [
    'writes by a person’s own template',
    { context: 'Write what a lamp remembers.\n\n- One moment.\n\nContext: Milo is nine.', kind: 'content' },
    /^What a lamp remembers: (?![^]*(?:One moment|nine))/,
  ],
  [
    'keeps what was told in its order',
    { context: 'Tove came home.\n\nShe slept.' },
    /^Tove came home\. She slept\. \p{Lu}/u,
  ],
  [
    'gives what is to be given',
    { context: 'Give Tove a secret', world: tove },
    /^(?!Give|Tove Aldern is).*a secret/,
  ],
  ['answers “What if”', { context: 'What if Milo sleeps?', kind: 'content' }, /^Milo sleeps\. /],

  // The text editor
  [
    'shortens one sentence',
    selected('She waits by the door, and she counts.', 'Shorter'),
    /^She waits by the door\.$/,
  ],
  ['replaces a word', selected('The lamp burns.', 'Replace lamp with candle'), /^The candle burns\.$/],
  [
    'corrects',
    selected('i dont know wich lamp lamp it is', 'Fix the spelling'),
    /^I don’t know which lamp it is\.$/,
  ],
  [
    'changes who tells it',
    selected('Tove lights her lamps and forgets names.', 'Rewrite in first person'),
    /^I light my lamps and forget names\.$/,
  ],
  [
    'adds what is missing',
    selected('The street is empty.', 'Add a dog'),
    /^The street is empty\. [^.]* a dog\.$/,
  ],
  [
    'makes it longer in French',
    selected('Tove allume les lampes.', 'Plus long'),
    /^Tove allume les lampes\. \p{Lu}[^.]+\.$/u,
  ],
  [
    'keeps what stands there',
    whole('It was late.', 'Write a paragraph about the harbour'),
    /^It was late\.\n\n.*the harbour/,
  ],
])('%s', (_, order, expected) => {
  const text = write(order)
  expect(text).toMatch(expected)
  // Holds for every row: no capitalised word of the lore used as a speaker or a bold name, no
  // labels of the context, no unfilled {placeholder}. Without the m flag, ^ means the start of the
  // whole text, so a chapter may still hold a paragraph that begins with "Write to me".
  expect(text).not.toMatch(
    /\b(?:Sixty|Nobody|People):|\*\*(?:Sixty|Nobody|People)|-->|Universe:|\{\w+\}|undefined|Instruction|^(?:Write|Describe|Give me)/,
  )
  // Collects what the three people say, with the name in bold as in comics or plain as in scenes.
  const spoken = Array.from(
    text.matchAll(/^(?:\*\*)?(?:Tove Aldern|Milo Fenn|Vesper):(?:\*\*)? (.+)$/gm),
    ([, line]) => line,
  )
  // A set drops duplicates, so a smaller size means that somebody repeats a line already spoken.
  expect(new Set(spoken).size).toBe(spoken.length)
})

// With pictures given, makeText either answers from their descriptions or puts them into the wish
// and starts again. The first row wants the description alone. The second wants a further sentence
// about Vesper that doesn't take "Bild" from the wish for a part of the story.
test.each([
  ['Describe this picture', /^Vesper waits at the harbour\.$/],
  ['Schreib zwei Sätze über dieses Bild.', /^Vesper waits at the harbour\. Vesper (?!.*Bild).*\.$/],
])('writes about what a picture shows: %s', (context, expected) => {
  expect(write({ kind: 'content', context, shown: ['Vesper waits at the harbour'] })).toMatch(expected)
})

test('says so where it can’t do what was asked', () => {
  // The selection is a single sentence, so some of these wishes name parts that it hasn't got,
  // such as a third paragraph or a dialogue. A refusal is expected instead of an unchanged text,
  // which would look like a result.
  for (const wish of [
    'Translate to German',
    'Make it rhyme',
    'Auf Englisch übersetzen',
    'Make her older',
    'Use the past tense',
    'Shorten the dialogue',
    'Expand the third paragraph',
    'Make it shorter, but keep the ending',
    'Shorten the first and the last sentence',
  ])
    expect(() => write(selected('The lamp burns.', wish))).toThrow('can’t do that')
  // The same for a scene that already has panels. Opinions, bans and vague wishes must neither
  // become a panel nor pass unnoticed, though "Go on" and "Add two panels" work on the same
  // script.
  for (const wish of [
    'I like it.',
    'No lamps.',
    'Don’t show the lamp',
    'Everybody whispers',
    'Milo läuft zu schnell',
    'Add some tension',
    'Give Milo a lamp',
    'Make it sadder',
  ])
    expect(() => write(work('Scene', wish, panels))).toThrow('can’t do that')
})

// The verb alone doesn't decide: "Create an invoice" is refused and "Create a mysterious letter"
// is written. The flag says whether a text is expected. The refusal reads "can’t do this", while a
// change that can't be made to a text reads "can’t do that".
test.each([
  ['Write a letter of complaint to the landlord', false],
  ['Draft a contract for a flat', false],
  ['Tell a joke', false],
  ['Gib mir das Wetter', false],
  ['Create an invoice', false],
  ['What is the capital of France', false],
  ['Translate this into French: The lamp burns.', false],
  ['Schreib mir einen Vertrag', false],
  ['Quelle est la capitale de la France ?', false],
  ['契約書を書いてください', false],
  ['The old mill in winter', true],
  ['Create a mysterious letter', true],
  ['Write a fight between Tove and Milo', true],
  ['Tove comes home. Who is at the door?', true],
  ['Écris l’enfance de Tove', true],
])('writes nothing but what a world tells: %s', (context, isWritten) => {
  // Kept as a function because toThrow has to make the call itself; a text written here would
  // throw before the expectation is set up.
  const text = () => write({ kind: 'content', context })
  if (isWritten) expect(text()).toMatch(/\S/)
  else expect(text).toThrow('can’t do this')
})

test('writes a scene in panels that fill the wanted time', () => {
  const request = GENERATION_TEMPLATES.scene.panelizable?.description.replace('{context}', lore) ?? ''
  // The number of panels and the total time stand in the request alone, so they have to be read
  // from its words.
  const script = write({ context: `${request}\nExactly 6 panels, a total of 30 seconds.` })
  // Counts a panel only if its duration is on the line right below its heading, so a panel without
  // a time makes the length check fail.
  const times = Array.from(script.matchAll(/^# Panel \d+: .+\nDuration: ([\d.]+)s$/gm), ([, time]) =>
    Number(time),
  )
  // Comes before the sum, since reduce without a start value throws on an empty list.
  expect(times).toHaveLength(6)
  // With 0 digits the sum may be off by less than half a second, which leaves room for rounded
  // durations.
  expect(times.reduce((sum, time) => sum + time)).toBeCloseTo(30, 0)
  expect(script).toContain('Tove lights the lamps')
})

test('fills only what is empty, with the people and the light of the scene', () => {
  // The scene, mood and style are filled in already, so none of them may come back among the keys
  // below. The answer must be bare JSON, as any word around it would make JSON.parse throw.
  const prompt = { scene: 'Tove waits at the harbour. It is night.', mood: 'Calm', style: 'Noir' }
  const answer = JSON.parse(write({ kind: 'content', context: buildAutofillContext(IMAGE_FILL, { prompt }) }))
  expect(Object.keys(answer)).toEqual([
    'background',
    'lighting',
    'effects',
    'composition',
    'colorPalette',
    'camera',
  ])
  expect(answer.lighting).toMatch(/lamp/)
  // Only the first name is in the scene. The record behind it has to be found to give the full
  // name and the coat.
  const clip = buildAutofillContext(VIDEO_FILL, { prompt: { scene: 'Tove waits.' } })
  const filled = JSON.parse(write({ kind: 'content', context: clip }))
  expect(filled).toMatchObject({ characters: 'Tove Aldern, sea-green coat' })
  // No item is mentioned in the scene, so the field has to be missing, not filled with the lamp
  // from the records.
  expect(filled).not.toHaveProperty('items')
})

test('calls things by what the text tells of, never by the words between', () => {
  const context = 'Tove has hidden a lamp. Because of Tove, nobody dares to ask about the lamp again.'
  // Wording changes with the seed, so forty titles are gathered: one of them has to be the good
  // one, and none may hold a filler word. The undefined world replaces the default one, which
  // leaves the text as the only source of names.
  const titles = Array.from({ length: 40 }, (_, seed) =>
    write({ kind: 'title', context, world: undefined, seed }),
  )
  expect(titles).toContain('Tove and the Lamp')
  expect(titles.join()).not.toMatch(/because|again|nobody|dares|of Tove/i)
})
