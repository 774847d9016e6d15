import { X } from 'lucide-react'
import { useId, useRef } from 'react'
import { JoinedConflict } from '@/frontend/components/ui/joined-conflict'
import { PopoverContent } from '@/frontend/components/ui/popover'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ArtDirectionInference } from './art-direction-inference'
import { ArtDirectionPresets } from './art-direction-presets'
import { ArtDirectionTemplates } from './art-direction-templates'
import type { ArtDirection } from './use-art-direction'

interface ArtDirectionPopoverProps extends Omit<ArtDirection, 'open' | 'onOpenChange'> {
  onClose: () => void
}

/** Where the look of a whole sequence is written. */
export function ArtDirectionPopover({
  value,
  onChange,
  onClose,
  onInfer,
  ...conflict
}: ArtDirectionPopoverProps) {
  const copy = useStudioCopy()
  const id = useId()
  const field = useRef<HTMLTextAreaElement>(null)
  /** Puts a text there as if it was typed: Undo brings back the words that it replaces. */
  const replace = (text: string) => {
    field.current?.select()
    document.execCommand('insertText', false, text)
  }
  return (
    <PopoverContent
      id="sequence-art-direction-popover"
      align="end"
      aria-label={copy('Art direction')}
      initialFocus={field}
      className="flex w-105 max-w-[calc(100vw-1rem)] flex-col gap-4 p-4"
    >
      <header className="flex items-start gap-2">
        <div className="min-w-0 flex-1">
          <h2 className="text-ui-15">{copy('Art direction')}</h2>
          <p className="text-ui-12 text-ink-2">
            {copy('Set the visual language for every shot in this sequence.')}
          </p>
        </div>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close art direction')}
          onClick={onClose}
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      <JoinedConflict {...conflict} className="mx-0 mb-0" />
      <div>
        <label htmlFor={id} className="text-ui-12 font-medium">
          {copy('Your direction')}
        </label>
        <Textarea
          ref={field}
          id={id}
          rows={4}
          value={value}
          aria-describedby={`${id}-hint`}
          placeholder={copy('Describe the palette, light, texture and visual style…')}
          onChange={(event) => onChange(event.target.value)}
          className="mt-1.5"
        />
        <p id={`${id}-hint`} className="mt-1 text-ui-12 text-ink-2">
          {copy('Choose a starting point, then edit it to make the look your own.')}
        </p>
      </div>
      <ArtDirectionInference value={value} onInfer={onInfer} onUse={replace} />
      <ArtDirectionPresets value={value} onChange={replace} />
      <ArtDirectionTemplates value={value} onChange={replace} />
    </PopoverContent>
  )
}
