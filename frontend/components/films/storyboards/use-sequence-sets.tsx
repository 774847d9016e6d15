/*
 * Lends the scene's sets to a sequence by handing back a way to open them and a dialog to render.
 * The dialog is wanted when somebody opens it here or when the address has frames=atlas, and
 * closing has to undo both. It mounts at the first opening and then stays mounted while hidden.
 * Picking a set leads to that set's page, while picking a view attaches it to the open Shot as its
 * start or end frame.
 */
import { useMemo, useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { sceneSetPath, type SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useAttachShotMedia } from '@/frontend/lib/films/takes/use-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import type { targetGrids } from '@/frontend/lib/sets/building/set-job-request'

const PlaceSetWorkspace = lazyScreen(
  () => import('@/frontend/components/sets/workspace/place-set-workspace'),
  'PlaceSetWorkspace',
  '',
)

interface SequenceSetsOptions {
  storyboard: StoryboardAddress
  scene: Scene
  route: SceneRoute
  /** The open one, which takes its frames from a set. */
  shot: Shot | undefined
}

/** Sets are photographed upright or lying. */
const setFormatOf = (format: string | null): keyof typeof targetGrids => (format === '9:16' ? '9:16' : '16:9')

/** The sets of a scene, whose views can begin and end its Shots. Links can open them. */
export function useSequenceSets({ storyboard, scene, route, shot }: SequenceSetsOptions) {
  const copy = useStudioCopy()
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const { mutateAsync: attach } = useAttachShotMedia()
  const { universeId, projectId } = storyboard
  // Stays the same object until one of the ids changes, so that a mere render doesn't hand the
  // workspace a new scope.
  const scope = useMemo<SetBuildScope>(
    () => ({ universe_id: universeId, project_id: projectId, entity_type: 'scene', entity_id: scene.id }),
    [universeId, projectId, scene.id],
  )
  const [isOpened, setOpened] = useState(false)
  const isLinked = query.get('frames') === 'atlas'
  // Two sources, so setting the state to false is not enough to close a dialog that a link has
  // opened.
  const isOpen = isOpened || isLinked
  /** What was set up stays for the next time, unless that asks for another format. */
  const [wasOpened, setWasOpened] = useState(false)
  // Set while rendering, because a link opens the dialog without a call of open. The check of
  // wasOpened ends this after one extra render.
  if (isOpen && !wasOpened) setWasOpened(true)
  // The address is read once, at the first render. Anything but 9:16 becomes 16:9, and so does a
  // missing format.
  const [format, setFormat] = useState(() => setFormatOf(query.get('frame_format')))

  const close = () => {
    setOpened(false)
    if (!isLinked) return
    // Otherwise each return to the sequence would open them again.
    const rest = new URLSearchParams(query)
    rest.delete('frames')
    // The other parameters stay: view=sequence&frames=atlas becomes view=sequence.
    router.replace(`${path}?${rest}`, { scroll: false })
  }
  return {
    open: (wanted?: string) => {
      // The format is the key of the workspace. Going from 16:9 to 9:16 mounts a new one, while
      // 4:5 after 16:9 counts as the same format and keeps the old one.
      if (wanted) setFormat(setFormatOf(wanted))
      setOpened(true)
    },
    dialog: wasOpened && (
      <PlaceSetWorkspace
        key={format}
        scope={scope}
        entityName={scene.title}
        isOpen={isOpen}
        initialFormat={format}
        onClose={close}
        onUseSet={async (_splatUrl, jobId) => {
          // Comes before the push, so that a link is taken out of this page's address and not out
          // of the next one's.
          close()
          router.push(sceneSetPath(route, jobId))
        }}
        onUseFrame={
          shot &&
          (async ({ media_id: mediaAssetId }, as) => {
            const role = as === 'start' ? 'start_frame' : 'end_frame'
            // Awaited, so that the toast waits until the frame is attached. A rejection goes on to
            // the workspace that called.
            await attach({ ...storyboard, shotId: shot.id, mediaAssetId, role, approve: true })
            toast.success(copy(as === 'start' ? 'New Start Frame saved.' : 'New End Frame saved.'))
          })
        }
      />
    ),
  }
}
