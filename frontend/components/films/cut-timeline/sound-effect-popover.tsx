/*
 * Holds a small dialog at the place of a menu, in which a prompt is written, priced and handed on.
 * It makes no sound itself: the trimmed prompt goes to onGenerate, and the progress and failure of
 * that run come back as props. The button and Enter share one guarded way to generate. The dialog
 * isn't modal, so it asks to be closed on Escape or on a press outside, and its owner decides when
 * it goes.
 */
import { X } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { noBackgroundShortcuts } from '@/frontend/components/ui/background-shortcuts'
import { contextMenuPanelClass, useContextMenuPosition } from '@/frontend/components/ui/context-menu'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import type { MenuPlace } from '@/frontend/components/ui/pointer-menu'
import { Portal } from '@/frontend/components/ui/portal'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { SFX_VIDEO_TO_AUDIO_MODEL } from '@/frontend/lib/making/models/audio-models'
import { estimateAudioPrice } from '@/frontend/lib/making/pricing/audio-price'
import { formatPrice } from '@/frontend/lib/making/pricing/format-price'
import { usePriceCatalog } from '@/frontend/lib/making/pricing/use-ai-pricing-catalog'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Counted as a string's length, before trimming. Longer input, also when pasted, is cut off at
 * this length, and the counter changes colour once it is reached.
 */
const longestPrompt = 200

interface SoundEffectPopoverProps {
  at: MenuPlace
  clipName?: string
  /** Seconds that are paid. */
  length: number
  isGenerating: boolean
  /**
   * Only undefined means that nothing failed; any other value, even null, shows the alert.
   */
  failure?: unknown
  onClose: () => void
  onGenerate: (prompt: string) => void
}

/** Asks what is to be heard with a clip. The Cut can be edited on meanwhile. */
export function SoundEffectPopover(props: SoundEffectPopoverProps) {
  const { at, clipName, length, isGenerating, failure, onClose, onGenerate } = props
  const copy = useStudioCopy()
  const panel = useRef<HTMLDivElement | null>(null)
  const field = useRef<HTMLTextAreaElement>(null)
  const { ref, style } = useContextMenuPosition(at)
  const [prompt, setPrompt] = useState('')
  const catalog = usePriceCatalog()
  // Without a price the estimate is left out, yet generating stays possible.
  const price = estimateAudioPrice(catalog, { model: SFX_VIDEO_TO_AUDIO_MODEL, soundDuration: length })
  // Spaces alone leave nothing, so that the button is disabled; “ rain ” is sent as “rain”. The
  // field and its counter keep what was typed.
  const wanted = prompt.trim()

  useEscapeLayer(panel, onClose)
  // As an effect event it calls the latest onClose, though the listener below is attached once and
  // has no dependencies.
  const closeBeside = useEffectEvent(({ target }: Event) => {
    if (!panel.current?.contains(target as Node)) onClose()
  })
  useEffect(() => {
    const listen = (event: Event) => closeBeside(event)
    // In the capture phase the press is noticed even if something in the page stops it from
    // bubbling. Removal needs the same capture setting and the same function, or the listener
    // would stay.
    document.addEventListener('pointerdown', listen, { capture: true })
    return () => document.removeEventListener('pointerdown', listen, { capture: true })
  }, [])
  // A hidden element can't take the focus, so the field gets it only after the position has been
  // found and the panel is visible.
  const isPlaced = style.visibility === 'visible'
  useEffect(() => {
    if (isPlaced) field.current?.focus()
  }, [isPlaced])

  const generate = () => {
    // Enter reaches this without passing the disabled state of the button, so the checks are
    // repeated here.
    if (wanted && !isGenerating) onGenerate(wanted)
  }
  return (
    <Portal>
      <div
        ref={(element) => {
          // Two need this element: the panel ref, by which Escape and presses outside are judged,
          // and the positioning.
          panel.current = element
          ref(element)
        }}
        role="dialog"
        aria-modal="false"
        aria-label={copy('Add sound effect')}
        tabIndex={-1}
        style={style}
        {...noBackgroundShortcuts}
        className={cn(contextMenuPanelClass, 'w-80 space-y-2 p-3')}
      >
        <div className="flex items-start gap-2">
          <div className="min-w-0 flex-1">
            <h3 className="text-ui-13 font-medium">{copy('Add sound effect')}</h3>
            {clipName && <p className="truncate text-ui-12 text-ink-2">{copy('for “{0}”', clipName)}</p>}
          </div>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            title={copy('Close')}
            aria-label={copy('Close')}
            disabled={isGenerating}
            onClick={onClose}
            className="-mt-1 -mr-1"
          >
            <X aria-hidden />
          </StudioButton>
        </div>
        <Textarea
          ref={field}
          rows={2}
          aria-label={copy('What do you want to hear — ambience, SFX, mood...')}
          placeholder={copy('What do you want to hear — ambience, SFX, mood...')}
          value={prompt}
          disabled={isGenerating}
          onChange={({ target }) => setPrompt(target.value.slice(0, longestPrompt))}
          onKeyDown={(event) => {
            // Shift+Enter keeps its line break, and an Enter that confirms a word in an input
            // method mustn't send the prompt. Any other Enter is kept from adding a line, even if
            // there is nothing to generate.
            if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
            event.preventDefault()
            generate()
          }}
          className="min-h-16"
        />
        {failure !== undefined && (
          <p role="alert" className="text-ui-12 text-fault">
            {copy(humanizeError(failure, 'Sound effect generation failed'))}
          </p>
        )}
        <div className="flex items-center justify-between text-ui-11 text-ink-2 tabular-nums">
          {copy('⏎ to generate')}
          <span className={cn(prompt.length >= longestPrompt && 'text-attention')}>
            {prompt.length}/{longestPrompt}
          </span>
        </div>
        <div className="flex items-center justify-between gap-2">
          <span className="text-ui-12 text-ink-2 tabular-nums">
            {price !== undefined && copy('Estimated {0}', formatPrice(price, copy))}
          </span>
          <StudioButton variant="primary" size="sm" disabled={!wanted || isGenerating} onClick={generate}>
            {copy(isGenerating ? 'Generating...' : 'Generate')}
          </StudioButton>
        </div>
      </div>
    </Portal>
  )
}
