/*
 * Shows the videos and sounds available to the open Cut in groups that can be searched, previewed,
 * reviewed, added and deleted. The media come from the editor store and pass through isGone,
 * groupMedia and findMedia before they are drawn, and additions and removals go back through the
 * same store. Preview and source viewer give way to each other: a review stops the preview, and
 * playing a row closes the viewer. Searching, folding a group and changing the tab stop the
 * preview as well.
 */
import { ChevronRight, Film, Music, Search, X } from 'lucide-react'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { focusQuietly } from '@/frontend/components/ui/focus-place'
import { Input } from '@/frontend/components/ui/input'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import type { SourceRange } from '@/frontend/lib/films/cut-document/append-media'
import { isGone } from '@/frontend/lib/films/cut-document/cut-media'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { askForThumbnails } from '@/frontend/lib/films/cut-editor/media-thumbnails'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useDeleteExtractedAudio } from '@/frontend/lib/media/media-operations'
import { movieTabHref, withBackTo } from '@/frontend/lib/navigation/back-links'
import { Link, useParams, usePathname, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { routeParam } from '@/frontend/lib/navigation/route-ids'
import { cn } from '@/frontend/lib/styling/cn'
import { CutMediaItemRow, type MediaActions } from './cut-media-item-row'
import { findMedia, groupMedia, type MediaTab, openFromTheStart } from './media-groups'
import { MediaRows } from './media-rows'
import { SourceViewer } from './source-viewer'
import { useMediaCompletion } from './use-media-completion'
import { useMediaPreview } from './use-media-preview'
import { useMediaWaveforms } from './use-media-waveforms'

/** All videos and sounds of the movie, to be added to the open Cut. */
export function CutMediaBrowser() {
  const cutId = useCutEditorStore((editor) => editor.cutId)
  const media = useCutEditorStore((editor) => editor.project?.media)
  // The key gives each Cut its own browser state, so the tab, search words and unfolded groups of
  // one Cut don't carry over to the next. Nothing is drawn while there is no project.
  return media && <MediaBrowser key={cutId} media={media} />
}

/**
 * Only sends an event on the window; the reload is up to its listeners. The notice about an unread
 * library uses it as its retry.
 */
const refreshMedia = () => window.dispatchEvent(new Event('refreshProjectMedia'))

function MediaBrowser({ media }: { media: readonly TimelineMedia[] }) {
  const copy = useStudioCopy()
  const { id, projectId } = useParams()
  // The page's own address with its query, passed to withBackTo for the link at the bottom.
  const here = `${usePathname()}?${useSearchParams()}`
  const [tab, setTab] = useState<MediaTab>('video')
  const [query, setQuery] = useState('')
  // Undefined until a group is first folded or unfolded, and openFromTheStart decides until then.
  // From that moment this set holds for both tabs, so switching tabs no longer brings back the
  // defaults.
  const [chosenOpen, setChosenOpen] = useState<ReadonlySet<string>>()
  // The medium that waits for confirmation; the dialog is open exactly while this is set.
  const [deleted, setDeleted] = useState<TimelineMedia>()
  // Kept apart from isReviewing because it outlives the viewer: after closing, the id still goes
  // to MediaRows in keptIds, and the focus may have to return to a button in that row.
  const [reviewedId, setReviewedId] = useState<string>()
  const [isReviewing, setReviewing] = useState(false)
  const top = useRef<HTMLDivElement>(null)
  const viewer = useRef<HTMLVideoElement>(null)
  // The button that opened the viewer, so that closing it from the keyboard can return the focus
  // there.
  const reviewButton = useRef<HTMLElement>(null)
  const deleteSound = useDeleteExtractedAudio()
  const { playingId, failedId, toggle, stop } = useMediaPreview()

  // Gone media are dropped before grouping, so they count neither in the groups nor on the tabs.
  const browsable = useMemo(() => media.filter((entry) => !isGone(entry)), [media])
  const groups = useMemo(() => groupMedia(browsable), [browsable])
  const shown = useMemo(() => findMedia(groups, tab, query), [groups, tab, query])
  const open = useMemo(() => chosenOpen ?? openFromTheStart(groups, tab), [chosenOpen, groups, tab])
  // The audio tab hides the viewer without ending the review, so going back to the videos shows it
  // again unless something was played meanwhile. It also closes by itself when the reviewed medium
  // leaves the list.
  const reviewed = tab === 'video' && isReviewing ? browsable.find(({ id }) => id === reviewedId) : undefined
  const fps = useCutEditorStore((editor) => editor.project?.timeline.fps ?? 30)
  const lacksLibrary = useCutEditorStore((editor) => editor.project?.lacksLibrary)
  const isMeasuring = useMediaCompletion()
  const { waveforms, draw } = useMediaWaveforms(browsable, tab === 'audio')
  // A waveform of null is still being drawn, while a missing one was never asked for. Only null
  // brings up the spinner.
  const isDrawing = tab === 'audio' && Object.values(waveforms).includes(null)
  // Spaces alone don't count as a search.
  const isSearching = query.trim() !== ''

  // Asks for fresh media whenever the window regains the focus, so that media made elsewhere in
  // the meantime can turn up.
  useEffect(() => {
    window.addEventListener('focus', refreshMedia)
    return () => window.removeEventListener('focus', refreshMedia)
  }, [])

  const search = (words: string) => {
    stop()
    setQuery(words)
  }
  // Starts from open, not from chosenOpen, so the first click keeps the other default groups as
  // they are. With a and b open by default, a click on b stores only a, and a second click stores
  // both again.
  const toggleGroup = (source: string) => {
    stop()
    setChosenOpen(
      new Set(open.has(source) ? [...open].filter((other) => other !== source) : [...open, source]),
    )
  }
  // Appends a medium to the Cut, whole or only the given range. Thumbnails are asked for only once
  // the editor has accepted it; a refusal is shown as a toast with the editor's message.
  const add = useCallback(
    (entry: TimelineMedia, range?: SourceRange) => {
      if (entry.type === 'image') return
      const { ok, message } = readCutEditor().appendMedia(entry, range)
      if (ok) askForThumbnails(entry)
      else toast.error(copy(message))
    },
    [copy],
  )
  // Stays the same object only while stop, toggle and draw keep their identity. If one of those
  // hooks returned a new function on each render, every mounted row would be drawn again despite
  // its memo.
  const actions = useMemo<MediaActions>(
    () => ({
      add: (entry) => add(entry),
      review: ({ id }, button) => {
        stop()
        reviewButton.current = button
        // Flushing mounts the viewer at once. With an ordinary batched update viewer.current would
        // still be null on the next line when the viewer was closed, and the focus would go
        // nowhere.
        flushSync(() => {
          setReviewedId(id)
          setReviewing(true)
        })
        // The focus must not scroll by itself, or the page would jump before the smooth scroll
        // below begins.
        viewer.current?.focus({ preventScroll: true })
        top.current?.scrollIntoView({ behavior: 'smooth', block: 'start' })
      },
      togglePlay: (id, player) => {
        setReviewing(false)
        toggle(id, player)
      },
      askToDelete: setDeleted,
      drawWaveform: (sound) => void draw(sound),
    }),
    [add, stop, toggle, draw],
  )
  // Deletes the file first and takes the medium out of the editor only when that has succeeded, so
  // a failure leaves the list as it was. The error is caught here, so the promise given to the
  // dialog resolves either way.
  const deleteForGood = async ({ id, url }: TimelineMedia) => {
    // Remembered before the wait, because another Cut may be open by the time the deletion is
    // done. The editor is read again afterwards, and the medium is removed only if the same Cut is
    // still there.
    const { cutId } = readCutEditor()
    try {
      await deleteSound.mutateAsync({ audioUrl: url, cutId })
      if (readCutEditor().cutId === cutId) readCutEditor().removeMedia(id)
    } catch (error) {
      console.error('Error deleting audio file:', error)
      toast.error(copy('Failed to delete audio file. Please try again.'))
    }
  }

  // Counts all browsable media of the type, so the number on a tab doesn't change with the search.
  const tabOption = (value: MediaTab, label: string, icon: React.ReactNode) => ({
    value,
    icon,
    label: `${label} ${browsable.filter(({ type }) => type === value).length}`,
  })
  return (
    <div ref={top} className="flex flex-col gap-3 p-3">
      <div className="flex items-center justify-between gap-2">
        <SegmentedControl
          raised
          label={copy('Media')}
          value={tab}
          options={[
            tabOption('video', copy('Video'), <Film aria-hidden />),
            tabOption('audio', copy('Audio'), <Music aria-hidden />),
          ]}
          onChange={(next) => {
            // The playing row disappears with its tab, so its preview is ended first.
            stop()
            setTab(next)
          }}
          className="tabular-nums"
        />
        {(isMeasuring || isDrawing) && (
          <LabeledSpinner
            size="xs"
            text={copy(isMeasuring ? 'Loading' : 'Preparing audio')}
            className="gap-1.5 [&>span]:text-ui-11"
          />
        )}
      </div>
      {reviewed && (
        <SourceViewer
          key={reviewed.id}
          ref={viewer}
          media={reviewed}
          fps={fps}
          onAppend={(range) => add(reviewed, range)}
          onPlace={(...placement) => {
            const { ok, message } = readCutEditor().placeMediaRange(reviewed.id, ...placement)
            if (ok) askForThumbnails(reviewed)
            else toast.error(copy(message))
          }}
          onClose={({ detail }) => {
            // In a click event, detail is the click count: 1 or more from a pointer, 0 from the
            // keyboard. Pointer users get the focus on the browser's top, keyboard users on the
            // Review button they came from.
            setReviewing(false)
            // After a click, Space plays the Cut.
            if (detail > 0 && top.current) focusQuietly(top.current)
            else reviewButton.current?.focus()
          }}
        />
      )}
      <div className="relative">
        <Input
          aria-label={copy('Search media by name...')}
          placeholder={copy('Search media by name...')}
          value={query}
          onChange={(event) => search(event.target.value)}
          className="pr-10"
        />
        {query && (
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            title={copy('Clear search')}
            aria-label={copy('Clear search')}
            onClick={() => search('')}
            className="absolute inset-y-0 right-1 my-auto"
          >
            <X aria-hidden />
          </StudioButton>
        )}
      </div>
      {lacksLibrary && (
        <UnreadNotice query={{ isFetching: false, refetch: refreshMedia }}>
          {copy('The media of this movie couldn’t be loaded.')}
        </UnreadNotice>
      )}
      {browsable.length === 0 && !lacksLibrary ? (
        <EmptyStateMessage
          icon={<Film aria-hidden />}
          title={copy('No media found')}
          hint={copy('Create scenes, places, or items with video content to see them here')}
        />
      ) : (
        shown.length === 0 &&
        browsable.length > 0 && (
          <EmptyStateMessage
            icon={isSearching && <Search aria-hidden />}
            title={
              isSearching
                ? copy('No media matches "{0}"', query.trim())
                : copy(
                    tab === 'video' ? 'No video media in this Cut yet.' : 'No audio media in this Cut yet.',
                  )
            }
          />
        )
      )}
      {shown.map(({ source, title, label, entries }) => {
        // A search unfolds each group with matches, whatever the user has folded. Clearing the
        // words brings the chosen state back.
        const isOpen = isSearching || open.has(source)
        return (
          <section key={source}>
            <button
              type="button"
              aria-expanded={isOpen}
              onClick={() => toggleGroup(source)}
              className="flex h-8 w-full items-center gap-2 rounded-control px-1.5 text-ui-12 font-medium text-ink-2 hover:bg-ink/5 hover:text-ink"
            >
              <ChevronRight aria-hidden className={cn('size-3.5', isOpen && 'rotate-90')} />
              <span className="truncate">{copy(title)}</span>
              <span className="ml-auto tabular-nums">{entries.length}</span>
            </button>
            {isOpen && (
              <MediaRows
                entries={entries}
                keptIds={[playingId, reviewedId]}
                renderRow={(entry) => (
                  <CutMediaItemRow
                    key={entry.media.id}
                    {...entry}
                    label={label}
                    isPlaying={playingId === entry.media.id}
                    hasFailed={failedId === entry.media.id}
                    waveform={waveforms[entry.media.id]}
                    isReviewed={entry.media.id === reviewed?.id}
                    actions={actions}
                  />
                )}
              />
            )}
          </section>
        )
      })}
      <Link
        href={withBackTo(
          movieTabHref(routeParam(id), routeParam(projectId), tab === 'video' ? 'videos' : 'audio'),
          here,
        )}
        className="rounded-control px-1.5 text-ui-12 text-ink-2 underline underline-offset-2 hover:text-ink"
      >
        {copy('Make or upload videos and sounds for the movie')}
      </Link>
      <ConfirmationModal
        isOpen={deleted !== undefined}
        onClose={() => setDeleted(undefined)}
        onConfirm={() => deleted && deleteForGood(deleted)}
        title={copy('Delete Media')}
        description={copy(
          'Are you sure you want to delete this media? This will also remove any clips using it.',
        )}
        confirmText={copy('Delete Media')}
        confirmingText={copy('Deleting...')}
      />
    </div>
  )
}
