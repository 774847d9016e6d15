/*
 * Holds the wording that differs between pictures, clips and sounds, looked up by media type.
 * Components read an entry here and pass it through copy when they render, so the table itself
 * doesn't depend on the chosen language.
 */
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { text } from '@/frontend/lib/language/text'

/**
 * Every field is required, and the table below needs an entry for every media type. A new type or
 * a new field therefore doesn't compile until all its texts are there.
 */
interface MediumTexts {
  /**
   * Serves as the toolbar's heading and as the accessible name of the gallery's section.
   */
  plural: string
  upload: string
  delete: string
  none: string
  startByUploading: string
  /**
   * Title of the overlay shown while files are dragged over the gallery.
   */
  drop: string
  uploadingFirst: string
  generatingFirst: string
  /**
   * Read out by screen readers as the label of the placeholder tiles; it isn't visible.
   */
  loading: string
  loadFailed: string
}

/** What a gallery says of its medium, in English. */
export const mediumTexts: Record<GalleryMediaType, MediumTexts> = {
  image: {
    plural: text('Images'),
    upload: text('Upload image'),
    delete: text('Delete image'),
    none: text('No images yet'),
    startByUploading: text('Upload an image to get started.'),
    drop: text('Drop image files to upload'),
    uploadingFirst: text('Uploading your first image...'),
    generatingFirst: text('Generating your first image...'),
    loading: text('Loading image gallery'),
    loadFailed: text('Failed to load images'),
  },
  video: {
    plural: text('Videos'),
    upload: text('Upload video'),
    delete: text('Delete video'),
    none: text('No videos yet'),
    startByUploading: text('Upload a video to get started.'),
    drop: text('Drop video files to upload'),
    uploadingFirst: text('Uploading your first video...'),
    generatingFirst: text('Generating your first video...'),
    loading: text('Loading video gallery'),
    loadFailed: text('Failed to load videos'),
  },
  audio: {
    plural: text('Audios'),
    upload: text('Upload audio'),
    delete: text('Delete sound'),
    none: text('No audio yet'),
    startByUploading: text('Upload an audio file to get started.'),
    drop: text('Drop audio files to upload'),
    uploadingFirst: text('Uploading...'),
    generatingFirst: text('Generating...'),
    loading: text('Loading audio gallery'),
    loadFailed: text('Failed to load audios'),
  },
}
