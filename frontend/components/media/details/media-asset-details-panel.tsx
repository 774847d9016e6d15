/*
 * Shows the details of one asset in a modal panel that slides in over a dimmed backdrop. A mediaId
 * mounts it, and clearing the id removes it only after the exit motion, because AnimatePresence
 * holds on to the leaving child. The inner panel reads that presence and passes it to the modal
 * surface and the quiet page, so both learn of the closing when it starts, not when the motion
 * ends. All other props go on to the details untouched.
 */
import { Image } from 'lucide-react'
import { AnimatePresence, domMax, LazyMotion, MotionConfig, useIsPresent } from 'motion/react'
import * as m from 'motion/react-m'
import type { ReactNode } from 'react'
import { useQuietPage } from '@/frontend/components/media/tiles/use-quiet-page'
import { CloseButton } from '@/frontend/components/ui/close-button'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { Portal } from '@/frontend/components/ui/portal'
import { SelectLayerProvider } from '@/frontend/components/ui/select-layer'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { AssetDetails, type AssetDetailsProps } from './asset-details'

interface MediaAssetDetailsPanelProps extends Omit<AssetDetailsProps, 'mediaId'> {
  /** Without one, the panel is closed. */
  mediaId: string | null | undefined
  onClose: () => void
}

/** Slides in from the right over whatever opened it, to look into one asset and to file it. */
export function MediaAssetDetailsPanel({ mediaId, onClose, ...details }: MediaAssetDetailsPanelProps) {
  // The portal's key is constant, so going from asset "a" to asset "b" leaves the panel standing
  // without a second slide. The key on the details does change, which remounts them and drops the
  // local state of the former asset.
  return (
    <LazyMotion features={domMax}>
      <MotionConfig reducedMotion="user">
        <AnimatePresence>
          {mediaId && (
            <Portal key="panel">
              <SlidingPanel onClose={onClose}>
                <AssetDetails key={mediaId} mediaId={mediaId} {...details} />
              </SlidingPanel>
            </Portal>
          )}
        </AnimatePresence>
      </MotionConfig>
    </LazyMotion>
  )
}

/**
 * Takes 0.2 s against the panel's 0.3 s, so on closing the page is clear again before the panel
 * has gone.
 */
const backdropMotion = {
  initial: { opacity: 0 },
  animate: { opacity: 1 },
  exit: { opacity: 0 },
  transition: { duration: 0.2 },
}

/**
 * The offset is a share of the panel's own width, so it starts just outside the window whether it
 * fills a narrow one or has its fixed width. Without "as const" the four easing numbers would
 * widen to number[], which the motion types refuse.
 */
const panelMotion = {
  initial: { x: '100%' },
  animate: { x: 0 },
  exit: { x: '100%' },
  transition: { duration: 0.3, ease: [0.22, 1, 0.36, 1] },
} as const

function SlidingPanel({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const copy = useStudioCopy()
  // Turns false as soon as the id is cleared, while the component stays mounted for its exit. It
  // works through the portal because context follows the React tree, not the DOM.
  const isOpen = useIsPresent()
  const { dialog, backdrop } = useModalSurface(isOpen, onClose, {
    label: copy('Media asset details'),
    initialFocus: 'marked',
  })
  useQuietPage(isOpen)
  return (
    <>
      <m.div
        {...backdropMotion}
        {...backdrop}
        className={cn('fixed inset-0 bg-black/60', overlayZIndex.assetDetailBackdrop)}
      />
      <m.div
        {...panelMotion}
        {...dialog}
        className={cn(
          'fixed inset-y-0 right-0 flex w-full flex-col border-l border-hairline bg-surface-1 text-ink shadow-floating outline-none sm:w-130',
          overlayZIndex.assetDetailPanel,
        )}
      >
        <header className="flex shrink-0 items-center gap-2.5 py-3 pr-3 pl-5">
          <Image aria-hidden className="size-4.5 text-ink-2" />
          <h2 className="min-w-0 flex-1 truncate text-ui-15">{copy('Media details')}</h2>
          <CloseButton aria-label={copy('Close details')} onClick={onClose} />
        </header>
        <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-5 pt-1 pb-8">
          <SelectLayerProvider className={overlayZIndex.assetDetailPopover}>{children}</SelectLayerProvider>
        </div>
      </m.div>
    </>
  )
}
