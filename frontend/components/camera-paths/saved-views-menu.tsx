/*
 * Offers a button that saves the current view, and a menu that lists the saved ones. It holds no
 * list of its own: saving, applying and deleting are handed to the caller, and the menu and the
 * count on its trigger follow the presets that come back. Each row holds two menu items side by
 * side, one to apply the view and one to delete it.
 */
import { ChevronDown, Plus, Trash2, Video } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { ViewerToolbarButton, ViewerToolbarGroup } from '@/frontend/components/viewers-3d/viewer-parts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { CameraPreset } from '@/frontend/lib/stages/stage-camera'
import { cn } from '@/frontend/lib/styling/cn'

interface SavedViewsMenuProps {
  /**
   * Shown in the order given. Ids must be unique, as they serve as keys and tell views of the same
   * name apart. An empty list shows 0 and a disabled hint.
   */
  cameraPresets: readonly CameraPreset[]
  activeCameraPresetId?: string
  /**
   * Gets no view and no name; the caller has to find both.
   */
  onSaveCameraPreset: () => void
  onApplyCameraPreset: (viewId: string) => void
  /**
   * Called at once, without asking. The row stays until the caller passes a list without that
   * view.
   */
  onDeleteCameraPreset: (viewId: string) => void
}

/** Keeps views of a set, and returns to them. */
export function SavedViewsMenu({
  cameraPresets,
  activeCameraPresetId,
  onSaveCameraPreset,
  onApplyCameraPreset,
  onDeleteCameraPreset,
}: SavedViewsMenuProps) {
  const copy = useStudioCopy()
  return (
    <ViewerToolbarGroup>
      <ViewerToolbarButton icon={<Plus />} title={copy('Save current view')} onClick={onSaveCameraPreset} />
      <DropdownMenu modal={false}>
        <DropdownMenuTrigger
          aria-label={copy('Saved views')}
          className="inline-flex h-8 items-center gap-1.5 rounded-full px-3 text-ui-12 font-medium tabular-nums transition-colors hover:bg-white/15 data-popup-open:bg-white/20 motion-reduce:transition-none"
        >
          <Video aria-hidden className="size-4" />
          {cameraPresets.length}
          <ChevronDown aria-hidden className="size-3" />
        </DropdownMenuTrigger>
        <DropdownMenuContent align="center" className="w-56">
          <DropdownMenuLabel>{copy('Views')}</DropdownMenuLabel>
          <DropdownMenuSeparator />
          {cameraPresets.length === 0 && (
            <DropdownMenuItem disabled>{copy('Save a view with the + button')}</DropdownMenuItem>
          )}
          {cameraPresets.map(({ id, name }) => {
            // Without an active id no row is marked. For the others aria-current becomes undefined
            // instead of false, which leaves the attribute out.
            const isActive = id === activeCameraPresetId
            return (
              <div key={id} role="none" className="flex items-center">
                <DropdownMenuItem
                  aria-current={isActive || undefined}
                  className={cn('min-w-0 flex-1', isActive && 'font-semibold')}
                  onSelect={() => onApplyCameraPreset(id)}
                >
                  <Video className={isActive ? 'text-ink' : undefined} />
                  <span className="truncate">{name}</span>
                </DropdownMenuItem>
                <DropdownMenuItem
                  title={copy('Delete {0}', name)}
                  aria-label={copy('Delete {0}', name)}
                  // People often delete several.
                  onSelect={(event) => event.preventDefault()}
                  onClick={() => onDeleteCameraPreset(id)}
                >
                  <Trash2 />
                </DropdownMenuItem>
              </div>
            )
          })}
        </DropdownMenuContent>
      </DropdownMenu>
    </ViewerToolbarGroup>
  )
}
