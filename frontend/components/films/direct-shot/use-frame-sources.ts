/*
 * Gets frames for the open Shot out of the clips beside it, and sets frames that it already has as
 * the ends of its clips. An extraction runs in steps that need each other's result: load the
 * clip's asset, extract the frame, find the id of the saved picture, then attach it to the Shot.
 * One extraction runs at a time, and its outcome is told by a toast. The three extract actions are
 * undefined where there is no neighbouring clip to take from.
 */
import { useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot, ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import { resolveMediaAssetView } from '@/frontend/lib/films/takes/media-asset-view'
import { neighbourShotClip } from '@/frontend/lib/films/takes/neighbour-clips'
import { useAttachShotMedia } from '@/frontend/lib/films/takes/use-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { findMediaAssetId } from '@/frontend/lib/media/find-media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { useExtractFrame } from '@/frontend/lib/media/media-operations'

interface FrameSourceOptions {
  storyboard: StoryboardAddress
  sceneId: string
  shot: Shot
  shots: readonly Shot[]
  lastClips: ReadonlyMap<string, string>
  /** A Frame was added to the open Shot. */
  onAdded: (takeId: string) => void
}

type FrameRole = Extract<ShotMediaRole, 'illustration_candidate' | 'start_frame' | 'end_frame'>

const added: Record<FrameRole, string> = {
  illustration_candidate: text('Last frame added. Approve it to use it for Clip generation.'),
  start_frame: text('Previous clip’s last frame set as Start Frame.'),
  end_frame: text('Next clip’s first frame set as End Frame.'),
}

/** Gives the open Shot frames: of its neighbours’ clips, or those that it has as the ends of its own. */
export function useFrameSources({
  storyboard,
  sceneId,
  shot,
  shots,
  lastClips,
  onAdded,
}: FrameSourceOptions) {
  const copy = useStudioCopy()
  const { mutateAsync: extractFrame } = useExtractFrame()
  const { mutateAsync: attachMedia } = useAttachShotMedia()
  // A ref changes at once, while the state beside it changes with the next render. Two quick
  // clicks could both read the old state, but the second one finds the ref set. The state is there
  // for display.
  const isExtracting = useRef(false)
  const [extractingFrame, setExtractingFrame] = useState(false)
  const { universeId } = storyboard

  /** Adds a Frame, and uses it at once where it begins or ends the Shot’s clips. */
  const addFrame = async (shotId: string, mediaAssetId: string, role: FrameRole) => {
    const frame = { ...storyboard, shotId, mediaAssetId }
    // The frame is first attached as a candidate, and it is this Take's id that is returned, also
    // when the frame becomes a boundary in the second call.
    const take = await attachMedia({ ...frame, role: 'illustration_candidate' })
    if (role !== 'illustration_candidate') await attachMedia({ ...frame, role, approve: true })
    return take.id
  }

  // The previous Shot's clip gives its last frame and the next one's its first, at timestamp 0, so
  // that the pictures meet at the cut. `shot` is the one open at the click, and the frame goes to
  // it even if another is opened meanwhile.
  const extract = async (clipAssetId: string, isPrevious: boolean, role: FrameRole) => {
    if (isExtracting.current) return
    isExtracting.current = true
    setExtractingFrame(true)
    try {
      const clip = resolveMediaAssetView(await mediaAssetApi.get(clipAssetId))
      // Thrown errors end up in the toast below, by the same path as failed requests.
      if (clip?.type !== 'video' || !clip.url) throw new Error(copy('The source Clip is unavailable.'))
      const { mediaId, frameUrl } = await extractFrame({
        videoUrl: clip.url,
        timestamp: 0,
        lastFrame: isPrevious,
        universeId,
        entityId: sceneId,
        entityType: 'scene',
      })
      // The extraction may answer with an id or only with an address, and then the id is looked up
      // by that address. Attaching needs an id, so without one it stops here.
      const frameId = mediaId ?? (frameUrl && (await findMediaAssetId(frameUrl)))
      if (!frameId) throw new Error(copy('Could not save the extracted Frame. Please try again.'))
      // Another Shot may be open by now: its selection stays as it is.
      onAdded(await addFrame(shot.id, frameId, role))
      toast.success(copy(added[role]))
    } catch (error) {
      toast.error(copy(humanizeError(error, text('Could not extract the frame. Try again.'))))
    } finally {
      // Released after success and failure alike, as a ref left set would block further
      // extractions.
      isExtracting.current = false
      setExtractingFrame(false)
    }
  }
  /** Nothing where the neighbouring Shot has no clip. */
  const extractor = (offset: -1 | 1, role: FrameRole) => {
    // An offset of -1 looks at the Shot before and 1 at the one after. For -1, `offset < 0` is
    // true and asks for the last frame.
    const clip = neighbourShotClip(shots, shot.id, lastClips, offset)
    return clip && (() => void extract(clip.media_asset_id, offset < 0, role))
  }

  return {
    extractingFrame,
    extractLastFrame: extractor(-1, 'illustration_candidate'),
    extractStartFrame: extractor(-1, 'start_frame'),
    extractEndFrame: extractor(1, 'end_frame'),
    addFrame,
    async setBoundary(mediaAssetId: string, role: 'start_frame' | 'end_frame') {
      try {
        // The picture belongs to the Shot already, so it is attached in its new role straight
        // away, without a candidate first.
        await attachMedia({ ...storyboard, shotId: shot.id, mediaAssetId, role, approve: true })
      } catch (error) {
        // The error is handled here, so the returned promise resolves in this case too, and
        // callers can't tell a failure from it.
        toast.error(copy(humanizeError(error, text('Could not set the Clip boundary frame'))))
      }
    },
  }
}
