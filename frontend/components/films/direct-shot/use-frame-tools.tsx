/*
 * Lets a picture of the open Shot be adjusted in a dialog and files the result as a new frame. A
 * call to open finds the Take's image and puts it in state, and that state alone decides whether
 * the dialog is rendered. The dialog gets attach as its onCreated callback, which looks up the new
 * picture's asset id, adds it to the given Shot and then reports the new Take.
 */
import type { FrameCreated, FrameToolSource } from '@/frontend/components/films/frame-tools/frame-tool'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { toast } from '@/frontend/components/ui/toast'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { brightnessReferences } from '@/frontend/lib/films/frame-exposure/brightness-references'
import type { ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import { resolveMediaAssetView } from '@/frontend/lib/films/takes/media-asset-view'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { findMediaAssetId } from '@/frontend/lib/media/find-media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import type { DirectWorkspaceProps } from './direct-workspace-props'
import type { FrameTool } from './frame-take-menu'
import type { useFrameSources } from './use-frame-sources'

const FrameAdjustDialog = lazyScreen(
  () => import('@/frontend/components/films/frame-tools/frame-adjust-dialog'),
  'FrameAdjustDialog',
  '',
)

interface FrameToolOptions extends Pick<
  DirectWorkspaceProps,
  'storyboard' | 'scene' | 'shot' | 'shots' | 'resolvedMedia' | 'ensureResolvedMedia'
> {
  takes: readonly ShotTake[]
  lastClips: ReadonlyMap<string, string>
  addFrame: ReturnType<typeof useFrameSources>['addFrame']
  /** A frame was added to the open Shot. */
  onAdded: (takeId: string) => void
}

const added = {
  start_frame: text('New Start Frame saved.'),
  end_frame: text('New End Frame saved.'),
}

/** Brightens or enlarges a Frame of the open Shot into a new one. */
export function useFrameTools(options: FrameToolOptions) {
  const { storyboard, scene, shot, shots, resolvedMedia, takes, lastClips } = options
  const { universeId, projectId } = storyboard
  const copy = useStudioCopy()
  const [source, setSource] = useStateOf<FrameToolSource | undefined>(shot.id, undefined)

  const open = async (takeId: string, mode: FrameTool) => {
    // The caller passes a view id, while the image is looked up by its media asset id. A Take
    // without media, such as one still being made, ends here silently.
    const id = takes.find(({ view }) => view.id === takeId)?.media?.media_asset_id
    if (!id) return
    try {
      // Media that is already resolved is used as it is; a request is made only when the map lacks
      // the id.
      const view = resolvedMedia[id] ?? resolveMediaAssetView(await mediaAssetApi.get(id))
      // Thrown inside the try, so a clip or an image without a URL ends in the same toast as a
      // failed request.
      if (view?.type !== 'image' || !view.url) throw new Error(copy('This Frame is unavailable.'))
      setSource(() => ({ url: view.url, mode, shotId: shot.id }))
    } catch (error) {
      toast.error(copy(humanizeError(error, text('Could not open this Frame.'))))
    }
  }

  // Nothing is caught here: a failed lookup or addFrame rejects to whoever called onCreated, and
  // neither onAdded nor the success toast is reached.
  const attach: FrameCreated = async (url, shotId, role) => {
    const id = await findMediaAssetId(url)
    if (!id) throw new Error(copy('The enhanced Frame could not be found in your library.'))
    // Without a role the frame is stored as an illustration candidate, which is why the toast
    // below then asks for a choice of Start or End.
    const takeId = await options.addFrame(shotId, id, role ?? 'illustration_candidate')
    options.ensureResolvedMedia(id)
    // Another Shot may be open by now: its selection stays as it is.
    options.onAdded(takeId)
    toast.success(
      role
        ? copy(added[role])
        : copy('Enhanced Frame added. Choose it as Start or End to use it for generation.'),
    )
  }

  const dialog = source && (
    <FrameAdjustDialog
      source={source}
      references={brightnessReferences(shots, shot.id, lastClips, copy)}
      entity={{ entityType: 'scene', entityId: scene.id, universeId, projectId }}
      onClose={() => setSource(() => undefined)}
      onCreated={attach}
    />
  )
  // The promise can be dropped because open turns its own failures into toasts.
  return { open: (takeId: string, tool: FrameTool) => void open(takeId, tool), dialog }
}
