import { useEffect } from 'react'

/** A file that is dropped where nothing takes it would otherwise open in a window of its own. */
export function useStrayDropGuard() {
  useEffect(() => {
    const refuse = (event: DragEvent) => {
      const { target, dataTransfer, defaultPrevented } = event
      const isFileField = target instanceof HTMLInputElement && target.type === 'file'
      if (defaultPrevented || isFileField || !dataTransfer?.types.includes('Files')) return
      event.preventDefault()
      dataTransfer.dropEffect = 'none'
    }
    addEventListener('dragover', refuse)
    addEventListener('drop', refuse)
    return () => {
      removeEventListener('dragover', refuse)
      removeEventListener('drop', refuse)
    }
  }, [])
}
