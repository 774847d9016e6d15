/*
 * Takes chapters of prose from selection through preview to replaced pages, with a way back to the
 * earlier layouts. One main button carries the flow: without previews it asks for them, and with
 * previews it replaces the pages. `production` owns the previews, backups, exclusions and
 * messages, and while it runs something, the buttons that start work are disabled. When previews
 * appear, `beginReview` brings them into view and may take the focus off the button, so that
 * pressing again doesn't confirm unseen pages.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import type { ProseProduction } from '@/frontend/lib/books/book-production/use-prose-production'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import type { Reading } from '@/frontend/lib/cache/reading'
import { formatChapterCount, formatWordCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { IncludedChapters } from './included-chapters'
import { PagesCompared } from './pages-compared'
import { whileHere } from './while-here'
import type { WrittenWords } from './written-words'

interface BuildProseProps {
  production: ProseProduction
  chapters: readonly Chapter[]
  reading: Reading
  /**
   * Looked up by chapter id. Only a number counts as a known word count; a chapter with anything
   * else, or with no entry, can't be selected.
   */
  written: WrittenWords
  /**
   * Goes on to `IncludedChapters` and has no part in what is selected or built here.
   */
  outdated: readonly string[]
  scriptReading: { loading: boolean; error: unknown; refetch: () => unknown }
  /** The style in which the pages are made, in words. */
  look: string
  /**
   * Stays available while something runs, unlike the buttons that start, cancel or restore.
   */
  onOpenWrite: () => void
  onOpenPages: () => void
}

/** Chooses chapters, shows their present pages beside those to come, and replaces them when that is wanted. */
export function BuildProse({
  production,
  chapters,
  written,
  scriptReading,
  look,
  ...props
}: BuildProseProps) {
  const copy = useStudioCopy()
  // `excluded` lists the chapters left out, not those taken in, so a chapter is included until it
  // is toggled off. `running` tells more than busy or idle: 'build' and 'refresh' each change the
  // words on their own button.
  const { previews, backups, excluded, running, status, error } = production
  // Tests for a number and not for a truthy value, so a chapter with 0 words still counts as
  // selected. One whose words are unknown doesn't, even if nobody has excluded it.
  const selected = chapters.filter(({ id }) => typeof written.get(id) === 'number' && !excluded.includes(id))
  // The filter above has already made sure of a number; the fallback is there for the type of
  // `get`. Chapters of 1200 and 800 words make 2 chapters and 2000 words.
  const words = selected.reduce((sum, { id }) => sum + (written.get(id) ?? 0), 0)
  // Totals stay hidden until the scripts are read without an error, since a partial reading would
  // give too low a number. A failed chapter list hides them only if there are no chapters to show.
  const isRead =
    !scriptReading.loading && !scriptReading.error && (chapters.length > 0 || !props.reading.error)
  // Covers every kind of run, so a restore can't be started during a build, nor a replacement
  // during a refresh.
  const isBusy = running !== undefined
  // Decides what the main button does and says. It also keeps that button usable when no chapter
  // is selected any more, because the previews are then what gets replaced.
  const hasPreviews = previews.length > 0
  return (
    <>
      <div className="flex flex-wrap justify-between gap-x-4 gap-y-1 text-ui-13">
        <p className="font-medium tabular-nums">
          {isRead && `${formatChapterCount(selected.length, copy)} · ${formatWordCount(words, copy)}`}
        </p>
        <p className="text-ink-2">{look}</p>
      </div>
      {Boolean(scriptReading.error) && (
        <UnreadNotice query={scriptReading}>{copy('Some scripts couldn’t be loaded.')}</UnreadNotice>
      )}
      <IncludedChapters
        chapters={chapters}
        reading={props.reading}
        written={written}
        isReading={scriptReading.loading}
        excluded={excluded}
        outdated={props.outdated}
        disabled={isBusy}
        onToggle={production.toggle}
      />
      <div className="text-ui-13 text-ink-2">
        <p>
          {copy(
            'This builds the numbered opening and story pages for each chapter. Edit the book’s covers separately in Pages.',
          )}
        </p>
        <p>
          {copy(
            'Building replaces the existing page layouts of selected chapters. Your writing stays in Write.',
          )}
        </p>
      </div>
      {hasPreviews && (
        // Scrolling down folds the Studio's bar away, and what lies below it moves up.
        <div ref={beginReview} tabIndex={-1} className="flex scroll-mt-18 flex-col gap-5 outline-none">
          {previews.map((preview) => (
            <PagesCompared key={preview.id} preview={preview} />
          ))}
        </div>
      )}
      {/* In reach, however many pages there are to look at. */}
      <div className="sticky bottom-0 -mx-5 flex flex-wrap items-center gap-2 border-t border-hairline bg-surface-1 px-5 py-2">
        <StudioButton
          variant="primary"
          disabled={isBusy || scriptReading.loading || (selected.length === 0 && !hasPreviews)}
          onClick={() => void (hasPreviews ? production.replace() : production.preview())}
        >
          {copy(
            running === 'build'
              ? 'Working…'
              : hasPreviews
                ? 'Replace reviewed pages'
                : 'Preview pages from Write',
          )}
        </StudioButton>
        {hasPreviews && (
          <StudioButton variant="ghost" disabled={isBusy} onClick={production.discardPreviews}>
            {copy('Cancel')}
          </StudioButton>
        )}
        <StudioButton variant="ghost" onClick={props.onOpenWrite}>
          {copy('Open Write')}
        </StudioButton>
        <p role="status" className="basis-full text-ui-13 empty:sr-only">
          {status}
        </p>
        {(error || running === 'refresh') && (
          <div
            role="alert"
            className="flex basis-full flex-wrap items-center gap-x-4 gap-y-2 text-ui-13 text-fault"
          >
            {error}
            <StudioButton
              size="sm"
              disabled={isBusy}
              onClick={() => void production.refresh(whileHere(props.onOpenPages))}
            >
              {copy(running === 'refresh' ? 'Refreshing…' : 'Refresh and check Pages')}
            </StudioButton>
          </div>
        )}
      </div>
      {(hasPreviews || backups.length > 0) && (
        <p className="text-ui-13 text-ink-2">
          {copy(
            'You can restore the previous layout for each rebuilt chapter in this tab until you edit it or close the tab.',
          )}
        </p>
      )}
      {backups.length > 0 && (
        <div className="flex flex-wrap gap-2">
          <StudioButton size="sm" onClick={props.onOpenPages}>
            {copy('Check Pages')}
          </StudioButton>
          {backups.map((backup) => (
            <StudioButton
              key={backup.id}
              size="sm"
              variant="ghost"
              disabled={isBusy}
              onClick={() => void production.restore(backup)}
            >
              {copy('Restore {0}', chapterTitle(backup, copy))}
            </StudioButton>
          ))}
        </div>
      )}
    </>
  )
}

/** Nobody replaces pages without having seen the new ones, as with a second press on the same button. */
function beginReview(previews: HTMLElement | null) {
  // React calls this ref with the element when the previews appear and with null when they go,
  // hence the `?.`. Being declared outside the component, it stays the same function between
  // renders; one written inline would be called on each render and scroll the person back every
  // time.
  previews?.scrollIntoView({ block: 'start' })
  // Focus moves only if it was already among the neighbours of the previews, such as on the main
  // button, and so isn't taken from elsewhere on the screen. `preventScroll` keeps the position
  // that `scrollIntoView` has just chosen.
  if (previews?.parentElement?.contains(document.activeElement)) previews.focus({ preventScroll: true })
}
