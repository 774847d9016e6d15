/*
 * Renders the heading of a 3D gallery, a slot for the generate control, and a menu for uploading,
 * browsing the library and importing a world. It starts nothing itself but reports each choice
 * through a callback. Loading disables every item of the menu, while generating or uploading
 * disables only a further upload.
 */
import { Ellipsis, Globe, Images, Upload } from 'lucide-react'
import type { ReactNode } from 'react'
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

interface Gallery3DToolbarProps {
  /**
   * Placed as given between the heading and the menu; whoever passes it decides when it is
   * disabled.
   */
  generateControl: ReactNode
  isLoading: boolean
  isGenerating: boolean
  /**
   * Also turns the menu's icon into a spinner and marks its trigger as busy, so that an upload can
   * be seen while the menu is closed.
   */
  isUploading: boolean
  onUpload: () => void
  /**
   * Stays available during an upload or a generation.
   */
  onBrowse: () => void
  /** For places. */
  onImportWorld?: () => void
}

/** Heads a 3D gallery, and offers every way to add to it. */
export function Gallery3DToolbar({
  generateControl,
  isLoading,
  isGenerating,
  isUploading,
  onUpload,
  onBrowse,
  onImportWorld,
}: Gallery3DToolbarProps) {
  const copy = useStudioCopy()
  return (
    <div className="flex min-w-0 flex-wrap items-center gap-2">
      <h2 data-nested-media-heading="" className="mr-1 text-ui-18">
        {copy('3D')}
      </h2>
      {generateControl}
      <DropdownMenu>
        <DropdownMenuTrigger render={<StudioButton variant="ghost" aria-busy={isUploading} />}>
          {isUploading ? <Spinner size="sm" /> : <Ellipsis aria-hidden />}
          {copy('More')}
        </DropdownMenuTrigger>
        <DropdownMenuContent className="min-w-48">
          <DropdownMenuItem disabled={isLoading || isGenerating || isUploading} onClick={onUpload}>
            <Upload aria-hidden />
            {copy('Upload 3D file')}
          </DropdownMenuItem>
          <DropdownMenuItem disabled={isLoading} onClick={onBrowse}>
            <Images aria-hidden />
            {copy('Browse library')}
          </DropdownMenuItem>
          {onImportWorld && (
            <>
              <DropdownMenuSeparator />
              <DropdownMenuItem disabled={isLoading} onClick={onImportWorld}>
                <Globe aria-hidden />
                {copy('Import from World Labs')}
              </DropdownMenuItem>
            </>
          )}
        </DropdownMenuContent>
      </DropdownMenu>
    </div>
  )
}
