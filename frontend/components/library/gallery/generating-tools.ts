/*
 * Defines which AI tools a gallery offers for its images or clips, and how the AI dialog opens for
 * each. The two tables pair a tool with the studio it needs, its dialog type and a function that
 * turns a media address into dialog props. `generatingTools` picks the table by media type, then
 * drops the rows whose studio isn't available or that don't suit the entity type.
 */
import type { AIGenerateModalProps } from '@/frontend/components/making/ai-generate/dialog-props'
import type { StudioName } from '@/frontend/components/making/ai-generate/studio-choice'
import { studios } from '@/frontend/components/making/ai-generate/studios'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { text } from '@/frontend/lib/language/text'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { PIXAL3D_MODEL } from '@/frontend/lib/making/models/models-3d'
import { NANO_BANANA_EDIT_MODEL } from '@/frontend/lib/making/models/nano-banana'
import type { ToolName } from './use-open-tools'

/**
 * The names are taken away from `ToolName`, not listed. A name newly added there therefore counts
 * as a generating tool until it is excluded here.
 */
export type GeneratingToolName = Exclude<
  ToolName,
  'library' | 'crop' | 'extractSubject' | 'lipSync' | 'saveToEntity'
>

/**
 * The name alone doesn't identify a row: `edit` and `upscale` stand in both tables, with different
 * studios and prefills.
 */
export interface GeneratingTool {
  name: GeneratingToolName
  studio: StudioName
  /**
   * The dialog's type, which can differ from the gallery's medium: `makeVideo` is a `video` row
   * among the image tools. Upscaling has its own type for images, but runs as `video` for clips.
   */
  type: 'image' | 'video' | 'upscale'
  /** How the AI dialog opens for a medium, whose address is empty when none was chosen. */
  prefills: (url: string) => Partial<AIGenerateModalProps>
  /** Said when the result is where it belongs. */
  done?: string
}

/**
 * Shared by `makeVideo`, which passes the picture itself, and `extend`, which passes the last
 * frame of the clip. The address goes in as the current panel's picture, in a scene without
 * characters, places or items.
 */
const startFrom = (url: string) => ({
  lockedTabId: 'generation',
  sceneData: { context: { characters: [], places: [], items: [] }, currentPanelImageUrl: url },
})

const imageTools: GeneratingTool[] = [
  {
    name: 'edit',
    studio: 'imageEdit',
    type: 'image',
    prefills: (url) => ({ prefillImageModel: NANO_BANANA_EDIT_MODEL, prefillEditSourceUrl: url }),
  },
  {
    name: 'upscale',
    studio: 'imageUpscale',
    type: 'upscale',
    prefills: (url) => ({ prefillImageModel: CRYSTAL_UPSCALER_MODEL, prefillImageUrl: url }),
  },
  {
    name: 'makeVideo',
    studio: 'video',
    type: 'video',
    prefills: startFrom,
    done: text('Video generated from image. Check the Videos tab.'),
  },
  {
    name: 'make3D',
    studio: 'model3D',
    type: 'image',
    // This `purpose` replaces the dialog's default of `gallery`, because the dialog component
    // spreads the prefills after it.
    prefills: (url) => ({
      purpose: 'gallery_3d',
      lockedTabId: 'generation',
      prefillImageModel: PIXAL3D_MODEL,
      prefillImageUrl: url,
    }),
    done: text('3D model added to the 3D gallery.'),
  },
  {
    name: 'makeSplat',
    studio: 'model3D',
    type: 'image',
    // Unlike `make3D`, this fixes neither the tab nor the model.
    prefills: (url) => ({ purpose: 'gallery_3d', prefillImageUrl: url }),
  },
]

const videoTools: GeneratingTool[] = [
  {
    name: 'edit',
    studio: 'videoEdit',
    type: 'video',
    prefills: (url) => ({ prefillVideoEditSourceUrl: url }),
    done: text('Edited video added to gallery.'),
  },
  {
    name: 'upscale',
    studio: 'videoUpscale',
    type: 'video',
    prefills: (url) => ({ prefillVideoUpscaleSourceUrl: url }),
    done: text('Upscaled video added to gallery.'),
  },
  {
    name: 'extend',
    studio: 'video',
    type: 'video',
    prefills: startFrom,
    done: text('Extended video added to gallery.'),
  },
]

/**
 * Entity types whose pictures can be made into clips; for others the `makeVideo` row is dropped.
 */
const withClips = ['character', 'place', 'item', 'scene', 'movie', 'book']

/** The tools that make something new of a gallery's media, as far as their studios stand. */
export function generatingTools(mediaType: GalleryMediaType, entityType: string): GeneratingTool[] {
  const tools = { image: imageTools, video: videoTools, audio: [] }[mediaType]
  // Each name condition lets rows with other names through, so a row is held only to its own. For
  // the images of a place, `make3D` falls out, while `edit`, `upscale`, `makeVideo` and
  // `makeSplat` stay if their studios are available. Audio starts from an empty table and gets
  // nothing.
  return tools.filter(
    ({ name, studio }) =>
      studios[studio] &&
      (name !== 'makeVideo' || withClips.includes(entityType)) &&
      (name !== 'make3D' || entityType === 'character' || entityType === 'item') &&
      (name !== 'makeSplat' || entityType === 'place'),
  )
}
