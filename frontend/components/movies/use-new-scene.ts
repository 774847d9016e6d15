/*
 * Offers three ways to create a scene, which differ in destination and in the tab to come back to,
 * and starts one by itself when the address asks for it. All share one `quickCreateScene`, so they
 * share `isCreatingScene` and the error toast.
 */
import { useEffect, useEffectEvent } from 'react'
import type { MovieRoute } from '@/frontend/components/scene-writer/scene-routes'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { CREATE_SCENE_FOCUS, useQuickCreateScene } from '@/frontend/lib/scenes/use-quick-create-scene'

/** Makes new scenes for the tabs of a movie's page, and at once where the address asks for one. */
export function useNewScene(route: MovieRoute) {
  const copy = useStudioCopy()
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const { quickCreateScene, isCreatingScene } = useQuickCreateScene(route, () =>
    toast.error(copy('Could not create the scene. Please try again.')),
  )
  const createAmongScenes = () => quickCreateScene({ backTab: 'scenes', backTo: query.get('backTo') })

  const isAsked = query.get('focus') === CREATE_SCENE_FOCUS
  // An effect event sees the latest query and path without making them dependencies. An address
  // with `focus` and `backTo` keeps `backTo`, loses `focus` and gains `tab=scenes`.
  const obey = useEffectEvent(() => {
    const next = new URLSearchParams(query)
    next.delete('focus')
    next.set('tab', 'scenes')
    // Whoever comes back to this address gets no second scene.
    router.replace(`${path}?${next}`)
    void createAmongScenes()
  })
  // Runs when `isAsked` changes, not on each change of the query.
  useEffect(() => {
    if (isAsked) obey()
  }, [isAsked])

  return {
    isCreatingScene,
    createFromOverview: () => quickCreateScene({ backTab: 'overview' }),
    createAmongScenes,
    createAndWrite: () => quickCreateScene({ destination: 'script-editor', backTab: 'script' }),
  }
}
