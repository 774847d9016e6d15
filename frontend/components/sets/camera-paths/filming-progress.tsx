/*
 * Tells how a film is coming along, with a percentage while it is recorded and a fixed line in any
 * other phase.
 */
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { CameraVideoRender } from './use-camera-video-render'

/**
 * `progress` is a share of one: 0.426 shows as 43%.
 */
export function FilmingProgress({ films: { phase, progress } }: { films: CameraVideoRender }) {
  const copy = useStudioCopy()
  return (
    <p role="status" className="flex items-center gap-2 text-ui-13 tabular-nums">
      <Spinner size="sm" />
      {phase === 'recording'
        ? copy('Rendering video · {0}%', Math.round(progress * 100))
        : copy('Finishing & saving MP4…')}
    </p>
  )
}
