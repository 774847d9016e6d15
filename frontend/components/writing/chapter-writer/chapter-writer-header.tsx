import { BookOpenText } from 'lucide-react'
import type { ReactNode } from 'react'
import { FrameHeader } from '@/frontend/components/writing/writer-frame/writer-frame'
import { type WayBack, WriterHeader } from '@/frontend/components/writing/writer-frame/writer-header'
import { WriterTools, type WriterToolsProps } from '@/frontend/components/writing/writer-frame/writer-tools'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ChapterWriterHeaderProps {
  title?: string
  status?: ReactNode
  back: Pick<WayBack, 'href' | 'onClick'>
  /** Missing while there is no chapter to use them on. */
  tools?: Omit<WriterToolsProps, 'entityKind' | 'focusOn'>
}

export function ChapterWriterHeader({ title = '', status, back, tools }: ChapterWriterHeaderProps) {
  const copy = useStudioCopy()
  return (
    <FrameHeader>
      <WriterHeader
        back={{ ...back, label: copy('Back to book Write tab'), tooltip: copy('Back to Write') }}
        icon={<BookOpenText aria-hidden />}
        title={title}
        status={status}
      >
        {tools && <WriterTools entityKind="chapter" focusOn="page" {...tools} />}
      </WriterHeader>
    </FrameHeader>
  )
}
