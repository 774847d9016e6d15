import { useEffect, useLayoutEffect, useRef, useSyncExternalStore } from 'react'
import { createAutosave, plainStatus } from './autosave'
import { useOpenWork } from './open-work'

interface TitleOptions {
  /** The record, among all that can be open. */
  key: string
  /** The title as the service has it. */
  stored: string
  save: (title: string) => Promise<unknown>
  /** False where it is saved only when its field is left. */
  delay?: number | false
}

/** The title of a record while somebody writes it. Otherwise it is the stored one, whoever changes that. */
export function useOpenTitle({ key, stored, save, delay }: TitleOptions) {
  const options = {
    delay,
    isValid: (title: string) => title.trim() !== '',
    isSame: (one: string, other: string) => one.trim() === other.trim(),
    async save(title: string) {
      await save(title.trim())
    },
  }
  const work = useOpenWork(`${key}/title`, () => createAutosave(stored, options))
  const { value, status } = useSyncExternalStore(work.subscribe, work.read)
  useLayoutEffect(() => work.use(options))

  const isFocused = useRef(false)
  useEffect(() => {
    // While somebody may be about to type, the title doesn't change under their hands.
    if (!isFocused.current && !work.isDirty()) work.adopt(stored)
  }, [work, stored])
  const showStored = () => work.adopt(stored)

  return {
    title: value,
    status: plainStatus(status),
    write: work.write,
    flush: work.flush,
    cancel: showStored,
    onFocus: () => {
      isFocused.current = true
    },
    onBlur: () => {
      isFocused.current = false
      // A record without a title keeps the one that it had.
      if (value.trim() && work.isDirty()) void work.flush()
      else showStored()
    },
  }
}
