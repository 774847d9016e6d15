/*
 * Renders the shot section of a clip's direction as fields over one structured prompt. No field
 * keeps a draft here: each value is read from `prompt`, and each edit goes back through
 * `editPrompt`, which also rewrites the dialog's text. People and objects are stored as subjects
 * but edited as plain text, so they pass through subjectsToText on the way in and textToSubjects
 * on the way out. The autofill writes by the same path, and the preview at the end shows `words`,
 * the text compiled from that prompt.
 */
import { AdvancedDirectionFields } from '@/frontend/components/making/prompt-editor/advanced-direction-fields'
import { DirectionNoteField } from '@/frontend/components/making/prompt-fields/prompt-editor-fields'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useAutofill } from '@/frontend/lib/making/ai-fill/use-autofill'
import { VIDEO_FILL } from '@/frontend/lib/making/ai-fill/video-fill'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { subjectsToText, textToSubjects } from '@/frontend/lib/making/prompts/video-subjects'
import { AutofillButton, AutofillError } from '../autofill-button'
import { StudioInfoHint } from '../direction-section'
import { CompiledPromptPreview } from './compiled-prompt-preview'
import type { VideoDirectionProps } from './use-video-prompt'

/** What happens, who is in it, and how it is shot. */
export function ShotDirection({ prompt, words, editPrompt }: VideoDirectionProps & { words: string }) {
  const copy = useStudioCopy()
  const { entityType, context: pageContext } = useGenerationContext()
  // The fill is given editPrompt itself, so an answer that comes late can be merged into the
  // newest prompt and not into the one that was on the screen when it was asked for.
  const autofill = useAutofill(VIDEO_FILL, {
    prompt,
    entityType,
    pageContext,
    onPromptChange: editPrompt,
    replacesLastFill: true,
  })
  // The note fields spread `newest` and replace one key, so typing a scene leaves a lighting or a
  // cast chosen in between as it is. The advanced fields hand back a whole prompt, which takes the
  // place of the newest one. A scene that is not set yet shows as an empty string.
  return (
    <PromptEditorSection
      title={copy('Shot & action')}
      titleAdornment={
        <StudioInfoHint
          label={copy('These choices combine with Creative direction in the final generation prompt.')}
        />
      }
      headerExtra={
        <AutofillButton
          autofill={autofill}
          hint={copy(
            "Fill empty shot fields from your creative direction. Won't overwrite fields you've already set or director blocks (GEO, timing, acting).",
          )}
        />
      }
    >
      <AutofillError {...autofill} />
      <p className="text-ui-13 text-ink-2">
        {copy('Describe what happens, then choose how it should be filmed.')}
      </p>
      <DirectionNoteField
        label={copy('What happens')}
        description={copy(
          'The main event of the shot, in plain language. This also appears as Creative direction in the preview.',
        )}
        placeholder={copy('A woman turns toward the window as a light appears outside.')}
        value={prompt.scene ?? ''}
        onChange={(scene) => editPrompt((newest) => ({ ...newest, scene }))}
      />
      <AdvancedDirectionFields prompt={prompt} onChange={(next) => editPrompt(() => next)} />
      <DirectionNoteField
        label={copy('People & performance')}
        description={copy(
          'Who is in the shot and what they do. Add expression or wardrobe only when it matters.',
        )}
        placeholder={copy('A woman turns toward the window, then smiles when she hears a voice.')}
        value={subjectsToText(prompt.characters, 'character')}
        onChange={(people) => editPrompt((newest) => ({ ...newest, characters: textToSubjects(people) }))}
      />
      <DirectionNoteField
        label={copy('Key objects')}
        description={copy('Optional: a prop or object the camera should show clearly.')}
        placeholder={copy('The red envelope on the table stays in frame.')}
        value={subjectsToText(prompt.items, 'item')}
        onChange={(objects) => editPrompt((newest) => ({ ...newest, items: textToSubjects(objects) }))}
      />
      <CompiledPromptPreview text={words} />
    </PromptEditorSection>
  )
}
