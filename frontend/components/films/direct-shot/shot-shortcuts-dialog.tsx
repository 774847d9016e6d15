/*
 * Lists the keyboard shortcuts of the Shot editor in a small dialog. Combos and labels come from
 * shotEditorShortcuts, so a new entry there appears here without a change to this code. The dialog
 * only displays them and doesn't handle the keys.
 */
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { shotEditorShortcuts } from '@/frontend/lib/films/shots/shot-editor-shortcuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/**
 * The parent owns the open state, and both the dialog and the Done button ask it to close through
 * onClose. Each combo is also the key of its row, so no two entries of the list may share one.
 */
export function ShotShortcutsDialog({ open, onClose }: { open: boolean; onClose: () => void }) {
  const copy = useStudioCopy()
  return (
    <WorkspaceDialog open={open} onClose={onClose} title={copy('Keyboard shortcuts')} size="sm">
      <ul className="flex flex-col gap-2.5 text-ui-13">
        {shotEditorShortcuts.map(({ combo, label }) => (
          <li key={combo} className="flex items-center justify-between gap-4">
            {copy(label)}
            <ShortcutKeys combo={combo} />
          </li>
        ))}
      </ul>
      <p className="text-ui-12 text-ink-2">
        {copy('Single-letter shortcuts stand down while you type, and while a dialog is open.')}
      </p>
      <DialogFooter>
        <StudioButton variant="primary" onClick={onClose}>
          {copy('Done')}
        </StudioButton>
      </DialogFooter>
    </WorkspaceDialog>
  )
}
