/*
 * Offers the edit, duplicate and delete actions for one library entry. Editing and duplicating
 * only hand a source to `onEdit`, and the work goes on in the editor. Deleting takes two steps:
 * the menu item sets `isAsked`, which opens the confirmation, and only its confirm button runs
 * `remove`. The outcome is told in a toast.
 */
import { Copy, Ellipsis, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { PromptFormSource } from '@/frontend/lib/making/prompts/prompt-form'
import { useDeleteUserPrompt } from '@/frontend/lib/making/prompts/use-user-prompts'
import type { PromptLibraryEntry } from './library-entries'

/** Opens the editor with a saved prompt, or with the first values of a new one. */
export type EditPrompt = (source: PromptFormSource) => void

/** What can be done with a prompt, beside copying it. The Studio's own can only be the start of another. */
export function PromptActions({ entry, onEdit }: { entry: PromptLibraryEntry; onEdit: EditPrompt }) {
  const copy = useStudioCopy()
  // The promise form is needed here, as `remove` waits for it before it reports success and
  // catches its failure.
  const { mutateAsync: deletePrompt } = useDeleteUserPrompt()
  // Kept outside the menu, like the dialog it opens, so the question does not depend on the menu's
  // content staying on screen.
  const [isAsked, setAsked] = useState(false)
  const { prompt, source } = entry
  // Gates both Edit and Delete. For a preset only Duplicate is left, which seeds a new prompt:
  // "Fog" starts out as "Fog Copy".
  const isOwn = source === 'custom'

  // Handles its own failures, so the promise that the confirmation gets resolves after a failed
  // deletion too.
  const remove = async () => {
    // A missing or blank id stops here with a message, before any request is made.
    if (!prompt.id?.trim()) {
      toast.error(copy('This prompt cannot be deleted (missing id).'))
      return
    }
    try {
      await deletePrompt(prompt.id)
      toast.success(copy('Prompt deleted'))
    } catch (failure) {
      toast.error(copy(humanizeError(failure, text('Failed to delete prompt'))))
    }
  }
  return (
    <>
      {isOwn && (
        <StudioButton onClick={() => onEdit({ editingPrompt: prompt })}>
          <Pencil aria-hidden />
          {copy('Edit')}
        </StudioButton>
      )}
      <DropdownMenu>
        <DropdownMenuTrigger render={<StudioButton iconOnly aria-label={copy('More prompt actions')} />}>
          <Ellipsis aria-hidden />
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          <DropdownMenuItem
            onSelect={() => onEdit({ initialPromptSeed: { ...prompt, title: `${prompt.title} Copy` } })}
          >
            <Copy aria-hidden />
            {copy('Duplicate')}
          </DropdownMenuItem>
          {isOwn && (
            <DropdownMenuItem className="text-fault" onSelect={() => setAsked(true)}>
              <Trash2 aria-hidden className="text-fault" />
              {copy('Delete')}
            </DropdownMenuItem>
          )}
        </DropdownMenuContent>
      </DropdownMenu>
      <ConfirmationModal
        isOpen={isAsked}
        onClose={() => setAsked(false)}
        onConfirm={remove}
        title={copy('Delete Prompt')}
        description={copy(
          'Are you sure you want to delete "{0}"? This action cannot be undone.',
          prompt.title,
        )}
        confirmText={copy('Delete')}
        confirmingText={copy('Deleting...')}
      />
    </>
  )
}
