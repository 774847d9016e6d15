/*
 * Turns a stored prompt into the state of an editing form and that state back into what is saved.
 * Each way of opening the form passes through `formOf`, which fills gaps and lifts the tags of
 * older prompts into structured fields. While the form is open it holds a picture, a clip and a
 * plain content side by side. `isPromptFormValid` and `buildUserPromptPayload` then look only at
 * what the current type uses.
 */
import { clonePrompt, normalizeImagePromptForEntity } from './complete-prompt'
import { defaultStructuredImagePrompt, defaultStructuredVideoPrompt } from './empty-prompts'
import { legacyTagsToImagePrompt, legacyTagsToVideoPrompt } from './legacy-tags'
import { hasStructuredImageContent, hasStructuredVideoContent } from './prompt-content'
import { normalizePromptEntityType } from './prompt-entity-types'
import type { PromptType } from './prompt-template'
import type { UserPrompt } from './stored-prompt'
import type { StructuredImagePrompt, StructuredVideoPrompt } from './structured-prompts'
import type { NewUserPrompt } from './user-prompts'

/** A saved prompt while a person edits it. Both structured prompts outlast a change of type; one of them is saved. */
export interface PromptFormState {
  title: string
  type: PromptType
  /**
   * Usually normalized, but a type given to the form from outside is kept as it came, hence a
   * plain string.
   */
  entityType: string
  category: string
  content: string
  genre: string
  /**
   * Empty while no use is chosen; it is then left out of the payload.
   */
  audioUse: '' | 'music' | 'noise'
  imagePrompt: StructuredImagePrompt
  videoPrompt: StructuredVideoPrompt
}

/** What a form is opened with: a saved prompt, a structured one to be saved, or the first values of a new one. */
export interface PromptFormSource {
  /**
   * The first source that is set wins, in the order of these three fields; the entity type below
   * is a fallback.
   */
  editingPrompt?: UserPrompt | null
  initialPromptData?: PromptData | null
  initialPromptSeed?: Partial<UserPrompt> | null
  initialEntityType?: string
}

/**
 * Ties each type to its own kind of prompt, so a clip can't be passed as a picture.
 */
export type PromptData = { entityType?: string } & (
  | { type: 'image'; prompt: StructuredImagePrompt }
  | { type: 'video'; prompt: StructuredVideoPrompt }
)

export function initialPromptFormState(source: PromptFormSource): PromptFormState {
  const { editingPrompt, initialPromptData: data, initialPromptSeed: seed } = source
  const { initialEntityType = 'general' } = source
  if (editingPrompt) return formOf(editingPrompt)
  if (data) {
    const { type, prompt, entityType = initialEntityType } = data
    const structured = type === 'image' ? { structuredPrompt: prompt } : { structuredVideoPrompt: prompt }
    // `formOf` normalizes the entity type, and this puts the given one back: "project" would
    // otherwise turn into "movie".
    return { ...formOf({ type, entityType, ...structured }), entityType }
  }
  // A seed's own type replaces "image", which serves only seeds that name none.
  if (seed) return formOf({ type: 'image', ...seed })
  return { ...formOf({ type: 'text' }), entityType: initialEntityType }
}

/**
 * The defaults stand in for missing fields. Only the structured prompt of the given type is read
 * from the source; the other begins empty, ready for a change of type.
 */
function formOf(prompt: Partial<UserPrompt> & { type: PromptType }): PromptFormState {
  const { title = '', type, category = '', content = '', genre = '', audioUse } = prompt
  return {
    title,
    type,
    entityType: normalizePromptEntityType(prompt.entityType),
    category,
    content,
    genre,
    audioUse: audioUse === 'music' || audioUse === 'noise' ? audioUse : '',
    imagePrompt: type === 'image' ? imagePromptOf(prompt) : defaultStructuredImagePrompt(),
    videoPrompt: type === 'video' ? videoPromptOf(prompt) : defaultStructuredVideoPrompt(),
  }
}

function imagePromptOf({ structuredPrompt, tags = {}, content, entityType }: Partial<UserPrompt>) {
  const stored = structuredPrompt ?? legacyTagsToImagePrompt(tags, content)
  // Tags and content that yield nothing lead to the empty prompt. A structured prompt that is
  // stored is kept even when it is empty.
  if (!structuredPrompt && !hasStructuredImageContent(stored)) return defaultStructuredImagePrompt()
  return normalizeImagePromptForEntity(stored, normalizePromptEntityType(entityType))
}

/** Clips were once stored where pictures are. */
function videoPromptOf({ structuredVideoPrompt, structuredPrompt, tags = {}, content }: Partial<UserPrompt>) {
  // The field for clips goes first; the one for pictures is read only when that is missing, and
  // tags only when both are.
  const stored: StructuredVideoPrompt | undefined = structuredVideoPrompt ?? structuredPrompt
  return stored ? clonePrompt(stored) : legacyTagsToVideoPrompt(tags, content)
}

/**
 * A title of blanks is none. Beyond that, only the prompt of the current type is asked, so a
 * filled picture doesn't make an empty clip valid.
 */
export function isPromptFormValid({ title, type, content, imagePrompt, videoPrompt }: PromptFormState) {
  if (!title.trim()) return false
  if (type === 'image') return hasStructuredImageContent(imagePrompt)
  return type === 'video' ? hasStructuredVideoContent(videoPrompt) : content.trim() !== ''
}

/** Everything that is saved. Older prompts lose their tags, whose words now stand in fields of their own. */
export function buildUserPromptPayload(form: PromptFormState): NewUserPrompt {
  // Spreading an empty string or false adds no key, so an unused field is absent from the payload
  // instead of empty. Content is kept for texts, sounds and 3D alike.
  const { title, type, entityType, category, content, genre, audioUse, imagePrompt, videoPrompt } = form
  const isStructured = type === 'image' || type === 'video'
  return {
    title: title.trim(),
    type,
    entityType,
    ...(category.trim() && { category: category.trim() }),
    tags: {},
    ...(type === 'image' && { structuredPrompt: imagePrompt }),
    ...(type === 'video' && { structuredVideoPrompt: videoPrompt }),
    ...(!isStructured && content.trim() && { content: content.trim() }),
    ...(type === 'text' && genre.trim() && { genre: genre.trim() }),
    ...(type === 'audio' && audioUse && { audioUse }),
  }
}
