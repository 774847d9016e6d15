import type { GenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import type { GenerationSceneData } from '@/frontend/lib/making/generations/generation-scene-data'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import type { DialogType } from './studio-choice'
import type { DeliveredResult } from './use-generation-takes'

/** What something is made for, and what the page knows of it. */
export interface GenerationScope {
  entityType?: string
  entityId?: string
  entityName?: string
  universeId?: string
  projectId?: string
  /** `gallery`, `gallery_3d` for a 3D model or splat, or `profile`. */
  purpose?: string
  /** The page's words about it, which a person may leave out. */
  context?: string
  sceneData?: GenerationSceneData
  selectedGenre?: string
}

/** What the dialog begins with. Most of it comes from a picture or clip that it was opened for. */
export interface DialogPrefills {
  prefillPrompt?: string
  prefillImageModel?: string
  prefillImageUrl?: string
  prefillEditSourceUrl?: string
  prefillVideoModel?: string
  prefillVideoUrl?: string
  prefillVideoEditSourceUrl?: string
  prefillVideoUpscaleSourceUrl?: string
  prefillAudioModel?: string
  prefillVoiceId?: string
}

export interface AIGenerateModalProps extends GenerationScope, DialogPrefills {
  isOpen: boolean
  onClose: () => void
  type: DialogType
  /** Tells several dialogs of one type and entity apart. */
  modalScope?: string
  /** What is written, where its type says too little. */
  textTitle?: string
  lockedTabId?: string
  voiceLibraryOnly?: boolean
  collectionName?: string
  collectionMembers?: MediaAsset[]
  universeImageBrowserMode?: string
  /** Why nothing can be sent yet, as while the page still fetches the picture that a clip begins with. */
  notYet?: string
  /** Sends the request. 3D models are the exception: the dialog sends those itself. */
  onGenerate: (request: GenerationRequest) => Promise<DeliveredResult | undefined>
  onModelGenerated?: (url: string) => void | Promise<void>
  /** Stops the clip that is being made. */
  onCancel?: () => void
  /** May answer false: the take then stays. */
  onDeleteGenerated?: (url: string, mediaType: string) => void | boolean | Promise<void | boolean>
  /** Where the dialog deletes what it has made by itself: told of each file. */
  onDeleted?: (url: string) => unknown
  onSelectGeneratedText?: (text: string) => void
  /** Where the page has room for one picture: ends the dialog with it, whenever it was made. */
  onUsePicture?: (url: string) => void
  /** Told which of its pictures, clips or sounds the dialog shows large. */
  onShowOutput?: (url: string | null) => void
}
