/*
 * Holds back the list of a scene's stages until they have been read, and shows a skeleton or a
 * failure message in its place.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioTabListToolbarSkeleton } from '@/frontend/components/ui/tab-toolbar'
import { useStagesReading } from '@/frontend/lib/films/scenes/use-scene-stages'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SceneStages, type SceneStagesProps } from './scene-stages'

/** The tab of a scene's page in which it is staged. */
export function SceneStageTab(props: SceneStagesProps) {
  const copy = useStudioCopy()
  // A scene that comes with the reading goes before the one in the props, which stands in where
  // the reading has none.
  const { isReady, scene = props.scene, ...reading } = useStagesReading(props.address)
  if (isReady) return <SceneStages {...props} scene={scene} />
  return (
    <ReadList
      query={reading}
      waiting={<StudioTabListToolbarSkeleton action="label" />}
      failed={copy('The stages couldn’t be loaded.')}
      empty={null}
    />
  )
}
