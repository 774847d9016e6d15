/*
 * Shows an entity's picture, kind, name, whole description and links in a floating panel, drawn
 * through a portal. The caller owns whether it is open and where it stands; this code only asks to
 * be closed through onClose. Such a request comes from the escape layer, from a press outside the
 * panel, or from the event that tells of a portal opening. The window listeners live as long as
 * the panel is mounted.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { Portal, portalOpenEvent } from '@/frontend/components/ui/portal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { GraphDescriptionMarkdown } from './graph-description-markdown'
import type { UniverseGraphNodeData } from './graph-elements'
import { GraphEntityLinks } from './graph-entity-links'
import { GraphKindLine } from './graph-kind-line'
import { GraphPicture } from './graph-picture'
import type { placePreview } from './preview-place'
import type { useDescriptionPreview } from './use-description-preview'

interface DescriptionPreviewProps extends UniverseGraphNodeData {
  place: ReturnType<typeof placePreview>
  /**
   * Spread onto the panel's section, so the hook that opened the preview also hears of events on
   * the panel itself.
   */
  handlers: ReturnType<typeof useDescriptionPreview>['previewHandlers']
  onClose: () => void
}

/** The whole description beside its card. */
export function DescriptionPreview({ place, ...preview }: DescriptionPreviewProps) {
  return (
    <Portal>
      <PreviewPanel style={place} {...preview} />
    </Portal>
  )
}

function PreviewPanel({
  kind,
  entity,
  style,
  handlers,
  onClose,
  ...links
}: Omit<DescriptionPreviewProps, 'place'> & { style: DescriptionPreviewProps['place'] }) {
  const copy = useStudioCopy()
  const panel = useRef<HTMLElement>(null)
  useEscapeLayer(panel, onClose)

  // Calls the newest onClose, although the effect below runs once and lists no dependencies.
  // Listeners needn't be taken off and put back when the caller passes a new function.
  const close = useEffectEvent(onClose)
  useEffect(() => {
    // A press inside the panel, on a link for instance, leaves it open. If the panel isn't in the
    // document, contains yields undefined and the press closes.
    const closeOutside = ({ target }: Event) => {
      if (!panel.current?.contains(target as Node)) close()
    }
    const closeBehind = () => close()
    // Listens in the capture phase, so a press is seen at the window before an element beneath can
    // stop it from spreading.
    addEventListener('pointerdown', closeOutside, true)
    addEventListener(portalOpenEvent, closeBehind)
    return () => {
      // The capture flag has to match the one given on adding, or the listener would stay after
      // the panel is gone.
      removeEventListener('pointerdown', closeOutside, true)
      removeEventListener(portalOpenEvent, closeBehind)
    }
  }, [])

  return (
    <section
      ref={panel}
      aria-label={copy('{0} preview', entity.name)}
      style={style}
      className={cn(
        'fixed flex max-h-[min(480px,calc(100vh-16px))] w-[min(340px,calc(100vw-16px))] flex-col gap-3 overflow-y-auto overscroll-contain',
        'animate-ws-arrive rounded-surface border border-hairline bg-popover p-4 text-ink shadow-floating motion-reduce:animate-none',
        menuZIndex.popover,
      )}
      {...handlers}
    >
      <div className="flex items-center gap-3">
        <span className="grid size-16 shrink-0 place-items-center overflow-hidden rounded-control bg-surface-2">
          <GraphPicture entity={entity} size={64} />
        </span>
        <div className="min-w-0">
          <GraphKindLine kind={kind} />
          <h3 className="text-ui-15 wrap-anywhere">{entity.name}</h3>
        </div>
      </div>
      <GraphDescriptionMarkdown content={entity.description} />
      <GraphEntityLinks entity={entity} {...links} className="-mx-1" />
    </section>
  )
}
