/*
 * Gives a movie's page its ways to create a scene, which differ in the tab the way back names and,
 * for the script tab, in where the new scene opens. They share one quickCreateScene, and with it
 * one busy flag and one failure message.
 */
import { toast } from '@/frontend/components/ui/toast'
import type { MovieRoute } from '@/frontend/components/writing/scene-writer/scene-routes'
import { CREATE_SCENE_FOCUS, useQuickCreateScene } from '@/frontend/lib/films/scenes/use-quick-create-scene'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'
import { useAskedTab } from '@/frontend/lib/worlds/projects/use-asked-tab'

/** Makes new scenes for the tabs of a movie's page, and at once where the address asks for one. */
export function useNewScene(route: MovieRoute) {
  const copy = useStudioCopy()
  const query = useSearchParams()
  const { quickCreateScene, isCreatingScene } = useQuickCreateScene(route, () =>
    toast.error(copy('Could not create the scene. Please try again.')),
  )
  // Hands on the way back found in the address, or null when it has none. The request made through
  // the address runs this same function.
  const createAmongScenes = () => quickCreateScene({ backTab: 'scenes', backTo: query.get('backTo') })

  useAskedTab(CREATE_SCENE_FOCUS, 'scenes', () => void createAmongScenes())

  return {
    isCreatingScene,
    createFromOverview: () => quickCreateScene({ backTab: 'overview' }),
    createFromProduction: () => quickCreateScene({ backTab: 'production' }),
    createAmongScenes,
    createAndWrite: () => quickCreateScene({ destination: 'script-editor', backTab: 'script' }),
  }
}
