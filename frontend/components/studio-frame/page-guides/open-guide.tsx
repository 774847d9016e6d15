/*
 * Leads through the steps of a guide on a layer above the page. OpenGuide keeps just the position,
 * and ShownStep draws the step at it: a button over the whole window, the darkened page with the
 * target left bright, the card, and an arrow where the placement asks for one. The target's place
 * comes from useGuideTarget, which follows it, so frame, card and arrow move along with the page.
 */
import { ArrowDown, ArrowUp } from 'lucide-react'
import { useState, type ComponentProps } from 'react'
import { useModalSurface } from '@/frontend/components/ui/modal-surface'
import { Portal } from '@/frontend/components/ui/portal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PageGuide } from '@/frontend/lib/studio-frame/guides/page-guide'
import { GuideCard, guideTitleId } from './guide-card'
import { useGuideTarget } from './use-guide-target'

/**
 * Pixels kept free on each side of the target: a box 100 wide at left 50 gets a frame 112 wide at
 * left 44.
 */
const spotlightEdge = 6

/** Explains a page step by step, each beside its subject. The page can't be used meanwhile. */
export function OpenGuide({ guide: { steps }, onDismiss }: { guide: PageGuide; onDismiss: () => void }) {
  const [index, setIndex] = useState(0)
  // A guide without steps, or an index outside them, gives undefined here. Then nothing is drawn,
  // and onDismiss isn't called.
  const step = steps[index]
  return (
    step && (
      <ShownStep
        step={step}
        number={index + 1}
        count={steps.length}
        onMove={(by) => setIndex(index + by)}
        onDismiss={onDismiss}
      />
    )
  )
}

/**
 * The target and the dialog props are made in here, so the caller can't pass them. All else goes
 * on to the card as it is.
 */
function ShownStep(props: Omit<ComponentProps<typeof GuideCard>, 'target' | 'dialog'>) {
  const copy = useStudioCopy()
  const { dialog, backdrop } = useModalSurface(true, props.onDismiss, {
    titleId: guideTitleId,
    initialFocus: 'container',
    holdsPage: false,
    closeOnBackdrop: false,
  })
  // Undefined until the target has been found, and again whenever it is gone. Then the whole
  // window is dimmed evenly, with no bright spot and no arrow.
  const seen = useGuideTarget(props.step)
  // The arrow points from the card to the target, so it goes up when the card lies below.
  const Arrow = seen?.card.isBelow ? ArrowUp : ArrowDown

  return (
    <Portal>
      <button
        type="button"
        tabIndex={-1}
        aria-label={copy('Dismiss guide')}
        onClick={props.onDismiss}
        {...backdrop}
        className="fixed inset-0 z-710 cursor-default outline-none"
      />
      {seen ? (
        <div
          data-studio-tour="spotlight"
          style={{
            left: seen.box.left - spotlightEdge,
            top: seen.box.top - spotlightEdge,
            width: seen.box.width + 2 * spotlightEdge,
            height: seen.box.height + 2 * spotlightEdge,
          }}
          className="pointer-events-none fixed z-720 rounded-surface border border-white/80 shadow-[0_0_0_4px_rgb(255_255_255/15%),0_0_0_100vmax_rgb(0_0_0/58%)]"
        />
      ) : (
        <div className="pointer-events-none fixed inset-0 z-720 bg-black/60" />
      )}
      <GuideCard target={seen} dialog={dialog} {...props} />
      {seen?.card.connector && (
        <div
          data-studio-tour="connector"
          style={seen.card.connector}
          className="pointer-events-none fixed z-731 grid size-8.5 place-items-center rounded-full bg-action text-action-foreground"
        >
          <Arrow aria-hidden className="size-4" />
        </div>
      )}
    </Portal>
  )
}
