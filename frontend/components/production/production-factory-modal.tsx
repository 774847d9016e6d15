/*
 * Shows the productions of one movie or book in a window: a list first, and the workspace of a run
 * once one is chosen. The run id alone decides between the two, an empty string meaning the list.
 * Closing by hand goes through useLeavingRun, which gets the open plan and the onClose to follow,
 * while a visit to another page calls onClose directly.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useParams, useVisit } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { openPlan } from '@/frontend/lib/production/open-plan'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { ProductionRunListWorkspace } from './run-list/production-run-list-workspace'
import { ProductionRunWorkspace } from './run-workspace/production-run-workspace'
import { useLeavingRun } from './run-workspace/use-leaving-run'

interface ProductionFactoryModalProps {
  isOpen: boolean
  onClose: () => void
  shelf: Shelf
  /**
   * Without a name the window has no line above its title.
   */
  entityName?: string
  projectFormat?: string
}

/** The productions of a movie or a book, over its page. */
export function ProductionFactoryModal({
  isOpen,
  onClose,
  shelf,
  entityName,
  projectFormat,
}: ProductionFactoryModalProps) {
  const copy = useStudioCopy()
  const { id, projectId } = useParams()
  const [runId, setRunId] = useState('')
  const [wasOpen, setWasOpen] = useState(isOpen)
  // Setting state while rendering makes React render again before anything is painted, so a
  // reopened window never flashes the last run. The comparison with wasOpen keeps this from going
  // round forever.
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen)
    // Not earlier, or the list would show while the window moves out.
    if (isOpen) setRunId('')
  }
  useClosingOnVisit(isOpen, onClose)

  const { leaveRun, question } = useLeavingRun()
  // With the list showing there is no plan to leave, so undefined goes in its place.
  const close = () =>
    leaveRun(runId ? openPlan(getIdFromSlug(id), getIdFromSlug(projectId), runId, shelf) : undefined, onClose)
  const isBook = shelf === 'book'
  return (
    <>
      <StudioModalShell
        isOpen={isOpen}
        onClose={close}
        title={isBook ? copy('Paper production factory') : copy('Episode production factory')}
        eyebrow={
          entityName &&
          (isBook
            ? copy('Book / comic / manga production · {0}', entityName)
            : copy('Movie production · {0}', entityName))
        }
        panelZClass={menuZIndex.overlay}
        backdropZClass={menuZIndex.overlay}
      >
        <div className="min-h-0 flex-1 overflow-y-auto bg-page overscroll-contain [scrollbar-gutter:stable]">
          <div className="mx-auto w-full max-w-[1440px] px-5 py-6">
            {runId ? (
              <ProductionRunWorkspace shelf={shelf} runId={runId} onBack={() => setRunId('')} />
            ) : (
              <ProductionRunListWorkspace
                shelf={shelf}
                entityName={entityName}
                projectFormat={projectFormat}
                embedded
                onSelectRun={setRunId}
              />
            )}
          </div>
        </div>
      </StudioModalShell>
      {isOpen && question}
    </>
  )
}

/** Whoever follows a link wants to see where it leads. */
function useClosingOnVisit(isOpen: boolean, onClose: () => void) {
  const visit = useVisit()
  // Starts with the visit at mounting, so arriving on the page doesn't count as leaving it.
  const last = useRef(visit)
  // Reads the latest isOpen and onClose when called, which lets the effect depend on the visit
  // alone; a new onClose at each render doesn't run it again.
  const close = useEffectEvent(() => {
    if (isOpen) onClose()
  })
  useEffect(() => {
    // The run after mounting stops here, as does a repeated one for the same visit.
    if (visit === last.current) return
    last.current = visit
    close()
  }, [visit])
}
