/*
 * These tests play both sides of a structured prompt form: the person who edits and a host that
 * keeps the record and text. The harness `open` lists the states of the host, oldest first, and
 * passes each hand-over of the form into that list. Edits don't redraw, so the host can run ahead
 * of what the form has been shown, and a test decides which state arrives next. The cases check
 * which arrivals are echoes, which are news, and when a text from outside may change the scene.
 */
import { expect, test } from 'vitest'
import { defaultStructuredImagePrompt } from './empty-prompts'
import type { PromptForm } from './prompt-editing'
import { imagePromptEditing, videoPromptEditing } from './prompt-editing-rules'
import type { StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'

interface Host<Prompt> {
  record?: Prompt | null
  text: string
}

/** A form with a host that is drawn only when a test says so, and then shows what it was given. */
function open<Prompt extends StructuredImagePrompt | StructuredVideoPrompt>(
  form: PromptForm<Prompt>,
  { record, text = '' }: NoInfer<Partial<Host<Prompt>>> = {},
) {
  // Oldest first and never shortened, so that a test can show the form a state that was overtaken
  // long ago.
  const states: Host<Prompt>[] = [{ record, text }]
  const latest = () => states[states.length - 1] as Host<Prompt>
  // `start` runs once; from here on each result replaces this one, as the form keeps nothing
  // between calls.
  let editing = form.start(latest())
  const step = (next: typeof editing) => {
    editing = next
    // A hand-over without a text means that the host's own text is still right, so the latest one
    // is carried on.
    const { prompt, text = latest().text } = next.handOver ?? {}
    if (prompt) states.push({ record: prompt, text })
  }
  // Counts back from the newest state: 0 shows the latest, 1 the one before it.
  const draw = (ago = 0) => step(form.follow(editing, states[states.length - 1 - ago] as Host<Prompt>))
  // A host of pictures without a record receives its empty one here, so such a form begins with
  // two states.
  draw()
  return {
    host: latest,
    prompt: () => editing.prompt,
    edit: (changes: Partial<Prompt>) => step(form.edit(editing, changes)),
    clear: () => step(form.clear(editing)),
    draw,
    /** Something else writes into the host. */
    put(changes: Partial<Host<Prompt>>) {
      // What isn't named is carried over, so that only the named part looks new to the form.
      states.push({ ...latest(), ...changes })
      draw()
    },
  }
}

const image = imagePromptEditing('character')
const dunes: StructuredImagePrompt = { scene: 'Dunes', style: 'Noir' }

test('nothing typed is lost while a slow host is still showing older words', () => {
  const form = open(image)
  for (const style of ['N', 'No', 'Noir']) form.edit({ style })
  // The host shows "No" while "Noir" is on its way. "N" and "No" are struck off the awaited list,
  // "Noir" stays on it, and the prompt is left alone.
  form.draw(1)
  expect(form.prompt()).toMatchObject({ scene: '', style: 'Noir' })
  for (const scene of ['D', 'Du', 'Dun']) form.edit({ scene })
  form.draw(2)
  form.edit({ camera: { lens: '35mm' } })
  form.edit({ camera: { angle: 'Low' } })
  // The state with the scene "Dun" is skipped. A later echo also settles everything before it, so
  // a gap does no harm.
  for (const ago of [3, 1, 0]) form.draw(ago)
  const prompt = { scene: 'Dun', style: 'Noir', camera: { lens: '35mm', angle: 'Low' } }
  expect(form.prompt()).toMatchObject(prompt)
  expect(form.host()).toMatchObject({
    record: prompt,
    text: 'Dun. Noir style. Shot with Low angle, 35mm lens',
  })
})

test('a host without a record gets an empty one, and a scene alone is completed', () => {
  expect(open(image).host()).toEqual({ record: defaultStructuredImagePrompt('character'), text: '' })
  const form = open(image, { record: dunes, text: 'Dunes. Noir style' })
  form.put({ record: { scene: 'A misty harbour' }, text: 'A misty harbour' })
  expect(form.prompt()).toMatchObject({ scene: 'A misty harbour', characters: [{}], items: [{}] })
  expect(form.host().text).toBe('A misty harbour')
  // Losing the record is news, not an echo: the form empties itself and hands over an empty text
  // too, replacing "A misty harbour".
  form.put({ record: null })
  expect(form.host()).toEqual({ record: defaultStructuredImagePrompt('character'), text: '' })
})

test('the scene follows the text of the host until it is written by itself', () => {
  const form = open(image)
  // The second text has the look of a composed one, but the text shown before it was the scene
  // itself, so it still counts as writing the scene.
  for (const text of ['a. Mood', 'a. Mood: calm']) form.put({ text })
  expect(form.prompt().scene).toBe('a. Mood: calm')
  // Coming back to an earlier text must not pass for an echo. Texts that the host already has
  // aren't put on the awaited list.
  for (const text of ['a', 'ab', 'a', 'ab']) form.put({ text })
  expect(form.prompt().scene).toBe('ab')
  form.edit({ style: 'Noir' })
  // Without this draw the text shown last would still be "ab", equal to the scene, and the
  // composed-looking text below would count as more of the scene.
  form.draw()
  form.put({ text: 'The scene shows [a hall]' })
  form.put({ text: 'Ruins. Shot with 35mm lens' })
  expect(form.prompt().scene).toBe('ab')
  // From here the scene is the person's own, and texts from outside pass it by until `clear` gives
  // up that claim.
  form.edit({ scene: 'Mine' })
  form.put({ text: 'Another' })
  expect(form.prompt().scene).toBe('Mine')
  form.clear()
  expect(form.host().text).toBe('')
  form.draw()
  form.put({ text: 'A knight' })
  expect(form.prompt()).toMatchObject({ scene: 'A knight', style: '' })
})

// Each row gives the host's start and the scene expected after the first draw. Only the second has
// a record, whose scene differs from the text and so counts as the person's own.
test.each([
  ['a text without a record is kept, also when it looks composed', {}, 'Ruins. Shot with 35mm lens'],
  ['a stored scene stays beside another text', { record: dunes, text: 'Ruins' }, 'Dunes'],
  ['a text stays out of a scene with a field of its own', { isApart: true }, ''],
])(
  '%s',
  (_what, { isApart, ...host }: { isApart?: boolean } & Partial<Host<StructuredImagePrompt>>, scene) => {
    const form = open(imagePromptEditing('character', isApart), {
      text: 'Ruins. Shot with 35mm lens',
      ...host,
    })
    expect(form.prompt().scene).toBe(scene)
  },
)

test('a text fills the empty scene of a clip, but not with the words of its other fields', () => {
  const clip = open(videoPromptEditing)
  clip.edit({ movement: 'Orbit' })
  clip.put({ text: 'Orbit camera movement' })
  expect(clip.prompt().scene).toBe('')
  clip.put({ text: ' A chase ' })
  clip.put({ text: 'Another chase' })
  expect(clip.host().record).toMatchObject({ scene: 'A chase', movement: 'Orbit' })
  // Emptying the scene is also writing it: any change that names the scene claims it, so the third
  // text stays out.
  clip.edit({ scene: '' })
  clip.put({ text: 'A third' })
  expect(clip.prompt().scene).toBe('')
  clip.clear()
  clip.put({ text: 'A fourth' })
  expect(clip.prompt().scene).toBe('A fourth')

  // This record comes without a text, so `start` doesn't mark its scene as the person's own and a
  // text may still change it. The scene ends empty instead of holding the new text.
  const old = open(videoPromptEditing, { record: { scene: 'The scene depicts [a chase]' } })
  old.put({ text: 'Two ships meet' })
  expect(old.prompt().scene).toBe('')
})
