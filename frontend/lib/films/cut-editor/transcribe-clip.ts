/*
 * Has the media of a clip transcribed and lays the segments as captions into the open Cut. The
 * store is read only after the answer has come, so that what was opened or edited during the wait
 * counts.
 */
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { text } from '@/frontend/lib/language/text'
import { toStoredMediaPath } from '@/frontend/lib/media/media-urls'
import { clipCaptions, type TranscriptSegment } from '../cut-document/caption-cues'
import type { ClipContext } from './clip-context'
import { readCutEditor } from './cut-editor-store'
import { locateClip } from './edit-timeline'
import type { SaveTarget } from './save-cut-copy'

async function transcribeMedia(url: string, { universeId, projectId }: SaveTarget) {
  const { segments } = await changeRecord<{ segments: TranscriptSegment[] }>('/api/ai/transcribe-audio', {
    method: 'POST',
    body: { mediaUrl: toStoredMediaPath(url), universeId, projectId },
    failure: saidIn(['error', 'message'], text('Caption generation failed')),
  })
  return segments
}

/** Writes what is said in a clip beneath the picture. */
export async function addCaptionsOfClip({ clip, media }: ClipContext, target: SaveTarget): Promise<void> {
  const segments = await transcribeMedia(media.url, target)
  const { cutId, project, addCaptionClips } = readCutEditor()
  // Whoever has left the Cut gets neither captions nor an error.
  if (cutId !== target.cutId || !project) return
  // The clip is taken as it lies now, perhaps moved or trimmed. If it was deleted meanwhile, the
  // one from the request stands in.
  const captions = clipCaptions(segments, locateClip(project.timeline, clip.id)?.clip ?? clip)
  if (captions.length === 0) throw new Error(text('No speech detected in this clip.'))
  if (addCaptionClips(captions).length === 0) throw new Error(text('No text track available'))
}
