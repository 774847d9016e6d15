/*
 * Takes the sound out of a video clip and lays it on the timeline as a clip of its own.
 * placeAudioOfClip first checks for room, then has the service extract the sound, saves that to
 * the gallery that extractedAudioEntityRef picks, and measures its length. Since these steps take
 * time, the editor is read afresh afterwards, and the new clip is built from the video clip as it
 * is then.
 */
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { text } from '@/frontend/lib/language/text'
import { readSoundDuration } from '@/frontend/lib/media/media-length'
import { normalizeMediaUrl, toStoredMediaPath } from '@/frontend/lib/media/media-urls'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { saveMediaToEntity } from '@/frontend/lib/worlds/entity-media/save-media-to-entity'
import type { TimelineMedia } from '../cut-document/cut-types'
import { randomId } from '../cut-document/text-clips'
import type { ClipContext } from './clip-context'
import { readCutEditor } from './cut-editor-store'
import { locateClip } from './edit-timeline'
import type { SaveTarget } from './save-cut-copy'

interface AudioExtractionResult {
  /** A silent film may be an answer, too. */
  success?: boolean
  audioUrl?: string
  audioId: string
  fileSize?: number
}

const noSound = text('This video has no audio track to extract.')
export const noAudioTrack = text('No audio track available')

async function extractAudioFromVideoClip(
  url: string,
  { universeId, projectId }: SaveTarget,
): Promise<AudioExtractionResult & { audioUrl: string }> {
  const answer = await changeRecord<AudioExtractionResult>('/api/ai/extract-audio', {
    method: 'POST',
    body: { videoUrl: toStoredMediaPath(url), universeId, projectId, entityId: projectId, entityType: 'cut' },
    failure: saidIn(['error', 'message'], text('Audio extraction failed')),
  })
  // A missing success counts as fine as long as there is an address; only an explicit false or no
  // audioUrl means no sound.
  if (answer.success === false || !answer.audioUrl) throw new Error(noSound)
  return { ...answer, audioUrl: answer.audioUrl }
}

const withGallery = new Set(['character', 'place', 'item', 'scene', 'project'])

/** In whose gallery the sound of a film belongs: where the film itself is, else in the movie's. */
export function extractedAudioEntityRef(
  { sourceType = '', sourceId, projectId: filmProjectId, ...media }: TimelineMedia,
  { universeId, projectId }: Pick<SaveTarget, 'universeId' | 'projectId'>,
): MediaTarget {
  // A film from a universe isn't in the set, so its sound goes to the project of the Cut.
  const isOfEntity = sourceId && withGallery.has(sourceType)
  return {
    entityType: isOfEntity ? sourceType : 'project',
    entityId: isOfEntity ? sourceId : projectId,
    universeId: media.universeId || universeId,
    projectId: filmProjectId || projectId,
  }
}

interface Extraction extends ClipContext {
  target: SaveTarget
  /** Seconds between the video and its sound. */
  offset?: number
  trackId?: string
}

/** Puts the sound of a video clip on an audio track, where it plays in place of the clip's own. */
export async function placeAudioOfClip({ clip, media, target, offset = 0, trackId }: Extraction) {
  // Never before the beginning: start 1 with offset -3 gives 0.
  const startOf = ({ start }: typeof clip) => Math.max(0, start + offset)
  // Asked before the service is, so that a full timeline costs no extraction. addSound answers
  // again at the end, as the room may be gone by then.
  if (!readCutEditor().hasRoomForSound(startOf(clip), clip.duration)) throw new Error(noAudioTrack)

  const { audioUrl, audioId, fileSize } = await extractAudioFromVideoClip(media.url, target)
  const owner = extractedAudioEntityRef(media, target)
  await saveMediaToEntity(owner.universeId, owner.entityType, owner.entityId, audioUrl, 'audio')
  rereadWhenOpened()
  // The measured length comes first, then that of the video, then the end of the clip.
  const length = (await readSoundDuration(normalizeMediaUrl(audioUrl))) ?? media.duration ?? clip.out

  const { cutId, project, addSound } = readCutEditor()
  // Who has left finds the sound among the movie's media.
  if (cutId !== target.cutId || !project) return
  // The clip may have been moved or trimmed meanwhile; if it is gone, it counts as it was at the
  // start.
  const now = locateClip(project.timeline, clip.id)?.clip ?? clip
  // The sound can be shorter than the picture: in 2, out 10 and length 7 give out 7 and duration
  // 5, while a length of 2 leaves nothing and throws.
  const out = Math.min(now.out, length)
  if (out <= now.in) throw new Error(text('There is no sound in this part of the video.'))
  const sourceName = `Audio from ${media.sourceName || 'video'}`
  const hasRoom = addSound(
    {
      id: audioId,
      url: audioUrl,
      type: 'audio',
      // Only as such can it be deleted in the editor.
      sourceType: 'extracted',
      sourceId: media.id,
      sourceName,
      duration: length,
      size: fileSize,
      universeId: owner.universeId,
      projectId: owner.projectId,
    },
    {
      id: randomId(),
      start: startOf(now),
      in: now.in,
      out,
      duration: out - now.in,
      sourceType: owner.entityType,
      sourceId: owner.entityId,
      sourceName,
      extractedFromClipId: clip.id,
      extractedFromMediaId: media.id,
      // It sounds as it did before.
      volume: now.volume,
      muted: now.muted,
      audio: now.audio,
      effects: now.effects.filter(({ kind }) => kind === 'audio'),
    },
    trackId,
  )
  if (!hasRoom) throw new Error(noAudioTrack)
}
