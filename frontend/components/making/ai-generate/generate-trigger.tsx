import { Sparkles } from 'lucide-react'
import { aiConicGradient } from '@/frontend/components/ui/ai-gradient'
import { Spinner } from '@/frontend/components/ui/spinner'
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
  isGenerating: boolean
  onClick: () => void
}

const layouts = {
  icon: 'size-7 justify-center rounded-[8px]',
  menuRow: 'min-h-9 w-full gap-2.5 rounded-control px-2.5 text-left text-ui-13',
  toolbar: 'h-9 gap-2 rounded-full bg-ink/8 px-4 text-ui-13 font-medium hover:bg-ink/14',
}

export function GenerateTrigger({ label, layout, clusterMode, isGenerating, onClick }: GenerateTriggerProps) {
  const copy = useStudioCopy()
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
        layouts[layout],
        layout === 'icon' && !clusterMode && 'border border-hairline bg-surface-1/80',
        hasGradient ? 'text-ink-2 hover:text-white' : 'text-ink',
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
        <Spinner size="xs" variant={hasGradient ? 'white' : 'gray'} />
      ) : (
        <Sparkles className="size-4 shrink-0" aria-hidden />
      )}
      {layout !== 'icon' && <span className="truncate">{isGenerating ? copy('Generating…') : label}</span>}
    </button>
  )
  return layout === 'icon' ? <Tooltip label={label}>{button}</Tooltip> : button
}
