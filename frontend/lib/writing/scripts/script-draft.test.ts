import { beforeEach, expect, test, vi } from 'vitest'
import type { ScriptRevision } from '@/frontend/lib/records/script-records'
import { wait } from '@/frontend/lib/values/wait'
import { normalizeScriptBundle } from './script-bundle'
import { createScriptDraft, type ScriptDraftOptions, type SentDraft } from './script-draft'

beforeEach(() => void vi.useFakeTimers())

/** A service that keeps one script, and can be slow or down. */
function openDraft(
  settings: Partial<ScriptDraftOptions> = {},
  { content, ...stored }: { draft?: string; versions?: string[]; content?: string } = {},
) {
  const versions = (stored.versions ?? []).map(version)
  const service = { draft: stored.draft, versions, isDown: false, saves: [] as string[], wait: 0 }
  const answer = async <Value>(value: () => Value) => {
    if (service.wait) await wait(service.wait)
    if (service.isDown) throw new Error('The service is away.')
    return value()
  }
  const draft = createScriptDraft({
    delay: 900,
    saveDraft: ({ content }: SentDraft) => answer(() => void service.saves.push((service.draft = content))),
    saveVersion: (content) =>
      answer(() => {
        versions.unshift(version(content, versions.length))
        return versions[0] as ScriptRevision
      }),
    approve: (id) => answer(() => id),
    readAgain: () => answer(bundle),
    ...settings,
  })
  const bundle = () =>
    normalizeScriptBundle('scene', 's', {
      revisions: versions,
      draft: service.draft === undefined ? null : { id: 'd', content: service.draft },
    })
  const read = () => draft.receive(bundle(), content)
  read()
  return { draft, service, read }
}

const version = (content: string, index: number) =>
  ({ id: `v${index}`, revision_number: index + 1, content, status: 'draft' }) as ScriptRevision

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

test('a text saves itself when typing pauses, also what was typed during a slow save', async () => {
  const { draft, service } = openDraft()
  service.wait = 2000
  draft.write('The')
  await pass(800)
  draft.write('The bridge')
  await pass(800)
  expect(draft.read().isSaving).toBe(false)
  await pass(100)
  draft.write('The bridge is up.')
  expect(draft.read().isSaving).toBe(true)
  await pass(5000)
  expect(service.saves).toEqual(['The bridge', 'The bridge is up.'])
  expect(draft.isDirty()).toBe(false)
})

test('a read that is older than the last save takes nothing back, what others wrote arrives', async () => {
  const { draft, service, read } = openDraft({ follows: true }, { draft: 'Old' })
  draft.write('New')
  await pass(900)
  service.draft = 'Old'
  read()
  expect(draft.read().text).toBe('New')
  service.draft = 'By somebody else'
  read()
  expect(draft.read().text).toBe('By somebody else')
  draft.write('Mine')
  service.draft = 'Again by somebody else'
  read()
  expect(draft.read().text).toBe('Mine')
})

test('what an earlier version or a written text replaces stays as a version', async () => {
  const { draft, service } = openDraft({}, { draft: 'My draft', versions: ['First'] })
  const texts = () => service.versions.map(({ content }) => content)
  await draft.open(service.versions[0] as ScriptRevision)
  await pass(2000)
  expect([service.draft, texts()]).toEqual(['My draft', ['First']])
  draft.write('First, changed')
  await pass(900)
  expect([service.draft, texts()]).toEqual(['First, changed', ['My draft', 'First']])

  draft.write('Unsaved')
  await draft.replace('By the assistant')
  await pass(900)
  expect([service.draft, texts()]).toEqual(['By the assistant', ['Unsaved', 'My draft', 'First']])

  // What can't be saved can't be replaced.
  draft.write('Typed while away')
  service.isDown = true
  expect(await draft.open(service.versions[0] as ScriptRevision)).toBe(false)
  expect(draft.read().text).toBe('Typed while away')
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
  const isRestored = draft.restore(first)
  await pass(5000)
  expect([await isRestored, draft.read().text, draft.isDirty()]).toEqual([false, 'First, longer', false])
})

test('nothing more is sent for a scene that was deleted during a save', async () => {
  const { draft, service } = openDraft()
  service.wait = 500
  draft.write('One')
  void draft.flush()
  await pass(0)
  draft.write('Two')
  draft.discard()
  await pass(5000)
  expect(service.saves).toEqual(['One'])
})

test('what somebody else wrote in the same script stays as a version', async () => {
  const { draft, service, read } = openDraft({}, { draft: 'Ours' })
  service.draft = 'Theirs'
  read()
  draft.write('Ours, longer')
  await pass(900)
  expect([service.draft, service.versions.map(({ content }) => content)]).toEqual([
    'Ours, longer',
    ['Theirs'],
  ])

  // A text that was only looked at takes nothing away.
  await draft.replace('By the assistant')
  draft.write('Ours, longer')
  draft.write('Ours, longer still')
  await pass(900)
  expect(service.versions).toHaveLength(1)
})

test('what somebody else wrote since the script was read stays as a version, and so does the text of an old scene', async () => {
  const { draft, service } = openDraft({ follows: true }, { draft: 'Ours' })
  await pass(61_000)
  service.draft = 'Theirs'
  draft.write('Ours, longer')
  await pass(900)
  expect([service.draft, draft.read().text, service.versions.map(({ content }) => content)]).toEqual([
    'Ours, longer',
    'Ours, longer',
    ['Theirs'],
  ])

  const old = openDraft({}, { content: 'Written before there were scripts.' })
  await old.draft.replace('By the assistant')
  await pass(900)
  expect(old.service.versions.map(({ content }) => content)).toEqual(['Written before there were scripts.'])
})

test('two that waited for one save do not save the same text twice', async () => {
  const { draft, service } = openDraft()
  service.wait = 100
  draft.write('One')
  void draft.flush()
  await pass(0)
  draft.write('Two')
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
  expect(approve.mock.calls).toEqual([['v0'], ['v1']])
  expect(service.versions).toHaveLength(2)
})

test('a text from elsewhere waits until somebody has read what it would replace', async () => {
  const saveDraft = vi.fn<ScriptDraftOptions['saveDraft']>()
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
