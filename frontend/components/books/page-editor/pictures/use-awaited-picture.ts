import { useRef } from 'react'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'

/** Marks a layer while its picture is being made, so that nobody who has closed the dialog orders it once more. */
export function useAwaitedPicture(layerId: string) {
  const { actions, getState } = useOpenPageEditor()
  const isAwaited = useRef(false)
  return {
    begin: () => {
      if (isAwaited.current) return
      isAwaited.current = true
      actions.show({ awaitedPictures: [...getState().awaitedPictures, layerId] })
    },
    end: () => {
      if (!isAwaited.current) return
      isAwaited.current = false
      // The same layer may await another one.
      const { awaitedPictures } = getState()
      actions.show({ awaitedPictures: awaitedPictures.toSpliced(awaitedPictures.indexOf(layerId), 1) })
    },
  }
}
