import { createTurns } from './in-turn'
import { markUnsaved } from './unsaved-work'

export type AutosaveStatus = 'saved' | 'saving' | 'unsaved' | 'error'

/** A form's value in texts: one for each of its parts, so that a long one need not be copied at every key. */
export type FormTexts = readonly string[]

const isSame = (one: FormTexts, other: FormTexts | undefined) =>
  one.length === other?.length && one.every((text, index) => text === other[index])

interface FilledForm {
  value: FormTexts
  /** Whether it may be saved. */
  valid: boolean
  save: () => Promise<unknown>
}

const usualDelay = 900

/** Saves the form of one record when typing pauses. What it was filled with counts as stored. */
export function createFormAutosave(filledWith: FormTexts, delay = usualDelay) {
  let form: FilledForm = { value: filledWith, valid: false, save: async () => {} }
  /** None from the start of a save until it is done: the service may hold either value. */
  let stored: FormTexts | undefined = filledWith
  let status: AutosaveStatus = 'saved'
  let timer: ReturnType<typeof setTimeout> | undefined
  const listeners = new Set<() => void>()
  const session = {}
  const inTurn = createTurns()

  const isDirty = (value = form.value) => !isSame(value, stored)
  const tell = (next: AutosaveStatus) => {
    status = next
    markUnsaved(session, isDirty())
    for (const listener of listeners) listener()
  }

  function follow(next: FilledForm) {
    const isNews = !isSame(next.value, form.value) || next.valid !== form.valid
    form = next
    if (!isNews) return
    clearTimeout(timer)
    if (status !== 'saving') tell(isDirty() ? 'unsaved' : 'saved')
    if (isDirty() && next.valid) timer = setTimeout(() => void flush(), delay)
  }

  /** True when the newest value is stored. */
  const flush = () =>
    inTurn(async () => {
      clearTimeout(timer)
      const { value, valid, save } = form
      if (!valid) return false
      if (!isDirty()) return true
      stored = undefined
      tell('saving')
      try {
        await save()
        stored = value
        tell(isDirty() ? 'unsaved' : 'saved')
        return true
      } catch {
        tell('error')
        return false
      }
    })

  return {
    readStatus: () => status,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    isDirty,
    follow,
    flush,
    markSaved(value: FormTexts) {
      stored = value
      tell('saved')
    },
    /** Saves what is left to save. Whatever fails now is told by the request itself, and holds up nobody. */
    async leave() {
      await flush()
      markUnsaved(session, false)
    },
  }
}
