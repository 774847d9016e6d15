/*
 * Draws the button that starts a generation, in one of three layouts that share their markup and
 * differ in classes, gradient and visible words. The parent owns the state: isGenerating comes in
 * as a prop and turns the sparkles into a spinner, and presses go out through onClick. The icon
 * and menu row layouts light up with a gradient on hover and while generating, whereas the toolbar
 * layout takes the look of a studio button.
 */
import { Sparkles } from 'lucide-react'
import { aiConicGradient } from '@/frontend/components/ui/ai-gradient'
import { Spinner } from '@/frontend/components/ui/spinner'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/** A small icon unless said otherwise. */
export type AiGenerateButtonTriggerLayout = 'icon' | 'menuRow' | 'toolbar'

interface GenerateTriggerProps {
  label: string
  layout: AiGenerateButtonTriggerLayout
  /** Stands among other buttons that share a frame. */
  clusterMode: boolean
  /** Of a toolbar. */
  isMainAction?: boolean
  /**
   * While this is true the click handler is left off, because aria-disabled by itself does not
   * stop a press.
   */
  isGenerating: boolean
  onClick: () => void
}

/**
 * The toolbar has no entry, since its classes come from studioButtonVariants; a new layout needs
 * one here or a branch of its own.
 */
const layouts = {
  icon: 'size-7 justify-center rounded-[8px]',
  menuRow: 'min-h-9 w-full gap-2.5 rounded-control px-2.5 text-left text-ui-13',
}

export function GenerateTrigger({
  label,
  layout,
  clusterMode,
  isMainAction,
  isGenerating,
  onClick,
}: GenerateTriggerProps) {
  const copy = useStudioCopy()
  // Also decides the spinner's colour: white on the gradient, otherwise by whether the button is
  // the main action.
  const hasGradient = layout !== 'toolbar'
  const button = (
    <button
      type="button"
      aria-label={label}
      aria-busy={isGenerating}
      // The dialog gives the focus back to it, also while its picture is still made.
      aria-disabled={isGenerating}
      onClick={isGenerating ? undefined : onClick}
      className={cn(
        'group relative isolate inline-flex shrink-0 items-center overflow-hidden transition-colors duration-200 motion-reduce:transition-none',
        layout === 'toolbar'
          ? studioButtonVariants({ variant: isMainAction ? 'primary' : 'secondary' })
          : cn(layouts[layout], 'text-ink-2 hover:text-white'),
        layout === 'icon' && !clusterMode && 'border border-hairline bg-surface-1/80',
        hasGradient && isGenerating && 'text-white',
      )}
    >
      {hasGradient && (
        <span
          aria-hidden
          style={{ backgroundImage: aiConicGradient }}
          className={cn(
            'absolute inset-0 -z-10 opacity-0 transition-opacity duration-200 group-hover:opacity-100 motion-reduce:transition-none',
            isGenerating && 'opacity-100',
          )}
        />
      )}
      {isGenerating ? (
        <Spinner size="xs" variant={hasGradient ? 'white' : isMainAction ? 'primary' : 'gray'} />
      ) : (
        <Sparkles className="size-4 shrink-0" aria-hidden />
      )}
      {layout !== 'icon' && <span className="truncate">{isGenerating ? copy('Generating…') : label}</span>}
    </button>
  )
  // The icon layout shows no words, so a tooltip makes its label visible; the other two carry the
  // label in the button.
  return layout === 'icon' ? <Tooltip label={label}>{button}</Tooltip> : button
}
