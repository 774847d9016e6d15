import { useState } from 'react'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import {
  sayUploaded,
  skippedText,
  storeFiles,
  UploadOutcome,
} from '@/frontend/components/media/tiles/store-files'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { invalidateMediaCache } from '@/frontend/lib/media/media-versions'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { useEntityMedia } from '@/frontend/lib/worlds/entity-media/use-entity-media'
import { useEntityPageError } from './entity-page-error-banner'

/** What the page says when something fails, in English. */
export const galleryFailures = {
  image: {
    upload: text('Failed to upload image'),
    delete: text('Failed to delete image'),
    add: text('Failed to update gallery images'),
    setProfile: text('Failed to set profile image. Please try again.'),
    save: text('Failed to save image to entity'),
  },
  video: {
    upload: text('Failed to upload video'),
    delete: text('Failed to delete video'),
    add: text('Failed to update gallery videos'),
    setProfile: text('Failed to update profile video'),
    save: text('Failed to save video to entity'),
  },
  audio: {
    upload: text('Failed to upload audio'),
    delete: text('Failed to delete audio'),
    add: text('Failed to update gallery audios'),
    setProfile: text('Failed to update profile audio'),
    save: text('Failed to save audio to entity'),
  },
} satisfies Record<GalleryMediaType, object>

export type GalleryFailures = typeof galleryFailures

const referenceFailure = text('Failed to set storyboard reference image. Please try again.')

/** In milliseconds. A place's page waits no longer for its pictures; those that still come are shown then. */
const longestWait = 300_000

const nothingUnderWay = { image: 0, video: 0, audio: 0 }

export type EntityGalleries = ReturnType<typeof useEntityGalleries>

/**
 * All galleries of the entity that a page shows: what is under way in them, and what is said when it fails. It belongs
 * to the page, since a clip that was made of a picture is awaited in another gallery.
 */
export function useEntityGalleries(
  target: MediaTarget,
  entity: EntityMediaRecord | undefined,
  failures: GalleryFailures = galleryFailures,
) {
  const copy = useStudioCopy()
  const { errorBanner, showError, clearError } = useEntityPageError()
  const media = useEntityMedia({ detail: {}, entity, ...target })
  const [generating, setGenerating] = useState(nothingUnderWay)
  const [uploading, setUploading] = useState(nothingUnderWay)

  /**
   * Whoever asked for it learns of the failure too, so that no dialog takes it for done. What is tried next takes the
   * last failure away, unless it only follows by itself.
   */
  const orSay = async <Answer,>(
    failureText: string,
    change: Promise<Answer>,
    followsByItself = false,
  ): Promise<Answer> => {
    if (!followsByItself) clearError()
    try {
      return await change
    } catch (failure) {
      console.error(`${failureText}:`, failure)
      const reason = reasonOf(failure)
      showError(failureText, reason && <p className="mt-0.5 text-ink-2">{reason}</p>)
      throw failure
    }
  }

  /** Empty where a request only says in other words that it failed. */
  const reasonOf = (failure: unknown) => {
    const reason = humanizeError(failure)
    return reason.startsWith('Failed to') ? '' : copy(reason)
  }

  const galleryOf = (kind: GalleryMediaType) => {
    const says = failures[kind]
    const setCount = (change: (count: number) => number) =>
      setGenerating((counts) => ({ ...counts, [kind]: change(counts[kind]) }))
    const endGeneration = () => setCount(() => 0)
    const startGeneration = (count: number) => {
      setCount(() => count)
      if (kind === 'image' && target.entityType === 'place') setTimeout(stopWaiting, longestWait)
    }
    const stopWaiting = () =>
      setCount((count) => {
        if (count > 0) console.warn('Generation timeout reached, clearing loading state')
        return 0
      })
    const countUploads = (step: number) =>
      setUploading((counts) => ({ ...counts, [kind]: counts[kind] + step }))
    const store = async (file: File) => {
      countUploads(1)
      try {
        return await media.uploadMedia(file, kind)
      } finally {
        countUploads(-1)
      }
    }
    return {
      isGenerating: generating[kind] > 0,
      generatingCount: generating[kind],
      onGenerationStart: startGeneration,
      onGenerationError: endGeneration,
      onGenerationCancel: endGeneration,
      onGenerate: async (url: string) => {
        setCount((count) => Math.max(0, count - 1))
        await orSay(says.add, media.appendMedia(kind, url), true)
        if (kind === 'video') invalidateMediaCache(target.entityType, target.entityId)
      },
      isUploading: uploading[kind] > 0,
      onUpload: (file: File) => orSay(says.upload, store(file)),
      onUploadFiles: async (files: readonly File[], skippedCount: number, onEachEnd: () => void) => {
        clearError()
        const problems = await storeFiles(files, (file) => store(file).finally(onEachEnd), reasonOf)
        const uploadedCount = files.length - problems.length
        if (skippedCount > 0) problems.push(skippedText(skippedCount, copy))
        if (problems.length === 0) {
          sayUploaded(uploadedCount, copy)
          return
        }
        showError(says.upload, <UploadOutcome problems={problems} uploadedCount={uploadedCount} />)
      },
      onDelete: (url: string) => orSay(says.delete, media.deleteMediaFile(url, kind)),
      onSaveToEntity: (...save: Parameters<typeof media.saveToEntity>) =>
        orSay(says.save, media.saveToEntity(...save)),
      onSetProfile: (url: string) =>
        void orSay(says.setProfile, media.setProfileMedia(kind, url)).catch(() => undefined),
    }
  }
  const setReference = (url: string) =>
    void orSay(referenceFailure, media.setReferenceMedia(url)).catch(() => undefined)
  const clips = galleryOf('video')
  /** What a gallery of pictures reports of the clips that are made of them. */
  const clipsOfPictures = {
    onImageToVideoGenerated: clips.onGenerate,
    onImageToVideoGenerationStart: clips.onGenerationStart,
    onImageToVideoGenerationError: clips.onGenerationError,
    onImageToVideoGenerationCancel: clips.onGenerationCancel,
  }
  return { ...media, galleryOf, clipsOfPictures, setReference, failures, orSay, errorBanner }
}
