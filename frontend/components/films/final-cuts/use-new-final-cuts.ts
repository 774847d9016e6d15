/*
 * Turns a video that already exists into a final cut of the film: either a file from the user,
 * which is uploaded first, or a generated video known by its URL. Both paths meet in one helper,
 * which tries to take a still as thumbnail and then creates the record. A missing thumbnail does
 * not stop that, but a failed upload or creation rejects to the caller.
 */
import { useState } from 'react'
import { type FinalCut, useCreateFinalCut } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useExtractFrame, useMediaUpload } from '@/frontend/lib/media/media-operations'
import { toStoredMediaPath } from '@/frontend/lib/media/media-urls'

interface Movie {
  universeId: string
  projectId: string
}

/**
 * Spread first, so whatever the film itself brings wins: an upload replaces file_size, while
 * duration stays 0.
 */
const unmeasured = {
  original_cut_id: '',
  file_size: 0,
  duration: 0,
  is_public: false,
}

/** Makes final cuts of films that come from outside the Cut editor. */
export function useNewFinalCuts({ universeId, projectId }: Movie, finalCuts: readonly FinalCut[]) {
  const copy = useStudioCopy()
  const [isUploading, setUploading] = useState(false)
  const { mutateAsync: uploadFile } = useMediaUpload()
  const { mutateAsync: extractFrame } = useExtractFrame()
  const { mutateAsync: createFinalCut } = useCreateFinalCut('movie')

  /** The film can do without. */
  const firstFrameOf = async (videoUrl: string): Promise<string> => {
    try {
      const movie = { universeId, entityId: projectId, entityType: 'movie' }
      return (await extractFrame({ videoUrl, timestamp: 0.05, ...movie })).frameUrl ?? ''
    } catch (failure) {
      console.error('Error extracting final cut thumbnail:', failure)
      return ''
    }
  }
  const add = async (
    film: Pick<FinalCut, 'name' | 'file_url' | 'file_path' | 'export_settings'> & Partial<FinalCut>,
  ) =>
    createFinalCut({
      universeId,
      projectId,
      finalCutData: { ...unmeasured, ...film, thumbnail: await firstFrameOf(film.file_url) },
    })

  const upload = async (file: File) => {
    setUploading(true)
    try {
      const place = { entityType: 'final_cut', entityId: projectId, universeId, mediaType: 'video' }
      // Without a file_path in the answer, the URL serves as path too.
      const { url, file_path = url } = await uploadFile({ file, ...place })
      // Drops only the last extension: "trailer.v2.mp4" becomes "trailer.v2", and a name without a
      // dot stays whole.
      const name = file.name.replace(/\.[^.]*$/, '')
      const settings = { crf: 'unknown' }
      await add({ name, file_url: url, file_path, file_size: file.size, export_settings: settings })
    } finally {
      setUploading(false)
    }
  }

  /** What was made with AI is paid, and would otherwise be found only in the history. */
  const keepGenerated = async (url: string) => {
    const path = toStoredMediaPath(url)
    // Both sides are brought to the stored form before comparing, so a cut that is already listed
    // is not created twice.
    if (finalCuts.some((finalCut) => toStoredMediaPath(finalCut.file_url) === path)) return
    await add({
      name: copy('Generated video {0}', finalCuts.length + 1),
      file_url: path,
      file_path: path,
      export_settings: { source: 'generated' },
    })
  }
  return { isUploading, upload, keepGenerated }
}
