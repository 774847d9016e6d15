import { useRef, useState } from 'react'
import { useAutosaveState } from '../autosave/use-autosave-state'
import type { SceneAddress } from './scene-requests'
import { useUpdateScene } from './use-scene-mutations'

/** The title of a scene while somebody writes it. Otherwise it is the stored one, whoever changes that. */
export function useSceneTitle(address: SceneAddress, storedTitle: string) {
  const { mutateAsync: updateScene } = useUpdateScene()
  /** None while the field shows the stored title. */
  const [written, setWritten] = useState<string>()
  const isFocused = useRef(false)
  const title = (written ?? storedTitle).trim()

  const { status, flush } = useAutosaveState({
    enabled: written !== undefined,
    valid: title !== '',
    value: title,
    stored: storedTitle.trim(),
    delay: 800,
    async save() {
      try {
        await updateScene({ ...address, updatedData: { title } })
      } catch (error) {
        console.error('Failed to update scene script:', error)
        throw error
      }
    },
  })

  return {
    title: written ?? storedTitle,
    status,
    flush,
    write: setWritten,
    /** While somebody may be about to type, the title doesn't change under their hands. */
    onFocus: () => {
      isFocused.current = true
      setWritten((current) => current ?? storedTitle)
    },
    onBlur: async () => {
      isFocused.current = false
      // A scene without a title keeps the one that it had.
      if (title === '' || (await flush())) setWritten((current) => (isFocused.current ? current : undefined))
    },
  }
}
