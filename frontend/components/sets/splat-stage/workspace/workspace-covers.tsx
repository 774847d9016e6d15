/*
 * Two layers that lie over the whole stage while a path leads its camera, each with a button to
 * end that. The one for filming darkens the picture and shows the progress, the one for a preview
 * leaves the picture clear.
 */
import { Square } from 'lucide-react'
import { useRef } from 'react'
import { FilmingProgress } from '@/frontend/components/sets/camera-paths/filming-progress'
import type { CameraVideoRender } from '@/frontend/components/sets/camera-paths/use-camera-video-render'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Lies over the stage while it is filmed. */
export function FilmingCover({ films }: { films: CameraVideoRender }) {
  const copy = useStudioCopy()
  return (
    <div className="dark absolute inset-0 flex flex-col items-center justify-end gap-3 bg-black/60 p-6 text-ink">
      <FilmingProgress films={films} />
      <StudioButton onClick={films.cancel}>{copy('Cancel')}</StudioButton>
    </div>
  )
}

/**
 * Has no background of its own, so the path that plays underneath can be watched.
 */
export function PreviewCover({ onStop }: { onStop: () => void }) {
  const copy = useStudioCopy()
  const cover = useRef<HTMLDivElement>(null)
  // Stopping is handed to the escape layer as well, so it doesn't depend on the button.
  useEscapeLayer(cover, onStop)
  return (
    <div ref={cover} className="absolute inset-0 flex items-end justify-center p-6">
      <StudioButton variant="glass" onClick={onStop}>
        <Square />
        {copy('Stop camera preview')}
      </StudioButton>
    </div>
  )
}
