import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { hasStudioFor } from '@/frontend/components/ai-generate/studios'
import { DetailsSheetButton } from '@/frontend/components/entity-chrome/details-sheet-button'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useWorkspaceBodySize, WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { LeaveFocusButton, useFocusMode } from '@/frontend/components/writing/focus-mode'
import { WriterHeader } from '@/frontend/components/writing/writer-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/scenes/scene'
import { useScenes } from '@/frontend/lib/scenes/use-scenes'
import { DeleteSceneDialog } from './delete-scene-dialog'
import { SceneDetailsSheet } from './scene-details-sheet'
import { SceneNavigation } from './scene-navigation'
import { type MovieRoute, scenePageHref, sceneTitle, scriptTabHref, writerHref } from './scene-routes'
import { SceneScriptDraftWorkspace } from './scene-script-draft-workspace'
import { SceneWritingDialog } from './scene-writing-dialog'
import { ScenesColumn } from './scenes-column'
import { useSceneWriter } from './use-scene-writer'

/** Where one scene of a movie is written, with the others beside it. */
export function SceneWriter({ route, scene }: { route: MovieRoute; scene: Scene }) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { universeId, projectId } = route
  const address = { universeId, projectId, sceneId: scene.id }
  const writer = useSceneWriter(address, scene)
  const { scenes } = useScenes(universeId, projectId, true, 'movie')
  const { isFocused, setIsFocused } = useFocusMode()
  const [isShowingDetails, setIsShowingDetails] = useState(false)
  const [isAskingRavo, setIsAskingRavo] = useState(false)
  const [deleted, setDeleted] = useState<Scene>()

  const index = scenes.findIndex(({ id }) => id === scene.id)
  const position = Math.max(1, index + 1)
  const count = Math.max(1, scenes.length)
  const hrefAt = (place: number) => {
    const neighbour = index < 0 ? undefined : scenes[place]
    return neighbour && writerHref(route, neighbour.id)
  }
  const [previousHref, nextHref] = [hrefAt(index - 1), hrefAt(index + 1)]
  const go = (href?: string) => href && router.push(href)

  useShortcuts([
    { combo: 'mod+alt+up', allowInFields: true, run: () => go(previousHref) },
    { combo: 'mod+alt+down', allowInFields: true, run: () => go(nextHref) },
    { combo: 'f', run: () => setIsFocused(!isFocused) },
    { combo: 'i', run: () => setIsShowingDetails(!isShowingDetails) },
  ])

  return (
    <WorkspaceShell
      workspace="scene-writer"
      bodyClassName="relative flex overflow-hidden"
      header={
        !isFocused && (
          <WriterHeader
            title={sceneTitle(writer.title, copy)}
            status={writer.status}
            backHref={scriptTabHref(route)}
            backLabel={copy('Back to movie Script tab')}
            onFocus={() => setIsFocused(true)}
          >
            {hasStudioFor('description') && (
              <StudioButton onClick={() => setIsAskingRavo(true)}>
                <Sparkles aria-hidden className="text-ravo" />
                {copy('Write with Ravo')}
              </StudioButton>
            )}
            <DetailsSheetButton
              entityKind="scene"
              open={isShowingDetails}
              onClick={() => setIsShowingDetails(!isShowingDetails)}
            />
          </WriterHeader>
        )
      }
    >
      <Beside isShown={!isFocused}>
        <ScenesColumn route={route} scenes={scenes} currentId={scene.id} onDelete={setDeleted} />
      </Beside>
      <div className="flex min-w-0 flex-1 flex-col">
        <div className="min-h-0 flex-1 overflow-y-auto">
          <div className="mx-auto max-w-3xl">
            <SceneScriptDraftWorkspace
              writer={writer}
              sceneNumber={position}
              sceneHref={scenePageHref(route, scene.id)}
            />
          </div>
        </div>
        {!isFocused && (
          <SceneNavigation
            position={position}
            count={count}
            previousHref={previousHref}
            nextHref={nextHref}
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
            if (deleted.id === scene.id) router.replace(scriptTabHref(route))
          }}
          onClose={() => setDeleted(undefined)}
        />
      )}
      {isAskingRavo && (
        <SceneWritingDialog
          address={address}
          scene={scene}
          writer={writer}
          onClosed={() => setIsAskingRavo(false)}
        />
      )}
    </WorkspaceShell>
  )
}

/** Only where the page has room for two columns. */
function Beside({ isShown, children }: { isShown: boolean; children: React.ReactNode }) {
  const { width } = useWorkspaceBodySize()
  return isShown && width >= 1024 ? children : null
}
