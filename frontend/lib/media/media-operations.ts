import { useMutation, useQueryClient } from '@tanstack/react-query'
import { changeRecord, type FailureText, saidIn } from '@/frontend/lib/api/record-request'
import { uploadWithProgress } from '@/frontend/lib/api/upload-with-progress'
import { listQueryKeyForEntity, queryKeyForEntity } from '@/frontend/lib/cache/entity-keys'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { normalizeMediaUrl } from './media-urls'

interface MediaUpload {
  file: File
  entityType: string
  entityId: string
  universeId: string
  mediaType?: string
  /** Percent. */
  onProgress?: (percent: number) => void
}

interface StoredFile {
  url: string
  file_path?: string
}

/** Stores a file with an entity, and tells how far it has come. */
export function useMediaUpload() {
  const { requireSignedIn } = useSessionGate()
  const client = useQueryClient()
  return useMutation({
    async mutationFn({ file, entityType, entityId, universeId, mediaType, onProgress }: MediaUpload) {
      requireSignedIn('upload media')
      const form = new FormData()
      form.append('file', file)
      form.append('entityType', entityType)
      form.append('entityId', entityId)
      form.append('universeId', universeId)
      if (mediaType) form.append('mediaType', mediaType)
      return uploadWithProgress<StoredFile>('/api/upload', form, onProgress)
    },
    onSuccess: (_stored, { entityType, entityId, universeId }) =>
      Promise.all(
        uploadViews(entityType, universeId, entityId).map((queryKey) =>
          client.invalidateQueries({ queryKey }),
        ),
      ),
  })
}

function uploadViews(entityType: string, universeId: string, entityId: string): string[][] {
  if (['final_cut', 'book_final_cut'].includes(entityType)) return [['finalCuts', universeId, entityId]]
  return [
    queryKeyForEntity(entityType, universeId, entityId),
    listQueryKeyForEntity(entityType, universeId),
    queryKeys.universeImages(universeId),
    queryKeys.universeAudios(universeId),
  ].filter((key) => key !== undefined)
}

/** One request of a signed-in person. */
function useOperation<Input, Answer>(
  action: string,
  failure: FailureText,
  request: (input: Input) => { path: string; method?: 'POST' | 'DELETE'; body: object },
) {
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn(input: Input) {
      requireSignedIn(action)
      const { path, method = 'POST', body } = request(input)
      return changeRecord<Answer>(path, { method, body, failure })
    },
  })
}

/** Keeps a file for as long as a request needs it. */
export function useTempUpload() {
  return useOperation<{ blob: Blob; filename: string }, { url: string }>(
    'upload temporary files',
    saidIn(['error'], 'Failed to upload temporary file'),
    ({ blob, filename }) => {
      const form = new FormData()
      form.append('file', blob, filename)
      return { path: '/api/upload-temp', body: form }
    },
  )
}

interface VideoOfEntity {
  videoUrl: string
  universeId?: string
  projectId?: string
  entityId?: string
  entityType?: string
}

/** The sound of a clip as a file of its own. A silent clip is an answer, too: `success` is false then. */
export function useExtractAudio() {
  return useOperation<VideoOfEntity, { success: boolean; audioUrl?: string; message?: string }>(
    'extract audio',
    saidIn([], 'Failed to extract audio'),
    (body) => ({ path: '/api/ai/extract-audio', body }),
  )
}

/** `cutId` is the Cut that is edited. While another one plays the sound, its file stays. */
export function useDeleteExtractedAudio() {
  return useOperation<{ audioUrl: string; cutId?: string }, unknown>(
    'delete extracted audio',
    saidIn([], 'Failed to delete extracted audio'),
    (body) => ({ path: '/api/ai/delete-extracted-audio', method: 'DELETE', body }),
  )
}

interface ExtractedFrame {
  /** For an entity the frame is stored; else its data are given, in Base64. */
  frameUrl?: string
  /** Of the stored frame in the library. */
  mediaId?: string
  frameData?: string
  format?: string
}

export function useExtractFrame() {
  return useOperation<VideoOfEntity & { timestamp?: number; lastFrame?: boolean }, ExtractedFrame>(
    'extract frames',
    saidIn([], 'Failed to extract frame'),
    ({ timestamp, lastFrame, universeId, entityId, entityType, ...input }) => {
      const videoUrl = normalizeMediaUrl(input.videoUrl)
      if (!videoUrl) throw new Error('Video URL is required to extract a frame')
      const body = { videoUrl, time: timestamp, lastFrame, universeId, entityId, entityType }
      return { path: '/api/ai/extract-frame', body }
    },
  )
}

export interface MadeKeyframes {
  success?: boolean
  keyframes?: readonly string[]
  keyframeVersion?: number
  message?: string
}

/** Small pictures along a clip. */
export function useGenerateKeyframes() {
  return useOperation<{ videoUrl: string; mediaId: string; interval: number }, MadeKeyframes>(
    'generate keyframes',
    saidIn([], 'Failed to generate keyframes'),
    (body) => ({ path: '/api/ai/generate-keyframes', body }),
  )
}
