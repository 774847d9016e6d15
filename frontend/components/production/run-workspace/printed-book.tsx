import { Download } from 'lucide-react'
import { MediaFrame } from '@/frontend/components/media/media-frame'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { artifactPreviewUrl } from '@/frontend/lib/production/artifact-previews'
import type { ProductionArtifact } from '@/frontend/lib/production/run-results'
import { useOpenFile } from '../open-file'

interface PrintedBookProps {
  book: ProductionArtifact
  /** What it is saved as. */
  name: string
}

/** The cover of a finished book, with its file. */
export function PrintedBook({ book, name }: PrintedBookProps) {
  const copy = useStudioCopy()
  const { openFile } = useOpenFile()
  const cover = artifactPreviewUrl(book)
  return (
    <div className="flex w-44 max-w-full flex-col items-center gap-3">
      {cover && (
        <MediaFrame src={cover} alt={copy('Front cover')} fit="contain" className="h-60 rounded-control" />
      )}
      <StudioButton onClick={() => openFile({ kind: book.kind, url: book.url ?? '', name })}>
        <Download aria-hidden />
        {copy('Download PDF')}
      </StudioButton>
    </div>
  )
}
