import type { ReactNode } from 'react'
import { toProxy3DMediaUrl } from '@/frontend/lib/media/media-urls'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { ModelViewer } from './model-viewer'
import { SplatViewer } from './splat-viewer'

interface Viewer3DProps {
  kind: Gallery3dEntry['kind']
  /** As stored. */
  url: string
  variant?: 'tile' | 'preview'
  /** Shown by a tile that isn't live. */
  picture?: ReactNode
  /** A tile then draws nothing new, so that a splat has the graphics for itself. Beneath a large model, tiles rest anyway. */
  isResting?: boolean
  /** A model can't be shown. Splats say so themselves. */
  onLoadError?: () => void
}

/** A 3D file of either kind. It fills the element around it. */
export function Viewer3D({ kind, url, onLoadError, ...props }: Viewer3DProps) {
  const file = { ...props, url: toProxy3DMediaUrl(url) }
  return kind === 'splat' ? <SplatViewer {...file} /> : <ModelViewer {...file} onLoadError={onLoadError} />
}
