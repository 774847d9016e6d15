/*
 * Shows a scene's script for reading, with links to its writer, its storyboard and the scenes
 * beside it. The text comes ready from the page in `scriptText`, while `script` tells `ReadList`
 * how the reading stands. The position is shown twice, in the heading and in the navigation at the
 * foot, and both cope with a movie whose scenes aren't known yet.
 */
import { ArrowRight } from 'lucide-react'
import { ReadList } from '@/frontend/components/ui/read-list'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { SceneScriptView } from '@/frontend/components/writing/panel-scripts/scene-script-view'
import { WriterNavigation } from '@/frontend/components/writing/writer-frame/writer-navigation'
import type { Reading } from '@/frontend/lib/cache/reading'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { cn } from '@/frontend/lib/styling/cn'
import type { PlaceInMovie } from './place-in-movie'

interface SceneScriptTabProps {
  address: SceneAddress
  /**
   * `name` is the title as shown, already worked out by the page.
   */
  scene: Scene & { name: string }
  place: PlaceInMovie
  /**
   * Used for the state of the reading; the words to show are in `scriptText`.
   */
  script: Reading
  scriptText: string
}

/** The script of a scene to be read, with the ways to its writer and to the scenes beside it. */
export function SceneScriptTab({ address, scene, place, script, scriptText }: SceneScriptTabProps) {
  const copy = useStudioCopy()
  const { universeId, projectId } = address
  // Built from ids, not from the slugs of the current address.
  const pageOf = (sceneId: string) => `/studio/universes/${universeId}/movies/${projectId}/scenes/${sceneId}`
  // Undefined before the first scene, after the last one, and while the movie's scenes are
  // unknown. The link keeps the reader on the script tab of the other scene.
  const neighbour = (beside: Scene | undefined) =>
    beside && {
      href: `${pageOf(beside.id)}?tab=script`,
      title: sceneTitle(beside, copy),
    }
  const { position, count, previous, next } = place
  // Also stands in the navigation while the count is missing: "Scene 2" at first, then "Scene 2 of
  // 3".
  const placeText = copy('Scene {0}', position)
  // The link to the writer is outside `ReadList`, so it can be reached while the script loads,
  // fails or is empty. The link to the storyboard is inside and comes with the script. Text of
  // nothing but spaces and line breaks counts as empty.
  return (
    <div className="-mb-6 flex min-h-[calc(100dvh-8.5rem)] flex-col md:-mb-8">
      <article className="mx-auto w-full max-w-3xl grow pb-8">
        <TabHead>
          <h2 className="min-w-0 text-ui-18 wrap-anywhere">
            {scene.name}{' '}
            <span className="ml-1 text-ui-13 font-normal tracking-normal whitespace-nowrap text-ink-2">
              {placeText}
            </span>
          </h2>
          <Link
            href={`${pageOf(scene.id)}/write`}
            aria-label={copy('Edit scene script')}
            className={studioButtonVariants()}
          >
            {copy('Edit script')}
          </Link>
        </TabHead>
        <ReadList
          query={script}
          isEmpty={!scriptText.trim()}
          failed={copy('The script couldn’t be loaded.')}
          empty={
            <p className="text-ui-15 text-ink-2">
              {copy('No script yet. Use Edit script to begin writing.')}
            </p>
          }
        >
          <SceneScriptView value={scriptText} showDurations />
          <Link
            href={`${pageOf(scene.id)}?tab=storyboard`}
            className={cn(studioButtonVariants(), 'mt-8 ml-11')}
          >
            {copy('Open storyboard')}
            <ArrowRight aria-hidden />
          </Link>
        </ReadList>
      </article>
      <div className="sticky bottom-0 bg-page">
        <WriterNavigation
          label={copy('Scene navigation')}
          place={count ? copy('Scene {0} of {1}', position, count) : placeText}
          previous={neighbour(previous)}
          next={neighbour(next)}
          hasKeys={false}
        />
      </div>
    </div>
  )
}
