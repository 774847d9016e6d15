import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import type { DescribedEntity } from '@/frontend/lib/worlds/entity-forms/visual-identity-lines'

export interface MediaGalleryProps {
  mediaType: GalleryMediaType
  entityType: string
  entityId: string
  entityName?: string
  entityDescription?: string
  universeId?: string
  universeName?: string
  projectId?: string
  /** The entity's profile medium and its reference for storyboards, as stored. */
  profileUrl?: string | null
  referenceUrl?: string | null
  updatedAt?: string

  /** What the page knows to be under way. */
  isGenerating?: boolean
  generatingCount?: number
  isUploading?: boolean
  isLoading?: boolean

  /** Says by itself what became of all. */
  onUploadFiles?: (files: readonly File[], skippedCount: number, onEachEnd: () => void) => Promise<void>

  // Those that give a promise reject when they fail, after the page has said why.
  onUpload?: (file: File) => Promise<unknown>
  onDelete?: (url: string) => Promise<unknown>
  /** `onDelete` only takes a medium out of this gallery. */
  keepsFiles?: boolean
  onSetProfile?: (url: string, shown: string[]) => void
  onSetReference?: (url: string, shown: string[]) => void
  /** Puts a medium into another entity's gallery, too. */
  onSaveToEntity?: (
    entityType: string,
    entityId: string,
    url: string,
    mediaType: GalleryMediaType,
  ) => Promise<unknown>
  /** Opens a clip. Pictures open in the gallery's own viewer. */
  onPreview?: (url: string, index: number, shown: string[]) => void

  /** Receives each medium that was made for this gallery. */
  onGenerate?: (url: string) => void | Promise<void>
  onGenerationStart?: (count: number) => void
  onGenerationError?: (failure: unknown) => void
  onGenerationCancel?: () => void

  // The same for clips that are made of this gallery's pictures: they belong to the page's video gallery.
  onImageToVideoGenerated?: (url: string) => void | Promise<void>
  onImageToVideoGenerationStart?: (count: number) => void
  onImageToVideoGenerationError?: (failure: unknown) => void
  onImageToVideoGenerationCancel?: () => void

  onGallery3DRefresh?: () => Promise<unknown>
  /** Takes the storage key of a 3D file. */
  onDeleteGallery3D?: (key: string, kind: 'model_3d' | 'splat_3d') => Promise<unknown>

  /** Stands in place of what the gallery would tell a model of its entity. */
  customContext?: string
  /** The record from which it tells how the entity looks. */
  entityContextSource?: DescribedEntity
  /** Whether the entity has a profile medium of this type, which then can't be deleted. */
  showProfileOption?: boolean
  maxColumns?: number
  showGenerateButton?: boolean
  onExtractFrame?: () => void
  onExtractAudio?: () => void
  collectionName?: string
  collectionMembers?: MediaAsset[]
  prefillVoiceId?: string
}
