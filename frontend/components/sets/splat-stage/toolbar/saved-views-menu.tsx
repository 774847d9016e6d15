/*
 * Saves the present view with one button and lists the saved ones in a menu, where each can be
 * applied or deleted. The list and the id of the active view are read from `views.saved`, and all
 * changes go through `views`, so nothing is stored here. The trigger shows how many views there
 * are.
 */
import { ChevronUp, Plus, Trash2, Video } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { useSplatStage } from '../splat-stage'
import { StageToolButton } from './stage-tool-button'

/** Keeps the present view, and leads back to others. */
export function SavedViewsMenu() {
  const copy = useStudioCopy()
  // Saving is disabled until the viewer has handed over its view.
  const { view, views } = useSplatStage()
  const { presets, activePresetId } = views.saved
  // Each row holds two menu items side by side, not one inside the other, so deleting a view
  // doesn't also apply it. The delete item keeps the menu open, so several views can be removed in
  // a row. The active view is marked by bold text and a coloured icon. An empty list shows a
  // disabled hint in place of rows.
  return (
    <>
      <StageToolButton title={copy('Save current view')} disabled={!view} onClick={views.save}>
        <Plus />
      </StageToolButton>
      <DropdownMenu modal={false}>
        <DropdownMenuTrigger
          render={<StageToolButton title={copy('Saved views')} tooltipDisabled iconOnly={false} />}
        >
          <Video />
          <span className="tabular-nums">{presets.length}</span>
          <ChevronUp className="size-3" />
        </DropdownMenuTrigger>
        <DropdownMenuContent side="top" sideOffset={10} align="center" className="dark">
          <DropdownMenuLabel>{copy('Views')}</DropdownMenuLabel>
          <DropdownMenuSeparator />
          {presets.length === 0 && (
            <DropdownMenuItem disabled>{copy('Save a view with the + button')}</DropdownMenuItem>
          )}
          {presets.map(({ id, name }) => (
            <div key={id} className="flex items-center">
              <DropdownMenuItem
                className={cn('min-w-0 flex-1', id === activePresetId && 'font-semibold')}
                onSelect={() => views.apply(id)}
              >
                <Video className={id === activePresetId ? 'text-ink' : undefined} />
                <span className="truncate">{name}</span>
              </DropdownMenuItem>
              <DropdownMenuItem
                closeOnClick={false}
                aria-label={copy('Delete {0}', name)}
                title={copy('Delete {0}', name)}
                onSelect={() => views.remove(id)}
              >
                <Trash2 />
              </DropdownMenuItem>
            </div>
          ))}
        </DropdownMenuContent>
      </DropdownMenu>
    </>
  )
}
