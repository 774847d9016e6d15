// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import { forgetWordsOf, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import type { CharacterParams } from '@/frontend/lib/records/entity-params'
import { createFormDraft, otherLoreOf, ownerOf } from './form-draft'
import type { FormValue, SentFields } from './form-value'
import type { OtherLore } from './other-lore'
import type { FormRecord } from './use-form-record'

const owner = ownerOf('coast', 'character', 'mara')

// Lore that waits is kept outside the drafts, under names that contain the record's id, so it
// would reach the next test if it weren't forgotten here.
beforeEach(() => {
  vi.useFakeTimers()
  forgetWordsOf('mara')
})
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

/** A service with one character. An old one takes a save whatever it builds on. */
function startService({ isOld = false } = {}) {
  let time = 0
  // Each call gives a new version, padded to four digits: creation takes 0001, the first state
  // 0002 and the first save 0003.
  const now = () => `2027-01-01T${String(++time).padStart(4, '0')}`
  const service = {
    held: {
      id: 'mara',
      name: 'Mara',
      description: 'Born in a storm.\n\nA smith.',
      archetype: 'Loner',
      species: 'Human',
      visual_identity: { hair: 'black', eyes: 'grey' },
      created_at: now(),
      updated_at: now(),
    } as FormRecord & CharacterParams,
    /** Takes what is sent, but its answers are lost. */
    isMute: false,
    sent: [] as SentFields[],
  }
  const requests = {
    async save(fields: SentFields, seen?: string) {
      // A save must build on the version held now. The refusal carries the held record, from which
      // the draft joins both sides without another read.
      if (!isOld && seen !== service.held.updated_at)
        throw new RequestError('Changed.', { status: 409, details: { record: service.held } })
      service.sent.push(fields)
      // The record is replaced, not changed in place, so forms opened earlier keep the state they
      // started from.
      service.held = { ...service.held, ...fields, updated_at: now() }
      // Thrown only after storing: the service is then ahead of a form that believes its save
      // failed.
      if (service.isMute) throw new Error('No answer came.')
      return service.held
    },
    readAgain: async () => service.held,
    tidyLore: (lore: string) => lore,
  }
  const open = () => {
    const draft = createFormDraft(owner, 'character', service.held, requests)
    // The draft takes whole values, so the changes are laid over what the form shows at this
    // moment, including what it took over from others.
    const write = (changes: Partial<FormValue>) => draft.write({ ...draft.read().value, ...changes })
    return {
      ...draft,
      write,
      // Merges one level deep only: whoever passes visualIdentity must pass all of its looks, or
      // the others are lost from the form.
      describe: (changes: object) =>
        write({ paramsState: { ...draft.read().value.paramsState, ...changes } }),
      /** What the page does every few seconds. */
      reread: () => draft.receive(service.held),
    }
  }
  return { service, open }
}

const waitingLore = () => unsavedForm(otherLoreOf(owner)) as OtherLore | undefined

test.each([{ isOld: false }, { isOld: true }])(
  'two who write in other fields and paragraphs keep all of it, and see what the other wrote: %o',
  async (kind) => {
    const { service, open } = startService(kind)
    const [one, two] = [open(), open()]
    await pass(61_000)
    one.write({ name: 'Mara the ', description: 'Born in a storm.\n\nA smith with one arm.' })
    one.describe({ archetype: 'Rebel', visualIdentity: { hair: 'white', eyes: 'grey' } })
    // Lets the first save finish, so that the second form still builds on the state before it.
    await pass(1000)
    two.write({ description: 'Born at sea.\n\nA smith.' })
    two.describe({ species: 'Fox', visualIdentity: { hair: 'black', eyes: 'green' } })
    await pass(1000)
    await one.reread()
    const written = {
      description: 'Born at sea.\n\nA smith with one arm.',
      paramsState: { archetype: 'Rebel', species: 'Fox', visualIdentity: { hair: 'white', eyes: 'green' } },
    }
    // Somebody is about to write the next word.
    expect(one.read()).toMatchObject({ status: 'saved', value: { name: 'Mara the ', ...written } })
    // Names are trimmed when they are sent, so the blank after 'the' exists only in the form where
    // it was typed.
    expect(two.read()).toMatchObject({ status: 'saved', value: { name: 'Mara the', ...written } })
    expect(service.held).toMatchObject({ name: 'Mara the', description: written.description, species: 'Fox' })
    // The two changed different paragraphs, so both sides of the join give the same lore and
    // nothing has to wait.
    expect(waitingLore()).toBeUndefined()
  },
)

test.each([
  { whose: 'own' as const, archetype: 'Rebel' },
  { whose: 'theirs' as const, archetype: 'Hermit' },
])('who changed the same detail chooses, and keeps all else: $whose', async ({ whose, archetype }) => {
  const { service, open } = startService()
  const [one, two] = [open(), open()]
  two.describe({ archetype: 'Hermit', species: 'Fox' })
  await pass(1000)
  // This form still builds on 'Loner', which the service has since replaced by 'Hermit'. Both
  // sides differ from the base and from each other, so neither can win by itself.
  one.describe({ archetype: 'Rebel' })
  one.write({ description: 'Born at sea.' })
  await pass(5000)
  // The open question holds back the whole save: the service has neither 'Rebel' nor the new
  // description until a choice is made.
  expect([one.read().status, service.held.archetype]).toEqual(['conflict', 'Hermit'])
  expect(await one.choose(whose)).toBe(true)
  expect(service.held).toMatchObject({ archetype, species: 'Fox', description: 'Born at sea.' })
  expect(one.read()).toMatchObject({ status: 'saved', value: { paramsState: { archetype, species: 'Fox' } } })
})

test('of lore that both changed, one’s own paragraphs stay, and the others wait with all that came since', async () => {
  const { service, open } = startService()
  const [one, two] = [open(), open()]
  two.write({ description: 'Born at sea.\n\nA smith.\n\nShe sings.' })
  await pass(1000)
  one.write({ description: 'Born in fog.\n\nA smith.' })
  await pass(1000)
  // The first paragraph was changed on both sides, so the saver's own stays. The third is new on
  // one side only and is taken over without asking.
  expect(service.held.description).toBe('Born in fog.\n\nA smith.\n\nShe sings.')
  expect(waitingLore()?.text).toBe('Born at sea.\n\nA smith.\n\nShe sings.')

  two.write({ description: 'Born at sea.\n\nA baker.\n\nShe sings.' })
  one.write({ description: 'Born in fog.\n\nA thief.\n\nShe sings loudly.' })
  await pass(1000)
  // The waiting lore is joined with the newer one instead of being replaced, and it also takes in
  // what this form has written since.
  expect(waitingLore()?.text).toContain('She sings loudly.')
  // Once putting the waiting lore into the form would change nothing, it counts as settled and is
  // forgotten.
  one.write({ description: waitingLore()?.text })
  expect(waitingLore()).toBeUndefined()
})

test('what waits for a decision goes with its universe', async () => {
  const { open } = startService()
  const [one, two] = [open(), open()]
  two.write({ description: 'Born at sea.' })
  await pass(1000)
  one.write({ description: 'Born in fog.' })
  await pass(1000)
  expect(waitingLore()).toBeDefined()
  // The universe's id is the first part of the owner's name, 'coast/character/mara', under which
  // the lore waits.
  forgetWordsOf('coast')
  expect(waitingLore()).toBeUndefined()
})

test('only what was changed is sent, also after an answer was lost', async () => {
  const { service, open } = startService({ isOld: true })
  const draft = open()
  service.isMute = true
  draft.describe({ species: 'Fox' })
  await pass(1000)
  service.isMute = false
  // Back to the first value, yet it must be sent: after the lost answer the service may hold
  // 'Human' or 'Fox', and a field goes out if it differs from either of them.
  draft.describe({ species: 'Human' })
  await pass(1000)
  expect([service.sent, draft.isDirty()]).toEqual([[{ species: 'Fox' }, { species: 'Human' }], false])
})

test('whoever types on after a lost answer isn’t asked about their own words', async () => {
  const { service, open } = startService()
  const draft = open()
  service.isMute = true
  draft.write({ name: 'Mara the ', description: 'Born in a storm.\n\nA smith wi' })
  await pass(1000)
  service.isMute = false
  // The form still names the version before the lost save, so this one is refused with a record
  // that holds its own earlier words. They must not be taken for somebody else's.
  draft.write({ name: 'Mara the Smith', description: 'Born in a storm.\n\nA smith with one arm.' })
  await pass(1000)
  expect([draft.read().status, waitingLore()]).toEqual(['saved', undefined])
  expect(service.held).toMatchObject({
    name: 'Mara the Smith',
    description: 'Born in a storm.\n\nA smith with one arm.',
  })
})

test('while somebody composes Japanese, the text under their hands stays, and what others wrote comes right after', async () => {
  const { service, open } = startService()
  const [one, two] = [open(), open()]
  two.write({ description: 'Born at sea.\n\nA smith.' })
  await pass(1000)
  const field = document.body.appendChild(document.createElement('textarea'))
  field.focus()
  field.dispatchEvent(new CompositionEvent('compositionstart', { bubbles: true }))
  // The news comes in the middle of the composition. Replacing the text of the field now would
  // break off what is being composed.
  void one.reread()
  one.write({ description: 'Born in a storm.\n\nA smith. 地' })
  await pass(5000)
  expect(one.read().value.description).toBe('Born in a storm.\n\nA smith. 地')
  one.write({ description: 'Born in a storm.\n\nA smith. 地図' })
  field.dispatchEvent(new CompositionEvent('compositionend', { bubbles: true }))
  await pass(1000)
  // The held-back news is joined with the finished text: the first paragraph comes from the other
  // form, the second from this one, and the service gets the same.
  expect(one.read().value.description).toBe('Born at sea.\n\nA smith. 地図')
  expect(service.held.description).toBe('Born at sea.\n\nA smith. 地図')
})
