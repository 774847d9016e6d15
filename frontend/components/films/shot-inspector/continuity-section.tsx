/*
 * Lets a person choose how a shot follows the one before, and shows the link as two pictures when
 * it is chained. The section passes all its props but the mode setter on to Chain, which reads the
 * continuity query. Chain goes through loading, failure and unresolved states before it draws the
 * source's end frame beside the shot's own picture.
 */
import { ArrowRight } from 'lucide-react'
import type { ReactNode } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { isChained, shotLabelAmong } from '@/frontend/lib/films/shots/continuity-summary'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { useShotContinuity } from '@/frontend/lib/films/shots/use-direct-shot'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { representativeShotMedia } from '@/frontend/lib/films/takes/representative-media'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { DirectField } from './direct-field'
import { DirectSelect } from './direct-select'

/**
 * NonNullable leaves out the unset value, which is not a choice of its own: a shot without a mode
 * is shown as 'independent'.
 */
type Mode = NonNullable<Shot['continuity_mode']>

/**
 * Labels are marked with text here and translated with copy during rendering, because the language
 * comes from a hook that can't run at module level.
 */
const modes: { value: Mode; label: string }[] = [
  { value: 'independent', label: text('Independent') },
  { value: 'chain_from_previous', label: text('Chain from the previous Shot') },
  { value: 'custom', label: text('Custom') },
]

interface ContinuitySectionProps {
  shot: Shot
  shots: readonly Shot[]
  /**
   * Taken from the hook's return type, so the prop follows any change there. The parent runs the
   * query and this section just reads it.
   */
  continuity: ReturnType<typeof useShotContinuity>
  resolvedMedia: ResolvedMedia
  onSetMode: (mode: Mode) => void
  onJumpToShot: (shotId: string) => void
}

/** Whether a shot goes on from the end of the one before. */
export function ContinuitySection({ shot, onSetMode, ...chain }: ContinuitySectionProps) {
  const copy = useStudioCopy()
  return (
    <>
      <DirectField label={copy('How this Shot follows the one before')}>
        {(id) => (
          <DirectSelect
            id={id}
            value={shot.continuity_mode ?? 'independent'}
            options={modes.map(({ value, label }) => ({ value, label: copy(label) }))}
            onChange={(mode) => onSetMode(mode as Mode)}
          />
        )}
      </DirectField>
      {isChained(shot) ? (
        <Chain shot={shot} {...chain} />
      ) : (
        <p className="text-ui-12 text-ink-2">{copy('This Shot does not depend on the previous one.')}</p>
      )}
    </>
  )
}

function Chain({
  shot,
  shots,
  continuity: query,
  resolvedMedia,
  onJumpToShot,
}: Omit<ContinuitySectionProps, 'onSetMode'>) {
  const copy = useStudioCopy()
  const { data: continuity } = query
  // The error is looked at only when there is no data. If a later read fails while earlier data is
  // still held, the pictures stay instead of giving way to a notice.
  if (!continuity) {
    return query.error ? (
      <UnreadNotice query={query}>{copy('Couldn’t read what this Shot goes on from.')}</UnreadNotice>
    ) : (
      <p className="text-ui-12 text-ink-2">{copy('Checking continuity…')}</p>
    )
  }
  // Both are required: resolved says that the link holds, and source supplies the shot id and
  // picture used below.
  const { resolved, source } = continuity
  // Why there is none stands above, as what needs attention.
  if (!resolved || !source) return null
  const label = shotLabelAmong(shots, source.shot_id, copy)
  // The shot may have no representative media, and its asset may not be in resolvedMedia. In both
  // cases view is undefined and the frame is given no source. An image is shown by its own url,
  // anything else by its poster.
  const own = representativeShotMedia(shot)
  const view = own && resolvedMedia[own.media_asset_id]
  return (
    <div className="flex items-center gap-3">
      <button
        type="button"
        aria-label={copy('Go to {0}', label)}
        onClick={() => onJumpToShot(source.shot_id)}
        className="w-36 min-w-0 rounded-control text-left hover:opacity-85"
      >
        <Still src={source.url} caption={`${label} · ${copy('end frame')}`} />
      </button>
      <ArrowRight aria-hidden className="size-4 shrink-0 text-ink-2" />
      <div className="w-36 min-w-0">
        <Still
          src={view?.type === 'image' ? view.url : view?.poster}
          caption={shot.label?.trim() || copy('This Shot')}
        />
      </div>
    </div>
  )
}

/**
 * Both ends use the same frame and caption, so they line up in size. The src may be undefined.
 */
function Still({ src, caption }: { src?: string; caption: ReactNode }) {
  return (
    <>
      <MediaFrame src={src} fit="cover" rounded="none" sizes="144px" className="rounded-control" />
      <span className="mt-1 block truncate text-ui-11 text-ink-2">{caption}</span>
    </>
  )
}
