/*
 * Offers text templates that suit the page and, on a pick, writes the filled template into the
 * prompt and records its id in the settings store.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { templatePromptText } from '@/frontend/lib/making/prompts/template-prompts'
import { TemplatePicker } from '../template-picker'
import { useOfferedTemplates } from '../use-offered-templates'
import type { TextStudioProps } from './studio-props'

/** Tasks for the model, filled with what the page knows. */
export function TextTemplatePicker({ store, setTemplateAction }: TextStudioProps) {
  const copy = useStudioCopy()
  const { context = '', selectedGenre } = useGenerationContext()
  return (
    <TemplatePicker
      templates={useOfferedTemplates({ type: 'text', genreFilter: selectedGenre })}
      title={copy('Browse text templates')}
      description={copy('Pick a template to fill your creative direction.')}
      searchLabel={copy('Search text templates')}
      searchPlaceholder={copy('Search text templates…')}
      onPick={(template) => {
        const words = templatePromptText(template, context)
        // A template that consists of the context placeholder alone comes out blank on a page
        // without context. Refusing it before both updates keeps the person's words and the
        // recorded template, and the false answer leaves the browsing sheet open.
        if (!words.trim()) return false
        setTemplateAction(words)
        store.actions.updateSelectedTemplateIds([template.id])
        return true
      }}
    />
  )
}
