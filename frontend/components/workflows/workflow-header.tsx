/*
 * Draws the bar above an open workflow: its title and owner on the left with the save state, and
 * on the right the run button, the templates button, a menu of further actions and the close
 * button. It holds no state itself. What it shows comes from the workflow state, the naming object
 * and a few flags, and each click goes back to the parent through a callback. Until the workflow
 * has loaded, renaming, running, opening templates and saving as a template are held back, while
 * closing stays possible. A small helper turns the save status into words beside the title.
 */
import { Ellipsis, LayoutTemplate, Play, Redo2, Save, Trash2, Undo2, Workflow, X } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { MenuShortcut } from '@/frontend/components/ui/menu-shortcut'
import { studioModalHeaderClass, studioModalIconClass } from '@/frontend/components/ui/modal-shell'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceTitleRename } from '@/frontend/components/ui/title-rename'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { defaultWorkflowTitle, type OpenWorkflowState } from '@/frontend/lib/workflows/open-workflow'
import type { Naming } from './use-naming'

interface WorkflowHeaderProps {
  /**
   * Serves twice: as the source of the default title, and trimmed as the owner badge beside the
   * title.
   */
  entityName: string
  /**
   * Carries the graph as well as the load, save, undo and redo flags that decide which buttons are
   * enabled.
   */
  state: OpenWorkflowState
  /**
   * An undefined draft means that nobody is renaming. An empty string is a rename in progress
   * whose field has been cleared, so the two must stay distinct.
   */
  naming: Naming
  /** What a run costs, in words. */
  price: string
  /**
   * Disables the run button and swaps its icon, label and price for a spinner and "Running".
   */
  isRunning: boolean
  /**
   * Only adds the spinner beside the save state; it changes no words and disables nothing.
   */
  isReading: boolean
  /**
   * Necessary but not sufficient: the templates button also waits for the workflow to load.
   */
  canOpenTemplates: boolean
  onRun: () => void
  onOpenTemplates: () => void
  onSaveAsTemplate: () => void
  onUndo: () => void
  onRedo: () => void
  onClear: () => void
  onClose: () => void
}

/** Names the workflow and what a run costs, and holds what can be done with all of it. */
export function WorkflowHeader({ entityName, state, naming, ...header }: WorkflowHeaderProps) {
  const copy = useStudioCopy()
  const { graph, title, isLoaded } = state
  // Notes are not steps. A canvas with three notes and nothing else cannot be run, yet it can
  // still be cleared, because it is not empty.
  const hasSteps = graph.nodes.some(({ data }) => data.kind !== 'note')
  // Asks for no edges as well as no nodes, so clearing stays on offer while either is left.
  const isEmpty = graph.nodes.length === 0 && graph.edges.length === 0
  const { price, isRunning } = header
  // A name of nothing but spaces becomes an empty string, which hides the badge.
  const owner = entityName.trim()
  // An empty title falls back to the default as well as a missing one. The badge is compared with
  // this shown title, so a workflow titled exactly like its owner does not print the name twice.
  const shownTitle = title || defaultWorkflowTitle(entityName)
  // Used as the tooltip and as the accessible name, since the two parts of the visible label are
  // styled apart. While running, the accessible name is dropped so that the visible "Running"
  // names the button instead.
  const runName = copy('Run workflow ({0})', price)
  return (
    <header data-no-sheet-drag="" className={`${studioModalHeaderClass} flex-wrap gap-y-2`}>
      <div className="flex min-w-0 grow basis-72 items-center gap-3">
        <span className={`${studioModalIconClass} max-sm:hidden`}>
          <Workflow aria-hidden />
        </span>
        <WorkspaceTitleRename
          kind="workflow"
          title={shownTitle}
          draft={naming.draft ?? ''}
          editing={naming.draft !== undefined}
          onStart={isLoaded ? naming.start : undefined}
          onDraftChange={naming.write}
          onSave={naming.apply}
          onCancel={naming.cancel}
        />
        {owner && owner !== shownTitle && (
          <span className="max-w-40 truncate rounded-full bg-ink/7 px-2.5 py-1 text-ui-12 text-ink-2 max-lg:hidden">
            {owner}
          </span>
        )}
        <SavingState state={state} isReading={header.isReading} />
      </div>
      <div className="ml-auto flex items-center gap-2">
        <Tooltip label={runName}>
          <StudioButton
            variant="primary"
            aria-label={isRunning ? undefined : runName}
            disabled={isRunning || state.status === 'saving' || !hasSteps || !isLoaded}
            onClick={header.onRun}
          >
            {isRunning ? <Spinner size="sm" /> : <Play aria-hidden />}
            {isRunning ? (
              copy('Running')
            ) : (
              <>
                <span className="max-sm:sr-only">{copy('Run workflow')}</span>
                <span className="border-l border-current/25 pl-2 font-medium tabular-nums max-sm:border-0 max-sm:pl-0">
                  {price}
                </span>
              </>
            )}
          </StudioButton>
        </Tooltip>
        <StudioButton disabled={!header.canOpenTemplates || !isLoaded} onClick={header.onOpenTemplates}>
          <LayoutTemplate aria-hidden />
          <span className="max-sm:sr-only">{copy('Templates')}</span>
        </StudioButton>
        <DropdownMenu>
          <DropdownMenuTrigger
            render={
              <StudioButton variant="ghost" iconOnly aria-label={copy('More workflow actions')}>
                <Ellipsis aria-hidden />
              </StudioButton>
            }
          />
          <DropdownMenuContent align="end" className="w-56">
            <DropdownMenuItem disabled={!isLoaded} onClick={header.onSaveAsTemplate}>
              <Save />
              {copy('Save as template')}
            </DropdownMenuItem>
            <DropdownMenuSeparator />
            <DropdownMenuItem disabled={!state.canUndo} onClick={header.onUndo}>
              <Undo2 />
              {copy('Undo')}
              <MenuShortcut keys="⌘Z" />
            </DropdownMenuItem>
            <DropdownMenuItem disabled={!state.canRedo} onClick={header.onRedo}>
              <Redo2 />
              {copy('Redo')}
              <MenuShortcut keys="⇧⌘Z" />
            </DropdownMenuItem>
            <DropdownMenuSeparator />
            <DropdownMenuItem disabled={isEmpty} onClick={header.onClear}>
              <Trash2 />
              {copy('Clear canvas')}
            </DropdownMenuItem>
          </DropdownMenuContent>
        </DropdownMenu>
        <span aria-hidden className="h-5 w-px bg-hairline" />
        <Tooltip label={copy('Close workflow')}>
          <StudioButton variant="ghost" iconOnly aria-label={copy('Close workflow')} onClick={header.onClose}>
            <X aria-hidden />
          </StudioButton>
        </Tooltip>
      </div>
    </header>
  )
}

/**
 * Maps the status in order: saving first, then saved, and whatever else is left reads as unsaved
 * changes. The spinner also turns for reading, so it can stand beside "Saved".
 */
function SavingState({ state: { status, id }, isReading }: { state: OpenWorkflowState; isReading: boolean }) {
  const copy = useStudioCopy()
  // A workflow without an id shows nothing when its status is saved, for example a new one that
  // nobody has changed, because "Saved" would claim a record that has no id yet.
  const settled = id ? copy('Saved') : ''
  // The live region stays mounted even when its text is empty, so that screen readers announce the
  // next change politely.
  return (
    <div aria-live="polite" className="flex shrink-0 items-center gap-2 text-ui-12 text-ink-2">
      {(isReading || status === 'saving') && <Spinner size="xs" />}
      {status === 'saving' ? copy('Saving…') : status === 'saved' ? settled : copy('Unsaved changes')}
    </div>
  )
}
