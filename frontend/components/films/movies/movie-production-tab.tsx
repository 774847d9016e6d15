/*
 * Joins scenes, scripts, storyboard sequences and cuts into one page, from a summary down to each
 * scene and a list of cuts. Scenes and cuts arrive as props, while scripts and sequences are read
 * here from the scene ids. Totals stay undefined until everything they count was read, so that a
 * partial sum is not passed on as the whole. The movie, orSay and the link builder travel through
 * each scene to its sequences, where a cut is assembled.
 */
import { ArrowRight, Film } from 'lucide-react'
import { CutIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ProductionFrame } from '@/frontend/components/ui/production-frame'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import type { ProjectParams } from '@/frontend/components/worlds/project-pages/project-tabs'
import type { Reading } from '@/frontend/lib/cache/reading'
import type { CutSummary } from '@/frontend/lib/films/cuts/use-cuts'
import { sceneScriptText } from '@/frontend/lib/films/scenes/scene-outline'
import { useSceneScripts } from '@/frontend/lib/films/scenes/use-scene-scripts'
import { sceneStoryboardTabPath } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useSceneSequences } from '@/frontend/lib/films/storyboards/use-scene-sequences'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import { cutHref } from './movie-links'
import { ProductionScene } from './production-scene'
import type { SequenceAssembly } from './production-sequence'
import { ProductionSummary } from './production-summary'

interface MovieProductionTabProps extends Pick<SequenceAssembly, 'movie' | 'orSay'> {
  /**
   * The slugs for links. The ids for reading data come from movie instead.
   */
  params: ProjectParams
  scenes: readonly Scene[]
  /**
   * The state of reading the scenes alone. Scripts and sequences carry their own, so a failure
   * there leaves the list of scenes standing.
   */
  reading: Reading
  /** Last changed first. Undefined until they were read. */
  cuts: readonly CutSummary[] | undefined
  /**
   * Undefined while unknown, which is not the same as 0, and handed to the summary as it is.
   */
  finalCutCount: number | undefined
  onNewScene: () => void
  isCreatingScene: boolean
}

/** How far a movie has come from its scenes to a finished film, and what is still missing. */
export function MovieProductionTab({
  params,
  movie,
  scenes,
  reading,
  cuts,
  finalCutCount,
  orSay,
  onNewScene,
  isCreatingScene,
}: MovieProductionTabProps) {
  const copy = useStudioCopy()
  // The order matters: the sequences that are read with these ids are matched to scenes by
  // position further down.
  const ids = scenes.map(({ id }) => id)
  // What remains beside the scripts is the state of reading them, which the notice about unread
  // scripts takes as its query.
  const { scripts, ...scriptReading } = useSceneScripts(movie.universeId, movie.projectId, ids)
  // One reading for each scene, in the order of ids, so sequences[2] belongs to scenes[2]. Sorting
  // or filtering one list without the other would show storyboards under the wrong scene.
  const sequences = useSceneSequences(movie, ids)

  // Three answers, in the order of the scenes: true, false, or undefined while there is no script
  // to judge by. The summary counts only when none is undefined: [true, false, true] gives 2, but
  // [true, undefined, true] gives undefined.
  const scripted = scenes.map((scene) => {
    const script = scripts.get(scene.id)
    // A script that holds nothing but white space counts as unwritten, so this is false and not
    // undefined.
    return script ? sceneScriptText(scene, script).trim() !== '' : undefined
  })
  // A scene whose sequences have no data yet adds nothing here, which makes this list a full one
  // only when isComplete is true.
  const summaries = sequences.flatMap(({ data = [] }) => data.map(({ summary }) => summary))
  // Panel and clip totals depend on this. If one scene of five is still unread, both are undefined
  // instead of a sum over four.
  const isComplete = sequences.every(({ data }) => data !== undefined)
  // Shared by the summary, the list of cuts and the assembling of new ones, so that each link into
  // the editor names this tab in the same way.
  const getCutEditorHref = (cutId: string) => cutHref(params, cutId, 'production')
  // The first is the latest, because cuts come last changed first. With no cuts, or none read yet,
  // this is undefined and the summary gets no link.
  const [latestCut] = cuts ?? []
  return (
    <ProductionFrame
      label={copy('Production')}
      way={copy('From scene to final cut')}
      title={copy('Production')}
      progress={
        scenes.length > 0
          ? copy(scenes.length === 1 ? '{0} scene in production' : '{0} scenes in production', scenes.length)
          : undefined
      }
    >
      <ReadList
        query={reading}
        isEmpty={scenes.length === 0}
        empty={
          <EmptyStateMessage
            icon={<Film />}
            title={copy('Add a scene to start building the movie.')}
            action={
              <StudioButton variant="primary" disabled={isCreatingScene} onClick={onNewScene}>
                {copy(isCreatingScene ? 'Adding…' : 'Add a scene')}
              </StudioButton>
            }
          />
        }
      >
        <ProductionSummary
          sceneCount={scenes.length}
          scripted={scripted.includes(undefined) ? undefined : scripted.filter(Boolean).length}
          panels={isComplete ? summaries.flatMap(({ panels }) => panels).length : undefined}
          clips={isComplete ? summaries.flatMap(({ clipIds }) => clipIds).length : undefined}
          cutCount={cuts?.length}
          finalCutCount={finalCutCount}
          latestCutHref={latestCut && getCutEditorHref(latestCut.id)}
        />
        {scriptReading.error && (
          <UnreadNotice query={scriptReading}>{copy('Some scripts couldn’t be loaded.')}</UnreadNotice>
        )}
        <div>
          <div className="mb-3 flex items-baseline justify-between gap-4">
            <h2 className="text-ui-18">{copy('Scenes')}</h2>
            <p className="text-ui-12 text-ink-2">{copy('In story order')}</p>
          </div>
          {scenes.map((scene, index) => {
            // Can be undefined if there is no reading at this position, and the scene is then left
            // out rather than drawn without one.
            const sceneSequences = sequences[index]
            return (
              sceneSequences && (
                <ProductionScene
                  key={scene.id}
                  scene={scene}
                  number={index + 1}
                  isScripted={scripted[index]}
                  storyboardHref={withBackTab(
                    sceneStoryboardTabPath({ ...params, sceneId: scene.id }),
                    'production',
                  )}
                  reading={sceneSequences}
                  movie={movie}
                  getCutEditorHref={getCutEditorHref}
                  orSay={orSay}
                />
              )
            )
          })}
        </div>
        {cuts && cuts.length > 0 && (
          <div>
            <h2 className="mb-3 text-ui-18">{copy('Cuts')}</h2>
            <ul className="flex flex-wrap gap-2">
              {cuts.map(({ id, name }) => (
                <li key={id} className="max-w-full">
                  <Link
                    href={getCutEditorHref(id)}
                    className={studioButtonVariants({ size: 'sm', className: 'max-w-full' })}
                  >
                    <CutIcon aria-hidden />
                    <span className="truncate">{name || copy('Untitled cut')}</span>
                    <ArrowRight aria-hidden />
                  </Link>
                </li>
              ))}
            </ul>
          </div>
        )}
      </ReadList>
    </ProductionFrame>
  )
}
