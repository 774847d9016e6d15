/*
 * Asks for a name and creates an entity of the kind that was dropped on the graph. Submitting goes
 * through the form of the overlay to run, and isBusy from the same hook keeps the form from
 * submitting twice. On success the new id goes to onCreated, with which GraphDialogs files the
 * drop point, and then the dialog closes.
 */
import { useId, useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useCreateStudioEntity } from '@/frontend/lib/worlds/entities/use-studio-entity-mutations'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { GraphDialogOverlay } from './graph-dialog-overlay'
import { useDialogTask } from './use-dialog-task'

/**
 * The Record type makes a new kind without a title fail to compile. The titles are translated only
 * when the dialog is drawn, since copy comes from a hook.
 */
const NEW_ENTITY_TITLES: Record<ConnectedKind, string> = {
  character: text('New character'),
  place: text('New place'),
  item: text('New item'),
}

interface NewEntityDialogProps {
  kind: ConnectedKind
  universeId: string
  universeName: string
  /** Hears the new entity's id before any list shows it. */
  onCreated: (id: string) => void
  onClose: () => void
}

/** Asks for the name of what was put on the canvas. */
export function NewEntityDialog({
  kind,
  universeId,
  universeName,
  onCreated,
  onClose,
}: NewEntityDialogProps) {
  const copy = useStudioCopy()
  const id = useId()
  const [name, setName] = useState('')
  const { mutateAsync: create } = useCreateStudioEntity(kind)
  const { isBusy, run } = useDialogTask(async () => {
    // A name of blanks alone counts as missing, and the dialog stays open for another try.
    if (!name.trim()) {
      toast.error(copy('Enter a name.'))
      return
    }
    // The id exists only after this has succeeded. If it throws, nothing below runs, so the dialog
    // stays open with the name still in it.
    const entity = await create({ name: name.trim(), description: '', universeId, universeName })
    onCreated(entity.id)
    toast.success(copy('Created.'))
    onClose()
  }, text('Could not create entity.'))
  return (
    <GraphDialogOverlay
      title={copy(NEW_ENTITY_TITLES[kind])}
      width={340}
      submitLabel={copy('Create')}
      isBusy={isBusy}
      onSubmit={run}
      onCancel={onClose}
    >
      <div className="flex flex-col gap-2">
        <Label htmlFor={id}>{copy('Name')}</Label>
        <Input
          id={id}
          data-initial-focus
          autoComplete="off"
          value={name}
          placeholder={copy('Name')}
          onChange={(event) => setName(event.target.value)}
        />
      </div>
    </GraphDialogOverlay>
  )
}
