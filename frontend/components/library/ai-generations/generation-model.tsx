/*
 * Shows one 3D result in the shared output card, where a splat operation settles the kind and any
 * other leaves it to detection from the url.
 */
import { Generated3DOutputCard } from '@/frontend/components/media/viewers/generated-3d-output-card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { detect3DKind } from '@/frontend/lib/media/detect-3d-kind'

/** The model or splat that came of a generation. */
export function GenerationModel({
  operation,
  url,
  compact = false,
  onLoadError,
}: {
  operation: string
  url: string
  compact?: boolean
  /**
   * Passed straight to the card. Without it the caller doesn't learn of a failed load.
   */
  onLoadError?: () => void
}) {
  const copy = useStudioCopy()
  return (
    <Generated3DOutputCard
      url={url}
      kind={operation === 'splat_generation' ? 'splat' : detect3DKind(url)}
      index={0}
      entityName={copy('AI Generation')}
      compact={compact}
      onLoadError={onLoadError}
    />
  )
}
