/*
 * Draws a row of buttons for what can be done with the shown picture. The owner passes callbacks,
 * and the picture's address is handed to them on a click. Downloading comes last and has its own
 * kind of button. Nothing is kept here, so the row follows its props.
 */
import {
  Bookmark,
  Box,
  Crop,
  FolderInput,
  ImageUpscale,
  type LucideIcon,
  Pencil,
  Scissors,
  UserRound,
  Video,
} from 'lucide-react'
import { MediaDownloadButton } from '@/frontend/components/media/tiles/media-download-button'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

type PictureAction = (url: string) => void

/** What can be done with the shown picture; each is offered only when it is given. They take its stored address. */
export interface ImagePreviewActions {
  onSetProfile?: PictureAction
  /**
   * Takes the profile button away even if onSetProfile is given, since the picture already has
   * that role.
   */
  isCurrentProfile?: boolean
  onSetReference?: PictureAction
  isCurrentReference?: boolean
  onEdit?: PictureAction
  onUpscale?: PictureAction
  onCrop?: PictureAction
  onExtractSubject?: PictureAction
  onImageToVideo?: PictureAction
  onGenerate3D?: PictureAction
  /**
   * Replaces the usual label of the 3D button. Labels also serve as keys in the row, so it must
   * differ from the others.
   */
  generate3DLabel?: string
  onSave?: PictureAction
  onDownload?: PictureAction
}

export function PictureActions({ url, actions }: { url: string; actions: ImagePreviewActions }) {
  const copy = useStudioCopy()
  const { isCurrentProfile, isCurrentReference, generate3DLabel, onDownload } = actions
  // The order here is the order on screen. An entry whose first item is false or undefined draws
  // nothing: with isCurrentProfile set, the first entry starts with false and there is no profile
  // button. Labels go through copy later, when the buttons are drawn.
  const offered: [PictureAction | false | undefined, string, LucideIcon][] = [
    [!isCurrentProfile && actions.onSetProfile, text('Set as profile'), UserRound],
    [!isCurrentReference && actions.onSetReference, text('Set as storyboard reference'), Bookmark],
    [actions.onEdit, text('Edit image'), Pencil],
    [actions.onUpscale, text('Upscale image'), ImageUpscale],
    [actions.onCrop, text('Crop image'), Crop],
    [actions.onExtractSubject, text('Extract subject'), Scissors],
    [actions.onImageToVideo, text('Generate video from image'), Video],
    [actions.onGenerate3D, generate3DLabel ?? text('Generate 3D from image'), Box],
    [actions.onSave, text('Save to entity'), FolderInput],
  ]
  return (
    <ActionCluster
      tone="onMedia"
      // What scrolls cuts off a ring around its buttons.
      className="max-w-[min(55vw,34rem)] justify-start overflow-x-auto [scrollbar-width:none] *:-outline-offset-2"
    >
      {offered.map(
        ([act, label, Icon]) =>
          act && (
            <ActionClusterButton key={label} tone="onMedia" title={copy(label)} onClick={() => act(url)}>
              <Icon aria-hidden />
            </ActionClusterButton>
          ),
      )}
      {onDownload && (
        <MediaDownloadButton
          url={url}
          tone="onMedia"
          title={copy('Download')}
          onClick={() => onDownload(url)}
        />
      )}
    </ActionCluster>
  )
}
