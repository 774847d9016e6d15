/*
 * Lists the objects of the scene by their shown names and lets people select one or go on to add
 * another. List and selection are read from the shared editor, so a selection made in the viewport
 * is marked here too. The editor holds a single open panel, so asking for the add panel replaces
 * the one that was open.
 */
import { Plus } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { useLayoutEditor } from './layout-editor'
import { LayoutPanelFrame } from './layout-panel'
import { shownObjectName } from './object-name'

export function ObjectsPanel() {
  const copy = useStudioCopy()
  const { document, selected, select, showPanel } = useLayoutEditor()
  const { objects } = document
  // One object reads '1 object'; any other count fills the placeholder, so an empty scene reads '0
  // objects'. The list is then left out, and the add button remains.
  return (
    <LayoutPanelFrame
      name={text('Scene objects panel')}
      closeLabel={text('Close scene panel')}
      title={copy('Scene')}
      detail={copy(objects.length === 1 ? '1 object' : '{0} objects', objects.length)}
    >
      {objects.length > 0 && (
        <ul aria-label={copy('Layout objects')} className="-mx-2 flex flex-col">
          {objects.map(({ id, name }) => (
            <li key={id}>
              <button
                type="button"
                aria-pressed={id === selected?.id}
                onClick={() => select(id)}
                className={cn(
                  'w-full truncate rounded-control px-2 py-1.5 text-left text-ui-13 hover:bg-ink/8',
                  id === selected?.id && 'bg-ink/10 font-medium',
                )}
              >
                {shownObjectName(name, copy) || copy('Untitled')}
              </button>
            </li>
          ))}
        </ul>
      )}
      <StudioButton size="sm" onClick={() => showPanel('add')}>
        <Plus />
        {copy('Add object')}
      </StudioButton>
    </LayoutPanelFrame>
  )
}
