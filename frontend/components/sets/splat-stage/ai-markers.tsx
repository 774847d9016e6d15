import { useEffect, useState } from 'react'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { sameValue } from '@/frontend/lib/values/document-values'
import type { ShownPreview } from './use-ai-placement'

/** Often enough that no marker is seen in a wrong place for long. */
const interval = 100

/** The points that AI named in its picture. Seen from elsewhere, they would lie in the wrong places. */
export function AiMarkers({ view, preview }: { view: SplatView; preview: ShownPreview }) {
  const { previewMarkers, view: picture } = preview
  const [hasMoved, setMoved] = useState(false)
  useEffect(() => {
    const seen = () => {
      const { position, target, fov, width, height } = view.readView()
      return { position, target, fov, shape: (width / height).toFixed(2) }
    }
    const { position, target, fov, width, height } = picture
    const then = { position, target, fov, shape: (width / height).toFixed(2) }
    const timer = setInterval(() => setMoved(!sameValue(seen(), then)), interval)
    return () => clearInterval(timer)
  }, [view, picture])
  if (hasMoved) return null
  return previewMarkers.map(({ x, y }, index) => (
    <span
      key={index}
      aria-hidden
      style={{ left: `${(x / picture.width) * 100}%`, top: `${(y / picture.height) * 100}%` }}
      className="pointer-events-none absolute size-3 -translate-1/2 rounded-full border-2 border-white bg-ravo shadow-raised"
    />
  ))
}
