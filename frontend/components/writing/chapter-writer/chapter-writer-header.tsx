/*
 * Draws the top bar of the chapter workspace: a way back, a title, a status and, when given, the
 * writing tools. The caller decides where the back link leads and what a click on it does, while
 * its label and tooltip are set here after the spread. Without tools the bar still stands, which
 * serves a chapter that is loading or can't be found.
 */
import { BookOpen } from 'lucide-react'
import type { ReactNode } from 'react'
import { type WayBack, WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { FrameHeader } from '@/frontend/components/writing/writer-frame/writer-frame'
import { WriterTools, type WriterToolsProps } from '@/frontend/components/writing/writer-frame/writer-tools'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ChapterWriterHeaderProps {
  title: string
  status?: ReactNode
  back: Pick<WayBack, 'href' | 'onClick'>
  /** Missing while there is no chapter to use them on. */
  tools?: Omit<WriterToolsProps, 'entityKind' | 'focusOn'>
}

export function ChapterWriterHeader({ title, status, back, tools }: ChapterWriterHeaderProps) {
  const copy = useStudioCopy()
  return (
    <FrameHeader>
      <WorkspaceHeader
        back={{ ...back, label: copy('Back to book Write tab'), tooltip: copy('Back to Write') }}
        icon={<BookOpen aria-hidden />}
        title={title}
        status={status}
      >
        {tools && <WriterTools entityKind="chapter" focusOn="page" {...tools} />}
      </WorkspaceHeader>
    </FrameHeader>
  )
}
