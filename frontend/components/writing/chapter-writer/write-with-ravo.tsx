import { useFreshReferences } from '@/frontend/components/writing/entity-references/use-fresh-references'
import { RavoWritingDialog } from '@/frontend/components/writing/writer-frame/ravo-writing-dialog'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'

interface WriteWithRavoProps {
  universeId: string
  projectId: string
  chapter: Chapter
  text: string
  onWritten: (text: string) => void
  onClose: () => void
}

/** The dialog in which the assistant writes a text for the chapter. Mounted while it is open. */
export function WriteWithRavo({ projectId, chapter, ...dialog }: WriteWithRavoProps) {
  return (
    <RavoWritingDialog
      {...dialog}
      kind="chapter"
      id={chapter.id}
      entityType="book"
      entityId={projectId}
      title={chapter.title.trim() || 'Untitled chapter'}
      references={useFreshReferences(dialog.universeId, chapter.context)}
    />
  )
}
