/*
 * Lets a person choose a movie and puts a film on a new timeline in it, then goes to the address
 * that comes back. The movies come from a query and the creation is a mutation, and both show
 * their failures in place, so that somebody can try again without leaving.
 */
import { useMutation } from '@tanstack/react-query'
import { useId, useState } from 'react'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { type CameraVideo, openCameraVideoAsTimeline } from '@/frontend/lib/sets/stages/camera-videos'
import { useMovies } from '@/frontend/lib/worlds/projects/use-project'

export interface OpenAsTimelineProps {
  video: CameraVideo
  universeId: string
  isLocked: boolean
  /** Lets somebody go to the new Cut once nothing is lost with this page. */
  onLeavePage?: (go: () => void) => void
}

/**
 * Stands in where the owner has nothing that could be lost, and goes without asking.
 */
const goAtOnce = (go: () => void) => go()

/** Makes a new Cut of a film, in one of the universe's movies. */
export function OpenAsTimeline({ video, universeId, isLocked, onLeavePage = goAtOnce }: OpenAsTimelineProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const fieldId = useId()
  const movies = useMovies(universeId)
  // Empty until a movie is chosen, which keeps the button off.
  const [movieId, setMovieId] = useState('')
  const opening = useMutation({
    mutationFn: () => openCameraVideoAsTimeline(universeId, movieId, video),
  })
  // The navigation is handed over as a function, so the owner can put it off or drop it. As the
  // callback belongs to this `mutate` call, it doesn't run if the component is gone before the
  // timeline is made. `mutate` doesn't throw either; a failure shows through `opening.isError`.
  const open = () =>
    opening.mutate(undefined, { onSuccess: (address) => onLeavePage(() => router.push(address)) })
  // Also covers the time of the creation, so the movie can't change midway and a second click
  // can't start another one.
  const isOff = isLocked || opening.isPending
  // Until the movies are there, `data` is undefined: the list is empty, but the hint to create a
  // movie waits for a loaded list of length 0. After a failed load the button to retry shows.
  return (
    <div className="flex flex-col gap-3">
      <LabeledField label={copy('Movie')} htmlFor={fieldId}>
        <PlainSelect
          id={fieldId}
          aria-label={copy('Movie for camera video')}
          placeholder={copy(movies.isPending ? 'Loading movies…' : 'Choose a movie')}
          value={movieId}
          options={movies.data?.map(({ id, name }) => ({ value: id, label: name })) ?? []}
          disabled={isOff}
          onChange={setMovieId}
        />
      </LabeledField>
      {movies.isError && (
        <StudioButton size="sm" className="self-start" onClick={() => void movies.refetch()}>
          {copy('Retry loading movies')}
        </StudioButton>
      )}
      {movies.data?.length === 0 && (
        <p className="text-ui-12 text-ink-2">
          {copy('Create a movie in this universe to edit this video on a timeline.')}
        </p>
      )}
      <StudioButton variant="primary" disabled={isOff || !movieId} onClick={open}>
        {copy(opening.isPending ? 'Creating timeline…' : 'Open as new timeline')}
      </StudioButton>
      {opening.isError && (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(humanizeError(opening.error, text('Could not open timeline.')))}
        </p>
      )}
      <p className="text-ui-12 text-ink-2">
        {copy(
          'Creates a timeline with this video. Existing cuts stay unchanged; retrying opens the same new timeline.',
        )}
      </p>
    </div>
  )
}
