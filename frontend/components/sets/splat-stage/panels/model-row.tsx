/*
 * Shows one listed model as a row whose main button places it or, while AI placement is open,
 * toggles it in the AI selection. Placing has two paths: a press sets a 'place' task on the stage,
 * while a drag writes the key into the transfer data through carryModel and gives the entry to the
 * stage through setDragged. Whether the preview is open is decided by the parent, which allows one
 * at a time.
 */
import { Check, Eye, Plus } from 'lucide-react'
import { useState } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { ModelViewer } from '@/frontend/components/media/viewers-3d/model-viewer'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { useSplatStage } from '../splat-stage'
import { carryModel } from './dragged-model'
import type { ListedModel } from './listed-models'

interface ModelRowProps {
  model: ListedModel
  isPreviewed: boolean
  onPreview: () => void
}

/** A model that is placed by a press or by a drag, or chosen for AI to place. */
export function ModelRow({ model: { key, entry, subtitle }, isPreviewed, onPreview }: ModelRowProps) {
  const copy = useStudioCopy()
  const { view, ai, setTask, setDragged } = useSplatStage()
  // Only dims this row during its drag; the stage learns of the drag through setDragged.
  const [isCarried, setCarried] = useState(false)
  const { entityName, entityType, thumbnailUrl, glbUrl } = entry
  // Membership counts only while AI placement is open, so a key still in the set after closing
  // leaves no check mark.
  const isChosen = ai.isOpen && ai.keys.has(key)
  // Governs the drag and, outside AI placement, the button as well, so both ways of placing become
  // available together once there is a view.
  const canPlace = view !== null && !ai.isOpen
  // Models of one character share its name, so the subtitle is added to keep the labels of their
  // buttons distinct for screen readers.
  const name = `${entityName}, ${subtitle}`
  // The thumbnail is not draggable itself, so a drag that starts on it moves the row and not the
  // picture. The viewer is mounted only while the preview is open, which spares closed rows a 3D
  // view each.
  return (
    <li
      draggable={canPlace}
      onDragStart={({ dataTransfer }) => {
        // The key has to be written during dragstart, the one moment when a browser lets drag data
        // be set.
        carryModel(dataTransfer, key)
        setCarried(true)
        // Browsers hide the contents of drag data until the drop, so the stage gets the entry
        // itself to work with while the pointer is still moving.
        setDragged(entry)
      }}
      onDragEnd={() => {
        // The dragend event follows a drop as well as a cancelled drag, so both marks are cleared
        // either way.
        setCarried(false)
        setDragged()
      }}
      className={cn('rounded-control', isCarried && 'opacity-45', isChosen && 'bg-ink/8')}
    >
      <div className="flex items-center gap-1 pr-1">
        <SteadyButton
          type="button"
          aria-label={copy(ai.isOpen ? 'Select {0} for AI placement' : 'Place {0}', name)}
          aria-pressed={ai.isOpen ? isChosen : undefined}
          disabled={!ai.isOpen && !canPlace}
          onClick={() => (ai.isOpen ? ai.toggle(entry) : setTask({ kind: 'place', entry }))}
          className="flex min-w-0 flex-1 items-center gap-3 rounded-control px-2 py-1.5 text-left hover:bg-ink/8 disabled:opacity-45"
        >
          <span className="grid size-10 shrink-0 place-items-center overflow-hidden rounded-control bg-ink/8 text-ink-2">
            {isChosen && <Check aria-hidden className="size-4 text-ink" />}
            {!isChosen && !thumbnailUrl && <EntityTypeIcon type={entityType} />}
            {!isChosen && thumbnailUrl && (
              <img src={thumbnailUrl} alt="" draggable={false} className="size-full object-cover" />
            )}
          </span>
          <span className="min-w-0 flex-1">
            <span className="block truncate text-ui-13 font-medium">{entityName}</span>
            <span className="block truncate text-ui-12 text-ink-2">{subtitle}</span>
          </span>
          {!ai.isOpen && <Plus aria-hidden className="size-4 shrink-0 text-ink-2" />}
        </SteadyButton>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          pressed={isPreviewed}
          aria-label={copy('Preview of {0}', name)}
          onClick={onPreview}
        >
          <Eye />
        </StudioButton>
      </div>
      {isPreviewed && (
        <div className="mx-2 mb-2 h-44 overflow-hidden rounded-control bg-ink/4">
          <ModelViewer url={glbUrl} />
        </div>
      )}
    </li>
  )
}
