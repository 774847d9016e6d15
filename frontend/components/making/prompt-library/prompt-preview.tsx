/*
 * Shows one library entry in full: title, chips, the copy button with the caller's actions, and
 * the text. The text is cut into plain parts, headings and context placeholders, and the latter
 * two get their own styling. Prompts that are not of type text also list the results made from
 * them, looked up by the entry's key.
 */
import type { ReactNode } from 'react'
import { Badge } from '@/frontend/components/ui/badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { CONTEXT_PLACEHOLDER } from '@/frontend/lib/making/prompts/prompt-context'
import { promptEntityTypeLabel } from '@/frontend/lib/making/prompts/prompt-entity-types'
import { promptFullText } from '@/frontend/lib/making/prompts/prompt-full-text'
import { PromptTypeIcon } from '@/frontend/lib/making/prompts/prompt-type-icon'
import { CopyPromptButton } from './copy-prompt-button'
import { NEUTRAL_PROMPT_CHIP_CLASS, promptEntityTypeChipClass } from './entity-type-chip'
import type { PromptLibraryEntry } from './library-entries'
import { TemplateResults } from './template-results'

/** A prompt in full, and what was made from it. `actions` stand beside the copy button. */
export function PromptPreview({ entry, actions }: { entry: PromptLibraryEntry; actions: ReactNode }) {
  const copy = useStudioCopy()
  const { prompt, source, key } = entry
  // The same string is copied and displayed, so the marks below must change only how it looks,
  // never its characters.
  const words = promptFullText(prompt)
  // Kept untranslated for the comparison with the category, which drops a second chip that would
  // repeat the first. `copy` is applied only where the label is drawn.
  const label = promptEntityTypeLabel(prompt.entityType)
  return (
    <article className="flex max-w-3xl flex-col gap-6 p-4 sm:p-6 lg:p-8">
      <header className="flex flex-wrap items-start justify-between gap-x-6 gap-y-4">
        <div className="min-w-0">
          <h2 className="flex items-start gap-2.5 text-ui-18 wrap-anywhere">
            <PromptTypeIcon type={prompt.type} className="mt-1 size-4 shrink-0 text-ink-2" />
            {prompt.title}
          </h2>
          <p className="mt-2 flex flex-wrap gap-1.5">
            <Badge variant="secondary" className={promptEntityTypeChipClass(prompt.entityType)}>
              {copy(label)}
            </Badge>
            {prompt.category && prompt.category !== label && (
              <Badge variant="secondary" className={NEUTRAL_PROMPT_CHIP_CLASS}>
                <span className="truncate">{prompt.category}</span>
              </Badge>
            )}
            <Badge variant="secondary" className={NEUTRAL_PROMPT_CHIP_CLASS}>
              {copy(source === 'preset' ? 'Preset' : 'Custom')}
            </Badge>
          </p>
        </div>
        <div className="flex items-center gap-2">
          <CopyPromptButton prompt={words} />
          {actions}
        </div>
      </header>
      {words ? (
        <p className="text-ui-15 leading-6 wrap-anywhere whitespace-pre-wrap">
          <MarkedWords words={words} />
        </p>
      ) : (
        <p className="text-ui-13 text-ink-2">{copy('No prompt content.')}</p>
      )}
      {prompt.type !== 'text' && <TemplateResults templateKey={key} title={prompt.title} />}
    </article>
  )
}

/**
 * A heading is a whole line of at least two characters: capitals, spaces and hyphens, with an
 * optional colon at the end. "STYLE:" counts, "Style:" and "STYLE 2" don't. The `m` flag lets `^`
 * and `$` match at each line. Keep exactly one capturing group, as the split below relies on it.
 */
const markedParts = /(\{context\}|^[A-Z][A-Z -]+:?$)/m

/** Headings step back, and the place that the work at hand will fill stands out. */
function MarkedWords({ words }: { words: string }) {
  // Splitting by a pattern with one group keeps the matches, at the odd places. "STYLE:\nFog over
  // {context}." becomes "", "STYLE:", "\nFog over ", "{context}" and ".".
  return words.split(markedParts).map((part, index) => {
    // Even places hold the text between matches, which may be empty and is returned as it is, line
    // breaks included.
    if (index % 2 === 0) return part
    // An odd part that is not the placeholder is taken for a heading. The pattern spells the
    // placeholder out, so it and the constant have to change together.
    const isContext = part === CONTEXT_PLACEHOLDER
    const Mark = isContext ? 'code' : 'span'
    return (
      <Mark
        // oxlint-disable-next-line react/no-array-index-key -- The parts never move.
        key={index}
        className={
          isContext
            ? 'rounded-[6px] bg-ravo/12 px-1.5 py-0.5 font-mono text-ui-13 text-ravo'
            : 'text-ui-12 font-semibold text-ink-2'
        }
      >
        {part}
      </Mark>
    )
  })
}
