import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { text } from '@/frontend/lib/language/text'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import { AudioGenerationService } from '@/frontend/lib/making/generations/audio-generation-service'
import { SFX_VIDEO_TO_AUDIO_MODEL } from '@/frontend/lib/making/models/audio-models'
import { readSoundDuration } from '@/frontend/lib/media/media-length'
import { toProxyMediaUrl, toStoredMediaPath } from '@/frontend/lib/media/media-urls'
import { saveMediaToEntity } from '@/frontend/lib/worlds/entity-media/save-media-to-entity'
import { randomId } from '../cut-document/text-clips'
import type { ClipContext } from './clip-context'
import { readCutEditor } from './cut-editor-store'
import { locateClip } from './edit-timeline'
import { noAudioTrack } from './extract-audio'
import { assetOf } from './place-made-media'
import type { SaveTarget } from './save-cut-copy'

/** Answers shortly after the service would. */
const longestWait = 300_000
const wholeVideo = 10
const namedLetters = 40

/** What of its video a clip shows, if that isn't all. */
function shownPart({ clip: { in: from, out }, media: { duration = 0 } }: ClipContext) {
  const isTrimmed = duration > 0 && (from > 0.05 || out < duration - 0.05)
  return isTrimmed ? { clip_start: from, clip_duration: out - from } : undefined
}

const soundEffectLength = (context: ClipContext) => shownPart(context)?.clip_duration ?? wholeVideo

/** Seconds that are paid. A film may be shorter than the sound that is ordered for it. */
export const paidSoundLength = (context: ClipContext) =>
  Math.min(soundEffectLength(context), context.media.duration || Infinity)

async function generateForVideo(context: ClipContext, prompt: string, target: SaveTarget) {
  const { universeId, projectId } = target
  const { audioUrl } = await new AudioGenerationService().makeRequest(
    '/api/ai/generate-audio',
    {
      model: SFX_VIDEO_TO_AUDIO_MODEL,
      settings: {
        video_url: toStoredMediaPath(context.media.url),
        text_prompt: prompt,
        num_samples: 1,
        preserve_speech: true,
        duration: soundEffectLength(context),
        ...shownPart(context),
      },
      entityType: 'movie',
      entityId: projectId,
      universeId,
      projectId,
      result_places: { galleries: [projectId] },
    },
    longestWait,
  )
  if (!audioUrl) throw new Error(text('Sound effect generation failed'))
  return audioUrl
}

/**
 * Has a sound made for what a video clip shows, and adds it beneath the clip. It is false when the Cut was left or has
 * no more room. The sound, which is paid, stays among the media of the movie in any case.
 */
export async function addSoundEffect(
  context: ClipContext,
  prompt: string,
  target: SaveTarget,
): Promise<boolean> {
  const asked = context.clip
  if (!readCutEditor().hasRoomForSound(asked.start, asked.duration)) throw new Error(noAudioTrack)
  const url = await generateForVideo(context, prompt, target).finally(rereadSpending)
  const length = (await readSoundDuration(toProxyMediaUrl(url))) ?? soundEffectLength(context)
  const asset = await assetOf(url)

  const { cutId, project, addSound } = readCutEditor()
  const clip = locateClip(project?.timeline, asked.id)?.clip ?? asked
  const source = {
    sourceType: 'project',
    sourceId: target.projectId,
    sourceName: `SFX: ${prompt.slice(0, namedLetters)}`,
  }
  const duration = Math.min(clip.duration, length)
  const isPlaced =
    cutId === target.cutId &&
    project !== undefined &&
    addSound(
      { id: asset?.id ?? randomId(), url: toProxyMediaUrl(url), type: 'audio', duration: length, ...source },
      { id: randomId(), start: clip.start, in: 0, out: duration, duration, ...source },
    )
  const keeping = saveMediaToEntity(target.universeId, 'project', target.projectId, url, 'audio')
  // What lies in the Cut already is no failure, or somebody would pay for it again.
  await (isPlaced ? keeping.catch(console.error) : keeping)
  rereadWhenOpened()
  return isPlaced
}
