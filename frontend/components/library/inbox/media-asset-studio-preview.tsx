/*
 * Provides a preview that loads its viewer on demand, and the two menu buttons by which media are
 * made or uploaded. A generate choice mounts the making dialog; an upload choice sets the filter
 * of a hidden file input and opens the browser's chooser. Made and uploaded media go to the
 * owner's callbacks, while deleting a made one is asked about, requested and followed by a refresh
 * of the inbox here. An owner can also open either menu through the ref.
 */
import { useQueryClient } from '@tanstack/react-query'
import { AudioLines, Box, Image, type LucideIcon, Sparkles, Upload, Video } from 'lucide-react'
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import { useAskedDeletion } from '@/frontend/components/media/tiles/delete-generated-media-dialog'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { StudioButtonLook } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { INBOX_QUERY_KEY } from '@/frontend/lib/library/inbox/use-inbox'
import { get3DGenerationHint } from '@/frontend/lib/making/generations/model-3d-request'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { deleteEntityMediaFile } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { ActionMenu } from './action-menu'
import type { AssetViewerProps } from './asset-viewer'

/**
 * Imported dynamically to keep the code of the viewers out of the chunk with the buttons. From the
 * same module, only types may be imported above; an ordinary import would undo this.
 */
const AssetViewer = lazyScreen(() => import('./asset-viewer'), 'AssetViewer', '')

interface MediaAssetPreviewProps extends Omit<AssetViewerProps, 'asset' | 'title'> {
  /** Without one, nothing is shown. */
  asset: MediaAsset | null
  /**
   * Also names downloads. If left out, it is 'Media' in the user's language.
   */
  title?: string
}

/** Shows an asset of a list large, whatever it is. */
export function MediaAssetPreview({ asset, title, ...viewer }: MediaAssetPreviewProps) {
  const copy = useStudioCopy()
  return asset && <AssetViewer asset={asset} title={title ?? copy('Media')} {...viewer} />
}

/**
 * 3D is no type of its own here: its entry has the type 'image' and is3D, so code that needs the
 * kind of the result has to look at is3D first.
 */
type MadeType = 'image' | 'video' | 'audio'

interface GenerateEntry {
  label: string
  icon: LucideIcon
  type: MadeType
  /** 3D models are made of pictures. */
  is3D?: boolean
}

const generateEntries: GenerateEntry[] = [
  { label: text('Generate image'), icon: Image, type: 'image' },
  { label: text('Generate video'), icon: Video, type: 'video' },
  { label: text('Generate audio'), icon: AudioLines, type: 'audio' },
  { label: text('Generate 3D model'), icon: Box, type: 'image', is3D: true },
]

/**
 * Serves twice: as the filter of the chooser and, compared as a whole, as the mark by which
 * takeFile knows that a 3D file was asked for.
 */
const MODEL_3D_UPLOAD_ACCEPT = '.glb,.spz,model/gltf-binary,application/octet-stream,application/x-spz'

const uploadEntries = [
  { label: text('Upload image'), icon: Image, accept: 'image/*' },
  { label: text('Upload video'), icon: Video, accept: 'video/*' },
  { label: text('Upload audio'), icon: AudioLines, accept: 'audio/*' },
  { label: text('Upload 3D (.glb / .spz)'), icon: Box, accept: MODEL_3D_UPLOAD_ACCEPT },
]

export interface InboxMediaActionsHandle {
  openGenerateMenu: () => void
  openUploadMenu: () => void
}

interface InboxMediaActionsProps {
  ref?: Ref<InboxMediaActionsHandle>
  /** Buttons with words in place of icons. */
  labelled?: boolean
  generateVariant?: StudioButtonLook['variant']
  /** For whom something is made, in words. */
  collectionName: string
  userId: string
  aiContext: string
  /** Offered as sources in the dialog. */
  collectionMembers: MediaAsset[]
  canGenerate: boolean
  isUploading: boolean
  onGenerate: (url: string) => void | Promise<void>
  onUpload: (file: File) => void
  onGenerationStart?: (count: number) => void
  onGenerationError?: (failure: unknown) => void
  onGenerationCancel?: () => void
}

/** The two ways in which media come into the inbox. */
export function InboxMediaActions({
  ref,
  labelled = false,
  generateVariant = 'secondary',
  collectionName,
  userId,
  aiContext,
  collectionMembers,
  canGenerate,
  isUploading,
  onGenerate,
  onUpload,
  onGenerationStart,
  onGenerationError,
  onGenerationCancel,
}: InboxMediaActionsProps) {
  const copy = useStudioCopy()
  // One state for both menus, so opening one closes the other.
  const [openMenu, setOpenMenu] = useState<'generate' | 'upload'>()
  // The opening is 1 for the first choice and grows by one with each further choice. As the key of
  // the dialog, it makes even the same entry chosen twice mount a new one.
  const [generation, setGeneration] = useState<GenerateEntry & { opening: number }>()
  const chooser = useRef<HTMLInputElement>(null)
  const client = useQueryClient()
  // The order matters: the inbox is read again only after the file has been deleted. If the
  // request fails, the error goes on to the caller and the list is left as it is.
  const { askToDelete, deletionDialog } = useAskedDeletion(async (url, kind) => {
    await deleteEntityMediaFile({ entityType: 'inbox', entityId: userId, universeId: '' }, url, kind)
    await client.invalidateQueries({ queryKey: INBOX_QUERY_KEY })
  })
  const menu = (name: 'generate' | 'upload') => ({
    isOpen: openMenu === name,
    onOpenChange: (isOpen: boolean) => setOpenMenu(isOpen ? name : undefined),
    labelled,
  })
  // Keeps to the same limits as the buttons, so a disabled menu can't be opened from outside
  // either. Without a dependency list the handle is renewed after each drawing and sees the
  // current canGenerate and isUploading.
  useImperativeHandle(ref, () => ({
    openGenerateMenu: () => canGenerate && setOpenMenu('generate'),
    openUploadMenu: () => !isUploading && setOpenMenu('upload'),
  }))

  // One input serves all upload entries, so its filter has to be set before the click opens the
  // chooser.
  const chooseFile = ({ accept }: { accept: string }) => {
    if (!chooser.current) return
    chooser.current.accept = accept
    chooser.current.click()
  }
  // Takes the first file only; without one, nothing happens. Under the 3D filter 'scan.GLB' is
  // uploaded and 'scan.png' is ignored, while under the other filters the name is not checked.
  const takeFile = ({ files, accept }: HTMLInputElement) => {
    const [file] = files ?? []
    // Choosers let every file pass for a 3D file.
    const isWanted = accept !== MODEL_3D_UPLOAD_ACCEPT || (file && /\.(glb|spz)$/i.test(file.name))
    if (file && isWanted) onUpload(file)
  }
  // The 3D entry runs as type 'image' with the purpose 'gallery_3d', both when hasStudioFor
  // decides whether to offer it and in the dialog. A deletion must name what was made, so there it
  // is 'model_3d'. The deletionDialog has to be drawn too, or askToDelete could not show its
  // question.
  return (
    <>
      <ActionMenu
        {...menu('generate')}
        label={copy('Generate')}
        title={copy('Generate with AI')}
        icon={Sparkles}
        variant={generateVariant}
        disabled={!canGenerate}
        entries={generateEntries.filter(({ type, is3D }) =>
          hasStudioFor(type, is3D ? 'gallery_3d' : 'gallery'),
        )}
        onChoose={(entry) => setGeneration({ ...entry, opening: (generation?.opening ?? 0) + 1 })}
      />
      <ActionMenu
        {...menu('upload')}
        label={copy('Upload')}
        title={copy('Upload')}
        icon={Upload}
        disabled={isUploading}
        isBusy={isUploading}
        entries={uploadEntries}
        onChoose={chooseFile}
      />
      <input
        ref={chooser}
        type="file"
        hidden
        onChange={({ currentTarget }) => {
          // Has to come before the reset, which empties the input's list of files.
          takeFile(currentTarget)
          // The same file can be chosen again.
          currentTarget.value = ''
        }}
      />
      {generation && (
        <AiGenerateButton
          // Stays for its dialog to close in peace; another choice begins afresh.
          key={generation.opening}
          autoOpen
          hideTrigger
          skipPersistedRestore
          type={generation.type}
          purpose={generation.is3D ? 'gallery_3d' : 'gallery'}
          context={generation.is3D ? get3DGenerationHint('inbox', collectionName) : aiContext}
          modalScope={`collection-${userId}-${generation.is3D ? '3d' : generation.type}`}
          entityType="inbox"
          entityId={userId}
          entityName={collectionName}
          collectionName={collectionName}
          collectionMembers={collectionMembers}
          onGenerated={onGenerate}
          onDeleteGenerated={(url) => askToDelete(url, generation.is3D ? 'model_3d' : generation.type)}
          {...{ onGenerationStart, onGenerationError, onGenerationCancel }}
        />
      )}
      {deletionDialog}
    </>
  )
}
