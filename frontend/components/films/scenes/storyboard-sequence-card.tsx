/*
 * Shows one sequence as a poster card with a cover, a line on its progress and a menu. The summary
 * passed in gives name and id; the shots come from a query for this card, and the cover from a
 * second query that can't start before the shots have named an asset. The card is drawn meanwhile
 * with what has arrived. Its menu changes nothing itself but hands the sequence to the parent's
 * callbacks.
 */
import { useQuery } from '@tanstack/react-query'
import { Copy, Ellipsis, Trash2 } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import type { Shot, StoryboardSummary } from '@/frontend/lib/films/shots/shot'
import { summarizeSequenceShots } from '@/frontend/lib/films/storyboards/sequence-summary'
import { useStoryboard } from '@/frontend/lib/films/storyboards/use-storyboards'
import { resolveMediaAssetView } from '@/frontend/lib/films/takes/media-asset-view'
import { representativeShotMedia } from '@/frontend/lib/films/takes/representative-media'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'

export interface StoryboardSequenceCardProps {
  universeId: string
  projectId: string
  sequence: StoryboardSummary
  href: string
  onDeleteSequence: (sequence: StoryboardSummary) => void
  onDuplicateSequence: (sequence: StoryboardSummary) => void
  /**
   * Carries no id, so the actions of a card are disabled while any sequence is being duplicated.
   */
  isDuplicating: boolean
  /**
   * Disables the actions only on the card whose id matches; undefined matches none.
   */
  deletingSequenceId: string | undefined
}

/** A sequence by its first picture, with how far it has come. */
export function StoryboardSequenceCard({
  universeId,
  projectId,
  sequence,
  href,
  ...menu
}: StoryboardSequenceCardProps) {
  const copy = useStudioCopy()
  const detail = useStoryboard(universeId, projectId, sequence.id)
  // Undefined and empty mean different things below. Undefined gives 'Loading…' or no descriptor
  // at all, while an empty list gives 'No shots yet'. The notice about a failed load also needs
  // undefined: an error with shots in hand stays unmentioned.
  const shots = detail.data?.shots
  const cover = useSequenceCover(shots)
  // A video cover fills two props, its poster as the image and its url as the clip. Any other
  // cover gives only the image.
  return (
    <div>
      <PosterCard
        href={href}
        prefetch={false}
        title={sequence.name || copy('Untitled sequence')}
        descriptor={shots ? describeShots(shots, copy) : detail.isLoading ? copy('Loading…') : undefined}
        imageUrl={cover?.type === 'video' ? cover.poster : cover?.url}
        videoUrl={cover?.type === 'video' ? cover.url : undefined}
        ratio={16 / 9}
        emptyLabel={copy(shots?.length === 0 ? 'No shots yet' : 'No picture yet')}
        emptyType="storyboard"
        overlay={<CardTypeMark type="storyboard" />}
        menu={<SequenceMenu sequence={sequence} {...menu} />}
      />
      {detail.error && !shots && (
        <UnreadNotice query={detail} className="mt-1">
          {copy('The shots couldn’t be loaded.')}
        </UnreadNotice>
      )}
    </div>
  )
}

/**
 * In English, 3 shots with 2 generated and a duration of 12.5 read '3 shots · 2 generated ·
 * 12.5s'. Only exactly 1 takes the singular, so none reads '0 shots', and a whole 8 becomes
 * '8.0s'.
 */
function describeShots(shots: readonly Shot[], copy: StudioCopy): string {
  const { shotCount, generated, totalDuration } = summarizeSequenceShots(shots)
  const count = copy(shotCount === 1 ? '{0} shot' : '{0} shots', shotCount)
  return `${count} · ${copy('{0} generated', generated)} · ${totalDuration.toFixed(1)}s`
}

/** What the first shot with a picture or a clip shows. */
function useSequenceCover(shots: readonly Shot[] = []) {
  // A shot without an asset id adds an empty array, which flatMap drops, so the first id left is
  // the cover's: of none, 'b', 'c' it is 'b'. If nothing is left, the default id keeps the query
  // below disabled.
  const [id = ''] = shots.flatMap((shot) => representativeShotMedia(shot)?.media_asset_id ?? [])
  // Keyed by the asset alone, so cards with the same cover share one cached answer, which counts
  // as fresh for a minute.
  const { data } = useQuery({
    queryKey: ['sequence-cover-media', id],
    queryFn: () => mediaAssetApi.get(id),
    staleTime: 60_000,
    enabled: id !== '',
  })
  // Undefined until the asset has been read, which leaves the card without picture or clip.
  return data && resolveMediaAssetView(data)
}

function SequenceMenu({
  sequence,
  onDeleteSequence,
  onDuplicateSequence,
  isDuplicating,
  deletingSequenceId,
}: Omit<StoryboardSequenceCardProps, 'universeId' | 'projectId' | 'href'>) {
  const copy = useStudioCopy()
  const disabled = isDuplicating || sequence.id === deletingSequenceId
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={
          <StudioButton
            variant="glass"
            size="sm"
            iconOnly
            aria-label={copy('More options for {0}', sequence.name || copy('sequence'))}
          />
        }
      >
        <Ellipsis aria-hidden />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        <DropdownMenuItem disabled={disabled} onClick={() => onDuplicateSequence(sequence)}>
          <Copy aria-hidden />
          {copy('Duplicate sequence')}
        </DropdownMenuItem>
        <DropdownMenuItem
          disabled={disabled}
          onClick={() => onDeleteSequence(sequence)}
          className="text-fault [&_svg]:text-fault"
        >
          <Trash2 aria-hidden />
          {copy('Delete sequence')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
