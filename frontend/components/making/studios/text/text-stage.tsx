/*
 * Shows one generated text large on the stage and lists those that have words below it. Both views
 * draw on `results`, which keeps the raw text; Markdown is stripped from titles for display alone.
 * Whether the main button or a card is clicked, `use` hands the raw text to the field that asked
 * for it and closes the dialog.
 */
import { PenLine } from 'lucide-react'
import { useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { cn } from '@/frontend/lib/styling/cn'
import { stripMarkdownTitle } from '@/frontend/lib/writing/texts/strip-markdown-title'
import { StudioHero } from '../studio-hero'
import { TextResults } from './text-results'

/** The newest text, and all others that were written since the dialog opened. */
export function TextStage(props: DialogStudioProps) {
  const { generatedOutputs, modalType, onSelectGeneratedText, onClose } = props
  const copy = useStudioCopy()
  // An id, not an index, because a newer result shifts the positions in the list.
  const [usedId, setUsedId] = useState<string>()
  // Outputs without text are dropped here, before anything is shown or counted. The order of the
  // rest is kept.
  const results = generatedOutputs.flatMap(({ id, text }) => (text ? [{ id, text }] : []))
  // Before a text has been used, or once the used one has left the list, the first result is
  // shown. It is the newest only if the outputs come newest first, since nothing is sorted here.
  const shown = results.find(({ id }) => id === usedId) ?? results[0]
  // For a title, '## **The Hollow**' over a second line 'Tide' reads 'The Hollow Tide'; other
  // kinds keep their marks and line breaks.
  const asShown = (text: string) => (modalType === 'title' ? stripMarkdownTitle(text) : text)
  const isShort = modalType === 'title' || modalType === 'name'

  // Expects an entry of `results`, not one of the display copies made for the list below, whose
  // titles have lost their Markdown. That is why the cards report an index that is looked up
  // again.
  const use = (result: { id: string; text: string }) => {
    // It stays in sight while the dialog moves out.
    setUsedId(result.id)
    onSelectGeneratedText?.(result.text)
    onClose()
  }
  return (
    <>
      <StudioHero
        media={
          shown && (
            <div
              role="group"
              aria-label={copy('Current text')}
              className="absolute inset-0 flex overflow-y-auto overscroll-contain p-6 pb-18"
            >
              <p
                className={cn(
                  'm-auto max-w-[65ch] wrap-anywhere whitespace-pre-wrap',
                  isShort
                    ? 'text-center text-ui-24 font-semibold text-balance'
                    : 'text-ui-15 leading-relaxed',
                )}
              >
                {asShown(shown.text)}
              </p>
            </div>
          )
        }
        busy={props.isGenerating}
        busyLabel={copy('Writing your text…')}
        emptyIcon={<PenLine />}
        emptyTitle={copy('Your text will appear here')}
        emptyHint={copy('Give the next generation some direction.')}
        compactEmpty
      >
        {shown && onSelectGeneratedText && !props.isGenerating && (
          <StudioButton
            variant="primary"
            size="sm"
            onClick={() => use(shown)}
            className="absolute right-3 bottom-3"
          >
            {copy('Use this text')}
          </StudioButton>
        )}
      </StudioHero>
      <TextResults
        results={results.map(({ id, text }) => ({ id, text: asShown(text) }))}
        shownId={shown?.id}
        onUse={(index) => results[index] && use(results[index])}
      />
    </>
  )
}
