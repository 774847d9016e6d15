/*
 * Asks for a new chat name and stays open until it has been saved. The form passes the trimmed
 * name to onRename, closes when that promise resolves, and shows an error with the typed name kept
 * when it rejects.
 */
import { useId, useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AgentConversation } from '@/frontend/lib/ravo/chat/agent-records'

interface RenameChatDialogProps {
  chat: AgentConversation
  /**
   * Must reject when the renaming fails, as a resolved promise closes the dialog.
   */
  onRename: (title: string) => Promise<void>
  onClose: () => void
}

export function RenameChatDialog({ chat, onRename, onClose }: RenameChatDialogProps) {
  const copy = useStudioCopy()
  const fieldId = useId()
  // Read once, when the dialog appears. Later changes to the chat don't overwrite what is being
  // typed.
  const [name, setName] = useState(chat.title ?? '')
  const [isSaving, setSaving] = useState(false)
  const [hasFailed, setFailed] = useState(false)
  const close = () => {
    // Closing waits for the save, so that a failure still has a place to be shown.
    if (!isSaving) onClose()
  }
  const save = async () => {
    // Takes away the error of an earlier attempt before the next one starts.
    setFailed(false)
    setSaving(true)
    try {
      await onRename(name.trim())
      // isSaving stays true here, which keeps the form blocked until the parent removes it.
      onClose()
    } catch {
      setFailed(true)
      setSaving(false)
    }
  }

  return (
    <WorkspaceDialog open onClose={close} title={copy('Rename chat')} size="sm">
      <form
        className="flex flex-col gap-5"
        onSubmit={(event) => {
          event.preventDefault()
          // The same condition as on the button: “  Rain ” is sent as “Rain”, a name of mere
          // spaces not at all.
          if (!isSaving && name.trim()) void save()
        }}
      >
        <LabeledField
          htmlFor={fieldId}
          label={copy('Chat name')}
          error={hasFailed ? copy('Couldn’t rename this chat. Please try again.') : undefined}
        >
          <Input
            id={fieldId}
            data-initial-focus
            value={name}
            maxLength={160}
            disabled={isSaving}
            onFocus={({ target }) => target.select()}
            onChange={({ target }) => setName(target.value)}
          />
        </LabeledField>
        <DialogFooter onCancel={close} isBusy={isSaving}>
          <StudioButton type="submit" variant="primary" disabled={isSaving || !name.trim()}>
            {copy(isSaving ? 'Saving…' : 'Save')}
          </StudioButton>
        </DialogFooter>
      </form>
    </WorkspaceDialog>
  )
}
