import { useCallback, useEffect, useState } from 'react'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import { invalidateCuts } from '@/frontend/lib/cache/invalidation'
import { onRereadEverything } from '@/frontend/lib/cache/query-client'
import { refreshCompositionLink } from '../compositions/use-cut-composition-update'
import { readCutEditor } from './cut-editor-store'
import { followCut, loadCut } from './load-cut'
import { beginCutWork, type CutWork, type SaveTarget } from './save-cut-copy'

/** The page to which somebody went meanwhile shows the Cut as it was before its last edits. */
function refreshOnceSaved({ isDirty, subscribe, target }: CutWork) {
  if (!isDirty()) return
  const stopListening = subscribe(() => {
    if (isDirty()) return
    stopListening()
    void invalidateCuts(target.universeId, target.projectId)
    void refreshCompositionLink(target)
  })
}

/** Opens a Cut in the editor for as long as its page is shown. Its saving goes on until all is stored. */
export function useOpenCut({ cutId, universeId, projectId }: SaveTarget, tellFailure: () => void) {
  const work = useOpenWork(`cut/${cutId}`, () => beginCutWork({ cutId, universeId, projectId }), tellFailure)
  /** None while the Cut loads. */
  const [loaded, setLoaded] = useState<{ work: CutWork; failure?: unknown }>()
  const load = useCallback(
    (options?: Parameters<typeof loadCut>[1]) =>
      loadCut(work, options).then(
        () => setLoaded({ work }),
        (failure: unknown) => setLoaded({ work, failure }),
      ),
    [work],
  )

  useEffect(() => {
    const { attachSaving, resetEditorStore } = readCutEditor()
    attachSaving(work)
    performance.clearMarks('cut-editor:open')
    performance.mark('cut-editor:open')
    void load()
    const follow = () => void followCut(work)
    window.addEventListener('refreshProjectMedia', follow)
    const stopListening = onRereadEverything(follow)
    return () => {
      stopListening()
      window.removeEventListener('refreshProjectMedia', follow)
      resetEditorStore()
      refreshOnceSaved(work)
    }
  }, [work, load])

  return {
    isLoading: loaded?.work !== work,
    failure: loaded?.failure,
    dismissFailure: () => setLoaded({ work }),
    reload: (options?: Parameters<typeof loadCut>[1]) => {
      setLoaded(undefined)
      return load(options)
    },
  }
}
