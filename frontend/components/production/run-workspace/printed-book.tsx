/*
 * Shows a book's cover above a button for its file. Both go through the same useOpenFile, the
 * cover as an image and the file under the book's own kind.
 */
import { Download } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { artifactPreviewUrl } from '@/frontend/lib/production/artifact-previews'
import type { ProductionArtifact } from '@/frontend/lib/production/run-results'
import { useOpenFile } from '../open-file'
import { WholePicture } from '../whole-picture'

interface PrintedBookProps {
  book: ProductionArtifact
  /** What it is saved as. */
  name: string
}

/** The cover of a finished book, with its file. */
export function PrintedBook({ book, name }: PrintedBookProps) {
  const copy = useStudioCopy()
  // The viewer has to be rendered below, or whatever openFile wants to show there has no place to
  // appear.
  const { openFile, viewer } = useOpenFile()
  // Without a preview address the cover is left out, and the button stands alone.
  const cover = artifactPreviewUrl(book)
  return (
    <div className="flex w-52 max-w-full flex-col items-center gap-3">
      {cover && (
        <WholePicture
          url={cover}
          label={copy('Front cover')}
          className="max-h-64"
          onOpen={() => openFile({ kind: 'image', url: cover, name })}
        />
      )}
      <StudioButton onClick={() => openFile({ kind: book.kind, url: book.url ?? '', name })}>
        <Download aria-hidden />
        {copy('Download PDF')}
      </StudioButton>
      {viewer}
    </div>
  )
}
