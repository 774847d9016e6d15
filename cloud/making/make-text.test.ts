/*
 * Checks the forms in which makeText answers: panel scripts, JSON of a schema, rewordings, names,
 * titles and prose. The tests shape their context for one branch of makeText, so its wording
 * decides which path runs, often more than `kind` does. Request and seed together settle the
 * random choices, so checks are exact where the text is given and loose patterns where it is
 * chosen.
 */
import { expect, test } from 'vitest'
import { buildAutofillContext } from '@/frontend/lib/ai-fill/fill'
import { IMAGE_FILL } from '@/frontend/lib/ai-fill/image-fill'
import { GENERATION_TEMPLATES } from '@/frontend/lib/genres/generation-templates'
import { makeText } from './make-text'

const facts =
  'Tove is a lamplighter on Lantern Row. Tonight there is one lamp too many. Vesper waits under it.'

test('writes a scene in panels that fill the wanted time', () => {
  // The wording comes from the template that the app itself uses, so a change there is tested here
  // too.
  const request = GENERATION_TEMPLATES.scene.panelizable?.description.replace('{context}', facts) ?? ''
  const script = makeText({
    kind: 'description',
    context: `${request}\nExactly 6 panels, a total of 30 seconds.`,
    seed: 1,
  })
  // A panel counts only if its Duration line follows the heading directly, so the length of 6 also
  // proves that no panel lacks a title or a time.
  const times = Array.from(script.matchAll(/^# Panel \d+: .+\nDuration: ([\d.]+)s$/gm), ([, time]) =>
    Number(time),
  )
  expect(times).toHaveLength(6)
  // With 0 digits the sum may miss 30 by less than 0.5, which leaves room for rounded panel times.
  expect(times.reduce((sum, time) => sum + time)).toBeCloseTo(30, 0)
  expect(script).toContain('one lamp too many')
})

test('answers in JSON where a schema is given', () => {
  // Both "JSON" and "schema" must stand in the request, or makeText would not take the path that
  // fills a schema.
  const context = `Reply with VALID JSON ONLY.\n\nSchema:\n{ "style": string, "colorPalette": string[],\n  "camera": { "angle": string } }\n\n${facts}`
  expect(JSON.parse(makeText({ kind: 'content', context, seed: 1 }))).toEqual({
    style: expect.any(String),
    colorPalette: expect.arrayContaining([expect.stringMatching(/^#[\da-f]{6}$/)]),
    camera: { angle: expect.any(String) },
  })
})

test('fills only what is empty, in the light that the scene tells of', () => {
  const prompt = { scene: 'Tove waits at the harbour. It is night.', mood: 'Calm', style: 'Noir' }
  const context = buildAutofillContext(IMAGE_FILL, { prompt })
  const answer = JSON.parse(makeText({ kind: 'content', context, seed: 1 }))
  // The order of the keys counts too. Scene, mood and style are missing because the prompt holds
  // them already.
  expect(Object.keys(answer)).toEqual([
    'background',
    'lighting',
    'effects',
    'composition',
    'colorPalette',
    'camera',
  ])
  expect(answer.lighting).toMatch(/lamp/)
})

test('rewords only the selected text, and gives another name for another seed', () => {
  const context = `Selected text to rewrite: "She waits, and waits. It is very dark."\n\nFull document context: "…"\n\nInstruction:\nMake it shorter`
  // Only the words between the quotes after "Selected text to rewrite" come back, cut to the first
  // of their two sentences.
  expect(makeText({ kind: 'content', context, seed: 1 })).toBe('She waits, and waits.')
  const names = [1, 2, 3, 4].map((seed) =>
    makeText({ kind: 'name', context: `A character name. Context: ${facts}`, seed }),
  )
  // Four seeds must give at least three different names, so one chance repeat is allowed.
  expect(new Set(names).size).toBeGreaterThan(2)
  expect(names.every((name) => name.length < 40)).toBe(true)
})

test('calls things by what the text tells of, never by the words between', () => {
  const context = 'Tove has hidden a lamp. Because of Tove, nobody dares to ask about the lamp again.'
  const titles = Array.from({ length: 40 }, (_, seed) => makeText({ kind: 'title', context, seed }))
  expect(titles).toContain('Tove and the Lamp')
  expect(titles.join()).not.toMatch(/because|again|nobody|dares|of Tove/i)
})

/**
 * Builds a context with the written script in the middle and relationships after it, so that a
 * reader of it must find where the script ends.
 */
const about = (kind: 'Scene' | 'Chapter', text: string) =>
  `Universe: Emberlane. ${kind}: "Ninety-nine". Characters: Dr. Vale, Milo Fenn. Places: Lantern Row. Current ${kind.toLowerCase()} script (refine or extend as appropriate):\n${text}\n\nSCENE RELATIONSHIPS:\n- Dr. Vale --Friend--> Milo Fenn: She pays him in matchboxes.\n\nWrite a complete scene of 5-8 panels.`

test('goes on with the scene or chapter that somebody writes, and with those who are in it', () => {
  const panel = '# Panel 1: The corner\nDuration: 5s\nThe lamp is warm.'
  const scene = makeText({ kind: 'description', context: about('Scene', panel), seed: 1 })
  expect(scene.startsWith(`${panel}\n\n# Panel 2: `)).toBe(true)
  expect(scene).toContain('Dr. Vale')
  expect(scene).not.toMatch(/Universe|Emberlane|-->/)
  // The chapter's script is a bare heading, which is enough to make it a panel script. Its first
  // panel must take up the wish above and, unlike a scene's, have no Duration line.
  const comic = `Milo hears a lamp under water. Three panels.\n\n${about('Chapter', '# Panel 1:')}`
  expect(makeText({ kind: 'description', context: comic, seed: 1 })).toMatch(
    /^# Panel 1: Milo hears a lamp.*\n(?!Duration)/,
  )
  const chapter = makeText({ kind: 'description', context: about('Chapter', 'It was late.'), seed: 1 })
  // A dot matches no line break, so the name has to stand in the first line of the added
  // paragraph.
  expect(chapter).toMatch(/^It was late\.\n\n.*(Dr\. Vale|Milo Fenn)/)
})
