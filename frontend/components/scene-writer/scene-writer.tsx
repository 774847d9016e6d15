/*
 * Puts together the page for writing one scene: header, list of scenes, script, navigation, and
 * the sheet and dialogs that open over them. A single `useSceneWriter` holds the title and the
 * script, and every part that shows or changes them receives that same writer. What is open,
 * focused or about to be deleted is state of this component, which the children change through
 * callbacks. Moving to another scene goes through the router.
 */
import { type ReactNode, useState } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useFocusMode } from '@/frontend/components/studio-layout/focus-mode'
import { useWorkspaceBodySize, WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { LeaveFocusButton } from '@/frontend/components/writer-frame/leave-focus-button'
import { useListWith } from '@/frontend/components/writer-frame/use-list-with'
import { WriterNavigation } from '@/frontend/components/writer-frame/writer-navigation'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/scenes/scene'
import { useScenes } from '@/frontend/lib/scenes/use-scenes'
import { DeleteSceneDialog } from './delete-scene-dialog'
import { SceneDetailsSheet } from './scene-details-sheet'
import { type MovieRoute, scenePageHref, sceneTitle, scriptTabHref, writerHref } from './scene-routes'
import { SceneScriptDraftWorkspace } from './scene-script-draft-workspace'
import { SceneWriterHeader } from './scene-writer-header'
import { SceneWritingDialog } from './scene-writing-dialog'
import { ScenesColumn } from './scenes-column'
import { useSceneWriter } from './use-scene-writer'

/** Where one scene of a movie is written, with the others beside it. */
export function SceneWriter({ route, scene }: { route: MovieRoute; scene: Scene }) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { universeId, projectId } = route
  const address = { universeId, projectId, sceneId: scene.id }
  // Call this once per page: the header's status, the editor, the details and the Ravo dialog have
  // to see the same unsaved text.
  const writer = useSceneWriter(address, scene)
  const { scenes, error, refetch } = useScenes(universeId, projectId, true, 'movie')
  // Place, count and neighbours are all taken from this list, so they agree with each other. The
  // column gets the plain `scenes` instead.
  const scenesWithOpen = useListWith(scenes, scene.id)
  // Focus takes away the header, the column, the navigation and the details sheet.
  // `isShowingDetails` is left as it is, so an open sheet comes back afterwards.
  const [isFocused, setIsFocused] = useState(false)
  useFocusMode(isFocused)
  const [isShowingDetails, setIsShowingDetails] = useState(false)
  const [isAskingRavo, setIsAskingRavo] = useState(false)
  // The scene that the delete dialog asks about, and at the same time what keeps it open. It may
  // be any scene picked in the column, not just the one being written.
  const [deleted, setDeleted] = useState<Scene>()

  const index = scenesWithOpen.findIndex(({ id }) => id === scene.id)
  // Counted from 1, so a found position is never 0 and can be tested for truth below.
  const position = index < 0 ? undefined : index + 1
  const count = scenesWithOpen.length
  const neighbour = (place: number) => {
    // Without the check of `position`, a scene not found (index -1) would get place 0, the first
    // scene, as its next one. Places before the start or past the end give undefined by
    // themselves.
    const next = position && scenesWithOpen[place]
    return next ? { href: writerHref(route, next.id), title: sceneTitle(next, copy) } : undefined
  }
  // For the second of three scenes the index is 1: previous is place 0, next is place 2. On the
  // last scene, place 3 is empty and next stays undefined.
  const [previous, next] = [neighbour(index - 1), neighbour(index + 1)]
  // Does nothing without a neighbour, so the shortcuts can stay bound on the first and last scene.
  const goTo = (neighbour?: { href: string }) => neighbour && router.push(neighbour.href)
  const toggleDetails = () => setIsShowingDetails(!isShowingDetails)

  useShortcuts([
    { combo: 'mod+alt+up', allowInFields: true, run: () => goTo(previous) },
    { combo: 'mod+alt+down', allowInFields: true, run: () => goTo(next) },
    { combo: 'f', run: () => setIsFocused(!isFocused) },
    { combo: 'i', run: toggleDetails },
    ...(isFocused ? [{ combo: 'escape', allowInFields: true, run: () => setIsFocused(false) }] : []),
  ])

  return (
    <WorkspaceShell
      workspace="scene-writer"
      bodyClassName="relative flex overflow-hidden"
      header={
        !isFocused && (
          <SceneWriterHeader
            route={route}
            title={writer.title.title}
            status={writer.status}
            onRetry={writer.saveAgain}
            tools={{
              onWriteWithRavo: () => setIsAskingRavo(true),
              canAskRavo: writer.writing.isOpen,
              isShowingDetails,
              onToggleDetails: toggleDetails,
              onFocus: () => setIsFocused(true),
            }}
          />
        )
      }
    >
      <Beside isShown={!isFocused}>
        <ScenesColumn
          route={route}
          scenes={scenes}
          currentId={scene.id}
          onDelete={setDeleted}
          onRetry={error && scenes.length === 0 ? refetch : undefined}
        />
      </Beside>
      <div className="flex min-w-0 flex-1 flex-col">
        <div className="min-h-0 flex-1 overflow-y-auto [scrollbar-gutter:stable]">
          <div className="mx-auto max-w-3xl">
            <SceneScriptDraftWorkspace
              writer={writer}
              sceneNumber={position}
              sceneHref={isFocused ? undefined : scenePageHref(route, scene.id)}
            />
          </div>
        </div>
        {!isFocused && (
          <WriterNavigation
            label={copy('Scene navigation')}
            place={position ? copy('Scene {0} of {1}', position, count) : ''}
            previous={previous}
            next={next}
          />
        )}
      </div>
      {isFocused && <LeaveFocusButton onClick={() => setIsFocused(false)} />}
      {isShowingDetails && !isFocused && (
        <SceneDetailsSheet
          address={address}
          scene={scene}
          writer={writer}
          position={position}
          count={count}
          onDelete={() => {
            // The sheet makes way before the dialog asks, so the two don't lie over each other.
            setIsShowingDetails(false)
            setDeleted(scene)
          }}
          onClose={() => setIsShowingDetails(false)}
        />
      )}
      {deleted && (
        <DeleteSceneDialog
          route={route}
          scene={deleted}
          onDeleted={() => {
            // Deleting another scene leaves the writer where it is. For the open one, `replace`
            // rather than `push` keeps its address out of the history, so that going back doesn't
            // lead to a scene that is gone.
            if (deleted.id === scene.id) router.replace(scriptTabHref(route))
          }}
          onClose={() => setDeleted(undefined)}
        />
      )}
      {isAskingRavo && (
        <SceneWritingDialog
          route={route}
          scene={scene}
          writer={writer}
          onClose={() => setIsAskingRavo(false)}
        />
      )}
    </WorkspaceShell>
  )
}

/** Only where the page has room for two columns. */
function Beside({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  // This is the width of the workspace body, not of the window. At 1023 the column is gone, at
  // 1024 it is there; being unmounted, it loses any state of its own in between.
  const { width } = useWorkspaceBodySize()
  return isShown && width >= 1024 ? children : null
}
