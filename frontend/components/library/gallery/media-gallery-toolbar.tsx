/*
 * Shows a gallery's heading, the optional generate button and a "More" menu with the ways to add
 * or derive media. Uploading is always listed, while the other entries depend on which callbacks
 * the caller passes. The file input is rendered beside the menu and driven from outside: the
 * caller supplies both its props and the function that opens it.
 */
import {
  AudioLines,
  Ellipsis,
  Frame,
  Images,
  ImageUpscale,
  type LucideIcon,
  Pencil,
  Upload,
} from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { type GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { mediumTexts } from './medium-texts'

interface MediaGalleryToolbarProps {
  mediaType: GalleryMediaType
  /**
   * Turns the menu's icon into a spinner and disables the upload entry. The other entries can
   * still be used.
   */
  isUploading: boolean
  /** The button that makes more with AI. */
  generateButton?: ReactNode
  /**
   * Opens the file chooser of the input that receives inputProps, so the two have to come from the
   * same source.
   */
  triggerFileSelect: () => void
  inputProps: ComponentProps<'input'>
  /** Each is offered only when it is given. */
  onOpenMediaLibrary?: () => void
  /**
   * Leaving a callback undefined is how a caller takes its entry out of the menu; there is no
   * separate flag.
   */
  onOpenEdit?: () => void
  onOpenUpscale?: () => void
  onExtractFrame?: () => void
  onExtractAudio?: () => void
}

/** Heads a gallery: names it, and offers every way to add to it. */
export function MediaGalleryToolbar({
  mediaType,
  isUploading,
  generateButton,
  triggerFileSelect,
  inputProps,
  ...actions
}: MediaGalleryToolbarProps) {
  const copy = useStudioCopy()
  // These are untranslated texts, so they go through copy where they are rendered.
  const { plural, upload } = mediumTexts[mediaType]
  const isImage = mediaType === 'image'
  // Each entry holds its callback, label and icon, in menu order. The label is also the key, so no
  // two entries may share one.
  const tools: [(() => void) | undefined, string, LucideIcon][] = [
    [actions.onOpenEdit, isImage ? text('Edit image') : text('Edit video'), Pencil],
    [actions.onOpenUpscale, isImage ? text('Upscale image') : text('Upscale video'), ImageUpscale],
    [actions.onExtractFrame, text('Extract frame'), Frame],
    [actions.onExtractAudio, text('Extract audio'), AudioLines],
  ]
  // Drops the entries without a callback. If just onExtractFrame is given, one entry remains below
  // a separator; if none is given, the separator goes too, so the menu never ends in a bare line.
  const offered = tools.filter(([open]) => open)
  // The input stands outside the menu's content, so it doesn't depend on the menu being open once
  // an entry has been clicked.
  return (
    <div className="flex min-w-0 flex-wrap items-center gap-2">
      <h2 data-nested-media-heading="" className="mr-1 text-ui-18">
        {copy(plural)}
      </h2>
      {generateButton}
      <DropdownMenu>
        <DropdownMenuTrigger render={<StudioButton variant="ghost" aria-busy={isUploading} />}>
          {isUploading ? <Spinner size="sm" /> : <Ellipsis aria-hidden />}
          {copy('More')}
        </DropdownMenuTrigger>
        <DropdownMenuContent className="min-w-48">
          <DropdownMenuItem disabled={isUploading} onClick={triggerFileSelect}>
            <Upload aria-hidden />
            {copy(upload)}
          </DropdownMenuItem>
          {actions.onOpenMediaLibrary && (
            <DropdownMenuItem onClick={actions.onOpenMediaLibrary}>
              <Images aria-hidden />
              {copy('Browse library')}
            </DropdownMenuItem>
          )}
          {offered.length > 0 && <DropdownMenuSeparator />}
          {offered.map(([open, label, Icon]) => (
            <DropdownMenuItem key={label} onClick={open}>
              <Icon aria-hidden />
              {copy(label)}
            </DropdownMenuItem>
          ))}
        </DropdownMenuContent>
      </DropdownMenu>
      <input {...inputProps} />
    </div>
  )
}
