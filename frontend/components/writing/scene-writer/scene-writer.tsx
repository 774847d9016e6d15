/*
 * Brings together everything around one open scene: header, editor, navigation, details and the
 * dialog for writing with Ravo. A single writer is created here and handed to all of them, so they
 * work on the same title and text. The place of the scene in the list decides its number and its
 * neighbours, which serve both the navigation and the shortcuts. Focus mode comes from the
 * surrounding frame and hides the details and the link to the scene page.
 */
import { useState } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { FrameBody, useWriterFrame } from '@/frontend/components/writing/writer-frame/writer-frame'
import { WriterNavigation } from '@/frontend/components/writing/writer-frame/writer-navigation'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import { SceneDetailsSheet } from './scene-details-sheet'
import { type MovieRoute, scenePageHref, writerHref } from './scene-routes'
import { SceneScriptDraftWorkspace } from './scene-script-draft-workspace'
import { SceneWriterHeader } from './scene-writer-header'
import { SceneWritingDialog } from './scene-writing-dialog'
import { useSceneWriter } from './use-scene-writer'

interface SceneWriterProps {
  route: MovieRoute
  scene: Scene
  /** All scenes of the movie; none while they are unknown. */
  scenes: readonly Scene[]
  /**
   * Reaches the host after the details have closed; the scene isn't deleted here.
   */
  onDelete: () => void
}

/** One scene while it is written. Each begins with a fresh one. */
export function SceneWriter({ route, scene, scenes, ...props }: SceneWriterProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { isFocused, setFocused } = useWriterFrame()
  const { universeId, projectId } = route
  const address = { universeId, projectId, sceneId: scene.id }
  // Bound to this scene's address, which is why the host has to mount a fresh component for
  // another scene.
  const writer = useSceneWriter(address, scene)
  // Other pages lead to one of the details.
  const wantedDetail = useSearchParams().get('details')
  // The address is read for the first render only. Later the button, the shortcut and the sheet
  // itself decide, so closing the sheet holds even though the parameter is still there.
  const [isShowingDetails, setIsShowingDetails] = useState(wantedDetail !== null)
  const [isAskingRavo, setIsAskingRavo] = useState(false)

  // Gives -1 while the scenes are unknown or this one isn't among them. The position is then
  // undefined, and not 0.
  const index = scenes.findIndex(({ id }) => id === scene.id)
  const position = index < 0 ? undefined : index + 1
  const count = scenes.length
  // The check for a position matters when the index is -1: the place after it would be 0, and the
  // first scene would be offered as the next one.
  const neighbour = (place: number) => {
    const next = position && scenes[place]
    return next ? { href: writerHref(route, next.id), title: sceneTitle(next, copy) } : undefined
  }
  // At either end the place lies outside the list, as -1 for the first scene or 12 among twelve,
  // and the neighbour is undefined.
  const [previous, next] = [neighbour(index - 1), neighbour(index + 1)]
  const goTo = (neighbour?: { href: string }) => neighbour && router.push(neighbour.href)
  const toggleDetails = () => setIsShowingDetails(!isShowingDetails)

  // Moving between scenes has to work with the cursor in the script. The single letter i must not
  // be allowed there, as it would open the details while somebody types.
  useShortcuts([
    { combo: 'mod+alt+up', allowInFields: true, run: () => goTo(previous) },
    { combo: 'mod+alt+down', allowInFields: true, run: () => goTo(next) },
    { combo: 'i', run: toggleDetails },
  ])

  return (
    <>
      <SceneWriterHeader
        route={route}
        title={writer.title.title}
        status={writer.status}
        onRetry={writer.saveAgain}
        tools={{
          onWriteWithRavo: writer.writing.isOpen ? () => setIsAskingRavo(true) : undefined,
          hasDetails: isShowingDetails,
          onToggleDetails: toggleDetails,
          // The details are hidden in focus mode but their state is kept, so an open sheet comes
          // back afterwards.
          onFocus: () => setFocused(true),
        }}
      />
      <FrameBody
        navigation={
          <WriterNavigation
            label={copy('Scene navigation')}
            place={position ? copy('Scene {0} of {1}', position, count) : ''}
            previous={previous}
            next={next}
          />
        }
      >
        <div className="mx-auto max-w-3xl">
          <SceneScriptDraftWorkspace
            writer={writer}
            sceneNumber={position}
            sceneHref={isFocused ? undefined : scenePageHref(route, scene.id)}
          />
        </div>
      </FrameBody>
      {isShowingDetails && !isFocused && (
        <SceneDetailsSheet
          address={address}
          scene={scene}
          writer={writer}
          wantedDetail={wantedDetail}
          position={position}
          count={count}
          onDelete={() => {
            // Closed first, so the sheet isn't left open beneath whatever the host shows next.
            setIsShowingDetails(false)
            props.onDelete()
          }}
          onClose={() => setIsShowingDetails(false)}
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
    </>
  )
}
