import { ConfirmationModal, Naming } from '@/frontend/components/ui/confirmation-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

const consequences = [
  text('All movies and books in this universe'),
  text('All characters, places, and items'),
  text('All scenes, chapters, cuts, and generated media'),
  text('All relationships and lore tied to this universe'),
]

interface UniverseDeletionProps {
  name: string
  isOpen: boolean
  onClose: () => void
  /** It resolves after a failure too, of which the page has spoken by then. */
  onConfirm: () => Promise<unknown>
}

/** Asks before a whole world is deleted, and has the person type a word first. */
export function UniverseDeletion({ name, ...dialog }: UniverseDeletionProps) {
  const copy = useStudioCopy()
  return (
    <ConfirmationModal
      {...dialog}
      title={copy('Delete Universe')}
      description={
        name ? (
          <Naming
            text={copy('You are about to permanently delete “{0}”. This cannot be undone.')}
            name={name}
          />
        ) : (
          copy('You are about to permanently delete this universe. This cannot be undone.')
        )
      }
      consequences={consequences.map((consequence) => copy(consequence))}
      confirmPhrase="DELETE"
      confirmText={copy('Delete Universe')}
      confirmingText={copy('Deleting...')}
    />
  )
}
