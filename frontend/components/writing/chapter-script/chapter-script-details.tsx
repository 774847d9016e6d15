/*
 * Puts together the sections of a chapter's details sheet as plain data, which `DetailsSheet` lays
 * out. The sections on versions and length depend on an opened script; references, pages and
 * managing are there without it. Docked, the sheet isn't modal, so the script beside it can still
 * be used.
 */
import { ScrollText } from 'lucide-react'
import { DetailsSheet } from '@/frontend/components/ui/details-sheet'
import {
  manageChapterDetails,
  pagesDetails,
  referencesDetails,
} from '@/frontend/components/writing/chapter-writer/chapter-details-sections'
import { ScriptLength, versionDetails } from '@/frontend/components/writing/texts/script-details-sections'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterScriptWriter } from './use-chapter-script-writer'

interface ChapterScriptDetailsProps {
  universeId: string
  projectId: string
  chapter: Chapter
  /**
   * The same writer that the editor beside the sheet uses, so length and versions belong to the
   * text being written and not to a second copy.
   */
  writer: ChapterScriptWriter
  /** Beside the script instead of over it. */
  isDocked: boolean
  /**
   * Handed to the managing section as it is. `ChapterScriptWriter` closes the sheet in its handler
   * before it passes the deletion on.
   */
  onDelete: () => void
  onClose: () => void
}

/** Versions, length, references and pages of a comic's chapter. */
export function ChapterScriptDetails(props: ChapterScriptDetailsProps) {
  // The props are also passed on whole, since the sections for references and pages take what they
  // need from them.
  const { chapter, writer, isDocked, onDelete, onClose } = props
  const copy = useStudioCopy()
  return (
    <DetailsSheet
      open
      organized
      docked={isDocked}
      modal={!isDocked}
      width={520}
      title={copy('Chapter details')}
      onClose={onClose}
      sections={[
        // Nothing can be said of a text that hasn't been read.
        ...(writer.isOpen
          ? [
              versionDetails(copy, {
                writing: writer,
                script: writer.script,
                approveLabel: copy('Approve chapter'),
              }),
              {
                id: 'script',
                title: copy('Script'),
                description: copy('Length of this chapter.'),
                icon: <ScrollText aria-hidden />,
                rows: [
                  {
                    label: copy('Length of a text'),
                    value: <ScriptLength text={writer.text} unit="panel" />,
                  },
                ],
              },
            ]
          : []),
        referencesDetails(copy, props),
        pagesDetails(copy, props, {
          description: copy('The pages laid out for this chapter.'),
          length: formatPageCount(chapter.pages.length, copy),
          openLabel: copy('Open pages'),
        }),
        manageChapterDetails(copy, onDelete),
      ]}
    />
  )
}
