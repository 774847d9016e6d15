import { Ellipsis, Film, PanelRight, RefreshCw, Save } from 'lucide-react'
import { useShallow } from 'zustand/react/shallow'
import { CompositionStatus } from '@/frontend/components/films/composition-update/composition-status'
import { ExportButton } from '@/frontend/components/films/cut-exports/export-button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceTitleRename } from '@/frontend/components/ui/title-rename'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import type { CutExporter } from '@/frontend/lib/films/cut-exports/cut-exporter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { SaveStatusChip } from './save-status-chip'
import { useCutName } from './use-cut-name'

interface HeaderProps {
  target: SaveTarget
  exporter: CutExporter
  backHref: string
  compositionHref: string
  onRefresh: () => void
}

/** What Cut this is, whether it is safe, and what can be done with all of it. */
export function CutEditorHeader({ target, exporter, backHref, compositionHref, onRefresh }: HeaderProps) {
  const copy = useStudioCopy()
  const name = useCutName(target)
  const isOpen = useCutEditorStore((editor) => editor.project !== undefined)
  return (
    <WorkspaceHeader
      className="mx-2"
      back={{ href: backHref, label: copy('Back to movie') }}
      icon={
        <span className="grid size-9 place-items-center rounded-control bg-ink/6">
          <Film aria-hidden />
        </span>
      }
      title={isOpen ? <WorkspaceTitleRename kind="cut" {...name} /> : copy('Cut')}
      details={
        <>
          <Link href={compositionHref} className="hover:text-ink hover:underline">
            {copy('Film composition')}
          </Link>
          {isOpen && <CompositionStatus {...target} />}
          <CutSaveStatus />
        </>
      }
    >
      <ExportButton exporter={exporter} />
      <SidePanelSwitch />
      <CutActions cutId={target.cutId} onRefresh={onRefresh} />
    </WorkspaceHeader>
  )
}

function CutSaveStatus() {
  const { status, isDirty, lastSavedAt } = useCutEditorStore(
    useShallow((editor) => ({
      status: editor.autosaveStatus,
      isDirty: editor.hasUnsavedChanges,
      lastSavedAt: editor.lastSavedAt,
    })),
  )
  if (status === 'idle' && !isDirty && !lastSavedAt) return null
  return (
    <>
      <span aria-hidden>·</span>
      <SaveStatusChip status={status} isDirty={isDirty} lastSavedAt={lastSavedAt} />
    </>
  )
}

function SidePanelSwitch() {
  const copy = useStudioCopy()
  const isOpen = useCutEditorStore((editor) => editor.isRightMenuOpen)
  const toggle = useCutEditorStore((editor) => editor.toggleRightMenu)
  const label = copy(isOpen ? 'Hide media and inspector' : 'Show media and inspector')
  return (
    <Tooltip label={label}>
      <StudioButton variant="ghost" size="sm" iconOnly aria-label={label} pressed={isOpen} onClick={toggle}>
        <PanelRight aria-hidden />
      </StudioButton>
    </Tooltip>
  )
}

function CutActions({ cutId, onRefresh }: { cutId: string; onRefresh: () => void }) {
  const copy = useStudioCopy()
  const triggerAutosave = useCutEditorStore((editor) => editor.triggerAutosave)
  const canSave = useCutEditorStore(
    (editor) => editor.hasUnsavedChanges && editor.autosaveStatus !== 'saving',
  )
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={<StudioButton variant="ghost" size="sm" iconOnly aria-label={copy('More Cut actions')} />}
      >
        <Ellipsis aria-hidden />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuItem disabled={!canSave} onSelect={() => triggerAutosave(cutId)}>
          <Save aria-hidden />
          {copy('Save now')}
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={onRefresh}>
          <RefreshCw aria-hidden />
          {copy('Refresh cut data')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
