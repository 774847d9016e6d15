/*
 * Shows in a dialog what a finished film was made from. The panel fetches the lineage and picks
 * one of four states: loading, failed, unavailable with a reason, or recorded. In the recorded
 * state a child component looks up the Composition and the Cut by the ids in the lineage, and
 * helper functions turn all of it into rows of text. Two small list components draw those rows.
 */
import { Info } from 'lucide-react'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { compositionNodeTitles } from '@/frontend/lib/films/compositions/composition-tree'
import {
  lineageMadeFromRows,
  lineageMissingText,
  type LineageRow,
  lineageSourceTakeRows,
  type LineageTake,
  lineageTechnicalRows,
  lineageUnavailableText,
} from '@/frontend/lib/films/compositions/describe-lineage'
import type { FinalCutLineage } from '@/frontend/lib/films/compositions/final-cut-lineage'
import { useCompositionById } from '@/frontend/lib/films/compositions/use-composition'
import { useFinalCutLineage } from '@/frontend/lib/films/compositions/use-final-cut-lineage'
import { useCut } from '@/frontend/lib/films/cuts/use-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { movieTabHref } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'

interface FinalCutLineagePanelProps {
  /**
   * Also passed to the lineage query, not just to the dialog.
   */
  isOpen: boolean
  onClose: () => void
  universeId: string
  projectId: string
  /**
   * Identifies the film for the query, while the name below is only displayed.
   */
  finalCutId: string
  finalCutName: string
  /** Whether it was exported from a Cut. */
  isExport: boolean
  /** As a person reads it; may be empty. */
  exportedAt: string
}

/** Tells how a finished film was made. */
export function FinalCutLineagePanel(panel: FinalCutLineagePanelProps) {
  const { isOpen, onClose, universeId, projectId, finalCutId, finalCutName, isExport } = panel
  const copy = useStudioCopy()
  // The open flag goes along so that the query can depend on whether the panel is open.
  const { data: lineage, error } = useFinalCutLineage(universeId, projectId, finalCutId, isOpen)
  // Stays undefined until the lineage is there. Afterwards a text means there is nothing to list,
  // and that text takes the place of the details.
  const unavailable = lineage && lineageUnavailableText(lineage, isExport)
  // The error and loading lines depend on the lineage being absent, so if a later fetch fails
  // while data is held, the details stay on screen. Both lines carry a role, so screen readers
  // announce them.
  return (
    <WorkspaceDialog
      open={isOpen}
      onClose={onClose}
      title={copy('How this was made')}
      closeButton={{ 'aria-label': copy('Close'), 'data-testid': 'final-cut-lineage-close' }}
    >
      <div
        data-testid="final-cut-lineage-panel"
        data-final-cut-lineage="true"
        className="flex flex-col gap-5 text-ui-13"
      >
        <p className="-mt-3 truncate text-ink-2">{finalCutName}</p>
        {!lineage &&
          (error ? (
            <p role="alert" data-testid="final-cut-lineage-error" className="text-fault">
              {copy('This export’s lineage could not be loaded.')}
            </p>
          ) : (
            <p role="status" data-testid="final-cut-lineage-loading" className="text-ink-2">
              {copy('Reading its lineage…')}
            </p>
          ))}
        {unavailable && (
          <p data-testid="final-cut-lineage-unavailable" className="flex gap-2 text-ink-2">
            <Info aria-hidden className="mt-px size-4 shrink-0" />
            {copy(unavailable)}
          </p>
        )}
        {lineage && !unavailable && <RecordedLineage lineage={lineage} {...panel} />}
      </div>
    </WorkspaceDialog>
  )
}

/**
 * Mounted only once a usable lineage exists, so its two lookups don't start for a film that has
 * none.
 */
function RecordedLineage({
  lineage,
  universeId,
  projectId,
  exportedAt,
  onClose,
}: FinalCutLineagePanelProps & { lineage: FinalCutLineage }) {
  const copy = useStudioCopy()
  // The lineage may name no Composition, in which case the id is undefined. The hook is still
  // called, as hooks must run in the same order at each render.
  const { data: composition } = useCompositionById(universeId, projectId, lineage.composition?.id)
  const { data: cut } = useCut(universeId, projectId, lineage.cut?.id, 'movie')
  // Both names are undefined until their queries answer, so the rows are first built without them
  // and again when they arrive.
  const names = { compositionName: composition?.composition.name, cutName: cut?.name, exportedAt }
  // Until the Composition has loaded, the rows are built with an empty set of titles.
  const takes = lineageSourceTakeRows(lineage, composition ? compositionNodeTitles(composition) : {}, copy)
  const missing = lineageMissingText(lineage, copy)
  const linkClass = studioButtonVariants({ size: 'sm' })
  // The links depend on the ids in the lineage, not on the loaded records, so they can be used
  // while the names are still loading or if that fails. Each link also closes the dialog, which
  // would otherwise depend on the navigation to disappear. The sections for source Takes and for
  // missing parts are left out when they have nothing to show, while the technical details are
  // rendered for each recorded lineage.
  return (
    <>
      <section data-testid="final-cut-lineage-made-from" className="flex flex-col gap-3">
        <h3 className="font-medium">{copy('Made from')}</h3>
        <Rows rows={lineageMadeFromRows(lineage, names, copy)} />
        <div className="flex flex-wrap gap-2">
          {lineage.composition && (
            <Link
              href={movieTabHref(universeId, projectId, 'edition')}
              onClick={onClose}
              className={linkClass}
            >
              {copy('Open the Composition')}
            </Link>
          )}
          {lineage.cut && (
            <Link
              href={`/studio/universes/${universeId}/movies/${projectId}/cuts/${lineage.cut.id}`}
              onClick={onClose}
              className={linkClass}
            >
              {copy('Open the timeline')}
            </Link>
          )}
        </div>
      </section>
      {takes.length > 0 && <SourceTakes takes={takes} />}
      {missing && (
        <p data-testid="final-cut-lineage-missing" className="text-ink-2">
          {missing}
        </p>
      )}
      <div data-testid="final-cut-lineage-technical" className="-mx-2">
        <EmptyStatePanel summary={copy('Technical details')}>
          <div className="px-2 pt-2">
            <Rows rows={lineageTechnicalRows(lineage, copy)} />
          </div>
        </EmptyStatePanel>
      </div>
    </>
  )
}

/**
 * The label serves as the React key, so labels must be unique within one list.
 */
function Rows({ rows }: { rows: readonly LineageRow[] }) {
  return (
    <dl className="flex flex-col gap-1.5">
      {rows.map(({ label, value }) => (
        <div key={label} className="flex justify-between gap-6">
          <dt className="shrink-0 text-ink-2">{label}</dt>
          <dd className="min-w-0 text-right wrap-anywhere tabular-nums">{value}</dd>
        </div>
      ))}
    </dl>
  )
}

/**
 * The caller checks for an empty list first, so the heading does not appear without entries.
 */
function SourceTakes({ takes }: { takes: readonly LineageTake[] }) {
  const copy = useStudioCopy()
  // Keys come from the rows and not from the titles, so two Takes may share a title.
  return (
    <section data-testid="final-cut-lineage-shots" className="flex flex-col gap-3">
      <h3 className="font-medium">{copy('Source Takes')}</h3>
      <ul className="flex flex-col gap-1.5">
        {takes.map(({ key, title, binding, state }) => (
          <li key={key} className="flex justify-between gap-6">
            <span className="truncate">{title}</span>
            <span className="shrink-0 text-ink-2">
              {binding} · {state}
            </span>
          </li>
        ))}
      </ul>
    </section>
  )
}
