import { useEffect } from 'react'

/** A file that is dropped where nothing takes it would otherwise open in a window of its own. */
export function useStrayDropGuard() {
  useEffect(() => {
    const refuse = (event: DragEvent) => {
      const { target, dataTransfer } = event
      const isFileField = target instanceof HTMLInputElement && target.type === 'file'
      if (isFileField || !dataTransfer?.types.includes('Files')) return
      event.preventDefault()
      // Whatever takes files says so after this.
      dataTransfer.dropEffect = 'none'
    }
    // Dialogs keep the events of their own surface from the window.
    addEventListener('dragover', refuse, { capture: true })
    return () => removeEventListener('dragover', refuse, { capture: true })
  }, [])
}
