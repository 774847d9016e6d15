/*
 * Turns what the image prompt's fields report into partial changes and passes them to the shared
 * editing hook, which holds the prompt and informs the host. Changes that build on existing data,
 * such as lists, colors or the scene, are functions of the newest prompt, while plain text goes in
 * directly. A description of the current entity can also be fetched and appended to the scene.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useMemo, useState } from 'react'
import type { GenerationContextValue } from '@/frontend/lib/making/generations/generation-context'
import { createPromptSubject } from '@/frontend/lib/making/prompts/empty-prompts'
import { appendPromptClause } from '@/frontend/lib/making/prompts/prompt-clause'
import { hasStructuredImageContent } from '@/frontend/lib/making/prompts/prompt-content'
import { imagePromptEditing } from '@/frontend/lib/making/prompts/prompt-editing-rules'
import type {
  PromptCamera,
  PromptSubject,
  StructuredImagePrompt,
} from '@/frontend/lib/making/prompts/structured-prompts'
import { describeEntity } from './entity-description'
import { usePromptEditing } from './use-prompt-editing'

interface ImagePromptHost {
  entityType?: string
  generationContext?: GenerationContextValue | null
  isAuthenticated: boolean
  value?: StructuredImagePrompt | null
  /** The host's prompt text. */
  template?: string
  onChange: (prompt: StructuredImagePrompt) => void
  onTextChange?: (text: string) => void
  /** The scene has a field of its own elsewhere, which no prompt text fills. */
  sceneFieldExternal?: boolean
}

/** What fields report: several share one handler, and say in their data which part of the prompt they hold. */
export interface PromptFieldEvent {
  target: { value: string; dataset?: DOMStringMap }
}

/**
 * The names of those fields whose value is a string, optional or not. Fields of another type map
 * to never and drop out of the union, so lists and the camera cannot be passed to the plain text
 * handler.
 */
type TextField = {
  [Field in keyof StructuredImagePrompt]-?: StructuredImagePrompt[Field] extends string | undefined
    ? Field
    : never
}[keyof StructuredImagePrompt]

export function useStructuredImagePromptState(host: ImagePromptHost) {
  const { entityType, generationContext, isAuthenticated, value, template, sceneFieldExternal = false } = host
  // Rebuilt only when its two inputs change. A rebuilt form serves later edits and host updates,
  // but the prompt is not started afresh, since the start runs once at mount.
  const form = useMemo(
    () => imagePromptEditing(entityType, sceneFieldExternal),
    [entityType, sceneFieldExternal],
  )
  const { prompt, edit, clear } = usePromptEditing(form, { ...host, record: value, text: template })
  const client = useQueryClient()
  const [isLoadingDescription, setIsLoadingDescription] = useState(false)
  const { entityId, universeId } = generationContext ?? {}
  const canFetchEntityDescription = Boolean(
    entityId && generationContext?.entityType && universeId && isAuthenticated,
  )

  const changeSubject =
    (list: 'characters' | 'items', name: keyof PromptSubject) =>
    ({ target: { value, dataset = {} } }: PromptFieldEvent) => {
      // Dataset values are strings, hence the Number below. Without a dataset the change goes to
      // the first subject and to the field given by name.
      const { index = 0, field = name } = dataset
      // The subject is copied before the change and the list is replaced, not mutated. With an
      // index of "1" and two subjects the second is replaced; with an empty list and index 0 a new
      // subject is inserted, because toSpliced then has nothing to remove.
      edit(({ [list]: subjects = [] }) => {
        const subject = { ...(subjects[Number(index)] ?? createPromptSubject()), [field]: value }
        return { [list]: subjects.toSpliced(Number(index), 1, subject) }
      })
    }

  async function handleFetchEntityDescription() {
    if (!generationContext || !canFetchEntityDescription) return
    setIsLoadingDescription(true)
    try {
      const description = await describeEntity(client, generationContext)
      // The function form matters after the wait: the description is added to the scene as it is
      // now, including what was typed meanwhile. An empty description leaves the prompt alone.
      if (description) edit(({ scene }) => ({ scene: appendPromptClause(scene, description) }))
    } catch (failure) {
      console.error('Error fetching entity description:', failure)
    } finally {
      setIsLoadingDescription(false)
    }
  }

  return {
    prompt,
    updatePrompt: edit,
    handlePromptFieldChange: (field: TextField, text: string) => edit({ [field]: text }),
    handleCameraFieldChange: (field: keyof PromptCamera, text: string) => edit({ camera: { [field]: text } }),
    handleCharacterFieldChange: changeSubject('characters', 'character'),
    handleItemFieldChange: changeSubject('items', 'item'),
    handleAddColor: () => edit(({ colorPalette = [] }) => ({ colorPalette: [...colorPalette, '#000000'] })),
    handleRemoveColor: (index: number) =>
      edit(({ colorPalette = [] }) => ({ colorPalette: colorPalette.toSpliced(index, 1) })),
    // An index past the end appends the color, since toSpliced clamps its start to the length of
    // the list.
    handleColorFieldChange: ({ target: { value, dataset } }: PromptFieldEvent) =>
      edit(({ colorPalette = [] }) => ({
        colorPalette: colorPalette.toSpliced(Number(dataset?.index ?? 0), 1, value),
      })),
    handleClear: clear,
    hasContent: hasStructuredImageContent(prompt),
    canFetchEntityDescription,
    handleFetchEntityDescription,
    isLoadingDescription,
  }
}
