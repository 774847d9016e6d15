/*
 * Asks for the id or address of a world and has the server bring its splat into a place's gallery.
 * The outer dialog holds the importing flag, as it must refuse to close while the form's request
 * runs; the form holds the typed text and the last problem. After a success the caller's
 * onImported is awaited and then the dialog closes, while a failure leaves it open with the
 * message and the text still there.
 */
import { useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { changeRecord } from '@/frontend/lib/api/record-request'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { readGenerationErrorText } from '@/frontend/lib/making/generations/model-3d-request'

interface WorldImport {
  placeId: string
  placeName: string
  universeId: string
  /** The splat stands in the place's gallery by now. */
  onImported: () => unknown
}

interface ImportWorldDialogProps extends WorldImport {
  isOpen: boolean
  onClose: () => void
}

/** Fetches the splat of a world that was made elsewhere. It can't be closed while that goes on. */
export function ImportWorldDialog({ isOpen, onClose, ...world }: ImportWorldDialogProps) {
  const copy = useStudioCopy()
  const [isImporting, setImporting] = useState(false)
  // Guards the ways of closing that the dialog itself offers. The form gets the plain onClose, for
  // the end of a successful import and for its footer, which learns through isBusy that an import
  // is running.
  const close = () => {
    if (!isImporting) onClose()
  }
  return (
    <WorkspaceDialog open={isOpen} onClose={close} title={copy('Import from World Labs')}>
      <ImportForm {...world} {...{ isImporting, setImporting, onClose }} />
    </WorkspaceDialog>
  )
}

interface ImportFormProps extends WorldImport {
  isImporting: boolean
  setImporting: (isImporting: boolean) => void
  onClose: () => void
}

/** Begins empty at each opening. */
function ImportForm({
  placeId,
  placeName,
  universeId,
  onImported,
  isImporting,
  setImporting,
  onClose,
}: ImportFormProps) {
  const copy = useStudioCopy()
  const [typed, setTyped] = useState('')
  const [problem, setProblem] = useState('')
  // Spaces alone count as nothing typed, which stops both the button and the Enter key. An address
  // is sent in the same field as an id and is not taken apart here.
  const worldId = typed.trim()

  const importSplat = async () => {
    // Enter calls this without going through the button, so the button's disabled state is not
    // enough and both conditions are checked again.
    if (!worldId || isImporting) return
    setProblem('')
    setImporting(true)
    try {
      await changeRecord('/api/ai/import-place-splat', {
        method: 'POST',
        body: { entityType: 'place', entityId: placeId, universeId, worldId },
        failure: readGenerationErrorText,
      })
      // Stands inside the try, so a rejection here is shown as a problem too and keeps the dialog
      // open.
      await onImported()
      onClose()
    } catch (failure) {
      setProblem(copy(humanizeError(failure, text('Failed to import splat from World Labs'))))
    }
    // Reached after success and failure alike, since the catch doesn't throw again. The flag lives
    // in the outer component and outlasts the form, so leaving it set would block closing and any
    // further import.
    setImporting(false)
  }
  return (
    <>
      <div className="flex flex-col gap-4 text-ui-13">
        <p className="text-pretty text-ink-2">
          {copy(
            'Preserve an existing set for {0} using its original world ID before January 8, 2027. No new World Labs generation is started.',
            placeName,
          )}
        </p>
        <LabeledField label={copy('World ID or Marble URL')} htmlFor="world-id">
          <Input
            id="world-id"
            value={typed}
            placeholder={copy('A UUID, or the address of the world’s page')}
            autoComplete="off"
            spellCheck={false}
            readOnly={isImporting}
            onChange={(event) => setTyped(event.target.value)}
            onKeyDown={(event) => {
              // While an input method is composing, Enter confirms a word and must not send the
              // form.
              if (event.key === 'Enter' && !event.nativeEvent.isComposing) void importSplat()
            }}
          />
        </LabeledField>
        {problem && (
          <p role="alert" className="text-fault">
            {problem}
          </p>
        )}
      </div>
      <DialogFooter onCancel={onClose} isBusy={isImporting}>
        <StudioButton variant="primary" disabled={!worldId || isImporting} onClick={() => void importSplat()}>
          {isImporting && <Spinner size="sm" />}
          {copy(isImporting ? 'Importing…' : 'Import splat')}
        </StudioButton>
      </DialogFooter>
    </>
  )
}
