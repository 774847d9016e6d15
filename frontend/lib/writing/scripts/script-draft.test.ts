/*
 * Runs the script draft against a small service in memory, on a clock that moves only when a test
 * says so. `openDraft` connects the two and reads once, which opens the draft. The tests then
 * type, let somebody else write, slow the service down or cut it off, and compare the text on the
 * screen with the drafts and versions that the service ends up with. What others write reaches the
 * draft by a further `read()`, or by the refusal of a save.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import type { ScriptRevision } from '@/frontend/lib/records/script-records'
import { wait } from '@/frontend/lib/values/wait'
import { normalizeScriptBundle } from './script-bundle'
import { createScriptDraft, type ScriptDraftOptions, type SentDraft } from './script-draft'

beforeEach(() => void vi.useFakeTimers())

interface StoredText {
  content: string
  updated_at?: string
}

/** A service that keeps one script, and can be slow or down. An old one has no times, and takes whatever is sent. */
function openDraft(
  settings: Partial<ScriptDraftOptions> = {},
  {
    content,
    isOld,
    ...stored
  }: { draft?: string; versions?: string[]; content?: string; isOld?: boolean } = {},
) {
  // Counts up with each stored text, so no two share a time. The padding keeps the order when
  // times are compared as strings: 0009 comes before 0010.
  let time = 0
  const written = (text: string): StoredText => ({
    content: text,
    updated_at: isOld ? undefined : `2027-01-01T${String(++time).padStart(4, '0')}`,
  })
  const version = (text: string, index: number) =>
    ({ ...written(text), id: `v${index}`, revision_number: index + 1, status: 'draft' }) as ScriptRevision
  const versions = (stored.versions ?? []).map(version)
  const service = {
    held: stored.draft === undefined ? undefined : written(stored.draft),
    versions,
    isDown: false,
    /** Takes what is sent, but its answers are lost. */
    isMute: false,
    saves: [] as string[],
    wait: 0,
    // Shows just the text. Tests that need the stored time too, such as to put an older state
    // back, use `held` itself.
    get draft() {
      return this.held?.content
    },
    /** Somebody else writes. */
    set draft(text: string | undefined) {
      // Gets a new time, so that a save which builds on the former text is refused.
      this.held = text === undefined ? undefined : written(text)
    },
  }
  const answer = async <Value>(value: () => Value) => {
    if (service.wait) await wait(service.wait)
    // Being down is checked before the value is made, so nothing is stored. Being mute is checked
    // after it: the text is stored, but the caller sees a failure.
    if (service.isDown) throw new Error('The service is away.')
    const said = value()
    if (service.isMute) throw new Error('No answer came.')
    return said
  }
  const draft = createScriptDraft({
    delay: 900,
    saveDraft: ({ content: text, seen, baseId }: SentDraft) =>
      answer(() => {
        // Without a draft, the version in front counts as the stored text, unless the sent text
        // says that it builds on that one.
        const held = service.held ?? (versions[0]?.id === baseId ? undefined : versions[0])
        // The refusal carries the stored text and its time, so the draft can join both and send
        // again without another read. A save without `seen` skips this check.
        if (held && seen !== undefined && seen !== held.updated_at)
          throw new RequestError('Changed.', { status: 409, details: { record: held } })
        service.saves.push(text)
        return (service.held = written(text))
      }),
    saveVersion: (text) =>
      answer(() => {
        // The count before adding gives the id: with v0 and v1 there, the next is v2 with number
        // 3. It goes in front, so the tests list what was saved last first.
        versions.unshift(version(text, versions.length))
        // The draft is this version by now.
        if (service.draft === text) service.held = undefined
        return versions[0] as ScriptRevision
      }),
    approve: (id) => answer(() => id),
    // The bundle is built after the wait, so a slow read brings what is stored when it ends.
    // Settings come last and can replace any of these requests.
    readAgain: () => answer(bundle),
    ...settings,
  })
  const bundle = () =>
    normalizeScriptBundle('scene', 's', {
      revisions: versions,
      draft: service.held ? { id: 'd', ...service.held } : null,
    })
  // The first read opens the draft with the text as it is. Later ones are met as changes by
  // others. `content` stands in where there is neither draft nor version.
  const read = () => draft.receive(bundle(), content)
  read()
  return { draft, service, read }
}

/**
 * The asynchronous form also lets promises settle between timers, so `pass(0)` gets a started
 * request under way without moving the clock.
 */
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

test('a text saves itself when typing pauses, also what was typed during a slow save', async () => {
  const { draft, service } = openDraft()
  service.wait = 2000
  draft.write('The')
  await pass(800)
  draft.write('The bridge')
  await pass(800)
  // At 1600 ms, but just 800 ms after the last typing, as the second text began the pause of 900
  // ms anew. The next 100 ms complete it.
  expect(draft.read().isSaving).toBe(false)
  await pass(100)
  draft.write('The bridge is up.')
  expect(draft.read().isSaving).toBe(true)
  await pass(5000)
  expect(service.saves).toEqual(['The bridge', 'The bridge is up.'])
  expect(draft.isDirty()).toBe(false)
})

test.each([{ isOld: false }, { isOld: true }])(
  'a read that is older than the last save takes nothing back, what others wrote arrives: %o',
  async (kind) => {
    const { draft, service, read } = openDraft({}, { draft: 'Old', ...kind })
    const before = service.held
    draft.write('New')
    await pass(900)
    const now = service.held
    // Puts back the former record with its former time, as a read would bring it that began before
    // the save.
    service.held = before
    read()
    expect(draft.read().text).toBe('New')
    service.held = now
    service.draft = 'By somebody else'
    read()
    expect(draft.read().text).toBe('By somebody else')
    draft.write('By somebody else\n\nMine')
    // Arrives while "Mine" is still unsaved, so the read has to join both texts rather than take
    // either.
    service.draft = 'A title\n\nBy somebody else'
    read()
    expect(draft.read().text).toBe('A title\n\nBy somebody else\n\nMine')
    await pass(900)
    expect(service.draft).toBe('A title\n\nBy somebody else\n\nMine')
  },
)

test('two who write in one script keep their paragraphs, also when answers are lost', async () => {
  const { draft, service } = openDraft({}, { draft: 'One.\n\nTwo.' })
  // There is no read after this, so the draft learns of it by the refused save. Each changed
  // another paragraph, so both changes stay, and no version is needed as no text gave way.
  service.draft = 'One, by them.\n\nTwo.'
  draft.write('One.\n\nTwo, by me.')
  await pass(900)
  expect([service.draft, service.versions]).toEqual(['One, by them.\n\nTwo, by me.', []])

  // "Thr" is stored, but the draft never hears of it. When it sends "Three." later, the stored
  // beginning must count as its own, or the paragraph would be there twice.
  service.isMute = true
  draft.write(`${draft.read().text}\n\nThr`)
  await pass(900)
  service.isMute = false
  service.draft = `Zero.\n\n${service.draft}`
  draft.write(`${draft.read().text}ee.`)
  await pass(900)
  expect(service.draft).toBe('Zero.\n\nOne, by them.\n\nTwo, by me.\n\nThree.')
  expect([draft.read().text, draft.isDirty()]).toEqual([service.draft, false])
})

// Choosing one's own settles just the first paragraph, where both differ. The second was changed
// by them alone, so "Two, by them." stays either way. The version keeps the whole text that gave
// way.
test.each([
  { whose: 'own' as const, text: 'Mine.\n\nTwo, by them.', kept: 'Theirs.\n\nTwo, by them.' },
  { whose: 'theirs' as const, text: 'Theirs.\n\nTwo, by them.', kept: 'Mine.\n\nTwo.' },
])('who changed the same lines chooses, and the other text stays as a version: $whose', async (choice) => {
  const { draft, service } = openDraft({}, { draft: 'One.\n\nTwo.' })
  service.draft = 'Theirs.\n\nTwo, by them.'
  draft.write('Mine.\n\nTwo.')
  // Far longer than the delay, to show that a conflict holds back saving until somebody chooses.
  await pass(5000)
  expect(draft.read()).toMatchObject({ hasConflict: true, text: 'Mine.\n\nTwo.' })
  expect(service.saves).toEqual([])
  expect(await draft.choose(choice.whose)).toBe(true)
  expect([service.draft, draft.read().text, draft.read().hasConflict]).toEqual([
    choice.text,
    choice.text,
    false,
  ])
  expect(service.versions.map(({ content }) => content)).toEqual([choice.kept])
})

test('what is written while a text that gives way becomes a version is kept as well', async () => {
  const { draft, service, read } = openDraft({}, { draft: 'One.' })
  service.draft = 'Theirs.'
  draft.write('Mine.')
  await pass(900)
  service.wait = 100
  // The first choice is still storing "Theirs." when the text changes at 50 ms, so it goes round
  // again and stores the longer one too. The second choice waits its turn, finds no rival left and
  // adds no version.
  void draft.choose('own')
  void draft.choose('own')
  await pass(50)
  service.draft = 'Theirs, and more.'
  read()
  await pass(1000)
  const kept = service.versions.map(({ content }) => content)
  expect([service.draft, kept]).toEqual(['Mine.', ['Theirs, and more.', 'Theirs.']])
})

test('what an earlier version or a written text replaces stays as a version', async () => {
  const { draft, service } = openDraft({}, { draft: 'My draft', versions: ['First'] })
  const texts = () => service.versions.map(({ content }) => content)
  await draft.open(service.versions[0] as ScriptRevision)
  await pass(2000)
  expect([service.draft, texts()]).toEqual(['My draft', ['First']])
  // Typing makes the shown version the draft. The save then stores "My draft" as a version first,
  // since the new text doesn't come from it.
  draft.write('First, changed')
  await pass(900)
  expect([service.draft, texts()]).toEqual(['First, changed', ['My draft', 'First']])

  draft.write('Unsaved')
  // Saves "Unsaved" before it is replaced, so that it can become a version. "First, changed" gets
  // none, as typing on in a draft replaces nothing.
  await draft.replace('By the assistant')
  await pass(900)
  expect([service.draft, texts()]).toEqual(['By the assistant', ['Unsaved', 'My draft', 'First']])

  // What can't be saved can't be replaced.
  draft.write('Typed while away')
  service.isDown = true
  expect(await draft.open(service.versions[0] as ScriptRevision)).toBe(false)
  expect(draft.read().text).toBe('Typed while away')
})

test('an earlier version is only shown, also while others write, until somebody goes on from it', async () => {
  const onReplaced = vi.fn<(former: string, text: string) => void>()
  const { draft, service, read } = openDraft(
    { onReplaced },
    { draft: 'Draft', versions: ['First', 'Second'] },
  )
  const [first, second] = service.versions as [ScriptRevision, ScriptRevision]
  await draft.open(first)
  // Changes the hidden draft, not the shown text. The first call of `onReplaced` below proves that
  // the hidden one was kept up to date.
  service.draft = 'Draft\n\nBy them'
  read()
  await pass(2000)
  expect([draft.read().text, service.draft]).toEqual(['First', 'Draft\n\nBy them'])

  await draft.open(second)
  expect([await draft.restore(second), service.draft]).toEqual([true, 'Second'])
  await draft.open(first)
  // Reports "Second" giving way to "First", the text as it was shown, and not yet what was typed
  // into it.
  draft.write('First, changed')
  await draft.replace('By the assistant')
  expect(onReplaced.mock.calls).toEqual([
    ['Draft\n\nBy them', 'Second'],
    ['Second', 'First'],
    ['First, changed', 'By the assistant'],
  ])
})

test('whoever types while an earlier version is restored goes on from it', async () => {
  const { draft, service } = openDraft({}, { draft: 'My draft', versions: ['First'] })
  service.wait = 500
  const first = service.versions[0] as ScriptRevision
  void draft.restore(first)
  await pass(100)
  draft.write(`${draft.read().text}, longer`)
  await pass(5000)
  expect([draft.read().text, service.draft]).toEqual(['First, longer', 'First, longer'])

  service.isDown = true
  // The save fails and nobody has typed since, so the former text comes back and counts as saved.
  const isRestored = draft.restore(first)
  await pass(5000)
  expect([await isRestored, draft.read().text, draft.isDirty()]).toEqual([false, 'First, longer', false])
})

test('nothing more is sent for a scene that was deleted during a save', async () => {
  const { draft, service } = openDraft()
  service.wait = 500
  draft.write('One')
  void draft.flush()
  // Gets the first save under way. It can't be called back, so "One" still arrives, but "Two" must
  // not follow.
  await pass(0)
  draft.write('Two')
  draft.discard()
  await pass(5000)
  expect(service.saves).toEqual(['One'])
})

test('a service that takes any save is read again before, also while somebody types without a pause', async () => {
  const { draft, service } = openDraft({}, { draft: 'Ours', isOld: true })
  for (let second = 1; second < 59; second++) {
    draft.write(`Ours${'.'.repeat(second)}`)
    await pass(1000)
  }
  await pass(2000)
  // This service has no times by which to refuse, so their line survives only if the draft reads
  // again before it saves.
  service.draft = `Theirs\n\n${service.draft}`
  draft.write(`${draft.read().text} and longer`)
  await pass(900)
  expect(service.draft).toMatch(/^Theirs\n\nOurs\.+ and longer$/)
})

test('the text of an old scene stays as a version', async () => {
  const old = openDraft({}, { content: 'Written before there were scripts.' })
  await old.draft.replace('By the assistant')
  await pass(900)
  // No version held this text, so it is stored as v0 before the new draft. The draft is then sent
  // with the time of v0, which is what the service compares.
  expect(old.service.versions.map(({ content }) => content)).toEqual(['Written before there were scripts.'])
})

test('whoever never pauses is saved all the same', async () => {
  const { draft, service } = openDraft()
  // 500 ms between the letters never make up the pause of 900 ms, so a save within these ten
  // seconds must come from something other than a pause.
  for (let length = 1; length <= 20; length++) {
    draft.write('a'.repeat(length))
    await pass(500)
  }
  expect(service.saves.length).toBeGreaterThan(0)
})

test('two that waited for one save do not save the same text twice', async () => {
  const { draft, service } = openDraft()
  service.wait = 100
  draft.write('One')
  void draft.flush()
  await pass(0)
  draft.write('Two')
  // Both wait for "One". Then one of them saves "Two", and the other finds nothing left to save
  // but still reports success.
  const both = Promise.all([draft.flush(), draft.flush()])
  await pass(1000)
  expect(await both).toEqual([true, true])
  expect(service.saves).toEqual(['One', 'Two'])
})

test('a text is approved as the version that holds it, or as a new one', async () => {
  const approve = vi.fn(async () => {})
  const { draft, service } = openDraft({ approve }, { versions: ['First'] })
  await draft.approve()
  draft.write('Second')
  await draft.approve()
  // "First" is what v0 holds, so v0 itself is approved. No version holds "Second", so v1 is made
  // for it.
  expect(approve.mock.calls).toEqual([['v0'], ['v1']])
  expect(service.versions).toHaveLength(2)
})

test('a text from elsewhere waits until somebody has read what it would replace', async () => {
  const saveDraft = vi.fn<ScriptDraftOptions['saveDraft']>()
  // Made without `openDraft`, which would read at once. Nothing was received here, so the draft
  // isn't open and refuses the text.
  const unread = createScriptDraft({
    delay: 0,
    saveDraft,
    saveVersion: vi.fn(),
    approve: vi.fn(),
    readAgain: vi.fn(),
  })
  expect(await unread.replace('Written by Ravo.')).toBe(false)
  await pass(1000)
  expect(saveDraft).not.toHaveBeenCalled()
})
