/*
 * Turns optional callbacks into an entity's menu: one that is given makes a row, one left out
 * makes none. The rows form a picture group and a page group with deletion last, and two flags
 * tell whether the groups have rows, which decides on the separators and on whether anything is
 * drawn. Rows that lead to another surface go through `afterClosing`, which is why the open state
 * is held here. The upload row leaves the menu open to show its progress.
 */
import {
  Download,
  Ellipsis,
  Eye,
  Factory,
  Images,
  RefreshCw,
  Sparkles,
  Trash2,
  Upload,
  Workflow,
} from 'lucide-react'
import { useState } from 'react'
import { entityTypeWord } from '@/frontend/components/entity-marks/entity-type-words'
import { mediaFileExtension } from '@/frontend/components/media/tiles/gallery-files'
import { useMediaDownload } from '@/frontend/components/media/tiles/use-media-download'
import {
  ActionCluster,
  ActionClusterButton,
  type ActionClusterTone,
} from '@/frontend/components/ui/action-cluster'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'

export interface EntityHeaderMenuProps {
  /**
   * Names the kind of entity in the row that deletes it, and has no other use here.
   */
  entityType: string
  entityName: string
  /** As stored. */
  profileImage?: string | null
  /**
   * Locks the upload row and puts a spinner in place of its icon. As that row does not close the
   * menu, the person sees the change.
   */
  isUploading: boolean
  /**
   * Locks the refresh row in the same way, so that a second click cannot start another refresh
   * during the first.
   */
  isRefreshing: boolean
  /**
   * Goes to the cluster and to the buttons outside the menu alike, so that they match.
   */
  tone?: ActionClusterTone
  /** Each is a row of the menu; without a single one there is no menu. */
  onView?: () => void
  onBrowse?: () => void
  onUpload?: () => void
  onGenerate?: () => void
  /**
   * Called from two places: the row in the menu, which waits for the menu to close, and the button
   * of a wide header, which calls it at once. The same holds for the factory.
   */
  onOpenWorkflow?: () => void
  onOpenFactory?: () => void
  onRefresh?: () => void
  /**
   * Runs straight from the click. Nothing is asked here first, so a question before deleting
   * belongs in the callback.
   */
  onDelete?: () => void
}

const wideButtonClass = 'hidden w-auto gap-1.5 px-2 @min-[1260px]:inline-flex'

/** What can be done with an entity and its profile picture. */
export function EntityHeaderMenu({
  entityType,
  entityName,
  profileImage,
  tone,
  ...menu
}: EntityHeaderMenuProps) {
  const { isUploading, isRefreshing, onView, onBrowse, onUpload, onGenerate } = menu
  const { onOpenWorkflow, onOpenFactory, onRefresh, onDelete } = menu
  const copy = useStudioCopy()
  const { downloadFile } = useMediaDownload()
  const [isOpen, setOpen] = useState(false)
  // The picture counts along with the callbacks, because it brings the download row by itself. An
  // empty address brings none, just like null.
  const hasPictureRows = Boolean(profileImage || onView || onBrowse || onUpload || onGenerate)
  // Deletion belongs to neither group: it has a separator only if one of them stands above it, and
  // alone it still makes a menu.
  const hasPageRows = Boolean(onOpenWorkflow || onOpenFactory || onRefresh)
  // Has to stay below the hooks. Callbacks may come and go between renders, and React needs the
  // same hooks called in each of them.
  if (!hasPictureRows && !hasPageRows && !onDelete) return null

  /** The menu gives the focus back first, or it would take it from the dialog that opens. */
  const afterClosing = (open: () => void) => () => {
    setOpen(false)
    // Without a delay given, this still waits for a later task, when the closing asked for above
    // has been handled. A direct call would open the dialog while the menu is still up.
    setTimeout(open)
  }
  // Takes the address as an argument because `profileImage` may be null here; the row that calls
  // this exists only where it is set.
  const download = (url: string) => {
    // "Old  Mill Town" becomes "old-mill-town": a run of blanks makes one hyphen. Other characters
    // stay as they are.
    const name = entityName.toLowerCase().replace(/\s+/g, '-')
    // Programs refuse a picture whose ending says another format than it has.
    void downloadFile(url, `${name}-profile.${mediaFileExtension('image', url)}`)
  }

  return (
    <ActionCluster tone={tone} data-onboarding-target={onboardingTargets.pageActions} className="shrink-0">
      {/* In a narrow header, the menu alone has these. */}
      {onOpenWorkflow && (
        <ActionClusterButton
          tone={tone}
          title={copy('Open workflow canvas')}
          aria-label={copy('Workflow')}
          className={wideButtonClass}
          onClick={onOpenWorkflow}
        >
          <Workflow aria-hidden />
          <span className="text-ui-13 font-medium">{copy('Workflow')}</span>
        </ActionClusterButton>
      )}
      {onOpenFactory && (
        <ActionClusterButton
          tone={tone}
          title={copy('Open production factory')}
          aria-label={copy('Factory')}
          className={wideButtonClass}
          onClick={onOpenFactory}
        >
          <Factory aria-hidden />
          <span className="text-ui-13 font-medium">{copy('Factory')}</span>
        </ActionClusterButton>
      )}
      <DropdownMenu open={isOpen} onOpenChange={setOpen}>
        <DropdownMenuTrigger
          render={
            <ActionClusterButton
              tone={tone}
              aria-label={copy('More actions')}
              className="gap-1.5 @min-[1260px]:w-auto @min-[1260px]:px-2"
            >
              <Ellipsis aria-hidden />
              <span className="hidden text-ui-13 font-medium @min-[1260px]:inline">{copy('More')}</span>
            </ActionClusterButton>
          }
        />
        <DropdownMenuContent align="end" className="w-auto min-w-56">
          {onView && (
            <DropdownMenuItem onClick={onView}>
              <Eye />
              {copy('View profile image')}
            </DropdownMenuItem>
          )}
          {onBrowse && (
            <DropdownMenuItem onClick={afterClosing(onBrowse)}>
              <Images />
              {copy('Choose profile image')}
            </DropdownMenuItem>
          )}
          {onUpload && (
            <DropdownMenuItem closeOnClick={false} disabled={isUploading} onClick={onUpload}>
              {isUploading ? <Spinner size="sm" /> : <Upload />}
              {copy('Upload profile image')}
            </DropdownMenuItem>
          )}
          {onGenerate && (
            <DropdownMenuItem onClick={afterClosing(onGenerate)}>
              <Sparkles />
              {copy('Generate profile image')}
            </DropdownMenuItem>
          )}
          {profileImage && (
            <DropdownMenuItem onClick={() => download(profileImage)}>
              <Download />
              {copy('Download profile image')}
            </DropdownMenuItem>
          )}
          {hasPictureRows && hasPageRows && <DropdownMenuSeparator />}
          {onOpenWorkflow && (
            <DropdownMenuItem onClick={afterClosing(onOpenWorkflow)}>
              <Workflow />
              {copy('Open workflow canvas')}
            </DropdownMenuItem>
          )}
          {onOpenFactory && (
            <DropdownMenuItem onClick={afterClosing(onOpenFactory)}>
              <Factory />
              {copy('Open production factory')}
            </DropdownMenuItem>
          )}
          {onRefresh && (
            <DropdownMenuItem disabled={isRefreshing} onClick={onRefresh}>
              {isRefreshing ? <Spinner size="sm" /> : <RefreshCw />}
              {copy('Refresh page')}
            </DropdownMenuItem>
          )}
          {onDelete && (
            <>
              {(hasPictureRows || hasPageRows) && <DropdownMenuSeparator />}
              <DropdownMenuItem onClick={onDelete} className="text-fault [&_svg]:text-fault">
                <Trash2 />
                {copy('Delete {0}', copy(entityTypeWord(entityType)))}
              </DropdownMenuItem>
            </>
          )}
        </DropdownMenuContent>
      </DropdownMenu>
    </ActionCluster>
  )
}
