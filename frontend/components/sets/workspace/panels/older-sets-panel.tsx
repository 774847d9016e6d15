/*
 * Reads the older sets and, if there are some, shows how many are preserved, copies the incomplete
 * ones on request and links to their files. A run hands the incomplete sets to preserveOlderSets,
 * which reports its progress and returns how many were preserved; the status line then tells the
 * result. However a run ends, the list is read again, and that fresh list decides the count and
 * whether the button stays.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { fetchOlderSets, type OlderSet, preserveOlderSets } from '@/frontend/lib/sets/building/older-sets'

/**
 * Shared by the query and the invalidation after a run. If the two differed, the count would stay
 * as it was before the run.
 */
const queryKey = ['legacy-world-archive']

/** Brings the files of sets from an earlier service into the person's library. Who has none sees nothing. */
export function OlderSetsPanel() {
  const copy = useStudioCopy()
  const { data: sets = [], isError, refetch } = useQuery({ queryKey, queryFn: fetchOlderSets })
  // A failed refetch leaves the earlier data in place, so the notice shows only when there is no
  // list to fall back on. While the first read is under way, nothing is shown.
  if (isError && sets.length === 0) {
    return (
      <EmptyStatePanel summary={copy('Older saved sets')} attention>
        <div className="flex flex-wrap items-center gap-3 px-2 py-2">
          <p role="alert" className="text-ui-13 text-fault">
            {copy('Could not check older set files.')}
          </p>
          <StudioButton size="sm" onClick={() => void refetch()}>
            {copy('Try again')}
          </StudioButton>
        </div>
      </EmptyStatePanel>
    )
  }
  return sets.length > 0 ? <OlderSets sets={sets} /> : null
}

function OlderSets({ sets }: { sets: readonly OlderSet[] }) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const button = useRef<HTMLButtonElement>(null)
  // Present only while there is a message. Its tabIndex of -1 lets code move the focus here
  // without adding a stop for Tab.
  const status = useRef<HTMLParagraphElement>(null)
  const [message, setMessage] = useState('')
  // Taken from the list as last read, so a run after a failure leaves out the sets that were
  // completed before it.
  const incomplete = sets.filter(({ isComplete }) => !isComplete)
  const preserving = useMutation({
    async mutationFn() {
      const preserved = await preserveOlderSets(incomplete, (number) =>
        setMessage(copy('Preserving set {0} of {1}…', number, incomplete.length)),
      )
      // A set can be answered without becoming complete, and that is no error: of 2 incomplete
      // sets with 1 preserved, 1 is missing and the message says so.
      const missing = incomplete.length - preserved
      // The button goes with the last set that lacked something. Whoever pressed it by key goes on from here.
      if (missing === 0 && document.activeElement === button.current) status.current?.focus()
      setMessage(
        missing > 0
          ? copy(
              '{0} sets preserved; {1} still need an original export. Download remaining files from the original account before January 8, 2027.',
              preserved,
              missing,
            )
          : copy('All {0} older sets are preserved in your library.', sets.length),
      )
    },
    // Takes the place of the last progress message, which would otherwise go on claiming that a
    // set is being preserved. If errorText gives no words, the general sentence is used.
    onError: (failure) =>
      setMessage(
        copy(
          errorText(failure) || 'Could not preserve all files. Retry safely; completed copies stay saved.',
        ),
      ),
    // Runs after success and failure alike, since sets copied before a failure count too.
    // Returning the promise keeps the mutation pending until the list is read again, so the button
    // can't start a run with sets that are already done.
    onSettled: () => client.invalidateQueries({ queryKey }),
  })
  // The numbers shown count these sets alone: if the first of three sets has no files, the second
  // is “Saved set 1”.
  const withFiles = sets.filter(({ files }) => files.length > 0)
  return (
    <EmptyStatePanel
      summary={copy('Older saved sets')}
      meta={copy('{0} of {1} preserved', sets.length - incomplete.length, sets.length)}
    >
      {/* There may be hundreds, and the workspace stands below. */}
      <div className="flex max-h-[35dvh] flex-col items-start gap-3 overflow-y-auto overscroll-contain px-2 py-2 text-ui-13">
        <p className="max-w-[72ch] text-ink-2">
          {copy(
            'Keep your original set files in your library before their previous service closes. This copies available splats, meshes, panoramas and thumbnails without regenerating or charging credits.',
          )}
        </p>
        {incomplete.length > 0 && (
          <StudioButton
            ref={button}
            size="sm"
            disabled={preserving.isPending}
            onClick={() => preserving.mutate(undefined)}
          >
            {copy(preserving.isPending ? 'Preserving files…' : 'Preserve older sets')}
          </StudioButton>
        )}
        {message && (
          <p ref={status} role="status" tabIndex={-1} className="outline-none">
            {message}
          </p>
        )}
        {withFiles.map(({ key, files }, index) => (
          <div key={key} className="flex flex-wrap gap-x-4 gap-y-1">
            <span className="font-medium">{copy('Saved set {0}', index + 1)}</span>
            {files.map((file, place) => (
              <a
                key={place}
                href={`/api/${file.replace(/^\//, '')}`}
                download
                className="text-ink-2 underline underline-offset-2 hover:text-ink"
              >
                {copy('{0} file {1}', file.slice(file.lastIndexOf('.') + 1).toUpperCase(), place + 1)}
              </a>
            ))}
          </div>
        ))}
      </div>
    </EmptyStatePanel>
  )
}
