/*
 * Shows the chapters of a comic with a note on each, and leads from a preview of the script pages
 * to building them. The work itself belongs to `production`: its `ready` chapters set the counts
 * and notes, its `previews` bring up the build step, and its `running` value blocks the preview
 * button and picks the wording. Chapters and scripts are read separately, so each has its own
 * loading and failure state here.
 */
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import type { useComicProduction } from '@/frontend/lib/books/book-production/use-comic-production'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import { ReadyToBuild } from './ready-to-build'
import { whileHere } from './while-here'

interface BuildComicProps {
  production: ReturnType<typeof useComicProduction>
  chapters: readonly Chapter[]
  /**
   * How the reading of the chapter list went. When it failed and there are no chapters, the count
   * of ready ones is left out, so that a failure doesn't read as “0 chapters”.
   */
  reading: Reading
  /** Undefined until the chapter's script was read. */
  isScripted: (chapterId: string) => boolean | undefined
  /**
   * How the reading of the scripts went. A failure adds a notice but leaves the chapter list and
   * the buttons in place.
   */
  scriptReading: { loading: boolean; error: unknown; refetch: () => unknown }
  styleName: string
  design: BookDesign
  onOpenScript: () => void
  onOpenPages: () => void
}

/** Tells which chapters can get pages from their scripts, shows how many, and builds them when that is wanted. */
export function BuildComic({ production, chapters, isScripted, scriptReading, ...props }: BuildComicProps) {
  const copy = useStudioCopy()
  // `running` is undefined when nothing is under way. Any other value disables the preview button,
  // while 'preview' and 'build' each mark their own step as busy.
  const { ready, previews, running, error } = production
  // Counts on `ready` being drawn from `chapters`: with 5 chapters of which 3 are ready, 2 are
  // told to be edited in Chapters instead.
  const others = chapters.length - ready.length
  const noteOn = (chapter: Chapter) => {
    // `includes` compares objects by identity, so `ready` must hold the very objects of
    // `chapters`. An equal copy would be noted as having existing pages.
    if (!ready.includes(chapter)) return copy('Existing pages')
    // Being in `ready` says nothing about a script, so that is asked separately, and a chapter
    // counted as ready can still be noted 'No script'.
    const hasScript = isScripted(chapter.id)
    // Undefined is not the same as false: the script is still unread. While scripts load the note
    // says so, and afterwards a dash stands for one that never arrived, rather than claiming that
    // there is none.
    if (hasScript === undefined) return scriptReading.loading ? copy('Loading…') : '—'
    return copy(hasScript ? 'Ready' : 'No script')
  }
  return (
    <>
      <p className="text-ui-13 font-medium tabular-nums">
        {props.styleName}
        {(chapters.length > 0 || !props.reading.error) &&
          ` · ${copy(
            ready.length === 1 ? '{0} chapter ready to build' : '{0} chapters ready to build',
            ready.length,
          )}`}
      </p>
      {Boolean(scriptReading.error) && (
        <UnreadNotice query={scriptReading}>{copy('Some scripts couldn’t be loaded.')}</UnreadNotice>
      )}
      <ReadList
        query={props.reading}
        isEmpty={chapters.length === 0}
        failed={copy('Couldn’t load chapters')}
        empty={copy('No chapters yet')}
      >
        <ol aria-label={copy('Chapters')} className="flex flex-col divide-y divide-hairline">
          {chapters.map((chapter, index) => (
            <li key={chapter.id} className="flex gap-3 py-2.5 text-ui-13">
              <span className="min-w-0 flex-1 wrap-anywhere">
                {index + 1}. {chapterTitle(chapter, copy)}
              </span>
              <span className="shrink-0 text-ink-2">{noteOn(chapter)}</span>
            </li>
          ))}
        </ol>
      </ReadList>
      {others > 0 && (
        <p className="text-ui-13 text-ink-2">
          {copy(
            others === 1
              ? '{0} chapter has existing pages or art. Edit those pages in Chapters to preserve their content.'
              : '{0} chapters have existing pages or art. Edit those pages in Chapters to preserve their content.',
            others,
          )}
        </p>
      )}
      <div className="flex flex-wrap gap-2">
        <StudioButton
          variant={previews.length > 0 ? 'secondary' : 'primary'}
          disabled={running !== undefined || ready.length === 0}
          onClick={() => void production.preview()}
        >
          {copy(running === 'preview' ? 'Previewing…' : 'Preview script pages')}
        </StudioButton>
        <StudioButton variant="ghost" onClick={props.onOpenScript}>
          {copy('Open Script')}
        </StudioButton>
      </div>
      {previews.length > 0 && (
        <ReadyToBuild
          previews={previews}
          design={props.design}
          isBuilding={running === 'build'}
          onBuild={() => void production.build(whileHere(props.onOpenPages))}
        />
      )}
      {error && (
        <p role="alert" className="text-ui-13 text-fault">
          {error}
        </p>
      )}
    </>
  )
}
