import { composeImagePrompt } from '../making/prompts/compose-image-prompt'
import { composeStructuredVideoPrompt } from '../making/prompts/compose-video-prompt'
import { createPromptSubject } from '../making/prompts/empty-prompts'
import { hasStructuredImageDetails } from '../making/prompts/prompt-content'
import type { StructuredImagePrompt, StructuredVideoPrompt } from '../making/prompts/structured-prompts'
import type { WorkflowNodeData } from './workflow-graph'

/** What a prompt node writes for. */
export type PromptMediaType = 'text' | 'image' | 'video' | 'audio'

export function toPromptMediaType(value: unknown): PromptMediaType {
  return value === 'image' || value === 'video' || value === 'audio' ? value : 'text'
}

type Data = Partial<WorkflowNodeData>

export const getStructuredImagePrompt = (data: Data): StructuredImagePrompt | undefined =>
  data.structuredPrompt

/** Clips were once stored where pictures are. */
export const getStructuredVideoPrompt = (data: Data): StructuredVideoPrompt | undefined =>
  data.structuredVideoPrompt ?? data.structuredPrompt

/** What a prompt node passes on. A structured prompt counts as it is, also while it says nothing. */
export function getPromptNodeText(data: Data): string {
  const type = toPromptMediaType(data.promptMediaType)
  const image = type === 'image' && getStructuredImagePrompt(data)
  const video = type === 'video' && getStructuredVideoPrompt(data)
  if (image) return composeImagePrompt(image).trim()
  return (video ? composeStructuredVideoPrompt(video) : (data.prompt ?? '')).trim()
}

/** Keeps the plain words of a prompt in step with its fields. */
export const withComposedText =
  (changes: Data) =>
  (data: WorkflowNodeData): Data => ({ ...changes, prompt: getPromptNodeText({ ...data, ...changes }) })

/** What a chosen template makes of a prompt node. */
export function buildPromptPayload(
  type: 'image' | 'video',
  text: string,
  structured?: StructuredImagePrompt & StructuredVideoPrompt,
): Data {
  const prompt = text.trim()
  const given = structured ?? (prompt ? { scene: prompt } : undefined)
  const payload: Data =
    type === 'image'
      ? { promptMediaType: type, structuredPrompt: given && withSubject(given) }
      : { promptMediaType: type, structuredVideoPrompt: given }
  return { ...payload, prompt: given ? getPromptNodeText(payload) : prompt }
}

/** For another medium, a prompt keeps its words: who has written them in the wrong form needn't do so again. */
export function changePromptMedium(data: Data, type: PromptMediaType): Data {
  const prompt = getPromptNodeText(data)
  return {
    promptMediaType: type,
    promptLibraryId: '',
    structuredPrompt: undefined,
    structuredVideoPrompt: undefined,
    ...(type === 'image' || type === 'video' ? buildPromptPayload(type, prompt) : { prompt }),
  }
}

/** The form of a scene alone also asks whom it shows. */
const withSubject = (prompt: StructuredImagePrompt): StructuredImagePrompt =>
  prompt.scene && !hasStructuredImageDetails(prompt)
    ? { ...prompt, characters: [createPromptSubject()] }
    : prompt
