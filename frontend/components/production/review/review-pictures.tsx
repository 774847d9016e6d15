import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useOpenFile } from '../open-file'
import { WholePicture } from '../whole-picture'

interface ReviewPicturesProps {
  title: string
  /** One, or the pages of a chapter in their order. */
  pages: readonly string[]
  compact: boolean
  /** Stands in place of a picture that can't be loaded. */
  missing: ReactNode
}

/** Pictures to be judged: each whole, and as large as the window on a press. */
export function ReviewPictures({ title, pages, compact, missing }: ReviewPicturesProps) {
  const copy = useStudioCopy()
  const { openFile, viewer } = useOpenFile()
  return (
    <>
      <ul
        aria-label={title}
        className="flex gap-2 overflow-x-auto rounded-control *:first:ml-auto *:last:mr-auto"
      >
        {pages.map((url, index) => (
          <li key={url} className="max-w-full shrink-0">
            <WholePicture
              url={url}
              label={pages.length === 1 ? title : `${title}, ${copy('Page {0}', index + 1)}`}
              className={compact ? 'max-h-40' : 'max-h-[min(55vh,44rem)]'}
              missing={missing}
              onOpen={() => openFile({ kind: 'image', url, name: title, pages })}
            />
          </li>
        ))}
      </ul>
      {viewer}
    </>
  )
}
