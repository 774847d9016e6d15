/*
 * Shows the shots of one sequence with their statuses and lets its clips be sent to a new cut.
 * Pressing the button resolves the clip ids to addresses, creates the cut from them, and then
 * opens the editor if the answer holds an id. A failure at either step is reported through orSay.
 * The counts below the shots are derived from the same summary as the button's state.
 */
import { Image, Send, Video } from 'lucide-react'
import { CutIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { EntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { useAssembleCut } from '@/frontend/lib/films/cuts/use-assemble-cut'
import type { MovieAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { clipAddresses, type SceneSequence } from '@/frontend/lib/films/storyboards/scene-sequences'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { PanelStatusPill } from './panel-status-pill'

/**
 * What a sequence needs from the page to assemble a cut. It is the same for all sequences of a
 * movie, so the production tab supplies it once and the scene hands it on.
 */
export interface SequenceAssembly {
  movie: MovieAddress
  getCutEditorHref: (cutId: string) => string
  /** Says on the page what failed. */
  orSay: EntityGalleries['orSay']
}

interface ProductionSequenceProps extends SceneSequence, SequenceAssembly {
  /**
   * Becomes part of the new cut's name, and so arrives already fit to show.
   */
  sceneTitle: string
}

/** How far each shot of a sequence has come. Its approved clips can be put together into a Cut. */
export function ProductionSequence({ sequence, summary, sceneTitle, ...assembly }: ProductionSequenceProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  // Each sequence has its own: while one is being assembled, the others can be, too.
  const { mutateAsync: assembleCut, isPending } = useAssembleCut('movie')
  // The panels are statuses in shot order, while clipIds lists the clips to assemble. They are
  // counted separately, and their lengths need not agree.
  const { panels, clipIds } = summary
  // An empty name gets the fallback too, not only a missing one.
  const name = sequence.name || copy('Untitled sequence')
  // A scene "Arrival" with a sequence "Chase" gives "Arrival — Chase". The button also carries it
  // as its description, since its label is the same for each sequence.
  const cutName = `${sceneTitle} — ${name}`
  const stills = panels.filter((status) => status === 'frame').length
  // Decides alone whether the button can be used, so a sequence with shots still missing can be
  // assembled from the clips it has.
  const clips = clipIds.length
  // Counts every status but approved. For approved, clip, frame and empty, stills is 1 and missing
  // is 3. With no panels it is 0, which is why the ready note also asks for clips.
  const missing = panels.filter((status) => status !== 'approved').length

  const assembleClips = async () => {
    // Must come first, as the cut is created from addresses and not ids. If this rejects, no cut
    // is created.
    const mediaUrls = await clipAddresses(clipIds)
    await assembleCut(
      { ...assembly.movie, name: cutName, mediaUrls },
      {
        // Opens the Cut only while this page is there: nobody is taken away from another one.
        onSuccess: ({ data }) => {
          // Without an id there is no editor to open, so the page stays where it is.
          if (data?.id) router.push(assembly.getCutEditorHref(data.id))
        },
      },
    )
  }
  // Wraps the whole run, because isPending turns true only when assembleCut is called and does not
  // cover the wait for the addresses. The catch comes after orSay has been given the failure, and
  // keeps the click from leaving an unhandled rejection.
  const assemble = useOneAtATime(() =>
    assembly.orSay(text('Failed to assemble cut'), assembleClips()).catch(() => undefined),
  )
  return (
    <li className="p-4">
      <div className="flex flex-wrap items-center justify-between gap-x-4 gap-y-2">
        <h4 className="min-w-0 truncate text-ui-13 font-medium">{name}</h4>
        <StudioButton
          size="sm"
          title={copy('Send sequence clips to a new cut')}
          aria-description={cutName}
          disabled={isPending || clips === 0}
          onClick={assemble}
        >
          {isPending ? <Spinner size="xs" /> : <Send aria-hidden />}
          {copy('Assemble cut')}
        </StudioButton>
      </div>
      {panels.length > 0 && (
        <ol className="mt-3 flex flex-wrap gap-x-3 gap-y-2">
          {panels.map((status, index) => (
            <li key={index} className="flex items-center gap-1.5 text-ui-11 text-ink-2 tabular-nums">
              {index + 1}
              <PanelStatusPill status={status} />
            </li>
          ))}
        </ol>
      )}
      <p className="mt-3 flex flex-wrap items-center gap-x-4 gap-y-1 text-ui-12 text-ink-2 [&_svg]:size-3.5 [&>span]:flex [&>span]:items-center [&>span]:gap-1.5">
        {stills > 0 && (
          <span>
            <Image aria-hidden />
            {copy(stills === 1 ? '{0} keyframe only' : '{0} keyframes only', stills)}
          </span>
        )}
        <span>
          <Video aria-hidden />
          {copy(clips === 1 ? '{0} clip ready' : '{0} clips ready', clips)}
        </span>
        {missing > 0 && (
          <span className="text-attention">
            {copy(missing === 1 ? '{0} shot not approved yet' : '{0} shots not approved yet', missing)}
          </span>
        )}
        {clips > 0 && missing === 0 && (
          <span>
            <CutIcon aria-hidden />
            {copy('Ready to assemble')}
          </span>
        )}
      </p>
    </li>
  )
}
